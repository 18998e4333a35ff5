import { guideFor } from './guide';

describe('the guide to procedures', () => {
  const IN = 'TAB2.VEHICLE_IN_WORKSHOP';
  const OUT = 'TAB2.VEHICLE_OUT_WORKSHOP';

  it.each([
    ['danio', IN, 'TAB2.CDMX', 'DAMAGE_WORKSHOP_CDMX_1', 4, [6, 7]],
    ['danio', IN, 'TAB2.OTHER_STATES', 'DAMAGE_WORKSHOP_OTHER_1', 4, [6, 7]],
    ['danio', OUT, 'TAB2.CDMX', 'DAMAGE_OUT_CDMX_1', 5, [5, 9]],
    ['danio', OUT, 'TAB2.OTHER_STATES', 'DAMAGE_OUT_OTHER_1', 5, [6, 7]],
    ['reembolso', '', 'TAB2.TOW', 'REFUND_1', 2, [5, 7]],
    ['reembolso', '', 'TAB2.GLASS', 'REFUND_1', 2, [6, 8]],
    ['GM', '', '', 'MEDICAL_1', 2, [7, 7]],
    ['GF', '', '', 'FUNERAL_1', 2, [7, 7]],
    ['PT', '', '', 'TOTAL_LOSS_1', 6, [0, 0]],
    ['RT', '', '', 'TOTAL_THEFT_1', 4, [0, 0]],
  ])(
    '%s %s %s begins with %s, has %i steps and %j documents',
    (tramite, seccion, titulo, first, steps, documents) => {
      const guides = ['TAB2.NATURAL_PERSON', 'TAB2.LEGAL_PERSON'].map((subtitulo) =>
        guideFor({ tramite, seccion, titulo, subtitulo })!,
      );
      expect(guides[0].steps[0]).toContain(first);
      expect(guides[0].steps).toHaveLength(steps);
      expect(guides.map(({ checklist }) => checklist.length)).toEqual(documents);
      expect(guides.map(({ hasNote }) => hasNote)).toEqual([false, tramite === 'danio']);
    },
  );
});
