import { inject, Injector } from '@angular/core';
import { ApiRequest } from '../core/backend/api-request';
import { ConfigService } from '../core/backend/profile/config.service';
import { MainContext } from '../core/context/main-context';

/** A service that calls the back end for the brand, with a request builder of its own. */
export abstract class BaseService {
  readonly context = inject(MainContext);
  readonly configs = inject(ConfigService);
  readonly aq = new ApiRequest(inject(Injector));
}
