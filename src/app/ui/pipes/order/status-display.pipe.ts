import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { translationOf } from '../translation-of';

type StatusNames = Record<string, { nameEn?: string; nameZh?: string } | undefined>;

interface BrandWording {
  brand?: { config?: readonly { general?: StatusNames }[] } | null;
}

/**
 * The name of an order status: the brand's own in English and Chinese, else the text for that type
 * of order, else the one that all types share. That may be another status's `text`.
 */
@Pipe({ name: 'statusDisplay' })
export class StatusDisplayPipe implements PipeTransform {
  private readonly t = inject(TranslateService);

  transform(
    status: string | null | undefined,
    type: string | null | undefined,
    language = 'en',
    context?: BrandWording | null,
    text = status,
  ): string | undefined {
    if (!status) return undefined;
    const names = context?.brand?.config?.[0]?.general?.[status];
    const own = language.startsWith('zh') ? names?.nameZh : language === 'en' && names?.nameEn;
    const ofType = translationOf(this.t, `status.${type === 'pos' ? 'byod' : type}.${status}`);
    return own || ofType || this.t.instant(`status.any.${text}`);
  }
}
