import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ThrottleClickDirective } from '../../directives/throttle-click.directive';
import { IconComponent } from '../../pictures/icon.component';

/** A back arrow that ignores a double tap. The page decides what "back" means. */
@Component({
  selector: 'app-back-button',
  imports: [IconComponent, ThrottleClickDirective, TranslatePipe],
  template: `
    <button
      type="button"
      class="icon-button"
      appThrottleClick
      [attr.aria-label]="'a11y.back' | translate"
      (throttleClick)="backButtonClick.emit()"
    >
      <app-icon name="arrow_back_ios" source="mat" size="20" />
    </button>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BackButtonComponent {
  @Output() readonly backButtonClick = new EventEmitter<void>();
}
