import { Directive, inject, ViewContainerRef } from '@angular/core';

/** Marks the place at which a component shows others. */
@Directive({ selector: '[themableHost]' })
export class ThemableHostDirective {
  readonly viewContainerRef = inject(ViewContainerRef);
}
