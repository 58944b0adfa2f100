import { hash } from 'node:crypto';
import { existsSync, globSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import workspace from '../../angular.json' with { type: 'json' };

const CACHE = '.angular/styles';
const { includePaths } = workspace.projects.app.architect.build.options.stylePreprocessorOptions;

/**
 * A compiler of style sheets for one build. Results are kept on disk under the content of the sheet
 * and of all partials, so that everybody in a checkout can share them.
 */
export function styleCompiler(): (file: string) => Promise<string> {
  const partials = globSync('src/**/_*.scss').sort();
  const partialsHash = hash('sha1', partials.map((file) => readFileSync(file, 'utf8')).join());
  mkdirSync(CACHE, { recursive: true });

  return async (file) => {
    const kept = `${CACHE}/${hash('sha1', partialsHash + file + readFileSync(file, 'utf8'))}.css`;
    if (!existsSync(kept)) {
      const { compile } = await import('sass'); // the Angular builder's own copy
      const { css } = compile(file, {
        loadPaths: [...includePaths, 'node_modules'],
        charset: false,
      });
      writeFileSync(`${kept}.${process.pid}`, css);
      renameSync(`${kept}.${process.pid}`, kept);
    }
    return readFileSync(kept, 'utf8');
  };
}
