/*
 * Checks a typed member code with the back end and, if it exists there, stores it on the order. A
 * code of the wrong form is turned down without a request. Linking and unlinking share one method,
 * which also folds the block, so the taps towards unlinking start over each time.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import { DataService } from '../../../core/backend/data.service';
import { OrderContext } from '../../../core/context/order/order-context';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { DialogService } from '../../../ui/dialogs/dialog.service';

/**
 * Exactly 15 digits; the anchors turn down spaces around them.
 */
const MEMBER_CODE = /^\d{15}$/;

/** Ties a member code of the partner programme to the order, for guests and members alike. */
@Component({
  selector: 'app-kavrilo-membership-link-card',
  imports: [FormsModule, IconComponent, TranslatePipe],
  templateUrl: './kavrilo-membership-link-card.component.html',
  styleUrl: './kavrilo-membership-link-card.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class KavriloMembershipLinkCardComponent {
  protected readonly orderContext = inject(OrderContext);
  private readonly dataService = inject(DataService);
  private readonly dialogService = inject(DialogService);
  private readonly destroyRef = inject(DestroyRef);

  protected kavriloId = this.orderContext.memberCode ?? '';
  /** The key of what is wrong with the typed code. */
  protected error?: string;
  protected expanded = false;
  /** The first of the three taps that unlink has been made. */
  protected canUnlink = false;
  protected isLoading = false;

  protected kavriloIdSubmited(): void {
    // Held for the whole request, so that the code linked is the one checked, even if the field
    // changes meanwhile.
    const code = this.kavriloId;
    if (this.isLoading) return;
    if (!MEMBER_CODE.test(code)) {
      this.error = 'byod.components.kavrilo-cart.kavrilo-id-invalid';
      return;
    }
    const params = { mode: 'code', brandId: this.orderContext.store?.brandId, code };
    this.isLoading = true;
    this.dataService
      .postWithParams<{ exist?: { code?: unknown } } | null>('/api/v1/login/check.json', params)
      .pipe(
        finalize(() => (this.isLoading = false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (answer) => {
          if (answer?.exist?.code) this.link(code);
          else this.error = 'byod.components.kavrilo-cart.kavrilo-id-not-found';
        },
        error: (error) => this.dialogService.showError(error),
      });
  }

  /**
   * The first tap finds canUnlink false: it folds the block and sets the flag. The second finds it
   * true and expands. Setting the flag first would expand at once.
   */
  protected unlinkClicked(): void {
    this.expanded = this.canUnlink;
    this.canUnlink = true;
  }

  /**
   * Null unlinks the order.
   */
  protected link(code: string | null): void {
    this.orderContext.memberCode = code;
    this.fold();
  }

  protected fold(): void {
    this.expanded = this.canUnlink = false;
  }
}
