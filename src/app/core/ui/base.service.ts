import { HttpClient } from '@angular/common/http';
import { inject, Injector } from '@angular/core';
import { ApiRequest } from '../backend/api-request';
import { ConfigService } from '../backend/config.service';
import { MainContext } from '../context/main-context';

/** A service that calls the back end for the brand, with a request builder of its own. */
export abstract class BaseService {
  readonly context = inject(MainContext);
  readonly configs = inject(ConfigService);
  readonly http = inject(HttpClient);
  readonly aq = new ApiRequest(inject(Injector));
}
