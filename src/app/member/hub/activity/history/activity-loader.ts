import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import dayjs, { type Dayjs } from 'dayjs';
import { type Observable, tap } from 'rxjs';
import { latestOnly, sameSession } from '../../../../core/answers';
import { ConfigService } from '../../../../core/backend/profile/config.service';
import { MemberContext } from '../../../../core/context/member/member-context';
import { programmeBrand } from '../../../../core/context/member/member-record';
import { SettingManager } from '../../../../core/context/setting-manager';
import type { Id } from '../../../../model/id';
import { CrmDataService } from '../../../../shared/member/services/crm-data.service';
import { BUILD_SETTINGS } from '../../../../util/build-settings';
import { fromBrandClock, toBrandClock } from '../../../../util/time/time-zone';
import type { ActivityRecord } from './activity-record';

/** The first and the last day of a history, on the brand's clock. */
export interface DateRange {
  startDate: Dayjs;
  endDate: Dayjs;
}

export interface ActivityQuery {
  type: 'all' | 'earn' | 'order';
  needOrder?: boolean;
}

/** The member's activities in a range of days. Each page provides its own. */
@Injectable()
export class ActivityLoader {
  private readonly configService = inject(ConfigService);
  private readonly context = inject(MemberContext);
  private readonly dataService = inject(CrmDataService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly settingManager = inject(SettingManager);
  private readonly newestRequest = latestOnly();

  /** When the page was opened, on the brand's clock. */
  readonly now = dayjs(toBrandClock(Date.now()));
  range: DateRange = { startDate: this.now.startOf('month'), endDate: this.now };
  isLoading = false;
  /** In the order of the answer. They stay while others are on their way, and after a failure. */
  allActivity: ActivityRecord[] = [];

  getHistory(query: ActivityQuery): Observable<unknown> {
    const { startDate, endDate } = this.range;
    const from = fromBrandClock(startDate.valueOf());
    const to = fromBrandClock(endDate.endOf('day').valueOf());
    this.isLoading = true;
    return this.dataService
      .get('/api/v1/crm/activity.json', { brandId: this.brandId, ...query, from, to })
      .pipe(
        sameSession(this.configService),
        this.newestRequest,
        tap({
          next: (answer) => {
            this.isLoading = false;
            this.allActivity = Array.isArray(answer) ? answer : [];
          },
          error: () => (this.isLoading = false),
        }),
        takeUntilDestroyed(this.destroyRef),
      );
  }

  private get brandId(): Id {
    const forced = this.settingManager.get('forceUsingSpecifiedBrandIdForHistory', null);
    return forced || programmeBrand(this.context) || BUILD_SETTINGS.historyBrandId;
  }
}
