import {
  Directive,
  ElementRef,
  EventEmitter,
  inject,
  Input,
  numberAttribute,
  type OnDestroy,
  type OnInit,
  Output,
} from '@angular/core';
import { filter, Subject, type Subscription } from 'rxjs';
import { DELAYS } from '../../util/delays';

const NATIVE_CONTROLS = 'button, a[href], input, select, textarea, summary';

/** Lets at most one click per time window through. An element that is no button becomes one. */
@Directive({
  selector: '[appThrottleClick]',
  host: {
    '(click)': 'clickEvent($event)',
    '(keydown.enter)': 'keyPressed($event)',
    '(keydown.space)': 'keyPressed($event)',
  },
})
export class ThrottleClickDirective implements OnInit, OnDestroy {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** The window in ms. It is read once, at the start. */
  @Input({ transform: numberAttribute }) throttleTime: number = DELAYS.clickThrottle;
  @Output() readonly throttleClick = new EventEmitter<MouseEvent>();

  readonly clicks = new Subject<MouseEvent>();
  private passedAt = -Infinity;
  subscription?: Subscription;

  ngOnInit(): void {
    const window = this.throttleTime;
    // By the clicks' own times: on a busy phone a timer ends late, and would swallow a later press.
    this.subscription = this.clicks
      .pipe(filter(({ timeStamp }) => timeStamp - this.passedAt >= window))
      .subscribe((click) => {
        this.passedAt = click.timeStamp;
        this.throttleClick.emit(click);
      });

    if (this.element.matches(NATIVE_CONTROLS)) return;
    if (!this.element.hasAttribute('role')) this.element.setAttribute('role', 'button');
    if (!this.element.hasAttribute('tabindex')) this.element.tabIndex = 0;
  }

  ngOnDestroy(): void {
    this.subscription?.unsubscribe();
  }

  protected clickEvent(click: MouseEvent): void {
    click.preventDefault();
    click.stopPropagation();
    this.clicks.next(click);
  }

  protected keyPressed(press: Event): void {
    if (press.target !== this.element || this.element.matches(NATIVE_CONTROLS)) return;
    press.preventDefault();
    this.element.click();
  }
}
