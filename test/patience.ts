/** The production build runs beside the tests, and may hold one up for longer than the usual second. */
const PATIENCE = 10_000;

const { waitFor } = vi;

vi.waitFor = (check, options = PATIENCE) =>
  waitFor(check, typeof options === 'object' ? { timeout: PATIENCE, ...options } : options);
