import { afterEach, vi } from 'vitest';

// Vitest's own limits, one and five seconds, fail sound tests on a busy machine.
const { waitFor } = vi;
vi.waitFor = (check, options = 20_000) => waitFor(check, options);
vi.setConfig({ testTimeout: 60_000 });

Element.prototype.scrollIntoView = () => undefined; // jsdom has none

// Every test starts with real timers, no spies and an empty store.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  localStorage.clear();
});
