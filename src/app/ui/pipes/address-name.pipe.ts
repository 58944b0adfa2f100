import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { translationOf } from './translation-of';

/** What an address is called. "home" and the other names on offer are saved in one language. */
export function addressName(t: TranslateService, name: string): string {
  return translationOf(t, `directory.pages.delivery-add-address-page.${name}`) ?? name;
}

@Pipe({ name: 'addressName', pure: false })
export class AddressNamePipe implements PipeTransform {
  private readonly t = inject(TranslateService);

  transform(name: string | null | undefined): string {
    return name ? addressName(this.t, name) : '';
  }
}
