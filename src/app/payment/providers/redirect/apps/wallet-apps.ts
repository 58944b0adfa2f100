import { BUILD_SETTINGS } from '../../../../util/build-settings';
import { notInWallet, type Situation } from '../../../framework/methods/situation';
import type { WalletApp } from '../redirect-row';

const { payMeApp, walletApps } = BUILD_SETTINGS;

/** The apps that a provider may ask the shell for. */
export const WALLET_APPS = {
  alipayCN: { ...walletApps.alipayCN, missing: 'payments.noAlipay' },
  alipayHK: { ...walletApps.alipayHK, missing: 'payments.noAlipayhk' },
  mPay: { ...walletApps.mPay, missing: 'payments.noMPay' },
  octopus: { ...walletApps.octopus, missing: 'payments.noOctopus' },
  payMe: { ...payMeApp, missing: 'payments.noPayme' },
  weChat: { ...walletApps.weChat, missing: 'payments.noWechat' },
} satisfies Record<string, WalletApp>;

export const inAnyApp = ({ inShell, inHostApp }: Situation) => inShell || inHostApp;

/** A host app can, even when its browser goes by the name of a wallet's. */
export const canOpenWeChat = (situation: Situation) =>
  notInWallet(situation) || (situation.inShell && situation.inHostApp);
