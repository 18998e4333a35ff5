import { inject, Injectable } from '@angular/core';
import { ReportRegistration, Sending } from '../../claims/flow/report-registration';
import { ReportDraftService } from '../../claims/report-draft.service';
import { ReporteService } from '../../claims/reporte.service';
import { ROADSIDE_WITHOUT_POLICY } from '../../claims/roadside';
import { AssistanceRequest, GruaService, PhotoUploadItem } from '../../core/backend/grua.service';
import { AlertsService } from '../../core/common/alerts.service';
import { writeDate } from '../../core/common/dates';
import { Navigation } from '../../core/common/navigation';
import { pagesOf, Service } from '../../claims/roadside-services';

const draftOf = ({ type }: Service, { hasPolicy }: AssistanceRequest) =>
  hasPolicy ? type : ROADSIDE_WITHOUT_POLICY;

/** Registers a request for roadside help, sends its photos and opens its follow screen, also after the user has left. */
@Injectable({ providedIn: 'root' })
export class RequestSender {
  private readonly alerts = inject(AlertsService);
  private readonly drafts = inject(ReportDraftService);
  private readonly nav = inject(Navigation);
  private readonly providers = inject(GruaService);
  private readonly registration = inject(ReportRegistration);
  private readonly reporte = inject(ReporteService);

  /** Fails only when the request was not registered. */
  send(service: Service, request: AssistanceRequest, photos: PhotoUploadItem[]): Promise<void> {
    return this.registration.sendOnce((sending) => this.deliver(service, request, photos, sending));
  }

  private async deliver(
    service: Service,
    request: AssistanceRequest,
    photos: PhotoUploadItem[],
    sending: Sending,
  ): Promise<void> {
    const report = await this.register(service, request);
    void sending.sendCardPhoto(report);
    const arePhotosSent = await this.providers.postImagesGrua(report, photos).then(
      () => true,
      (error) => void console.warn(error),
    );
    // Who went back through the request's pages during the upload has written its draft again.
    await this.drafts.clear(draftOf(service, request));
    // A push message may have moved the claim on during the upload.
    const isUnmoved = (await this.reporte.read(report))?.paso === 1;
    await this.reporte.change(report, {
      ...service.titles,
      expressColition: '2',
      ...(isUnmoved && { paso: 2, urlPage: '/seguir-asistencia', pantalla: 'Generando reporte' }),
    });
    // The message opened its own screen. Who has left that one, perhaps by cancelling, is not brought back.
    if (isUnmoved || ['/seguir-asistencia', pagesOf(service).photos].includes(this.nav.path))
      await sending.follow('/seguir-asistencia', { report });
    if (!arePhotosSent) await this.alerts.tell('GRUA_FOTOS.NOT_SENT', 'GRUA_FOTOS.HELP_IS_COMING');
  }

  private async register(service: Service, request: AssistanceRequest) {
    const [{ type }, { hasPolicy, ...body }] = [service, request];
    const { reporte, wunt } = await (hasPolicy
      ? this.providers.altaAsistenciaServicio(type, body)
      : this.providers.altaAsistenciaServicioSinPoliza(type, body));
    void this.reporte.saveReporteAsistencia(reporte, type);
    await this.registration.keep({
      draft: draftOf(service, request),
      listedAs: hasPolicy ? undefined : type,
      record: {
        poliza: body.poliza,
        inciso: body.inciso,
        latitud: body.latitud,
        longitud: body.longitud,
        nameCond: body.nombreCond,
        numReport: reporte,
        tipoReporte: type,
        paso: 1,
        urlPage: '/grua-fotos',
        pantalla: 'fotos grua',
        fechaLevantamientoReporte: writeDate(new Date(), "yyyy-MM-dd'T'HH:mmxxx"),
        tituloSeguir: `Solicitud de ${type}`,
        wunt,
        monitor: wunt ? 'WUNT' : 'DEX',
        mensaje: 'Reporte en progreso',
      },
    });
    return reporte;
  }
}
