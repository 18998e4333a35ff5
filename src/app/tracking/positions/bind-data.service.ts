import { Injectable, signal } from '@angular/core';
import { onPersonChange } from '../../core/stores/session';
import type { TrackingLocation } from './cendrix.service';

/** The position that the list hands to the large map, in memory only. */
@Injectable({ providedIn: 'root' })
export class BindDataService {
  private readonly detailActiveMap = signal<TrackingLocation | undefined>(undefined);

  readonly $getdetailActiveMap = this.detailActiveMap.asReadonly();

  constructor() {
    onPersonChange(() => this.setActiveDetailMap(undefined));
  }

  setActiveDetailMap(mapDetail: TrackingLocation | undefined): void {
    this.detailActiveMap.set(mapDetail);
  }
}
