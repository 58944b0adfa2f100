/*
 * Gives the test pages for the phone's shell their common services, lines and echo button.
 * Subclasses spread `facts` and `outcome` around their own lines, and whatever they put into
 * `response` appears in the last one.
 */
import { Directive, inject } from '@angular/core';
import { NativePlatformService } from '../../core/shell/native-platform.service';
import { NativeContainerService } from '../../platform/container/native/native-container.service';
import { BasePage } from '../../ui/base-page';
import type { BridgeButton, BridgeLine } from './bridge-view.component';
import { pageFacts } from './page-facts';

/** A page that shows what the phone's shell reports, and what it last answered. */
@Directive()
export abstract class NativeTestPage extends BasePage {
  protected readonly container = inject(NativeContainerService);
  protected readonly nativePlatform = inject(NativePlatformService);

  response?: unknown;

  protected readonly facts: BridgeLine[] = [
    ...pageFacts(),
    { label: 'Native: ', read: () => this.nativePlatform.isNative() },
    { label: 'Channel: ', read: () => this.nativePlatform.getChannel() },
  ];
  protected readonly outcome: BridgeLine[] = [
    { label: 'Current Lang: ', read: () => this.t.getCurrentLang() },
    { label: 'Response: ', read: () => this.response, json: true },
  ];
  protected readonly echo: BridgeButton = {
    caption: 'Echo',
    // An arrow function is needed here: the bridge view takes `press` out of the button and calls
    // it on its own, so a method relying on its button as `this` would fail.
    press: async () => {
      console.log('calling echo');
      this.response = await this.container.echo({ HELLO: 'WORLD', value: 'HELLOWORLD' });
    },
  };
}
