import { Pipe, type PipeTransform } from '@angular/core';
import { textOfHtml } from '../../util/page/safe-content';

/** The words of outside HTML, where a row has no room for its markup. */
@Pipe({ name: 'htmlText' })
export class HtmlTextPipe implements PipeTransform {
  transform(html: string | null | undefined): string {
    return textOfHtml(html);
  }
}
