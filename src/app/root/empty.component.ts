import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The page of the address "/", where the splash page is all there is to see. */
@Component({ selector: 'app-empty', template: '', changeDetection: ChangeDetectionStrategy.Eager })
export class EmptyComponent {}
