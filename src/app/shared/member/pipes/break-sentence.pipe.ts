import { Pipe, type PipeTransform } from '@angular/core';

/** Shortens a text to a number of words. */
@Pipe({ name: 'breakSentence' })
export class BreakSentencePipe implements PipeTransform {
  transform(text: string | null | undefined, limit = 10): string {
    const words = (text ?? '').split(' ');
    if (words.length <= limit) return text ?? '';
    // Very long "words" are a script without blanks, where the limit counts characters.
    const countsCharacters = words.some((word) => word.length > 3 * limit);
    return `${countsCharacters ? words[0].slice(0, limit) : words.slice(0, limit).join(' ')}...`;
  }
}
