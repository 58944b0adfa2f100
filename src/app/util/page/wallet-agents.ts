/** What the browsers of wallets call themselves. The start-up script asks, too, without the framework. */
export const MINI_PROGRAM_AGENT = /miniprogram|alipayconnect|alipayide/i;
export const WECHAT_AGENT = /micromessenger/i;
