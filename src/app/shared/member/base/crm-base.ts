import { DestroyRef, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { SystemConfigService } from '../../../core/backend/profile/system-config.service';
import { MemberContext } from '../../../core/context/member/member-context';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { CrmAddressService } from '../services/crm-address.service';
import { CrmDataService } from '../services/crm-data.service';
import { CrmStoreService } from '../services/crm-store.service';

/**
 * What member pages and member components share. `context`, `dataService` and `routingService` are
 * the member area's here, and other classes than on `BaseComponent`.
 */
export abstract class CrmBase {
  readonly configService = inject(ConfigService);
  readonly t = inject(TranslateService);
  readonly context = inject(MemberContext);
  readonly router = inject(Router);
  readonly route = inject(ActivatedRoute);
  readonly routingService = inject(CrmRoutingService);
  readonly dataService = inject(CrmDataService);
  readonly storeService = inject(CrmStoreService);
  readonly addressService = inject(CrmAddressService);
  readonly systemConfigService = inject(SystemConfigService);
  readonly dialogService = inject(DialogService);
  protected readonly destroyRef = inject(DestroyRef);

  /** The host's light loader, else our overlay. */
  loading(on: boolean, text?: string): void {
    const { app } = this.context;
    if (app?.loading) app.loading(on, text);
    else this.dialogService.superloading(on);
  }
}
