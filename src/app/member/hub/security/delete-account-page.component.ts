/*
 * Leads a member through deleting the account: it asks the back end which proof is wanted, checks
 * what was typed, asks once more in a dialog, sends the deletion and says goodbye. A wrong number
 * or a refused deletion empties the field and draws a new number, so each new try starts afresh.
 * Turning down the dialog leaves the page. The requests share `send`, which puts them under an
 * overlay and ends them with the page.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { EwalletService } from '../../../shared/member/ewallet.service';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { localized } from '../../../util/localized';
import { AgreementTitlesComponent } from '../../signin/kit/consent/agreement-titles.component';
import { Consent } from '../../signin/kit/consent/consent';
import { CodeFieldComponent } from '../../signin/kit/fields/code-field.component';
import { errorTextOf } from '../../signin/kit/fields/field-errors';
import { PasswordFieldComponent } from '../../signin/kit/fields/password-field.component';
import { SignInFrameComponent } from '../../signin/kit/frame/sign-in-frame.component';
import { underOverlay } from '../../signin/kit/under-overlay';
import { type DeletionAnswer, VerifyDeleteComponent } from './verify-delete.component';

const ERRORS = { required: 'crm.membership.delete-account-page.required' };

/**
 * Deletes the member's account, once the member has typed the password or, where the programme asks
 * for that, a number that the page shows.
 */
@Component({
  selector: 'app-delete-account-page',
  imports: [
    AgreementTitlesComponent,
    CodeFieldComponent,
    PasswordFieldComponent,
    SignInFrameComponent,
    SubBarComponent,
    TranslatePipe,
  ],
  templateUrl: './delete-account-page.component.html',
  styleUrl: './delete-account-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DeleteAccountPageComponent extends CrmBasePage implements OnInit {
  protected readonly ewalletService = inject(EwalletService);

  /** What the back end wants typed; nothing can be deleted before it has said so. */
  protected verificationMode?: 'password' | 'code';
  /**
   * Replaced by `askAnew` after each failed try, so an earlier number does not count any more.
   */
  protected randomNumber = this.generateRandomNumber();
  protected readonly proof = new FormControl('', Validators.required);
  protected readonly consent = new Consent('delete-member');

  override ngOnInit(): void {
    super.ngOnInit();
    this.getVerificationMode();
  }

  protected get brandName(): string {
    const { brand, userLang } = this.context;
    return localized(brand, userLang);
  }

  protected get proofError(): string | null {
    return errorTextOf(this.proof, ERRORS);
  }

  protected submit(): void {
    // Touched by hand, since the button can be pressed before the field was ever visited.
    this.proof.markAsTouched();
    if (this.proof.invalid) return;
    // A password goes on as soon as it is not empty, because the back end judges it with the
    // deletion. A number is compared right here, after the text is converted: `'4821'` matches
    // 4821.
    if (this.verificationMode === 'password' || Number(this.proof.value) === this.randomNumber) {
      this.verifyAction();
    } else {
      const error = this.t.instant(
        'crm.membership.delete-account-page.invalid-verification-number',
      );
      // No request has failed here; the object only takes the form of an error for the dialog.
      this.dialogService.showError({ status: 400, error });
      this.askAnew();
    }
  }

  private getVerificationMode(): void {
    const params = { fields: 'deleteFlow', ...this.ids };
    this.send(
      this.dataService.get<{ deleteFlow?: 'password' | 'code' }>(
        '/api/v1/login/check.json',
        params,
      ),
    ).subscribe({
      // An answer without `deleteFlow` leaves the mode undefined, just as before the request.
      next: (answer) => (this.verificationMode = answer?.deleteFlow),
      error: (error) => this.dialogService.showError(error),
    });
  }

  private verifyAction(): void {
    this.openDialog<VerifyDeleteComponent, DeletionAnswer>(
      VerifyDeleteComponent,
      {},
      'confirm-dialog',
    )
      .afterClosed()
      .subscribe((answer) => {
        // A dialog dismissed without a button gives no answer at all, and that counts as a no.
        if (answer?.action === 'confirm') this.deleteMember();
        else this.back();
      });
  }

  private deleteMember(): void {
    // The password goes along only in password mode; otherwise the field's content stays out of
    // the request and null is sent.
    const params = {
      ...this.ids,
      crmId: this.context.crm?.id,
      password: this.verificationMode === 'password' ? this.proof.value : null,
      action: 'delete',
    };
    this.send(this.dataService.deleteWithParams('/api/v1/menu/account.json', params)).subscribe({
      next: () => this.sayGoodbye(),
      error: (error) => {
        this.dialogService.showError(error);
        this.askAnew();
      },
    });
  }

  private sayGoodbye(): void {
    // Any other type, and a missing one too, gets the `external` text.
    const kind = this.context.crm?.type === 'tessaly' ? 'tessaly' : 'external';
    const message = this.t.instant(`crm.membership.delete-account-page.account-deleted-${kind}`, {
      brand: this.brandName,
    });
    // The message, brand name included, is put together before `leave` can sign the member out.
    this.dialogService.showAlert('', message, () => void this.leave());
  }

  private async leave(): Promise<void> {
    const { accountDeleteType } = this.context.crm ?? {};
    // Awaited, so that the way home begins only after the logout is through. With
    // `userEmailClient` or no type at all the member stays signed in.
    if (accountDeleteType && accountDeleteType !== 'userEmailClient') await this.logout();
    this.coreRoutingService.goHome(this.coreRoutingService.getCurrentRoute());
  }

  /**
   * The emptied field is invalid again, so `submit` stops until something new has been typed.
   */
  private askAnew(): void {
    this.proof.reset();
    this.randomNumber = this.generateRandomNumber();
  }

  /** Four digits. */
  private generateRandomNumber(): number {
    // `Math.random()` stays below 1, so the result runs from 1000 to 9999; 0.5 gives 5500. No
    // number starts with a zero, which the conversion in `submit` would drop.
    return Math.floor(1000 + 9000 * Math.random());
  }

  /**
   * Once the page is gone, an answer still to come has no effect here: neither the goodbye nor an
   * error is shown.
   */
  private send<T>(request: Observable<T>): Observable<T> {
    return request.pipe(underOverlay(this.dialogService), takeUntilDestroyed(this.destroyRef));
  }

  /**
   * Read from the context for each request; an id that is not there is undefined.
   */
  private get ids(): object {
    return { memberId: this.context.member?.id, brandId: this.context.brand?.id };
  }
}
