/**
 * Every fixed delay of the application, in milliseconds. They stand together because many of them
 * meet: a dialog answers after it has closed, a list scrolls after its tabs have settled.
 */
export const DELAYS = {
  // Start-up and root
  // Back end and storage
  // Dialogs and history
  // Caches
  // Device, containers and tracking
  // Ordering engine
  // Shared components
  // Menu page
  // Item dialogs
} as const;
