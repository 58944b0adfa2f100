/** The production build runs under the content-security policy that the README names. */
import { journey } from '../harness/journey.ts';
import { CARDS } from '../payment/providers/card-leaks.ts';
import { typeCard } from '../steps/cards.ts';
import { chooseMethod, goToCheckout, placeOrder } from '../steps/checkout.ts';
import { openMenu, tapItem } from '../steps/menu.ts';
import { bannerSays } from '../steps/orders.ts';
import { cartBecomesOrder } from '../steps/payment.ts';
import { showToCamera } from '../steps/stores.ts';

const NONCE = "'nonce-{{CSP_NONCE_PLACEHOLDER}}'";
const policy = [
  // The operator adds the hosts of content, API and payment providers; the stand-in of one is here.
  "default-src 'self' http://localhost:*",
  `script-src ${NONCE} 'strict-dynamic' 'wasm-unsafe-eval'`,
  "worker-src 'self' blob:",
  `style-src 'self' ${NONCE}`,
  "style-src-attr 'unsafe-inline'",
  "img-src 'self' data:",
  "base-uri 'self'",
  "frame-ancestors 'self'",
].join('; ');

/** The quick build compiles templates in the browser, which no such policy allows. */
const isProduction = /dist\/?$/.test(process.env['SITE'] ?? 'dist');

if (isProduction) {
  journey(
    'under a strict policy, a guest orders and pays, and the scanner reads a code',
    async (visit) => {
      await showToCamera(visit, 'Half Moon');
      await openMenu(visit);
      await tapItem(visit, 'Curry chicken rice');
      await goToCheckout(visit);
      await chooseMethod(visit, 'Credit card');
      await typeCard(visit, CARDS.good);
      await placeOrder(visit);
      await cartBecomesOrder(visit);
      await bannerSays(visit, 'Payment received');

      await visit.open('/app/qr-scanner/brand/1');
      await visit.page.getByRole('alertdialog').getByText('Half Moon').waitFor();
    },
    { policy },
  );
}
