import { inject, Injectable } from '@angular/core';
import { ColisionService } from '../../core/backend/colision.service';
import { Language } from '../../core/common/language';
import { Point } from '../../core/maps/maps';
import { ReporteService } from '../reporte.service';
import { Turn } from './claim-timers';
import { toPoint } from './points';

/** Asks the dispatch of adjusters where a claim and its adjuster are, and keeps both in the claim's record. */
@Injectable({ providedIn: 'root' })
export class AdjusterLookup {
  private readonly client = inject(ColisionService);
  private readonly reporte = inject(ReporteService);
  private readonly language = inject(Language);

  /** The claim's place. While the dispatch has none, the record keeps the one that the user gave. */
  async getDEX(report: string): Promise<Point | undefined> {
    const { latitud, longitud } = (await this.client.getInfoDEX(report))?.mapaTelefonia ?? {};
    const place = toPoint(latitud, longitud);
    if (place) await this.reporte.change(report, { latitud, longitud });
    return place;
  }

  /** The step from waiting to the map. "0" is the position of an adjuster who has none. */
  async openMap({ report, record, advance }: Turn): Promise<void> {
    const adjuster = await this.client.followAdjuster(report, record.claveAjustador ?? '');
    await advance({
      paso: 5,
      pantalla: 'mapa ajustador',
      urlPage: '/mapa-ajustador',
      latAjustador: adjuster?.latitud ?? '0',
      lngAjustador: adjuster?.longitud ?? '0',
      changeLocation: '0',
      mensaje: this.language.text('TRACK_ADJUSTER.ADJUSTER_ON_THE_WAY_TO_LOCATION'),
    });
  }

  /** A reply without a position leaves the last one. */
  async getFollowAdjuster(report: string): Promise<void> {
    const record = await this.reporte.read(report);
    const place = toPoint(record?.latitud, record?.longitud) ?? (await this.getDEX(report));
    if (!place || !record?.claveAjustador) return;
    const { latitud, longitud } =
      (await this.client.followAdjusterCoord(record.claveAjustador, place.lat, place.lng)) ?? {};
    if (!toPoint(latitud, longitud)) return;
    await this.reporte.change(report, { latAjustador: latitud, lngAjustador: longitud });
  }
}
