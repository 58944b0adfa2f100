import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Keeps the place of a list or a text that is on its way. */
@Component({
  selector: 'app-loading',
  imports: [TranslatePipe],
  template: `
    <span class="spinner" role="progressbar" [attr.aria-label]="'a11y.loading' | translate"></span>
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      min-height: 200px;
      color: var(--brand-ink);
    }

    .spinner {
      width: 40px;
      height: 40px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingComponent {}
