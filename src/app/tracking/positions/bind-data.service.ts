import { inject, Injectable, linkedSignal } from '@angular/core';
import { TrackingMarks } from '../access/tracking-marks';
import type { TrackingLocation } from './cendrix.service';

/** The position that the list hands to the large map. It is forgotten when the access ends. */
@Injectable({ providedIn: 'root' })
export class BindDataService {
  private readonly detailActiveMap = linkedSignal({
    source: inject(TrackingMarks).access,
    computation: (): TrackingLocation | undefined => undefined,
  });

  readonly $getdetailActiveMap = this.detailActiveMap.asReadonly();

  setActiveDetailMap(mapDetail: TrackingLocation | undefined): void {
    this.detailActiveMap.set(mapDetail);
  }
}
