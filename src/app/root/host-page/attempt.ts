/** The action's result, or nothing when it throws. The start-up script must never stop the page. */
export function attempt<T>(action: () => T): T | undefined {
  try {
    return action();
  } catch {
    return undefined;
  }
}
