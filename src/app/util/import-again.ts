/** The script that a failed `import()` names. Safari names none. */
export function scriptOf(failure: unknown): string | undefined {
  return /https?:\S+/.exec(String(failure))?.[0];
}

/**
 * Fetches a script once more after its `import()` has failed. Many browsers remember the failure for as long
 * as the page lives, but by the address alone. What the script itself imports must be there already. If it
 * does not come now either, the first failure stands, which names the script as the build does.
 *
 *     const { decodeQrCode } = await import('./qr-decoder').catch(importAgain<typeof import('./qr-decoder')>);
 */
export async function importAgain<File>(failure: unknown): Promise<File> {
  const address = scriptOf(failure);
  if (!address) throw failure;
  try {
    return (await import(/* @vite-ignore */ `${address}?again=${Date.now()}`)) as File;
  } catch {
    throw failure;
  }
}
