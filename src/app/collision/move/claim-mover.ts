/*
 * Sends a claim's new coordinates to the insurer and turns the outcome into a boolean for the
 * pages that move a place. It writes nothing on the phone; callers do that after true.
 */
import { inject, Injectable } from '@angular/core';
import { ColisionService } from '../../core/backend/colision.service';
import { ifRefused } from '../../core/backend/refusal';
import { AlertsService } from '../../core/common/alerts.service';
import { decimalText } from '../../core/maps/coordinates';
import { Point } from '../../core/maps/maps';

@Injectable({ providedIn: 'root' })
export class ClaimMover {
  private readonly alerts = inject(AlertsService);
  private readonly colision = inject(ColisionService);

  /** Tells the insurer a claim's new place. False, after telling the user, when the insurer refuses it. */
  move(report: string, { lat, lng }: Point): Promise<boolean> {
    return this.colision.updatePosition(decimalText(lat), decimalText(lng), report).then(
      () => true,
      ifRefused(async () => {
        // Awaited, so the caller gets its false after the alert call has finished.
        await this.alerts.tell('', 'No se pudo actualizar ubicación', 'OK');
        return false;
      }),
    );
  }
}
