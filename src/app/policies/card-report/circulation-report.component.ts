import { TitleCasePipe } from '@angular/common';
import { Component, inject, input, output, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonListHeader } from '@ionic/angular/ion-list-header';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import cameraDuotone from '@phosphor-icons/core/duotone/camera-duotone.svg';
import {
  PolicyDetail,
  PolizaService,
  SelectedPolicy,
  SerialNumberMatch,
} from '../../core/backend/poliza.service';
import { AlertsService } from '../../core/common/alerts.service';
import { BlobAddressPipe, FilePicker } from '../../core/common/file-picker';
import { Navigation } from '../../core/common/navigation';
import { PhoneNumberPipe } from '../../core/common/pipes';
import { toBase64 } from '../../core/platform/base64';
import { settings } from '../../core/settings';
import { DataBeahaviorService } from '../../core/state/data-behavior.service';
import { INSURED_NAME } from '../../core/stores/keys';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { Session } from '../../core/stores/session';
import { FactsComponent } from '../../core/ui/facts.component';
import { FORM, requireAll } from '../../core/ui/form';
import { HelpButtonComponent } from '../../core/ui/help.component';
import { useIcons } from '../../core/ui/icons';
import { load } from '../../core/ui/load';
import { MainButtonComponent } from '../../core/ui/main-button.component';
import { SheetDirective } from '../../core/ui/sheet.directive';
import { StepTitleDirective } from '../../core/ui/step-title.directive';
import { task } from '../../core/ui/task';
import { after } from '../../core/ui/timers';
import { LinkedPolicies } from '../records/linked-policies.service';
import { PolicyRecords } from '../records/policy-records.service';
import { fieldValue } from './field-value';

useIcons({ cameraDuotone });

/** Reading the card can take minutes. After this time the user may type the vehicle in instead. */
const READING_MS = 20_000;

type View = 'photo' | 'confirm' | 'vehicle';

/**
 * Starts a report for somebody without a linked policy: the photo of the circulation card finds the vehicle's policy,
 * or else the user types the vehicle in.
 */
@Component({
  selector: 'app-circulation-report',
  imports: [
    BlobAddressPipe,
    FactsComponent,
    FORM,
    HelpButtonComponent,
    IonButton,
    IonIcon,
    IonInput,
    IonLabel,
    IonListHeader,
    IonRadio,
    IonRadioGroup,
    IonSelect,
    IonSelectOption,
    MainButtonComponent,
    PhoneNumberPipe,
    SheetDirective,
    StepTitleDirective,
    TitleCasePipe,
    TranslatePipe,
  ],
  host: { class: 'stack' },
  templateUrl: './circulation-report.component.html',
  styleUrl: './circulation-report.component.scss',
})
export class CirculationReportComponent {
  /** Says that only a partial theft can be reported this way. */
  readonly partialTheftOnly = input(false);
  /** The vehicle is known and handed over: the report can go on. */
  readonly chosen = output<SelectedPolicy>();

  private readonly poliza = inject(PolizaService);
  private readonly session = inject(Session);
  private readonly store = inject(SecureStorageService);
  private readonly state = inject(DataBeahaviorService);
  private readonly alerts = inject(AlertsService);
  protected readonly picker = inject(FilePicker);
  private readonly nav = inject(Navigation);
  private readonly policies = inject(LinkedPolicies);
  private readonly records = inject(PolicyRecords);

  protected readonly callCentre = settings.CALL_CENTRE;
  protected readonly view = signal<View>('photo');
  protected readonly photo = signal<File | undefined>(undefined);
  /** The card was to be sent without a photo. */
  protected readonly missing = signal(false);
  protected readonly found = signal<(SerialNumberMatch & { detail: PolicyDetail }) | undefined>(
    undefined,
  );

  protected readonly colours = load({ loader: () => this.poliza.getColorList() });
  protected readonly brands = load({
    loader: async () =>
      (await this.poliza.getBrandList()).sort((a, b) => a.marca.localeCompare(b.marca, 'es')),
  });
  protected readonly vehicle = form(
    signal({ roboParcial: 'si', vehiculo: '', marca: '', placas: '', color: '', modelo: '' }),
    (path) => requireAll(path.vehiculo, path.marca, path.placas, path.color, path.modelo),
    { submission: { action: () => Promise.resolve(this.startWithVehicle()) } },
  );

