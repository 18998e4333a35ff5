/*
 * Holds the state behind the owner, tax and vehicle forms and sends each of them to the CRM. Data
 * sent from the first form are kept in `sent` and in secure storage, because the last form sends
 * them again, possibly after a restart. Each sender posts first and notes the progress afterwards,
 * so a failed request leaves the user on the same step. The fields initialise from top to bottom
 * and build on one another: `file` comes first, then what is derived from it, then the forms.
 */
import { TitleCasePipe } from '@angular/common';
import { computed, inject, Injectable, signal } from '@angular/core';
import { disabled, form, required } from '@angular/forms/signals';
import {
  ConsentBody,
  OwnerBody,
  PerdidaTotalService,
} from '../../claims/total-loss/perdida-total.service';
import { ReportsStore } from '../../claims/total-loss/reports.store';
import { TotalLossEntry } from '../../claims/total-loss/total-loss-entry';
import {
  getProgress,
  OWNER_BODY,
  OwnerData as StoredOwner,
  TotalLossProgress,
} from '../../claims/total-loss/total-loss-progress';
import { TaxStatus } from '../../claims/total-loss/total-loss-record';
import { SecureStorageService } from '../../core/stores/secure-storage.service';
import { requireAll } from '../../core/ui/form';
import {
  crmLetter,
  fromFile,
  isCompany,
  keysOf,
  ownerName,
  showRefusal,
  stepFinisher,
} from '../forms/requests';
import { requireForm, requireSame, RFC } from '../forms/rules';

type OwnerData = Omit<StoredOwner, 'reporteCompleto'>;

/**
 * Turns "SUELDOS Y SALARIOS" into "Sueldos Y Salarios"; the comparisons with regime names below
 * rely on this casing.
 */
const titleCase = (name: string) => new TitleCasePipe().transform(name);

/** The three forms of the owner, what they send, and which one is next. It outlives the steps. */
@Injectable()
export class OwnerDraft {
  private readonly crm = inject(PerdidaTotalService);
  private readonly entry = inject(TotalLossEntry);
  private readonly store = inject(SecureStorageService);
  private readonly finish = stepFinisher();

  private readonly reports = inject(ReportsStore);

  /**
   * The caller must make sure that a file is active. This is a snapshot: later updates of the
   * store do not change it, and the requests go on using it.
   */
  readonly file = this.reports.file()!;
  readonly states = this.file.catPoblacion.map(({ poblacion }) => titleCase(poblacion));
  readonly regimes = this.file.catRegimen.map(({ nombreRegimen }) => titleCase(nombreRegimen));
  /** A stolen car is not invoiced to the insurer, so its owner signs no consent. */
  private readonly isTheft = this.file.tipoPT === 'RT';
  /**
   * Undefined until the first form is sent or stored data for this report are found.
   */
  private readonly sent = signal<OwnerData | undefined>(undefined);
  /**
   * Starts reading at once and keeps the promise, so that the senders can wait for it. It has to
   * stand below `store` and `file`, which it uses.
   */
  private readonly restored = this.restore();

  readonly step = signal(this.firstStep());

  readonly owner = form(
    signal({
      typeRFC: '',
      enterprise: '',
      name: '',
      surname: '',
      secSurname: '',
      email: '',
      emailConf: '',
      phone: '',
      state: '',
    }),
    (path) => {
      requireAll(path.typeRFC, path.name, path.surname, path.secSurname);
      requireAll(path.email, path.phone, path.state);
      requireSame(path.emailConf, path.email, 'INIT_PROCEDURE.EMAILS_DONT_MATCH');
      required(path.enterprise, {
        message: 'COMMON.REQUIRED',
        // A person has no company field on screen, so demanding it then would block the form with
        // no visible cause.
        when: ({ valueOf }) => valueOf(path.typeRFC) === TaxStatus.company,
      });
    },
  );

  readonly tax = form(
    signal({
      taxConstance: '',
      taxRegime: '',
      otherRegime: '',
      rfc: '',
      curp: '',
      zip: '',
      town: '',
      alcaldia: '',
      suburb: '',
      street: '',
      exterior: '',
      interior: '',
    }),
    (path) => {
      // A disabled field is left out of validation, so the regime is demanded below only when the
      // answer is "si".
      disabled(path.taxRegime, { when: ({ valueOf }) => valueOf(path.taxConstance) !== 'si' });
      requireForm(path.rfc, RFC, 'BANK_DATA.INVALID_RFC');
      requireForm(path.curp, /^.{18}$/, 'INIT_PROCEDURE.INVALID_CURP');
      requireAll(path.taxRegime, path.zip, path.town, path.alcaldia, path.suburb);
      requireAll(path.taxConstance, path.street, path.exterior);
    },
  );

