/*
 * Chooses by the number of tier policies what stands below the card. With two or more it draws the
 * progress bar, provided the input asks for it; with exactly one it draws a fold-out with that
 * policy's name and description in the member's language; with none, nothing. The policies are
 * read from the context in the template, so no state is kept here.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberContext } from '../../../../core/context/member/member-context';
import { MemberProgressBarComponent } from '../../../../shared/member/hub/progress/member-progress-bar.component';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';

/** The way to the next tier or, in a programme with a single one, what that offers. */
@Component({
  selector: 'app-tier-benefit',
  imports: [IconComponent, LocaleStringPipe, MemberProgressBarComponent, TranslatePipe],
  template: `
    @let policies = context.crm?.memberTierPolicies ?? [];
    @if (policies.length > 1) {
      @if (showsProgress) {
        <app-member-progress-bar class="page-card" />
      }
    } @else if (policies[0]; as policy) {
      <details class="page-card">
        <summary>
          <span class="grow">
            <b>{{ 'crm.membership.membership-page.member-benefit' | translate }}</b>
            <small>{{ policy | i18n: context.userLang }}</small>
          </span>
          <app-icon source="mat" name="expand_more" size="24" />
        </summary>
        <p>{{ policy | i18n: context.userLang : 'description' }}</p>
      </details>
    }
  `,
  styleUrl: './tier-benefit.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TierBenefitComponent {
  protected readonly context = inject(MemberContext);

  /**
   * Matters only where there are several tiers. Left unset, it hides the bar.
   */
  @Input() showsProgress?: boolean;
}
