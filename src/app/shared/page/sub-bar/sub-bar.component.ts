import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  EventEmitter,
  inject,
  Input,
  type OnInit,
  Output,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { PlatformService } from '../../../core/shell/platform.service';
import { isInDialog } from '../../../platform/navigation/dialogs/in-dialog';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { IconComponent } from '../../pictures/icon.component';

/** The header row of dialogs and sub-pages: back, title and close. */
@Component({
  selector: 'app-sub-bar',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './sub-bar.component.html',
  styleUrl: './sub-bar.component.scss',
  // A literal `title` would also become the browser's tooltip.
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SubBarComponent implements OnInit {
  readonly routingService = inject(RoutingService);
  readonly platformService = inject(PlatformService);
  private readonly route = inject(ActivatedRoute);
  private readonly destroyRef = inject(DestroyRef);

  /** Shown as given: the host translates it. */
  @Input() title: string | null | undefined = '';
  @Input({ transform: booleanAttribute }) back = true;
  @Input({ transform: booleanAttribute }) close = true;
  /** The close button does what the back button does. */
  @Input({ transform: booleanAttribute }) closeBackBehaviour = false;
  /** The close button only emits `closed`. */
  @Input({ transform: booleanAttribute }) customCloseLogic = false;
  /** Lets the host's own background show. Unless bound, it does on desktop screens. */
  @Input() hideHeaderCss?: boolean;
  /** Accepted without effect. */
  @Input() dialog?: unknown;
  /** Whoever listens takes over going back. */
  @Output() readonly backed = new EventEmitter<object>();
  @Output() readonly closed = new EventEmitter<void>();

  ngOnInit(): void {
    this.hideHeaderCss ??= this.platformService.isDesktop();
  }

  backClicked(): void {
    if (this.backed.observed) this.backed.emit({});
    else if (this.isOnPage()) void this.leavePage();
    else this.routingService.navigateCloseModal();
  }

  closeClicked(): void {
    if (this.customCloseLogic) this.closed.emit();
    else if (this.isOnPage()) void this.leavePage();
    else this.routingService.navigateCloseAllModal();
  }

  /** By its route, not by the address: that has lost the dialog when a second tap comes in. */
  private isOnPage(): boolean {
    const { parent, pathFromRoot } = this.route;
    return !!parent && !isInDialog(pathFromRoot);
  }

  private async leavePage(): Promise<void> {
    await this.routingService.historySettled();
    if (this.destroyRef.destroyed) return;
    this.routingService.leave();
  }
}
