import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join, resolve } from 'node:path';
import { gzipSync } from 'node:zlib';
import { type Plugin, rolldown } from 'rolldown';

/**
 * The pages on which most visits begin: how their addresses start, the modules that bring them, and
 * how many kilobytes of scripts, compressed, a guest may wait for.
 */
const FIRST_PAGES = [
  { name: 'menu', address: '/order/', modules: ['byod.module'], budget: 323 },
  { name: 'home', address: '/app/', modules: ['app.module', 'standard-app.module'], budget: 240 },
];

/** What so many pages share stays a file of its own, so that they need not fetch a whole first page. */
const WIDELY_SHARED = 60;

const withoutHash = (file: string) => basename(file).replace(/-[\w-]{8}(\.js)?$/, '');

/**
 * The bundler makes a file of whatever some pages share, and a first visit would ask for a hundred
 * small ones. This joins those of the pages on which visits begin. The host page then asks for them
 * beside the main script. Throws when a page has outgrown its budget.
 */
export async function joinChunks(site: string): Promise<void> {
  const hostPage = join(site, 'index.html');
  const html = readFileSync(hostPage, 'utf8');
  const main = /main-[\w-]+\.js/.exec(html)![0];
  const scripts = readdirSync(site).filter((file) => file.endsWith('.js'));

  const needs = new Map<string, Set<string>>();
  const bundle = await rolldown({
    input: { main: resolve(site, main) },
    external: (id) => !scripts.includes(basename(id)),
    preserveEntrySignatures: 'allow-extension',
    plugins: [readNeeds(needs)],
    logLevel: 'silent',
  });
  const { output } = await bundle.generate({
    minify: true,
    entryFileNames: '[name]-[hash].js',
    chunkFileNames: ({ name }) => `${withoutHash(name)}-[hash].js`,
    codeSplitting: {
      groups: [
        { name: 'main', tags: ['$initial'] },
        { name: 'pages', test: (id) => [...needs.values()].every((files) => files.has(id)) },
        ...FIRST_PAGES.flatMap(({ name }) => {
          const test = (id: string) => needs.get(name)!.has(id);
          return [
            { name: `${name}-parts`, test, minShareCount: WIDELY_SHARED },
            { name, test },
          ];
        }),
      ],
    },
  });
  await bundle.close();

  const chunks = output.filter((file) => file.type === 'chunk');
  for (const id of chunks.flatMap(({ moduleIds }) => moduleIds)) {
    if (scripts.includes(basename(id))) rmSync(id);
  }
  for (const { fileName, code } of chunks) writeFileSync(join(site, fileName), code);

  const fileOf = (name: string) =>
    chunks.map(({ fileName }) => fileName).filter((file) => withoutHash(file) === name);
  const sent = (file: string) => gzipSync(readFileSync(join(site, file))).length / 1000;
  const firstFiles = FIRST_PAGES.map(({ name, address, budget }) => {
    const files = ['pages', `${name}-parts`, name].flatMap(fileOf);
    const size = [...fileOf('main'), ...files].reduce((sum, file) => sum + sent(file), 0);
    if (size > budget) {
      throw new Error(`A visit that begins at ${address} loads ${size | 0} kB, not ${budget} kB.`);
    }
    return [address, files];
  });
  // A script behind the style sheet would wait for it.
  const preload = `<script nonce="{{CSP_NONCE_PLACEHOLDER}}">(${preloadFirst})(${JSON.stringify(firstFiles)})</script>`;
  writeFileSync(
    hostPage,
    html.replaceAll(main, fileOf('main')[0]).replace('<link rel="stylesheet"', `${preload}$&`),
  );
}

/** Finds out which files each first page needs at once. */
function readNeeds(needs: Map<string, Set<string>>): Plugin {
  return {
    name: 'read-needs',
    buildEnd(error) {
      if (error) return;
      const all = [...this.getModuleIds()];
      const add = (id: string, files: Set<string>) => {
        if (files.has(id)) return;
        files.add(id);
        this.getModuleInfo(id)?.importedIds.forEach((file) => add(file, files));
      };
      for (const { name, modules } of FIRST_PAGES) {
        const files = new Set<string>();
        needs.set(name, files);
        for (const module of modules) {
          const id = all.find((file) => withoutHash(file) === module);
          if (!id) throw new Error(`No file brings ${module}.`);
          add(id, files);
        }
      }
    },
  };
}

/** Runs in the page's head. */
function preloadFirst(pages: [address: string, files: string[]][]): void {
  const files = pages.find(([address]) => location.pathname.startsWith(address))?.[1] ?? [];
  const nonce = document.currentScript?.nonce;
  for (const href of files) {
    const link = document.createElement('link');
    document.head.append(
      Object.assign(link, { rel: 'modulepreload', fetchPriority: 'low', nonce, href }),
    );
  }
}
