/*
 * Shows the campaign button and takes a member to a link that is fetched at that moment. Someone
 * who is not a member is led to the sign-in instead; a member is asked first, and only a confirmed
 * dialog starts the request. A loading overlay spans the request, and a failure is shown in a
 * dialog.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import { onlyWhile } from '../../../core/answers';
import type { ApiAnswer } from '../../../core/backend/api-answer';
import { MemberContext } from '../../../core/context/member/member-context';
import { stillHere } from '../../../platform/navigation/pages/page-shown';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { BaseComponent } from '../../../ui/base.component';

const ADDRESS = '/api/v1/crm/vkr/getCampaignToken.json';

/** The way to the brand's campaign, which knows its members by a link of their own. */
@Component({
  selector: 'app-compaign-icon',
  imports: [ImgComponent, TranslatePipe],
  template: `
    <button type="button" (click)="clickedItem()">
      <app-img
        src="assets/images/rdvohk/compaign-icon.gif"
        ratio="1"
        [alt]="'app.home-page.compaign' | translate"
      />
    </button>
  `,
  styles: `
    :host,
    button {
      display: block;
      width: 6rem;
      border-radius: var(--round-full);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CompaignIconComponent extends BaseComponent {
  private readonly memberContext = inject(MemberContext);

  clickedItem(): void {
    if (!this.memberContext.isMember()) {
      // Nothing is remembered here for after the sign-in, so the button has to be tapped again.
      this.routingService.navigateModal(`auth/login/brand/${this.context.brandId ?? ''}`);
      return;
    }
    const message = this.t.instant('app.home-page.get-compaign-hint');
    const ok = this.t.instant('app.home-page.get-compaign-continute');
    // Any answer but 'confirm' stops at the comparison, and no request is sent.
    const follow = (answer: string) => answer === 'confirm' && this.openCampaign();
    this.dialogService.showAlert('', message, follow, true, false, { ok });
  }

  /** The link is good for one visit, so it is never kept. */
  private openCampaign(): void {
    const { brandId } = this.context;
    // The finalize below takes the overlay down on success, on failure and when the stream is cut
    // short, so it does not stay up after a guest has left the page.
    this.dialogService.superloading(true);
    this.dataService
      .postWithBody<ApiAnswer<{ campaignLink?: string } | null>>(ADDRESS, {}, { brandId })
      .pipe(
        finalize(() => this.dialogService.superloading(false)),
        onlyWhile(stillHere(this.routingService)),
      )
      .subscribe({
        next: ({ data }) => this.routingService.openExternalUrl(data?.campaignLink),
        error: (error: unknown) => this.dialogService.showError(error),
      });
  }
}
