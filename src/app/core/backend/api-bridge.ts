import { inject, Injectable } from '@angular/core';
import { PlatformService } from '../shell/platform.service';

export interface RewriteRule {
  method: string;
  match: string;
  replace: string;
  /** The channels that the rule is for; all when absent. */
  channels?: string[];
  disabled?: boolean;
}

/** Sends single requests to another version of the API, to try it outside production. */
@Injectable({ providedIn: 'root' })
export class ApiBridge {
  private readonly platformService = inject(PlatformService);

  readonly rules: RewriteRule[] = [
    {
      method: 'get',
      match: '/api/v1/menu/store/',
      replace: '/api/v2/menu/store/',
      channels: ['kiosk'],
      disabled: true,
    },
  ];

  /** The address after the first rule that fits. */
  translateUrl(url: string, request: { method: string }): string {
    const [path] = url.split(/[?#]/);
    const rule = this.rules.find(
      (rule) =>
        !rule.disabled &&
        this.channelOk(this.platformService.getChannel(), rule) &&
        rule.method === request.method &&
        path.includes(rule.match),
    );
    return rule ? url.replace(rule.match, rule.replace) : url;
  }

  channelOk(channel: string | null, rule: RewriteRule): boolean {
    return !rule.channels || rule.channels.some((name) => name === channel);
  }
}
