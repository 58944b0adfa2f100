import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { translationOf } from './translation-of';

/** The text for a validator's error key, which may name the field; a general one where it has none. */
@Pipe({ name: 'formErrorMessage' })
export class FormErrorMessagePipe implements PipeTransform {
  private readonly t = inject(TranslateService);

  transform(key: string, item?: string): string {
    const general = key.includes('regex') ? 'form.errorMsg.regex' : 'form.errorMsg.default';
    return translationOf(this.t, key, { item }) ?? this.t.instant(general);
  }
}
