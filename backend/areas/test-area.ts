import { type Area, refuse } from '../area.ts';

/** The share ids that the test area knows. */
const DASHBOARDS = ['3f0e1c52-8a4d-4b67-9c1e-5d2a7b90e641', '9b7d24e8-1c3f-4e05-a6d2-0f8c61b3a975'];

/** What only the test area asks for. */
export const testArea: Area = (app) => {
  for (const path of ['/api/v1/status.json', '/p/doNothing']) {
    app.get(path, (c) => c.json({ status: 'ok' }));
  }

  app.get('/public/dashboard/:id', (c) => {
    const id = DASHBOARDS.find((known) => known === c.req.param('id'));
    return id
      ? c.html(`<!doctype html><title>Dashboard</title><p>Dashboard ${id}</p>`)
      : refuse(c, 404, 'unknown-dashboard', 'We could not find this dashboard.');
  });
};
