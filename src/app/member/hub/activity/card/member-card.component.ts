/*
 * Gathers what the member's card shows: tier, code, stamps, point ratio and, on request, the
 * registration details. The values come from the shared member context, with the form's fields
 * from the main context and switches from the settings. Only the details and the point icon are
 * worked out once; the getters read the context anew on every check, so a change of membership or
 * language shows without further work. The rules for tier, stamps and details are plain functions
 * in member-facts.
 */
import { DecimalPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  type OnInit,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { MemberContext } from '../../../../core/context/member/member-context';
import { membershipCode } from '../../../../core/context/member/membership-code';
import type { SwitchKey } from '../../../../core/context/setting-key';
import { SettingManager } from '../../../../core/context/setting-manager';
import { listsFeature } from '../../../../model/features';
import { Crm } from '../../../../model/store/crm';
import { TessalyCurrencyPipe } from '../../../../shared/member/pipes/tessaly-currency.pipe';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { QrCodeComponent } from '../../../../shared/qr/qr-code.component';
import { PointToCashPipe } from '../../../../ui/pipes/amounts/point-to-cash.pipe';
import { DateLocalePipe } from '../../../../ui/pipes/date-locale.pipe';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import type { StampCard } from '../../../rewards/stamps/stamp-cells';
import { countStamps, type MemberDetail, memberDetails, tierLabel } from './member-facts';
import { UserIconComponent } from './user-icon.component';

/** Who the member is, what the membership holds, and the code for the counter. */
@Component({
  selector: 'app-member-card',
  imports: [
    DateLocalePipe,
    DecimalPipe,
    IconComponent,
    LocaleStringPipe,
    PointToCashPipe,
    QrCodeComponent,
    TessalyCurrencyPipe,
    TranslatePipe,
    UserIconComponent,
  ],
  templateUrl: './member-card.component.html',
  styleUrl: './member-card.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MemberCardComponent implements OnInit {
  protected readonly context = inject(MemberContext);
  private readonly mainContext = inject(MainContext);
  private readonly settingManager = inject(SettingManager);

  @Input() hideExpiryDate = false;
  @Input() displayMemberDetails = false;
  @Output() readonly editClicked = new EventEmitter<void>();
  @Output() readonly uploadFinished = new EventEmitter<void>();

  protected memberDetails: MemberDetail[] = [];
  /**
   * Read while the component is constructed, so the context field has to stay declared above it.
   * The bundled icon steps in where the programme names none.
   */
  protected readonly pointIconUrl =
    Crm.getPointIcon(this.context.crm) ?? 'assets/images/icon_pt.svg';

  ngOnInit(): void {
    const fields = this.mainContext.form?.regFields ?? [];
    // Inputs are set by now, which they are not in the constructor. The list is built this once
    // and stays empty unless the details are asked for.
    if (this.displayMemberDetails) this.memberDetails = memberDetails(fields, this.context.member);
  }

  protected get isPending(): boolean {
    return this.context.membership?.status === 'pending';
  }

  protected get tier(): string {
    return tierLabel(this.context.membership, this.context.userLang);
  }

  protected get code(): string {
    return membershipCode(this.context.member, this.context.membership);
  }

  protected get countsStamps(): boolean {
    return this.isOn('showLifetimeStamps');
  }

  /**
   * Without the stamp card feature the count is 0, whatever cards the membership holds. With the
   * lifetime switch on, only unlimited cards count: of an unlimited card with 1 stamp and a
   * limited one with 2, the sum is 1 instead of 3.
   */
  protected get stampsCollected(): number {
    const cards = (this.context.membership?.stampCards ?? []) as StampCard[];
    return this.has('stampcard') ? countStamps(cards, this.countsStamps) : 0;
  }

  /** What earns one point. */
  protected get pointRatio(): number | undefined {
    // The membership's own ratio goes before that of the programme. Only null or undefined falls
    // through, so a ratio of 0 on the membership would stand.
    return this.context.membership?.pointRatio ?? this.context.crm?.pointRatio;
  }

  protected has(feature: string): boolean {
    return listsFeature(this.context.crm, feature);
  }

  protected isOn(setting: SwitchKey): boolean {
    return this.settingManager.get(setting);
  }
}
