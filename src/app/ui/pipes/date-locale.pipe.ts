import { DatePipe, registerLocaleData } from '@angular/common';
import localeZh from '@angular/common/locales/zh';
import { Pipe, type PipeTransform } from '@angular/core';

registerLocaleData(localeZh);

/** A date in Chinese or, for every other language, in English; null for what is no date. */
@Pipe({ name: 'dateLocale' })
export class DateLocalePipe implements PipeTransform {
  transform(
    value: Date | number | string | null | undefined,
    language: string | null = 'en',
    format = 'mediumDate',
    timezone?: string | null,
  ): string | null {
    const locale = language === 'zh' || language === 'zh-cn' ? 'zh' : 'en';
    try {
      return new DatePipe(locale).transform(value, format, timezone || undefined);
    } catch {
      return null;
    }
  }
}
