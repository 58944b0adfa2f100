import type { MemberRecord } from '../member/member-record';

/** Services that a hosting page may offer. The application itself sets none of them. */
export interface HostApp {
  setBusy?(busy: boolean): void;
  /** The light loader. */
  loading?(on: boolean, text?: string): void;
  superloading?(on: boolean): void;
  showAlert?(title: string, message: string, buttons: string[]): void;
  showError?(error: unknown): void;
  showToast?(text: string): void;
  showSnack?(text: string, action?: string, callback?: () => void): void;
  externalService?: HostExternalService;
  signInWithAppleService?: { login(): Promise<AppleSignIn> };
  /** The device's settings for the app. */
  openSettingsService?: { open?(): void };
  /** The container's own browser for ordering. */
  platewiseService?: {
    openUrl(
      url: string,
      member: MemberRecord,
      closed: (result?: { toAppHistoryPage?: boolean }) => void,
    ): void;
  };
  /** Tells of the links that open the app. A listener is removed by the id that it was given. */
  appListenerService?: {
    setAppLinkListener(listener: { onAppLinkChanged(url: string): void }): unknown;
    unsubscribe(id: unknown): void;
  };
}

/** How an Apple sign-in has ended; 1 is a success. */
export interface AppleSignIn {
  state: number;
  info?: { identityToken?: string };
  errCode?: number;
  errDesc?: string;
}

/** The phone functions of a container that hosts the member area. It calls back outside the zone. */
export interface HostExternalService {
  isAndroid?: boolean;
  isiOS?: boolean;
  isNative?(): boolean;
  /** Answers with nothing when it cannot scan. */
  scanQR?(callback: (result?: { cancelled?: boolean; data?: string; text?: string }) => void): void;
  openExternalBrowser?(link: string): void;
  /** Answers with nothing when the position is not known. */
  getGps?(callback: (position?: { latitude: number; longitude: number } | null) => void): void;
  triggerLightHaptics?(): void;
  /** Around a code that is to be scanned. */
  turnOnBrightness?(): void;
  turnOffBrightness?(): void;
  requestApplePay?(request: object, callback: (result?: { paymentData?: string }) => void): void;
  /** The sheet stays open until it hears this. */
  completeApplePay?(status: 'success' | 'failure'): void;
  isGooglePayable?(methods: object[], callback: (answer?: { result?: boolean }) => void): void;
  requestGooglePay?(
    request: object,
    callback: (answer?: { tokenizationData?: { token?: string } }) => void,
  ): void;
}
