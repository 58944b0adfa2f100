import { Directive, inject } from '@angular/core';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';
import type { BasePage } from '../../../ui/base-page';
import { QuadrellLoginService } from './quadrell-login.service';

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- the language asks it of a mixin
type PageClass = abstract new (...args: any[]) => BasePage;

/** What the pages of a Quadrell programme share, over that page of the kit which each of them is. */
export function QuadrellBasePage<Page extends PageClass>(Base: Page) {
  @Directive()
  abstract class QuadrellPage extends Base {
    protected readonly dantoroLoginService = inject(QuadrellLoginService);
    protected readonly dantoroRoutingService = inject(CrmRoutingService);
  }
  return QuadrellPage;
}
