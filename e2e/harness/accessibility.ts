import axe from 'axe-core';
import assert from 'node:assert/strict';
import type { Visit } from './visit.ts';

/** Fails when the automatic check finds a serious fault in this part of the screen. */
export async function assertAccessible(visit: Visit, selector = 'body'): Promise<void> {
  await visit.settled();
  await visit.page.evaluate(axe.source);
  const { violations } = await visit.page.evaluate(
    (part) => (globalThis as unknown as { axe: typeof axe }).axe.run(part),
    selector,
  );
  const serious = violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ help, nodes }) => nodes.map(({ html }) => `${help}: ${html}`));
  assert.deepEqual(serious, []);
}
