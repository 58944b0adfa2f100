import { inject, Injectable } from '@angular/core';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { MainContext } from '../../../core/context/main-context';
import { BUILD_SETTINGS } from '../../../util/build-settings';

const API_VERSION = 'v21.0';

export interface FacebookUser {
  id: string;
  authToken: string;
}

/** Facebook's sign-in window, for the app that the brand had at the first use. */
@Injectable({ providedIn: 'root' })
export class FacebookClient {
  private readonly configService = inject(ConfigService);
  private readonly appId = inject(MainContext).crm?.facebookClientId;
  private isSetUp = false;

  /** Call it before the tap: a window that opens long after one is blocked. */
  async load(): Promise<void> {
    if (!this.appId) throw new Error('The brand has no Facebook app.');
    await this.configService.loadLibrary(BUILD_SETTINGS.facebookScript, () => globalThis.FB);
    if (!this.isSetUp) FB.init({ appId: this.appId, version: API_VERSION });
    this.isSetUp = true;
  }

  /** Nobody when the user cancels or Facebook refuses. */
  signIn(): Promise<FacebookUser | null> {
    return new Promise((resolve) =>
      FB.login(({ authResponse }) => {
        const { userID, accessToken } = authResponse ?? {};
        resolve(userID && accessToken ? { id: userID, authToken: accessToken } : null);
      }),
    );
  }
}
