/**
 * What the operator of a deployment supplies. Everything here reaches every browser, so nothing
 * here is secret. An empty host means the page's own origin; an empty script address switches the
 * service off.
 */
export const BUILD_SETTINGS = {
  // Back end
  // Brands and phone apps
  // Links and containers
  // Tracking
  // Chat and footer
};
