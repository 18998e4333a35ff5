import { inject, Injectable } from '@angular/core';
import { resetOn } from '../../core/ui/reset-on';
import { TrackingMarks } from '../access/tracking-marks';
import type { TrackingLocation } from './cendrix.service';

/** The position that the list hands to the large map. It is forgotten when the access ends. */
@Injectable({ providedIn: 'root' })
export class BindDataService {
  private readonly detailActiveMap = resetOn<TrackingLocation | undefined>(
    inject(TrackingMarks).access,
    undefined,
  );

  readonly $getdetailActiveMap = this.detailActiveMap.asReadonly();

  setActiveDetailMap(mapDetail: TrackingLocation | undefined): void {
    this.detailActiveMap.set(mapDetail);
  }
}
