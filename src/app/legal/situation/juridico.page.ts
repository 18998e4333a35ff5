import { Component, computed, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationSkipped, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { TranslatePipe } from '@ngx-translate/core';
import caretRightBold from '@phosphor-icons/core/bold/caret-right-bold.svg';
import megaphoneDuotone from '@phosphor-icons/core/duotone/megaphone-duotone.svg';
import { Navigation } from '../../core/common/navigation';
import { Dialler } from '../../core/platform/dialler';
import { settings } from '../../core/settings';
import { CallButtonComponent } from '../../core/ui/call-button.component';
import { CarLoaderComponent } from '../../core/ui/car-loader.component';
import { HeaderComponent } from '../../core/ui/header.component';
import { useIcons } from '../../core/ui/icons';
import { load } from '../../core/ui/load';
import { LoadComponent } from '../../core/ui/load.component';
import { resetOn } from '../../core/ui/reset-on';
import { task } from '../../core/ui/task';
import { whenShown } from '../../core/ui/when-shown';
import { JuridicoService } from '../juridico.service';
import { LegalTeamStore } from '../legal-team.store';
import { JuridicoConductorComponent } from './juridico-conductor.component';
import { JuridicoEsperandoLlamadaComponent } from './juridico-esperando-llamada.component';
import { JuridicoVehiculoComponent } from './juridico-vehiculo.component';

useIcons({ caretRightBold, megaphoneDuotone });

/** The legal case of a claim: whether the car or the driver is detained, and how far their release has come. */
@Component({
  selector: 'app-juridico',
  imports: [
    CallButtonComponent,
    CarLoaderComponent,
    HeaderComponent,
    IonContent,
    IonFooter,
    IonIcon,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    JuridicoConductorComponent,
    JuridicoEsperandoLlamadaComponent,
    JuridicoVehiculoComponent,
    LoadComponent,
    TranslatePipe,
  ],
  styles: `
    button {
      grid-template-columns: auto 1fr auto;
      align-items: center;
      font: var(--font-strong);
      color: var(--action);
    }
    ion-icon {
      font-size: 24px;
    }
  `,
  template: `
    <app-header [heading]="'JURIDICO.TITLE' | translate" (back)="nav.home()" />
    <ion-content class="page">
      <button type="button" class="card" (click)="goToEquipoLegal()">
        <ion-icon name="megaphone-duotone" aria-hidden="true" />
        {{ 'JURIDICO.LEGAL_TEAM_DATA' | translate }}
        <ion-icon name="caret-right-bold" aria-hidden="true" />
      </button>

      @if (situation.value(); as legal) {
        @if (legal.isVehicle && legal.isDriver) {
          <ion-segment [value]="tab()" (ionChange)="tab.set($event.detail.value ?? tab())">
            <ion-segment-button value="vehiculo">
              <ion-label>{{ 'JURIDICO.VEHICLE_TAB' | translate }}</ion-label>
            </ion-segment-button>
            <ion-segment-button value="conductor">
              <ion-label>{{ 'JURIDICO.DRIVER_TAB' | translate }}</ion-label>
            </ion-segment-button>
          </ion-segment>
        }
        @if (shown() === 'vehicle') {
          <app-juridico-vehiculo
            [stepViewVehicle]="legal.stepViewVehicle"
            [tipoPersona]="legal.tipoPersona"
            [corralon]="legal.corralon"
          />
        } @else if (shown() === 'driver') {
          <app-juridico-conductor [stepViewDriver]="legal.stepViewDriver" [fecha]="legal.fecha" />
        } @else {
          <app-juridico-esperando-llamada />
        }
      } @else if (report()) {
        <app-load [of]="situation"><app-car-loader /></app-load>
      } @else {
        <app-juridico-esperando-llamada />
      }
    </ion-content>
    @if (shown() === 'driver' || (!shown() && situation.failed())) {
      <ion-footer>
        <!-- Also when nothing could be loaded, below the button to try again: the driver may be detained. -->
        <app-call-button [fill]="shown() ? 'solid' : 'outline'" (click)="dialler.call(claimsLine)">
          {{ 'JURIDICO_CONDUCTOR.CALL_BREVANTA' | translate }}
        </app-call-button>
      </ion-footer>
    } @else if (waitsForLawyer()) {
      <ion-footer>
        <app-call-button (click)="callLawyer()">
          {{ 'JURIDICO_ESPERANDO_LLAMADA.CALL_LAWYER' | translate }}
        </app-call-button>
      </ion-footer>
    }
  `,
})
export default class JuridicoPage {
  /** A push message may come without it. */
  readonly report = input<string>();

  private readonly client = inject(JuridicoService);
  protected readonly dialler = inject(Dialler);
  protected readonly nav = inject(Navigation);
  private readonly teams = inject(LegalTeamStore);

  protected readonly situation = load({
    params: () => this.report() || undefined,
    loader: async ({ params: report }) => {
      const situation = await this.client.getConsultaPenal(report);
      this.teams.save(report, situation.team);
      return situation;
    },
    alert: true,
  });

  protected readonly tab = resetOn<string | number>(this.report, 'vehiculo');

  protected readonly shown = computed(() => {
    const legal = this.situation.value();
    if (!legal) return undefined;
    if (legal.isDriver && (!legal.isVehicle || this.tab() === 'conductor')) return 'driver';
    return legal.isVehicle ? 'vehicle' : 'nothingDetained';
  });
  protected readonly waitsForLawyer = computed(() =>
    this.shown() === 'vehicle'
      ? this.situation.value()?.stepViewVehicle === 1
      : this.shown() === 'nothingDetained' || !this.report(),
  );

  protected readonly claimsLine = settings.CLAIMS_LINE;
  protected readonly callLawyer = task(async () => {
    const number = (await this.teams.read(this.report()))?.abogado?.telefono ?? '';
    this.dialler.call(/\d/.test(number) ? number : this.claimsLine);
  });

  constructor() {
    // The case is loaded again on each return, and when a message leads to this page while it is shown: the router then
    // skips the navigation.
    whenShown(() => this.situation.reload());
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((event) => {
        if (event instanceof NavigationSkipped && this.nav.path === '/juridico')
          this.situation.reload();
      });
  }

  protected goToEquipoLegal(): void {
    this.nav.open('/juridico-equipo-legal', {
      report: this.report(),
      segmentHide: this.shown() !== 'nothingDetained',
    });
  }
}
