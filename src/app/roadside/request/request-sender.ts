import { inject, Injectable, signal } from '@angular/core';
import { ReportRegistration, Sending } from '../../claims/flow/report-registration';
import { Report } from '../../claims/report-in-progress';
import { ReporteService } from '../../claims/reporte.service';
import { Service } from '../../claims/roadside-services';
import { AssistanceRequest, GruaService, PhotoUploadItem } from '../../core/backend/grua.service';
import { writeDate } from '../../core/common/dates';
import { onPersonChange } from '../../core/stores/session';

/** Registers a request for roadside help and opens its follow screen; its photos are sent behind that. */
@Injectable({ providedIn: 'root' })
export class RequestSender {
  private readonly grua = inject(GruaService);
  private readonly registration = inject(ReportRegistration);
  private readonly reporte = inject(ReporteService);

  /** The claims whose photos are on their way. */
  readonly uploading = signal<readonly string[]>([]);

  constructor() {
    onPersonChange(() => this.uploading.set([]));
  }

  /** Fails only when the request was not registered. */
  send(
    report: Report,
    service: Service,
    request: AssistanceRequest,
    photos: PhotoUploadItem[],
  ): Promise<void> {
    return this.registration.sendOnce(report, async (sending) => {
      const claim = await this.register(service, request, sending);
      void sending.sendCardPhoto(claim);
      void this.sendPhotos(claim, photos);
      await sending.follow('/seguir-asistencia', { report: claim });
    });
  }

  /** After a failure, or when the app is closed meanwhile, `fotosPendientes` stays, and the follow screen tells the user. */
  private async sendPhotos(claim: string, photos: PhotoUploadItem[]): Promise<void> {
    this.uploading.update((claims) => [...claims, claim]);
    try {
      await this.grua.postImagesGrua(claim, photos);
      await this.reporte.change(claim, { fotosPendientes: undefined });
    } catch (error) {
      console.warn(error);
    }
    this.uploading.update((claims) => claims.filter((other) => other !== claim));
  }

  private async register(
    service: Service,
    request: AssistanceRequest,
    sending: Sending,
  ): Promise<string> {
    const { type, titles } = service;
    const { hasPolicy, ...body } = request;
    const { reporte, wunt } = await sending.register(
      (request) =>
        hasPolicy
          ? this.grua.altaAsistenciaServicio(type, request)
          : this.grua.altaAsistenciaServicioSinPoliza(type, request),
      body,
    );
    void this.reporte.saveReporteAsistencia(reporte, type);
    await sending.keep({
      listedAs: hasPolicy ? undefined : type,
      record: {
        ...titles,
        poliza: body.poliza,
        inciso: body.inciso,
        latitud: body.latitud,
        longitud: body.longitud,
        nameCond: body.nombreCond,
        numReport: reporte,
        tipoReporte: type,
        paso: 2,
        urlPage: '/seguir-asistencia',
        pantalla: 'Generando reporte',
        fechaLevantamientoReporte: writeDate(new Date(), "yyyy-MM-dd'T'HH:mmxxx"),
        expressColition: '2',
        fotosPendientes: true,
        wunt,
        monitor: wunt === undefined ? undefined : wunt ? 'WUNT' : 'DEX',
        mensaje: 'Reporte en progreso',
      },
    });
    return reporte;
  }
}
