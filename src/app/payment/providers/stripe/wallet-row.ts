/** The same configuration is paid in a browser's wallet, or in the phone app's. */
export const APPLE_PAY = {
  gateway: 'stripe',
  method: 'apple',
  name: 'applepay',
  icons: ['applepay'],
  heading: 'pay.components.stripe-apple-pay.apple-pay',
};

export const GOOGLE_PAY = {
  gateway: 'stripe',
  method: 'google',
  name: 'googlepay',
  icons: ['googlepay'],
  heading: 'pay.components.stripe-google-pay.google-pay',
};
