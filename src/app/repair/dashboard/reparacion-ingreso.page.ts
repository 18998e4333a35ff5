import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import caretRightBold from '@phosphor-icons/core/bold/caret-right-bold.svg';
import checkBold from '@phosphor-icons/core/bold/check-bold.svg';
import { CommonsFunctionsService } from '../../core/common/commons-functions.service';
import { Navigation } from '../../core/common/navigation';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { CarLoaderComponent } from '../../core/ui/car-loader.component';
import { HeaderComponent } from '../../core/ui/header.component';
import { useIcons } from '../../core/ui/icons';
import { load } from '../../core/ui/load';
import { LoadComponent } from '../../core/ui/load.component';
import { MissingDataComponent } from '../../core/ui/missing-data.component';
import { whenShown } from '../../core/ui/when-shown';
import { CurrentRepair } from '../current-repair';
import { ActionsComponent } from '../explanation/actions.component';
import { DeliverContactComponent } from '../explanation/deliver-contact.component';
import { Explain, withFacts } from '../explanation/explanation';
import { ExplanationComponent } from '../explanation/explanation.component';
import { scenarioOf } from '../scenarios';
import { trackingOf } from './tracking';

useIcons({ caretRightBold, checkBold });

/** Where the repair of the claim that was tapped stands. It loads what all repair screens show. */
@Component({
  selector: 'app-reparacion-ingreso',
  imports: [
    ActionsComponent,
    CarLoaderComponent,
    DeliverContactComponent,
    ExplanationComponent,
    HeaderComponent,
    IonContent,
    IonIcon,
    LoadComponent,
    MissingDataComponent,
    TranslatePipe,
  ],
  templateUrl: './reparacion-ingreso.page.html',
  styleUrl: './reparacion-ingreso.page.scss',
})
export default class ReparacionIngresoPage {
  /** Set by the admission page, once the entry date is confirmed. */
  readonly admission = input<string>();

  private readonly common = inject(CommonsFunctionsService);
  private readonly current = inject(CurrentRepair);
  protected readonly nav = inject(Navigation);

  protected readonly claim = toSignal(inject(DataBeahaviorService).$getItemReport, {
    requireSync: true,
  });
  protected readonly repair = load({
    params: () => (this.claim().reporte ? this.claim() : undefined),
    loader: ({ params, abortSignal }) =>
      this.current.coreReports(params, !!this.admission(), abortSignal),
    alert: true,
  });
  protected readonly tracking = computed(() => {
    const record = this.repair.value();
    return record && trackingOf(withFacts(record, this.common));
  });
  protected readonly notice: Explain = (repair) => scenarioOf(repair).detail?.(repair);

  constructor() {
    whenShown(() => {
      if (this.admission()) this.repair.reload();
    });
  }
}
