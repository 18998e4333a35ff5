import type { Driver } from '../claims/flow/driver-fields.component';
import type { ReportFlow } from '../claims/flow/place-step.component';
import { SelectedPolicy } from '../core/backend/poliza.service';
import { Point } from '../core/maps/maps';
import { settings } from '../core/settings';
import { WINDSHIELD } from './panes';

export const GLASS_FLOW: ReportFlow = {
  header: 'CRISTALES.TITLE',
  form: '/cristales-confirmar',
  steps: 3,
};

/** What a glass report says. The requests and the claim's record are made from it. */
export interface GlassReport {
  car: SelectedPolicy;
  /** With its leading zeros; empty without a policy. */
  poliza: string;
  driver: Driver;
  /** The tags of the marked panes. */
  cristales: string[];
  origin: Point;
  referencia: string;
  uuid: string;
  fechaOcurrido: string;
}

const position = ({ lat, lng }: Point) => ({ latitud: String(lat), longitud: String(lng) });

export const glassRequest = (report: GlassReport, tipoDispositivo = 'IOS') => ({
  cristales: report.cristales,
  datosReporte: {
    poliza: report.poliza,
    inciso: report.car.inciso,
    ...position(report.origin),
    telefono: report.car.numeroTelefono,
    pushToken: settings.GLASS_PUSH_TOKEN,
    referencia: report.referencia,
    uuid: report.uuid,
    tipoDispositivo,
    tipoBeneficio: 'CRISTALES',
    tipoLugar: 'CIUDAD',
    ...report.driver,
    fechaOcurrido: report.fechaOcurrido,
  },
});
export type GlassReportRequest = ReturnType<typeof glassRequest>;

export const noPolicyGlassRequest = ({ car, driver, ...report }: GlassReport) => ({
  cristales: report.cristales,
  datosReporte: {
    apellidoMaternoConductor: driver.amCond,
    apellidoPaternoConductor: driver.apCond,
    calle: '',
    edoPob: '',
    callId: '',
    comentario1: report.referencia,
    colonia: '',
    estado: '',
    motivoReporte: '',
    fechaOcurrido: report.fechaOcurrido,
    inciso: '',
    municipio: '',
    nombreConductor: driver.nombreCond,
    poliza: '',
    telefono: car.numeroTelefono,
    usuario: 'ZINTRA',
    ...position(report.origin),
    esIA: false,
    vehiculo: {
      color: car.color ?? '',
      marca: car.marca ?? '',
      modelo: car.modelo ?? '',
      placas: car.placa ?? '',
      serie: '',
      tipo: car.tipo ?? '',
    },
  },
});
export type NoPolicyGlassReportRequest = ReturnType<typeof noPolicyGlassRequest>;

/** The record of a glass claim that was just registered, but for the kind of its adjustment. */
export const glassRecord = (report: GlassReport, numReport: string) => ({
  poliza: report.poliza,
  inciso: report.car.inciso,
  ...position(report.origin),
  nameCond: report.driver.nombreCond,
  numReport,
  tipoReporte: 'Rotura de cristales',
  paso: 1,
  pantalla: 'seguir-ajustador',
  urlPage: '/seguir-ajustador' as const,
  fechaLevantamientoReporte: report.fechaOcurrido,
  tituloSeguir: 'Rotura de cristales',
  cristales: report.cristales,
  wind: report.cristales.includes(WINDSHIELD) ? '1' : '0',
});
