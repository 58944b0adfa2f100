import { Pipe, type PipeTransform } from '@angular/core';
import { SanitizePipe } from '../../../ui/pipes/sanitize.pipe';

/** The member pages' name for `sanitize`: an address for the `src` of a frame. */
@Pipe({ name: 'safe' })
export class SafePipe extends SanitizePipe implements PipeTransform {}
