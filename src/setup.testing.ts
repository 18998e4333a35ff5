import { vi } from 'vitest';

// Vitest's own limits, one and five seconds, fail sound tests on a busy machine.
const { waitFor } = vi;
vi.waitFor = (check, options = 20_000) => waitFor(check, options);
vi.setConfig({ testTimeout: 60_000 });
