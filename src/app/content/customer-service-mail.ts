import { BUILD_SETTINGS } from '../util/build-settings';

/** Opens a mail to the customer service. */
export const customerServiceMail = (): string => `mailto:${BUILD_SETTINGS.customerServiceEmail}`;
