import { inject, Injectable } from '@angular/core';
import { agents } from '../core/backend/addresses';
import { BackEnd } from '../core/backend/back-end';
import { fields, flag, id, maybe } from '../core/common/shapes';
import { TheftReportRequest } from './theft-request';

@Injectable({ providedIn: 'root' })
export class RoboService {
  private readonly backEnd = inject(BackEnd);

  saveRobo = (request: TheftReportRequest) =>
    this.backEnd.post(
      agents`registraRobos`,
      request,
      fields({ reporte: id, ajusteExpress: maybe(flag) }),
    );
}
