import { Component } from '@angular/core';
import { embeddedViews } from './checklist-views';
import { ChecklistComponent } from './checklist.component';
import { bareName } from './upload-choice';

/** The active file's checklist, to be placed below another page's header. No screen places it. */
@Component({
  selector: 'app-form-check-digital',
  imports: [ChecklistComponent],
  styles: ':host { display: contents }',
  template: '<app-checklist [rules]="embeddedViews" [photoName]="bareName" />',
})
export class FormCheckDigitalComponent {
  protected readonly embeddedViews = embeddedViews;
  protected readonly bareName = bareName;
}
