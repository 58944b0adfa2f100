import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';

/** Trusts markup as it is. Only for what `IconComponent` has put together from cleaned parts. */
@Pipe({ name: 'safeHtmlIcon' })
export class SafeHtmlIconPipe implements PipeTransform {
  private readonly sanitized = inject(DomSanitizer);

  transform(markup: string): SafeHtml {
    return this.sanitized.bypassSecurityTrustHtml(markup);
  }
}
