import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join, resolve } from 'node:path';
import { gzipSync } from 'node:zlib';
import { type Plugin, rolldown } from 'rolldown';

/**
 * The pages on which most visits begin: how their addresses start, the modules that bring them, the
 * files that these become, and how many kilobytes of scripts, compressed, a guest may wait for.
 */
const FIRST_PAGES = [
  {
    name: 'menu',
    address: '/order/',
    modules: ['byod.module'],
    files: ['pages', 'menu-parts', 'menu'],
    budget: 329,
  },
  {
    name: 'home',
    address: '/app/',
    modules: ['app.module', 'standard-app.module'],
    files: ['pages', 'home'],
    budget: 242,
  },
];

/** The module whose lazy imports are the editions of the brands' pages. */
const BRANDS = 'app.module';

const FIRST_FILES = new Set(['main', ...FIRST_PAGES.flatMap(({ files }) => files)]);

const withoutHash = (file: string) => basename(file).replace(/-[\w-]{8}(\.js)?$/, '');

/**
 * The bundler makes a file of whatever some pages share, and a first visit would ask for a hundred
 * small ones. This joins those of the pages on which visits begin. The host page then asks for them once
 * the main script has arrived. Throws when a page has outgrown its budget.
 */
export async function joinChunks(site: string): Promise<void> {
  const hostPage = join(site, 'index.html');
  const html = readFileSync(hostPage, 'utf8');
  const main = /main-[\w-]+\.js/.exec(html)![0];
  const scripts = readdirSync(site).filter((file) => file.endsWith('.js'));

  const needs = new Map<string, Set<string>>();
  const isFor = (name: string) => (id: string) => needs.get(name)!.has(id);
  const isForMenu = isFor('menu');
  const isForHome = isFor('home');
  const isForEdition = isFor('editions');
  const bundle = await rolldown({
    input: { main: resolve(site, main) },
    external: (id) => !scripts.includes(basename(id)),
    preserveEntrySignatures: 'allow-extension',
    plugins: [readNeeds(needs)],
    logLevel: 'silent',
  });
  const { output } = await bundle.generate({
    minify: true,
    // The browser then compiles them while they are on their way, and not when the page needs them.
    postBanner: ({ name }) => (FIRST_FILES.has(name) ? '//# allFunctionsCalledOnLoad' : ''),
    entryFileNames: '[name]-[hash].js',
    chunkFileNames: ({ name }) => `${withoutHash(name)}-[hash].js`,
    codeSplitting: {
      groups: [
        { name: 'main', tags: ['$initial'] },
        { name: 'pages', test: (id) => isForMenu(id) && isForHome(id) },
        { name: 'home', test: isForHome },
        // Without a file of its own for these, a brand's edition would bring the whole menu along.
        { name: 'menu-parts', test: (id) => isForMenu(id) && isForEdition(id) },
        { name: 'menu', test: isForMenu },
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
  const firstFiles = FIRST_PAGES.map(({ address, budget, ...page }) => {
    const files = page.files.flatMap(fileOf);
    const size = [...fileOf('main'), ...files].reduce((sum, file) => sum + sent(file), 0);
    if (size > budget) {
      throw new Error(`A visit that begins at ${address} loads ${size | 0} kB, not ${budget} kB.`);
    }
    return [address, files];
  });
  // A script behind the style sheet would wait for it.
  const preload = `<script nonce="{{CSP_NONCE_PLACEHOLDER}}">(${preloadFirst})(${JSON.stringify(fileOf('main')[0])}, ${JSON.stringify(firstFiles)})</script>`;
  writeFileSync(
    hostPage,
    html.replaceAll(main, fileOf('main')[0]).replace('<link rel="stylesheet"', `${preload}$&`),
  );
}

/** Finds out which files each first page needs at once, and which the brands' editions need. */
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
      const fileOf = (module: string) => {
        const id = all.find((file) => withoutHash(file) === module);
        if (!id) throw new Error(`No file brings ${module}.`);
        return id;
      };
      const addAll = (name: string, ids: readonly string[]) => {
        const files = new Set<string>();
        needs.set(name, files);
        for (const id of ids) add(id, files);
      };
      for (const { name, modules } of FIRST_PAGES) addAll(name, modules.map(fileOf));
      addAll('editions', this.getModuleInfo(fileOf(BRANDS))!.dynamicallyImportedIds);
    },
  };
}

/**
 * Runs in the page's head. Asks for the page's own scripts once the main one has arrived: that one has
 * the line to itself, and then runs while they are on their way.
 */
function preloadFirst(main: string, pages: [address: string, files: string[]][]): void {
  const files = pages.find(([address]) => location.pathname.startsWith(address))?.[1] ?? [];
  const nonce = document.currentScript?.nonce;
  new PerformanceObserver((list, observer) => {
    if (!list.getEntries().some(({ name }) => name.endsWith(main))) return;
    observer.disconnect();
    for (const href of files) {
      const link = document.createElement('link');
      // Safari remembers over a reload that it has failed, until the file is asked for in another way.
      link.onerror = () => void fetch(href).catch(() => undefined);
      document.head.append(Object.assign(link, { rel: 'modulepreload', nonce, href }));
    }
  }).observe({ type: 'resource', buffered: true });
}
