import { inject, NgModule } from '@angular/core';
import { ROUTES } from '@angular/router';
import { ConfigService } from '../core/backend/config.service';
import { testRoutes } from './test-routes';

/** Pages on which developers try single building blocks. No screen leads here. */
@NgModule({
  providers: [
    // Made when the module loads: by then the init document says whether this is production.
    { provide: ROUTES, multi: true, useFactory: () => testRoutes(inject(ConfigService).isPrd()) },
  ],
})
export class TestModule {}
