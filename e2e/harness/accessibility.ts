import axe from 'axe-core';
import assert from 'node:assert/strict';
import type { Visit } from './visit.ts';

/** Fails when the automatic check finds a serious fault in this part of the screen. */
export async function assertAccessible(visit: Visit, selector = 'body'): Promise<void> {
  await visit.settled();
  assert.deepEqual(await barriersIn(visit, selector), []);
}

/** The serious faults of the screen as it stands. */
export async function barriersIn({ page }: Visit, selector = 'body'): Promise<string[]> {
  if (!(await page.evaluate(() => 'axe' in globalThis))) await page.evaluate(axe.source);
  const { violations } = await page.evaluate(
    (part) =>
      (globalThis as unknown as { axe: typeof axe }).axe.run(part, {
        resultTypes: ['violations'],
      }),
    selector,
  );
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ help, nodes }) => nodes.map(({ html }) => `${help}: ${html}`));
}
