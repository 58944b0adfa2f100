import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';
import { cleanHtml } from '../../../util/page/clean-html';

/** Like `safeHtml`, but no text gives the empty text, which a template can test for. */
@Pipe({ name: 'trustHtml' })
export class TrustHtmlPipe implements PipeTransform {
  readonly sanitized = inject(DomSanitizer);

  transform(html: string | null | undefined): SafeHtml {
    return html ? this.sanitized.bypassSecurityTrustHtml(cleanHtml(html)) : '';
  }
}
