import { Directive, effect, ElementRef, inject, input } from '@angular/core';
import { translate } from '@ngx-translate/core';
import caretDownBold from '@phosphor-icons/core/bold/caret-down-bold.svg';
import { useIcons } from './icons';

useIcons({ caretDownBold });

/** Opens a select's options in a sheet with this title: `<ion-select [appSheet]="..." />` */
@Directive({
  selector: 'ion-select[appSheet]',
  host: { interface: 'action-sheet', 'toggle-icon': 'caret-down-bold' },
})
export class SheetDirective {
  readonly appSheet = input.required<string>();

  constructor() {
    const select = inject<ElementRef<HTMLIonSelectElement>>(ElementRef).nativeElement;
    const close = translate('COMMON.CLOSE');
    effect(() => {
      select.interfaceOptions = { header: this.appSheet(), cssClass: 'sheet' };
      select.cancelText = String(close());
    });
  }
}
