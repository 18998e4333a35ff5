import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '../../core/common/navigation';
import { HeaderComponent } from '../../core/ui/header.component';
import { checklistViews } from './checklist-views';
import { ChecklistComponent } from './checklist.component';
import { jpgName } from './upload-choice';

/** The step of the total loss in which the documents are sent and reviewed. */
@Component({
  selector: 'app-check-digital',
  imports: [ChecklistComponent, HeaderComponent, TranslatePipe],
  template: `
    <app-header
      [heading]="'CHECK_DIGITAL.TITLE' | translate"
      (close)="nav.backTo('/active-reports')"
    />
    <app-checklist [rules]="checklistViews" [photoName]="jpgName" />
  `,
})
export default class CheckDigitalPage {
  protected readonly nav = inject(Navigation);
  protected readonly checklistViews = checklistViews;
  protected readonly jpgName = jpgName;
}
