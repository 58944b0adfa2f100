import { build } from 'esbuild';
import { cpSync, globSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { keyTable, LANGUAGES, menuTexts, readTexts } from './texts.ts';

/** Writes the assets that are made from sources: key tables, sprite, start-up script, QR decoder. */
export async function generateAssets(site: string): Promise<void> {
  const assets = join(site, 'assets');
  const write = (file: string, content: string) => {
    mkdirSync(dirname(join(assets, file)), { recursive: true });
    writeFileSync(join(assets, file), content);
  };

  const { texts } = readTexts();
  const first = menuTexts(texts);
  for (const language of LANGUAGES) {
    write(`i18n/${language}.json`, JSON.stringify(keyTable(language, texts)));
    write(`i18n/menu/${language}.json`, JSON.stringify(keyTable(language, first)));
  }
  write('icons/sprites.svg', sprite());
  cpSync(
    'node_modules/zxing-wasm/dist/reader/zxing_reader.wasm',
    join(assets, 'zxing/zxing_reader.wasm'),
  );
  await build({
    entryPoints: ['src/app/root/host-page/startup.ts'],
    outfile: join(assets, 'startup.js'),
    bundle: true,
    minify: true,
    target: 'es2020',
  });
}

/** Every `symbols/<id>.svg` becomes the symbol of that id. */
function sprite(): string {
  const symbols = globSync('src/**/symbols/*.svg')
    .sort()
    .map((file) =>
      readFileSync(file, 'utf8')
        .trim()
        .replace(/^<svg(\s+xmlns="[^"]*")?/, `<symbol id="${basename(file, '.svg')}"`)
        .replace(/<\/svg>$/, '</symbol>'),
    );
  return `<svg xmlns="http://www.w3.org/2000/svg">${symbols.join('')}</svg>`;
}
