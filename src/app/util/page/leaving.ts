import { DELAYS } from '../delays';
import { wait } from '../time/wait';

/** Half a minute of them: a page that lets no such sign through at all must still tell of its failures. */
const MOST_LOOKS = 60;

/** How many signs have been asked for: a browser would show one that it knows. */
let signs = 0;

/**
 * Fulfilled once the page is known to stay. That is at once, unless Safari shows a page that the guest is
 * leaving. There it breaks off each request as he sets out, and refuses every further one until the next
 * page has arrived: for seconds, on a slow line. He must not read meanwhile that the connection is lost.
 */
export async function whenStaying(): Promise<void> {
  for (let looks = 0; looks < MOST_LOOKS && (await isLeaving()); looks++) {
    await wait(DELAYS.leaving);
  }
}

/** A picture that stands in its own address needs no connection. Safari refuses even that. */
function isLeaving(): Promise<boolean> {
  return new Promise((resolve) => {
    const sign = new Image();
    sign.onload = () => resolve(false);
    sign.onerror = () => resolve(true);
    // A browser that shows no pictures gives no sign at all.
    setTimeout(() => resolve(false), DELAYS.leaving);
    sign.src = `data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" id="s${++signs}" width="1" height="1"/>`;
  });
}
