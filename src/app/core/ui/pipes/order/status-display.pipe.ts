import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

type StatusNames = Record<string, { nameEn?: string; nameZh?: string } | undefined>;

interface BrandWording {
  brand?: { config?: readonly { general?: StatusNames }[] } | null;
}

/** The name of an order status: the brand's own in English and Chinese, else ours. */
@Pipe({ name: 'statusDisplay' })
export class StatusDisplayPipe implements PipeTransform {
  private readonly t = inject(TranslateService);

  transform(
    status: string | null | undefined,
    type: string | null | undefined,
    language = 'en',
    context?: BrandWording | null,
  ): string | undefined {
    if (!status) return undefined;
    const names = context?.brand?.config?.[0]?.general?.[status];
    const own = language.startsWith('zh') ? names?.nameZh : language === 'en' && names?.nameEn;
    return own || this.t.instant(`status.${type === 'pos' ? 'byod' : type}.${status}`);
  }
}
