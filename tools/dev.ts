/** `npm run dev`: the application, built again and reloaded whenever a source changes. */
import { appendFileSync, watch } from 'node:fs';
import { join } from 'node:path';
import { Backend } from '../backend/backend.ts';
import { quickBuild, temporarySite } from './lib/quick-build.ts';
import { show } from './lib/show.ts';

const RELOAD_SCRIPT = `<script>
  let builds = 0;
  new EventSource('/live/document?path=Builds/latest').onmessage = () => builds++ && location.reload();
</script>`;

const backend = new Backend();
const site = temporarySite();

async function rebuild(): Promise<void> {
  await quickBuild(site);
  appendFileSync(join(site, 'index.html'), RELOAD_SCRIPT);
  backend.world.live.publish('Builds/latest', { update: Date.now() });
}

let building = rebuild();
await building;
await show(backend, site);

// One save often arrives as several events.
let pause: NodeJS.Timeout | undefined;
for (const folder of ['src', 'public']) {
  watch(folder, { recursive: true }, () => {
    clearTimeout(pause);
    pause = setTimeout(() => (building = building.then(rebuild).catch(console.error)), 100);
  });
}
