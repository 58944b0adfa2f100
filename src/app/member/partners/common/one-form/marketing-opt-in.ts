import { inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { localized } from '../../../../core/util/localized';
import type { OptIn } from '../../../signin/kit/consent/consent';

/** A box for whoever wants news of the brand. Made in an injection context. */
export function marketingOptIn(isTicked: boolean): OptIn {
  const { brand, crm, userLang } = inject(MainContext);
  const name = localized(brand ?? crm ?? {}, userLang, 'name');
  return {
    control: new FormControl(isTicked),
    label: inject(TranslateService).instant('crm.login.register-page.recieveBrandInfo', {
      brand: name,
    }),
  };
}