  /**
   * Starts from the CRM's data, read once; `sendOwner` therefore has to set the owner again.
   */
  readonly vehicle = form(
    signal({
      owner: ownerName(this.file),
      model: this.file.descripcionVehiculo,
      year: this.file.modelo,
      serie: this.file.serie,
      motor: this.file.motor,
      registration: this.file.placas,
    }),
    (path) => {
      requireAll(path.owner, path.model, path.registration);
      requireForm(path.year, /^.{4}$/, 'INIT_PROCEDURE.INVALID_YEAR');
      requireForm(path.serie, /^.{1,18}$/, 'INIT_PROCEDURE.INVALID_SERIAL');
      requireForm(path.motor, /^.{3,}$/, 'INIT_PROCEDURE.INVALID_ENGINE');
    },
  );

  /**
   * The CRM's name wins here and typed data only fill a gap, whereas `isCompany` prefers what was
   * typed.
   */
  readonly name = computed(() => this.file.nombreAsegurado || (this.sent()?.nombreAsegurado ?? ''));
  readonly isCompany = computed(() => isCompany(this.sent() ?? this.file));
  /**
   * Matches the title-cased catalogue name, so "OTROS" from the CRM counts as well.
   */
  readonly hasOtherRegime = computed(() => this.tax.taxRegime().value() === 'Otros');
  readonly stepCount = computed(() => (this.isTheft || getProgress('stepper') === '2' ? 2 : 3));

  /**
   * The body is rebuilt and compared at each question about the letter, so changing the street
   * after a download makes it count as neither answered nor downloaded.
   */
  readonly consent = crmLetter(
    () => this.consentBody(),
    async (body) => {
      await this.note({ rfc: body.rfc });
      return this.crm.postConsentimiento(body, this.file);
    },
    showRefusal(),
  );

  detectTypeUser(): void {
    const status = this.owner.typeRFC().value();
    // Drops a company name typed before the choice changed; otherwise `sendOwner` would take it as
    // the owner of a private person's car.
    this.owner.enterprise().reset('');
    void this.note({ stepper: status === TaxStatus.company ? '2' : '3' });
  }

  async sendOwner(): Promise<void> {
    const { typeRFC, enterprise, name, surname, secSurname, emailConf, state, phone } =
      this.owner().value();
    const data = {
      tipoPersona: typeRFC,
      nombreAsegurado: name,
      apPaterno: surname,
      apMaterno: secSurname,
      correoAsegurado: emailConf,
      poblacion: state,
      telefonoAsegurado: phone,
    };
    const body = this.ownerBody(data, this.file.placas);
    // Without this wait, a slow read from storage could overwrite the data just typed.
    await this.restored;
    this.sent.set(data);
    // Kept before the request and not awaited, so the typed data can outlast a request that fails.
    void this.store.setItem(OWNER_BODY, body);
    await this.crm.postInfoReport(body, this.file);
    const nombrePropietario = enterprise || this.file.nombrePropietario;
    const file = { ...this.file, ...data, nombrePropietario };
    this.reports.update(file);
    // The vehicle form was built from the old file. With no owner on record, a person's name parts
    // are joined, such as "Ana", "Ruiz" and "Sol" to "Ana Ruiz Sol"; a company without a name
    // gives an empty field.
    this.vehicle.owner().value.set(ownerName(file));
    // Only a private individual whose car was not stolen passes through the tax form.
    await this.goTo(typeRFC === TaxStatus.individual && !this.isTheft ? 'secondForm' : 'thirdForm');
  }

  async sendTax(): Promise<void> {
    await this.crm.postConsentimiento(this.consentBody(), this.file);
    await this.goTo('thirdForm');
  }

  async sendVehicle(): Promise<void> {
    // `ownerData` reads `sent`, which may still be loading after a restart straight into this
    // step.
    await this.restored;
    const body = this.ownerBody(this.ownerData(), this.vehicle.registration().value());
    await this.crm.postInfoReport(body, this.file);
    // Must precede `finish`, which falls back on the name in the store when the CRM returns none.
    this.noteCompany();
    await this.note({ initialForm: 'completed' });
    await this.finish(this.file, 'infoBank');
  }

