/** Runs in the page, until so many of these are drawn. */
export async function longestTaskUntil([selector, count]: readonly [string, number]) {
  const tasks: PerformanceEntry[] = [];
  const observer = new PerformanceObserver((list) => tasks.push(...list.getEntries()));
  observer.observe({ type: 'longtask' });
  while (document.querySelectorAll(selector).length < count) {
    await new Promise(requestAnimationFrame);
  }
  // A task is told of only after its end.
  await new Promise(requestAnimationFrame);
  await new Promise(requestAnimationFrame);
  return Math.max(0, ...tasks.concat(observer.takeRecords()).map(({ duration }) => duration));
}
