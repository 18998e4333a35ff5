import {
  computed,
  createEnvironmentInjector,
  EnvironmentInjector,
  inject,
  Injectable,
} from '@angular/core';
import {
  createAction,
  createFeatureSelector,
  createReducer,
  createSelector,
  on,
  props,
  provideStore,
  Store,
} from '@ngrx/store';
import { ActiveReportCard } from '../../core/backend/colision.service';
import { onPersonChange } from '../../core/stores/session';
import { TotalLossRecord } from './total-loss-record';

/** The claim being worked on: its total-loss file, the tapped card, or nothing. Readers cope with all three. */
export type ActiveItem = Partial<TotalLossRecord & ActiveReportCard> | undefined;

const isFile = (item: ActiveItem): item is TotalLossRecord => item?.statusCrm !== undefined;

interface ReportsState {
  active?: ActiveItem;
}

const setReportActiveAction = createAction(
  '[REPORTS] Set Single Report',
  props<{ payload: ActiveItem }>(),
);

const reportReducer = createReducer<ReportsState>(
  {},
  on(setReportActiveAction, (_, { payload }) => ({ active: payload })),
);

const active = createSelector(
  createFeatureSelector<ReportsState>('reports'),
  (reports) => reports.active,
);

/**
 * The app store. It comes with the first screen that asks for it, so the app starts without it:
 * `inject(ReportsStore).file()` in a screen of the procedure; on the way into it, import this file when it is needed.
 */
@Injectable({ providedIn: 'root' })
export class ReportsStore {
  private readonly store = createEnvironmentInjector(
    [provideStore({ reports: reportReducer })],
    inject(EnvironmentInjector),
  ).get(Store);

  readonly active = this.store.selectSignal(active);
  /** The active item, if it is a total-loss file. */
  readonly file = computed((): TotalLossRecord | undefined => {
    const item = this.active();
    return isFile(item) ? item : undefined;
  });

  constructor() {
    onPersonChange(() => this.setActive(undefined));
  }

  setActive(payload: ActiveItem): void {
    this.store.dispatch(setReportActiveAction({ payload }));
  }

  /** For what a reply has changed: the user may have opened another claim meanwhile. */
  update(file: TotalLossRecord): void {
    if (this.file()?.reporte === file.reporte) this.setActive(file);
  }
}
