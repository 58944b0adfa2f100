import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  EventEmitter,
  inject,
  Injector,
  Input,
  type OnChanges,
  Output,
  type SimpleChanges,
} from '@angular/core';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import type { CodeStep } from '../code-step';
import { CodeFieldComponent } from './code-field.component';
import { errorTextOf } from './field-errors';

const ERRORS = {
  required: 'crm.login.register-page.msg.is-required',
  codeIncorrect: 'crm.login.register-page.msg.code-incorrect',
  codeUnchecked: 'global.network-error',
};

/** The button that sends a code, and the field for it, whose last digit has it checked. */
@Component({
  selector: 'app-code-request',
  imports: [CodeFieldComponent, IconComponent],
  template: `
    <button
      type="button"
      class="button quiet wide"
      [class.passed]="isPassed"
      [disabled]="!isReady || isPassed"
      (click)="requested.emit()"
    >
      @if (isPassed) {
        <app-icon source="mat" name="check_circle" size="20" />
      }
      {{ text }}
    </button>
    @if (isAsked && !isPassed) {
      <app-code-field
        [control]="code.control"
        [label]="label"
        [errorKey]="errorTextOf(code.control, errors)"
      />
    }
  `,
  styles: `
    button {
      margin-bottom: var(--gap-wide);
    }

    .passed:disabled {
      background: var(--good);
      color: var(--on-ink);
    }
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CodeRequestComponent implements OnChanges {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  @Input({ required: true }) code!: CodeStep<unknown>;
  /** What the button says at the moment. */
  @Input({ required: true }) text = '';
  /** The name of the field. */
  @Input({ required: true }) label = '';
  /** A code can be asked for. */
  @Input() isReady = false;
  /** The code was right, and its field goes. */
  @Input() isPassed = false;
  /** Whether there is a code to type. */
  @Input() isAsked = true;
  @Output() readonly requested = new EventEmitter<void>();

  protected readonly errors = ERRORS;
  protected readonly errorTextOf = errorTextOf;

  /** The field comes with the code, and takes it at once. */
  ngOnChanges({ isAsked }: SimpleChanges): void {
    if (!this.isAsked || !isAsked || isAsked.firstChange) return;
    const focus = () => this.host.querySelector('input')?.focus();
    afterNextRender({ write: focus }, { injector: this.injector });
  }
}
