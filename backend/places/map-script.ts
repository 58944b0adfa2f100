let script: Promise<string> | undefined;

/** The map service's script, as one file in a scope of its own. */
export function mapScript(): Promise<string> {
  return (script ??= bundle());
}

async function bundle(): Promise<string> {
  // On use: the unit tests run this back end in a page, where the bundler does not load.
  const { build } = await import('esbuild');
  const { outputFiles } = await build({
    entryPoints: ['backend/stand-ins/maps/maps.ts'],
    bundle: true,
    format: 'iife',
    // Like the true one, it runs in all browsers in which the application does.
    target: ['chrome100', 'safari15.4'],
    write: false,
  });
  return outputFiles[0].text;
}
