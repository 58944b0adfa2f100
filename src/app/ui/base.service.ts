import { inject } from '@angular/core';
import { ConfigService } from '../core/backend/profile/config.service';
import { MainContext } from '../core/context/main-context';

/** A service of the brand that is loaded. */
export abstract class BaseService {
  readonly context = inject(MainContext);
  readonly configs = inject(ConfigService);
}
