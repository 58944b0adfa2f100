import { Directive, inject } from '@angular/core';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { MainContext } from '../../../core/context/main-context';
import { RoutingService } from '../../../platform/navigation/routing.service';

type QueryValues = Record<string, string | number | null | undefined>;

/** A button to a member programme of elsewhere, which sends its members back to the verify page. */
@Directive()
export abstract class OAuthLoginButtonBase {
  private readonly context = inject(MainContext);
  private readonly configService = inject(ConfigService);
  private readonly routingService = inject(RoutingService);

  /** Leaves the application. */
  buttonClicked(): void {
    const query = this.serializeParams({ redirectUri: this.getRedirectUri(), ...this.ids });
    location.assign(`${this.configService.getApi()}/api/v1/crm/oauth.json?${query}`);
  }

  /** The verify page, which goes on to the page below the sign-in dialog. */
  getRedirectUri(): string {
    const page = this.routingService.getPrimaryPath(this.routingService.getCurrentRoute());
    return `${location.origin}/auth/verify?${this.serializeParams({ page, ...this.ids })}`;
  }

  serializeParams(values: QueryValues): string {
    return Object.entries(values)
      .filter((entry): entry is [string, string | number] => !!entry[1])
      .map((pair) => pair.map(encodeURIComponent).join('='))
      .join('&');
  }

  private get ids(): QueryValues {
    const { courtId, groupId, brandId, storeId } = this.context;
    return { courtId, groupId, brandId, storeId };
  }
}
