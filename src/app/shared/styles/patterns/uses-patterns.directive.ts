import {
  ChangeDetectionStrategy,
  Component,
  createComponent,
  DestroyRef,
  Directive,
  EnvironmentInjector,
  inject,
  Injectable,
  ViewEncapsulation,
} from '@angular/core';

/** Draws nothing. Its styles hold for the whole page while it lives. */
@Component({
  selector: 'app-pattern-styles',
  template: '',
  styleUrls: [
    './page.scss',
    './list-row.scss',
    './form-page.scss',
    './frame-reverse.scss',
    './result-page.scss',
    './bottom-sheet.scss',
    './pieces.scss',
  ],
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class PatternStylesComponent {}

@Injectable({ providedIn: 'root' })
class PatternStyles {
  constructor() {
    const environmentInjector = inject(EnvironmentInjector);
    const styles = createComponent(PatternStylesComponent, { environmentInjector });
    inject(DestroyRef).onDestroy(() => styles.destroy());
  }
}

/**
 * Brings the patterns that screens are put together from: list row, form page, result page, tabs,
 * sheet. They come with the first screen that says `hostDirectives: [UsesPatterns]`, so that the
 * menu loads without them.
 */
@Directive()
export class UsesPatterns {
  constructor() {
    inject(PatternStyles);
  }
}
