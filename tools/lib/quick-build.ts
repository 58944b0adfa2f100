import { build, type BuildFailure, type Plugin } from 'esbuild';
import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import workspace from '../../angular.json' with { type: 'json' };
import { inlineResources, JIT_OPTIONS } from './angular-jit.ts';
import { generateAssets } from './generate.ts';
import { styleCompiler } from './styles.ts';

const options = workspace.projects.app.architect.build.options;
const ENTRIES: Record<string, { contents: string; loader: 'js' | 'css' }> = {
  'entry:main': {
    contents: `import 'zone.js'; import '@angular/compiler'; import('./${options.browser}');`,
    loader: 'js',
  },
  'entry:anything': { contents: 'module.exports = {};', loader: 'js' },
  'entry:styles': {
    contents: options.styles.map((file) => `@import '${file}';`).join(''),
    loader: 'css',
  },
};

/** What passes on a CommonJS module satisfies every import, whatever the name. */
const ANY_EXPORT = `export * from 'entry:anything'; export default undefined;`;

/** A folder for this process's own build. It goes when the process ends. */
export function temporarySite(): string {
  mkdirSync('.angular', { recursive: true });
  const site = mkdtempSync('.angular/site-');
  process.on('exit', () => rmSync(site, { recursive: true, force: true }));
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit());
  return site;
}

/**
 * Builds the application for development, in a second or two. A file that does not compile is
 * replaced by one that throws its error, so it stops only the pages that load it.
 */
export async function quickBuild(site = temporarySite()): Promise<string> {
  cpSync('public', site, { recursive: true });
  await Promise.all([generateAssets(site), bundle(site, new Map())]);
  const page = readFileSync('src/index.html', 'utf8')
    .replace('</head>', '<link rel="stylesheet" href="styles.css"></head>')
    .replace('</body>', '<script type="module" src="main.js"></script></body>');
  writeFileSync(join(site, 'index.html'), page);
  return site;
}

async function bundle(site: string, broken: Map<string, string>): Promise<void> {
  try {
    await build({
      ...JIT_OPTIONS,
      entryPoints: { main: 'entry:main', styles: 'entry:styles' },
      outdir: site,
      bundle: true,
      splitting: true,
      format: 'esm',
      external: options.externalDependencies,
      loader: { '.woff': 'file', '.woff2': 'file' },
      plugins: [sources(broken)],
      logLevel: 'silent',
    });
  } catch (failure) {
    const known = broken.size;
    for (const { location, text } of (failure as BuildFailure).errors ?? []) {
      if (!location?.file.endsWith('.ts')) continue;
      const problem = `${location.file}:${location.line}: ${text}`;
      broken.set(resolve(location.file), problem);
      console.warn(`Left out of this build: ${problem}`);
    }
    if (broken.size === known) throw failure;
    await bundle(site, broken);
  }
}

function sources(broken: Map<string, string>): Plugin {
  const compileStyles = styleCompiler();
  return {
    name: 'sources',
    setup({ onResolve, onLoad }) {
      onResolve({ filter: /^entry:/ }, ({ path }) => ({ path, namespace: 'entry' }));
      onLoad({ filter: /./, namespace: 'entry' }, ({ path }) => ({
        ...ENTRIES[path],
        resolveDir: '.',
      }));
      onLoad({ filter: /\.ts$/ }, ({ path }) =>
        broken.has(path)
          ? { contents: `${ANY_EXPORT} throw Error(${JSON.stringify(broken.get(path))});` }
          : {
              contents: inlineResources(readFileSync(path, 'utf8'), { styles: true }),
              loader: 'ts',
            },
      );
      onLoad({ filter: /\.html$/ }, ({ path }) => ({
        contents: readFileSync(path),
        loader: 'text',
      }));
      onLoad({ filter: /\.scss$/ }, async ({ path, suffix }) => ({
        contents: await compileStyles(path),
        loader: suffix === '?raw' ? 'text' : 'css',
      }));
    },
  };
}
