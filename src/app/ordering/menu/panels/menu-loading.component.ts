/*
 * Shows a picture and a text, and swaps them for a reload button once a timer has run out.
 * Initialisation, `loading` turning true and a tap on the button all go through reset(), so at
 * most one timer is pending. The loading itself is left to the host, which hears of the tap
 * through `reload`.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Input,
  type OnChanges,
  type OnDestroy,
  type OnInit,
  Output,
  type SimpleChanges,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadingPictureComponent } from '../../../shared/dialogs/loading/loading-picture.component';
import { SeasonalLoading } from '../../../shared/dialogs/loading/seasonal-loading';

/** Fills the page while the menu loads, and offers another try when that takes too long. */
@Component({
  selector: 'app-menu-loading',
  imports: [LoadingPictureComponent, TranslatePipe],
  template: `
    @if (timeouted) {
      <button type="button" class="button primary" (click)="reloadClicked()">
        {{ 'byod.components.menu-loading.reload' | translate }}
      </button>
    } @else {
      <app-loading-picture [seasonal]="seasonalLoadingUrl" />
      <p class="soft" role="status">
        {{ 'byod.components.menu-loading.menu-loading' | translate }}
      </p>
    }
  `,
  styleUrl: './menu-loading.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MenuLoadingComponent extends SeasonalLoading implements OnInit, OnChanges, OnDestroy {
  /** Seconds until the reload button shows. */
  @Input() timeout = 30;
  /** Turning true starts the wait afresh. The host decides whether the indicator shows. */
  @Input() loading = false;

  @Output() readonly reload = new EventEmitter<Record<string, never>>();

  timeouted = false;

  private timer?: ReturnType<typeof setTimeout>;

  ngOnInit(): void {
    // Starts the wait even for a host that never binds `loading`.
    this.reset();
  }

  ngOnChanges(changes: SimpleChanges): void {
    if (changes['loading'] && this.loading) this.reset();
  }

  ngOnDestroy(): void {
    clearTimeout(this.timer);
  }

  reset(): void {
    // Otherwise a timer begun 20 seconds ago would end the new wait after 10.
    clearTimeout(this.timer);
    this.timeouted = false;
    // `timeout` is read here, so a changed value counts from the next reset.
    this.timer = setTimeout(() => (this.timeouted = true), this.timeout * 1000);
  }

  reloadClicked(): void {
    this.reload.emit({});
    this.reset();
  }
}