  /** The letters and the bank form take a company's name from the active file. */
  noteCompany(): void {
    const file = this.reports.file();
    // Another report may have become active meanwhile, and its owner must not be overwritten.
    if (file?.reporte !== this.file.reporte || !this.isCompany()) return;
    this.reports.setActive({ ...file, nombrePropietario: this.vehicle.owner().value() });
  }

  /** Back to the first step, with what was sent: the last step sends those data again, and the CRM may refuse them. */
  correctOwner(): void {
    const data = this.ownerData();
    // The company's name stays as it is in the form, since the sent data do not contain it.
    this.owner().value.update(({ enterprise }) => ({
      typeRFC: data.tipoPersona,
      enterprise,
      name: data.nombreAsegurado,
      surname: data.apPaterno,
      secSurname: data.apMaterno,
      phone: data.telefonoAsegurado,
      email: data.correoAsegurado,
      emailConf: data.correoAsegurado,
      state: titleCase(data.poblacion),
    }));
    // Set directly and not through `goTo`, so the saved progress still points to the later step.
    this.step.set('firstForm');
  }

  private firstStep(): 'firstForm' | TotalLossProgress['formNext'] {
    const next = getProgress('formNext');
    // A saved tax step does not count for a stolen car, which starts at the first form instead.
    return next === 'thirdForm' || (next === 'secondForm' && !this.isTheft) ? next : 'firstForm';
  }

  private async restore(): Promise<void> {
    const kept = await this.store.getItem(OWNER_BODY);
    // Storage holds one body under this key, perhaps of another report, which is then ignored.
    if (kept?.reporteCompleto === this.file.reporteCompleto) this.sent.set(kept);
  }

  private async goTo(formNext: TotalLossProgress['formNext']): Promise<void> {
    // Saved before the step changes; if saving fails, the user stays where they are.
    await this.note({ formNext });
    this.step.set(formNext);
  }

  private note(progress: Partial<TotalLossProgress>): Promise<void> {
    return this.entry.setProgressOf(this.file.reporte, progress);
  }

  /** What was typed for this report; without that, what the CRM has. */
  private ownerData(): OwnerData {
    return (
      this.sent() ?? {
        ...this.file,
        nombreAsegurado: this.name(),
        poblacion: this.file.poblacion ?? '',
      }
    );
  }

  private ownerBody(data: OwnerData, placas: string): OwnerBody {
    // Picks the fields one by one, because `data` may be the whole file or a stored body with more
    // in it.
    const { tipoPersona, nombreAsegurado, apPaterno, apMaterno } = data;
    const { correoAsegurado, poblacion, telefonoAsegurado } = data;
    const { tipoUnidad, statusCrm } = this.file;
    return {
      ...keysOf(this.file),
      placas,
      tipoUnidad,
      tipoPersona,
      nombreAsegurado,
      apPaterno,
      apMaterno,
      correoAsegurado,
      poblacion,
      telefonoAsegurado,
      statusCrm,
    };
  }

  private consentBody(): ConsentBody {
    const { file } = this;
    const typed = this.tax().value();
    // Built in a fixed order, which the comparison as JSON text needs. "Sueldos Y Salarios" gives
    // regime '1', anything else '2', even an empty choice. Text for another regime is sent only
    // while "Otros" is chosen, so a leftover is not.
    return {
      ...keysOf(file),
      ...fromFile(file, 'placas', 'poliza'),
      nombreAsegurado: this.name(),
      ...fromFile(file, 'correoAsegurado', 'statusCrm', 'marca', 'modelo', 'serie', 'motor'),
      curp: typed.curp,
      rfc: typed.rfc,
      inscripcion: 'SI',
      pertenceRegimen: 'SI',
      idRegimen: typed.taxRegime === 'Sueldos Y Salarios' ? '1' : '2',
      otroRegimen: this.hasOtherRegime() ? typed.otherRegime : '',
      vehiculoTipo: 'Sedan',
      vehiculoVersion: 'Version ltx',
      calle: typed.street,
      exterior: typed.exterior,
      interior: typed.interior,
      colonia: typed.suburb,
      municipio: typed.alcaldia,
      // Only this letter gets the state between blanks.
      poblacion: ` ${typed.town} `,
      cp: typed.zip,
    };
  }
}
