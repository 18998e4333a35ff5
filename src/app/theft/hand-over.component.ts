import { Component, computed, inject, input, signal } from '@angular/core';
import carProfileDuotone from '@phosphor-icons/core/duotone/car-profile-duotone.svg';
import filesDuotone from '@phosphor-icons/core/duotone/files-duotone.svg';
import lockOpenDuotone from '@phosphor-icons/core/duotone/lock-open-duotone.svg';
import { setProgress } from '../claims/total-loss/total-loss-progress';
import { Navigation } from '../core/common/navigation';
import { ShippedDocuments } from '../core/common/shipped-documents';
import { Notice, NoticePageComponent } from '../core/ui/notice-page.component';
import { task } from '../core/ui/task';

/** The whole page that leads from a car that was not found to its total loss. The element contains its paragraphs. */
@Component({
  selector: 'app-theft-hand-over',
  imports: [NoticePageComponent],
  styles: ':host { display: contents }',
  template: '<app-notice-page [notice]="notice()"><ng-content /></app-notice-page>',
})
export class HandOverComponent {
  /** The key of the header's title. */
  readonly header = input.required<string>();

  private readonly documents = inject(ShippedDocuments);
  private readonly nav = inject(Navigation);
  private readonly hasRequirements = signal(false);

  private readonly download = {
    text: 'ROBO.DOWNLOAD_REQUIREMENTS',
    action: task(async () => {
      if (await this.documents.open('base64-checklist.json')) this.hasRequirements.set(true);
    }),
  };

  private readonly start = {
    text: 'ROBO.START_PROCEDURE',
    action: () => {
      setProgress('proccesStatus', 'started');
      this.nav.replace('/total-lost-advice');
    },
  };

  protected readonly notice = computed<Notice>(() => ({
    header: this.header(),
    picture: { carProfileDuotone, lockOpenDuotone, filesDuotone },
    title: 'ROBO.TOTAL_ROBO',
    buttons: this.hasRequirements() ? [this.start, this.download] : [this.download],
  }));
}
