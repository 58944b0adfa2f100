import { inject, Injector } from '@angular/core';
import { ApiRequest } from '../core/backend/api-request';
import { ConfigService } from '../core/backend/profile/config.service';
import { SystemConfigService } from '../core/backend/profile/system-config.service';
import { MemberContext } from '../core/context/member/member-context';

/** A service that calls the back end for the member, with a request builder of its own. */
export abstract class CrmBaseService {
  readonly context = inject(MemberContext);
  readonly configs = inject(ConfigService);
  readonly systemConfigService = inject(SystemConfigService);
  readonly aq = new ApiRequest(inject(Injector));
}
