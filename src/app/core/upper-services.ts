/**
 * Tokens by which a lower layer reaches a service of a higher one without importing its file:
 * `injectLater(ORDER_MANAGER)`. Only types are imported here; `root/upper-services.providers.ts`
 * ties each token to its class.
 */
export {};