  protected readonly takePhoto = task(async (address: string) => {
    if (this.photo()) {
      const choice = await this.alerts.ask('CIRCULATION_REPORT.TAKE_NEW_PHOTO', '', [
        { text: 'CIRCULATION_REPORT.OK', main: true },
        { text: 'CIRCULATION_REPORT.VIEW_PHOTO' },
      ]);
      if (choice === 'CIRCULATION_REPORT.VIEW_PHOTO') await this.showImage(address);
      if (choice !== 'CIRCULATION_REPORT.OK') return;
    }
    this.photo.set((await this.picker.photo('Tarjeta', 60)) ?? this.photo());
    this.missing.set(false);
  });

  private async showImage(imagen: string): Promise<void> {
    const name = 'CIRCULATION_REPORT.CIRCULATION_CARD';
    await this.nav.open('/show-photo', { imagen, name });
  }

  /** Reads the card's serial number and looks for the policy that covers the vehicle today. */
  protected readonly uploadPhotosDocs = task(
    async (): Promise<View> => {
      const photo = this.photo();
      const contenido = photo && (await toBase64(photo));
      this.state.bindingCirculationImage(
        contenido
          ? [{ contenido, nombreArchivo: 'Tarjeta', tipoFoto: 'GN04', subTipoFoto: 'KSID' }]
          : [],
      );
      this.missing.set(!photo);
      if (!photo) return 'photo';
      const serial = await this.read(photo);
      this.found.set(serial ? await this.findSerialNumber(serial) : undefined);
      return this.found() ? 'confirm' : 'vehicle';
    },
    (view) => this.view.set(view),
    {
      readOnly: true,
      failed: (error) => {
        this.view.set('vehicle');
        throw error; // shows the common alert
      },
    },
  );
  protected readonly isSlow = signal(false);

  constructor() {
    after(
      () => (this.uploadPhotosDocs.busy() ? READING_MS : undefined),
      () => this.isSlow.set(true),
    );
  }

  protected typeVehicle(): void {
    this.uploadPhotosDocs.cancel();
    this.view.set('vehicle');
  }

  private async read(photo: File): Promise<string | undefined> {
    const card = new FormData();
    card.set('file', photo);
    card.set('type', 'AUTO_CARD');
    card.set('idtransaccion', '1');
    const scan = await this.poliza.uploadData(card);
    return scan?.success ? fieldValue(scan, 'NUMERO_SERIE') : undefined;
  }

  private async findSerialNumber(serial: string) {
    const [match] = await this.poliza.getPolicyFromSerialNumber(serial);
    if (!match) return undefined;
    // Without the detail the policy cannot be used, but the report must go on: the user types the vehicle in.
    const detail = await this.policies.detail(match).catch(console.warn);
    if (!detail) return undefined;
    await this.records.keepDetail(match.poliza, detail);
    return { ...match, detail };
  }

  protected readonly startWithPolicy = task(async () => {
    const { vehiculo, detail } = this.found()!;
    const name = vehiculo.conductor?.trim();
    if (name) await this.store.setItem(INSURED_NAME, name);
    this.submitReport({
      marca: vehiculo.marca,
      modelo: vehiculo.modelo,
      tipo: vehiculo.vehiculo,
      placa: vehiculo.placas,
      ...detail,
      color: '',
      hasPolicy: true,
    });
  });

  private startWithVehicle(): void {
    const { vehiculo, marca, placas, color, modelo } = this.vehicle().value();
    this.submitReport({
      poliza: '',
      inciso: '',
      nombreAsegurado: '',
      marca,
      modelo,
      placas,
      placa: placas,
      tipo: vehiculo,
      descripcionAuto: vehiculo,
      color,
      hasPolicy: false,
    });
  }

  private submitReport(vehicle: SelectedPolicy): void {
    const phone = this.session.phone();
    const nobody = { alias: '', conductorNombre: '', conductorPaterno: '', conductorMaterno: '' };
    const selection = { ...nobody, ...vehicle, telefono: phone, numeroTelefono: phone };
    this.state.bindingFilterObject([selection]);
    this.chosen.emit(selection);
  }
}
