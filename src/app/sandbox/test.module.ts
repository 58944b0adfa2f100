import { NgModule } from '@angular/core';
import { ROUTES } from '@angular/router';
import { globalTessaly } from '../util/tessaly';
import { testRoutes } from './test-routes';

/** Pages on which developers try single building blocks. No screen leads here. */
@NgModule({
  providers: [
    // Made when the module loads: by then the init document says whether this is production. It is
    // asked itself, as the settings of the back office do not take over its profile.
    {
      provide: ROUTES,
      multi: true,
      useFactory: () => testRoutes(!!globalTessaly().profile?.production),
    },
  ],
})
export class TestModule {}
