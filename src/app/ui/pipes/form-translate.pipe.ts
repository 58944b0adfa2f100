import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { localized, textOf } from '../../util/localized';
import { translationOf } from './translation-of';

/** A text of a configured form field: from the key table, else from the field's definition. */
@Pipe({ name: 'formTranslate' })
export class FormTranslatePipe implements PipeTransform {
  private readonly t = inject(TranslateService);

  transform(
    field: object | null | undefined,
    language?: string | null,
    key = 'name',
    form = 'register',
  ): string {
    if (!field) return '';
    const text = translationOf(this.t, `forms.${form}.${textOf(field, 'title')}.${key}`);
    return text ?? localized(field, language, key);
  }
}
