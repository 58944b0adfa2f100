import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { translationOf } from './translation-of';

/** The text for a validator's error key; a general one where the key has none. */
@Pipe({ name: 'formErrorMessage' })
export class FormErrorMessagePipe implements PipeTransform {
  private readonly t = inject(TranslateService);

  transform(key: string): string {
    const general = key.includes('regex') ? 'form.errorMsg.regex' : 'form.errorMsg.default';
    return translationOf(this.t, key) ?? this.t.instant(general);
  }
}
