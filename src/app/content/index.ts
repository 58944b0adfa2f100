/* What the content pages offer to the brands' editions. */
export { ABOUT_US, type AboutUsEntry, type ContentRecord } from './settings/parts/about-us';
export { AboutUsGroupComponent } from './settings/parts/about-us-group.component';
export { NotificationRowComponent } from './settings/parts/notification-row.component';
export { SettingsHomeBase } from './settings/parts/settings-home-base';

/**
 * The import runs when a caller asks for it, so this line alone does not pull the settings module
 * into the code that loads first.
 */
export const loadSettingsModule = () =>
  import('./settings/settings.module').then((file) => file.SettingsModule);
