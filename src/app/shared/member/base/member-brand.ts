import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import type { ContextData } from '../../../core/context/init/init-document';
import { MemberContext } from '../../../core/context/member/member-context';
import { readContext } from '../../../core/context/read-context';
import type { Brand } from '../../../model/store/brand';
import { NotificationService } from '../../../platform/device/notification.service';
import { CrmDataService } from '../services/crm-data.service';

/** The brand as the member area holds it: its store directory, its style class and its language. */
@Injectable({ providedIn: 'root' })
export class MemberBrand {
  private readonly bus = inject(SubscribeService);
  private readonly context = inject(MemberContext);
  private readonly configService = inject(ConfigService);
  private readonly dataService = inject(CrmDataService);
  private readonly notifyService = inject(NotificationService);

  fetchDirectory(): Observable<ContextData | undefined> {
    const params = { brandId: this.context.brandId, channel: 'app', fields: 'stores' };
    const version = !this.configService.isPrd() && { v: 5 };
    return this.dataService.get('/api/v1/store/directory.json', { ...params, ...version });
  }

  takeDirectory(answer: ContextData | null | undefined): void {
    if (!answer) return;
    this.context.directoryData = answer;
    const { brand, country, currency, crm, form, config, payments, agreements } =
      readContext(answer);
    if (!brand) return;
    const { languages = ['en'] } = brand;
    Object.assign(this.context, { brand, languages, admin: false });
    Object.assign(this.context, { country, currency, crm, form, config, payments, agreements });
    void this.context.save();
  }

  /** A brand's own style sheet finds its pages by this class of the body. */
  setTheme(brand: Pick<Brand, 'handle'> | null | undefined): void {
    if (!brand) return;
    const { classList } = document.body;
    classList.remove(...[...classList].filter((name) => name.endsWith('-theme')));
    if (brand.handle) classList.add(`${brand.handle}-theme`);
  }

  /** Switches the screens, and the push messages, to a language. */
  switchLanguage(language: string): void {
    if (this.bus.get('language') === language) return;
    this.bus.next('language', language);
    void this.context.save();
    const { brandId, brand, court } = this.context;
    void this.notifyService.subscribeGlobalTopic(brandId, language, (brand ?? court)?.languages);
  }
}
