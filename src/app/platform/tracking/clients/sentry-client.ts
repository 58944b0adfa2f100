// Only what is used: loaded as a whole, the package makes a chunk four times the size.
export {
  addBreadcrumb,
  captureException,
  init,
  setContext,
  setTag,
  setUser,
} from '@sentry/browser';
