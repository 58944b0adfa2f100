import { HttpClient } from '@angular/common/http';
import { inject, Injector } from '@angular/core';
import { ApiRequest } from '../backend/api-request';
import { ConfigService } from '../backend/config.service';
import { SystemConfigService } from '../backend/system-config.service';
import { MemberContext } from '../context/member/member-context';

/** A service that calls the back end for the member, with a request builder of its own. */
export abstract class CrmBaseService {
  readonly context = inject(MemberContext);
  readonly configs = inject(ConfigService);
  readonly http = inject(HttpClient);
  readonly systemConfigService = inject(SystemConfigService);
  readonly aq = new ApiRequest(inject(Injector));
}
