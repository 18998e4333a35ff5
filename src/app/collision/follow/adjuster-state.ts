import { ActiveReportRecord } from '../../claims/claim';
import { UNTRACKED_KEY } from '../../claims/codes';

/** Where a claim stands between its report and the adjuster's map. */
export type AdjusterState =
  | 'generating'
  | 'assigning'
  | 'expressGenerating'
  | 'expressGenerated'
  | 'expressChoice'
  | 'glassGenerating'
  | 'glassGenerated'
  | 'theftGenerating'
  | 'theftAssigning'
  | 'searching'
  | 'untracked'
  | 'connecting'
  | 'following'
  /** The claim has gone on to the screen that its record names. */
  | 'elsewhere'
  | 'registered';

type Steps = Partial<Record<number, AdjusterState>>;

const TRADITIONAL: Steps = { 1: 'generating', 2: 'assigning', 4: 'searching', 5: 'following' };

/** By the record's `expressColition`, then by its `paso`. */
const STATES: Partial<Record<string, Steps>> = {
  '1': { 1: 'expressGenerating', 2: 'expressGenerated', 3: 'expressChoice', 4: 'searching' },
  '2': TRADITIONAL,
  '3': { 1: 'glassGenerating', 2: 'glassGenerated' },
  '4': { 1: 'theftGenerating', 2: 'theftAssigning', 4: 'searching' },
  false: TRADITIONAL,
};

/** Only a glass report writes a boolean into `esAjustador`. */
export const kindOf = ({ esAjustador, expressColition }: ActiveReportRecord) =>
  typeof esAjustador === 'boolean' ? '3' : (expressColition ?? '');

/** `isLocated`: the dispatch knows the claim's place. */
export function adjusterState(record: ActiveReportRecord, isLocated: boolean): AdjusterState {
  const { claveAjustador, paso, urlPage } = record;
  const kind = kindOf(record);
  const isElsewhere = !!urlPage && urlPage !== '/seguir-ajustador';
  const state = STATES[kind]?.[paso ?? 0];
  switch (state) {
    case undefined:
      return isElsewhere ? 'elsewhere' : 'registered';
    case 'theftAssigning':
      return record.express ? 'expressChoice' : state;
    case 'searching':
      if (kind === '1' && urlPage === '/ajuste-expres') return 'elsewhere';
      if (!claveAjustador) return state;
      return claveAjustador === UNTRACKED_KEY ? 'untracked' : 'connecting';
    case 'following':
      if (isElsewhere) return 'elsewhere';
      if (claveAjustador === UNTRACKED_KEY) return 'untracked';
      return isLocated || kind === 'false' ? state : 'registered';
    default:
      return state;
  }
}
