/** What `npm start` runs: the production build in front of the stand-in back end. */
import { Backend } from '../backend/backend.ts';
import { buildOrExit } from './lib/production-build.ts';
import { show } from './lib/show.ts';

await buildOrExit();
await show(new Backend(), 'dist');
