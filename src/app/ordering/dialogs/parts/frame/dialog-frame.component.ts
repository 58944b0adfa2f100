import {
  afterNextRender,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  EventEmitter,
  inject,
  Injector,
  Input,
  NgZone,
  Output,
  ViewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter, fromEvent } from 'rxjs';
import { RoutingService } from '../../../../platform/navigation/routing.service';
import { SubBarComponent } from '../../../../shared/page/sub-bar/sub-bar.component';

/**
 * The layout of a dialog: header, scrolling body, and a footer that stays in view. Content goes
 * into the body, unless marked `top` (fixed under the header) or `foot`, e.g.
 * `<footer foot class="foot-bar">`. Escape does what the close button does, or
 * the back button where that is the only way out.
 */
@Component({
  selector: 'app-dialog-frame',
  imports: [SubBarComponent],
  templateUrl: './dialog-frame.component.html',
  styleUrl: './dialog-frame.component.scss',
  host: {
    role: 'region',
    tabindex: '-1',
    '[attr.aria-label]': 'label || heading || null',
  },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DialogFrameComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly routingService = inject(RoutingService);

  /** The title in the header. */
  @Input() heading = '';
  /** Names the dialog for a screen reader where the header has no title. */
  @Input() label = '';
  @Input({ transform: booleanAttribute }) back = false;
  @Input({ transform: booleanAttribute }) close = true;
  /** The close button closes this dialog only. */
  @Input({ transform: booleanAttribute }) closeBackBehaviour = false;
  /** With a listener, the back button does nothing else. */
  @Output() readonly backed = new EventEmitter<void>();
  /** With a listener, the close button does nothing else. */
  @Output() readonly closed = new EventEmitter<void>();

  /** The scrolling part. */
  @ViewChild('body', { static: true }) body!: ElementRef<HTMLElement>;

  private lastFocused: EventTarget | null = null;
  private lastScrollTop = 0;

  constructor() {
    const injector = inject(Injector);
    inject(NgZone).runOutsideAngular(() => this.notePlace());
    afterNextRender(() => this.enter());
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(),
      )
      .subscribe(() => afterNextRender(() => this.enter(), { injector }));
    // Captured, to come before the outlet's own box, which closes whatever is on top.
    // On the window: zone.js would merge it with the kit's passive listener on the document.
    fromEvent<KeyboardEvent>(window, 'keydown', { capture: true })
      .pipe(
        filter(({ key }) => key === 'Escape'),
        takeUntilDestroyed(),
      )
      .subscribe((event) => this.escaped(event));
  }

  protected backClicked(): void {
    if (this.backed.observed) this.backed.emit();
    else this.routingService.navigateCloseModal();
  }

  protected closeClicked(): void {
    if (this.closed.observed) this.closed.emit();
    else if (this.closeBackBehaviour) this.routingService.navigateCloseModal();
    else this.routingService.navigateCloseAllModal();
  }

  /** An open list of suggestions, and a dialog above this one, keep the key for themselves. */
  private escaped(event: KeyboardEvent): void {
    const box = this.host.closest('[role="dialog"]');
    const { target } = event;
    if (!(target instanceof Element) || !box?.contains(target)) return;
    if (target.matches('[role="combobox"][aria-expanded="true"]')) return;
    event.preventDefault();
    if (!this.close && !this.back) return;
    // Closing may ask a question first, which the same key press would dismiss.
    event.stopPropagation();
    if (this.close) this.closeClicked();
    else this.backClicked();
  }

  /** Nothing that is drawn depends on these notes, so taking them must not redraw the screen. */
  private notePlace(): void {
    fromEvent(this.host, 'focusin')
      .pipe(takeUntilDestroyed())
      .subscribe(({ target }) => (this.lastFocused = target));
    fromEvent(this.host, 'scroll', { capture: true })
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.lastScrollTop = this.body.nativeElement.scrollTop));
  }

  /** A dialog that was kept beneath another left the page, and lost its focus and place with that. */
  private enter(): void {
    const { host, lastFocused } = this;
    if (!host.isConnected || host.contains(document.activeElement)) return;
    if (this.lastScrollTop) this.body.nativeElement.scrollTop = this.lastScrollTop;
    const target =
      lastFocused instanceof HTMLElement && lastFocused.isConnected ? lastFocused : host;
    target.focus({ preventScroll: true });
  }
}
