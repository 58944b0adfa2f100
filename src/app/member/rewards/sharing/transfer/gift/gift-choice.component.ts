/*
 * Lets a member choose how many points or e-stamps to give and to whom, then leaves the choice in
 * PointShareService and opens a confirmation; nothing is sent from here. The kind decides which
 * account supplies the balance and which presets are offered. A preset and a typed amount replace
 * each other, and the one in force is judged against the balance whenever it is read. The balance
 * loads at the start and again at each shareSuccess signal.
 */
import type { ComponentType } from '@angular/cdk/portal';
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  Injector,
  Input,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { MatBottomSheet } from '@angular/material/bottom-sheet';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, tap } from 'rxjs';
import { latestOnly } from '../../../../../core/answers';
import { TextFieldComponent } from '../../../../../shared/forms/text-field.component';
import { CrmBasePage } from '../../../../../shared/member/base/crm-base-page';
import { EmptyListComponent } from '../../../../../shared/page/empty-list.component';
import { ContainerLayoutComponent } from '../../../../../shared/page/layout/container-layout.component';
import { LoadFailedComponent } from '../../../../../shared/page/load-failed.component';
import { NavBarComponent } from '../../../../../shared/page/nav-bar/nav-bar.component';
import { SubBarComponent } from '../../../../../shared/page/sub-bar/sub-bar.component';
import { UsesPatterns } from '../../../../../shared/styles/patterns/uses-patterns.directive';
import { readFailure } from '../../../../../ui/failure';
import { DateLocalePipe } from '../../../../../ui/pipes/date-locale.pipe';
import { FriendFieldComponent } from '../../friend-field.component';
import { makeFriendForm } from '../../friend-form';
import { EstampAccount, type GiftAccount, PointAccount } from '../accounts';
import { judgeAmount } from '../amount';
import { PointShareService } from '../point-share.service';
import type { GiftKind } from './gift-kinds';

/** How much a friend gets, and who that is. */
@Component({
  selector: 'app-gift-choice',
  imports: [
    ContainerLayoutComponent,
    DateLocalePipe,
    EmptyListComponent,
    FriendFieldComponent,
    LoadFailedComponent,
    NavBarComponent,
    SubBarComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  providers: [EstampAccount, PointAccount],
  templateUrl: './gift-choice.component.html',
  styleUrl: './gift-choice.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class GiftChoiceComponent extends CrmBasePage implements OnInit {
  private readonly injector = inject(Injector);
  private readonly bottomSheet = inject(MatBottomSheet);
  private readonly pointShare = inject(PointShareService);
  /**
   * One filter for all loads of this page. Made anew in loadBalance(), it would know of no earlier
   * load to end.
   */
  private readonly latestBalance = latestOnly();

  @Input({ required: true }) kind!: GiftKind;
  /** The confirmation, as the app shows it. */
  @Input({ required: true }) sheet!: ComponentType<object>;

  protected readonly customPoints = new FormControl('', { nonNullable: true });
  /**
   * Both accounts turn the phone into a number when they send, and 7000 1234 with its space would
   * become NaN.
   */
  protected readonly phoneForm = makeFriendForm(this.coreContext.form, { asNumber: true });
  /**
   * Set in ngOnInit(), because the kind is an input and not yet there during construction.
   */
  protected account!: GiftAccount;
  protected presets: readonly number[] = [];
  /** The position of the chosen preset. */
  protected selectPoint?: number;
  protected isLoading = false;
  protected hasFailed = false;

  /**
   * Worked out at each read, so a new balance counts at once: a preset of 25 gives 25 while there
   * are 120, and no amount when only 20 are left.
   */
  protected get judged() {
    const preset = this.selectPoint === undefined ? undefined : this.presets[this.selectPoint];
    // An unknown balance counts as 0, so no amount passes and goConfirm() stops until it has
    // loaded.
    const { balance = 0 } = this.account;
    return judgeAmount({ custom: this.customPoints.value, preset, balance });
  }

  override ngOnInit(): void {
    super.ngOnInit();
    const { account, presets } = this.kind;
    // This component provides both accounts itself, so a screen does not share its account, or the
    // campaign kept in it, with another.
    this.account = this.injector.get(account);
    this.presets = presets(this.settingManager);
    // Only an entry that is not empty drops the preset. Emptying the field, as pointSelect() does,
    // leaves it alone.
    this.customPoints.valueChanges
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((entry) => entry && (this.selectPoint = undefined));
    // It hands over its last value at once, which is the first load.
    this.context
      .listen('shareSuccess')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.loadBalance());
  }

  /**
   * The field is emptied because a typed amount wins: with 7 still in it, a tap on the preset of
   * 25 would give 7.
   */
  protected pointSelect(index: number): void {
    this.customPoints.setValue('');
    this.selectPoint = index;
  }

  /** Forms that open later begin with the same calling code. */
  protected keepCode(countryCode: string): void {
    // Changes the shared definitions, from which makeFriendForm() takes its first calling code.
    // The form on this page is not touched.
    if (this.coreContext.form) this.coreContext.form.countryCode = countryCode;
  }

  protected goConfirm(): void {
    const { amount: pointShared } = this.judged;
    const { balance: points, campaignId } = this.account;
    // An amount that was refused is undefined, just like one not chosen yet, so this check covers
    // both.
    if (!pointShared || this.phoneForm.invalid) return;
    // Must come before the confirmation opens: the sheet gets no data and the route an empty
    // record, so the gift travels only through this service.
    Object.assign(this.pointShare, {
      ...this.phoneForm.getRawValue(),
      points,
      pointShared,
      campaignId,
    });
    if (this.platformService.isApp()) {
      // With disableClose, neither a tap beside the sheet nor the Escape key closes it.
      this.bottomSheet.open(this.sheet, { disableClose: true });
      return;
    }
    const page = `crm/brand/${this.context.brandId}/membership/${this.kind.choice.confirmation}`;
    const queryParams = { back: true, disableClose: true };
    this.coreRoutingService.navigateModal(page, {}, { queryParams });
  }

  /**
   * For points, load() completes at once and the balance is read from the member's record, which a
   * refresh in the background may change later. For e-stamps the loading state lasts until the
   * campaign has come, has failed or was overtaken by a newer load.
   */
  protected loadBalance(): void {
    this.hasFailed = false;
    this.account
      .load()
      .pipe(
        // Inside the filter: the load that this one ends must not end the waiting, too.
        tap({ subscribe: () => (this.isLoading = true) }),
        finalize(() => (this.isLoading = false)),
        this.latestBalance,
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        error: (error) => {
          // Raised for a 401 as well, though there the session is ended in place of an error
          // message. The next load clears it.
          this.hasFailed = true;
          if (readFailure(error).status === 401) void this.memberContextManager.endSession(error);
          else this.showError(error);
        },
      });
  }
}
