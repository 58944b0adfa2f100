/** `npm run build`: the application as it ships, in `dist/`. */
import { buildOrExit } from './lib/production-build.ts';

console.log(await buildOrExit());
