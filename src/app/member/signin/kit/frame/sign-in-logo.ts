import type { ContextData } from '../../../../core/context/init/init-document';
import { logoOf } from '../../../../core/context/logo-of';

const DEFAULT_LOGO = '/assets/images/wlzLogo_yel.png';

/** The logo of the brand's theme, else that of the brand, the food court or the group. */
export function signInLogo(context: Pick<ContextData, 'brand' | 'court' | 'group'>): string {
  const theme: { logo?: { url?: string }[] } = Object(context.brand?.themes?.['byod']);
  return theme.logo?.[0]?.url || logoOf(context) || DEFAULT_LOGO;
}
