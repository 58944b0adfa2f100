import { inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { localized } from '../../../util/localized';
import type { OptIn } from '../../signin/kit/consent/consent';

/** A box for whoever wants news of the brand. Made in an injection context. */
export function marketingOptIn(isTicked: boolean): OptIn {
  const { brand, crm, userLang } = inject(MainContext);
  const text = 'crm.login.register-page.recieveBrandInfo';
  return {
    control: new FormControl(isTicked),
    label: inject(TranslateService).instant(text, { brand: localized(brand ?? crm, userLang) }),
  };
}
