/*
 * Hands the rows of WECHAT to providerJourneys, which sets up their journeys.
 */
import { providerJourneys } from './provider-journey.ts';
import { WECHAT } from './rows/wallet-apps.ts';

providerJourneys(WECHAT);
