import { Injectable, Pipe, type PipeTransform } from '@angular/core';
import { localized } from '../../util/localized';

/** A server record's text in a language: `item | i18n: context.userLang : 'description'`. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'i18n' })
export class LocaleStringPipe implements PipeTransform {
  transform(record: object | null | undefined, language?: string | null, field = 'name'): string {
    return localized(record, language, field);
  }
}
