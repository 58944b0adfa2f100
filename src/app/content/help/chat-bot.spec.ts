/*
 * Checks with a fake phone that a tap on the mail button reaches the host as an external link.
 */
import { FakePhone } from '@test/fakes/fake-phone';
import { setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import { PLATFORM_PROVIDERS } from '../../platform/platform.providers';
import { ChatBotComponent } from './chat-bot.component';

it('inside a host app, the help page hands its mail link to the host', () => {
  vi.stubGlobal('isSDK', 1);
  const phone = new FakePhone();
  setUpApp({ providers: [PLATFORM_PROVIDERS, phone.provider] });
  render(ChatBotComponent).tap('E-mail us');
  // The pattern fixes only the shape of the link, so the test holds whatever mailbox the build
  // settings name.
  expect(phone.callsOf('core.openExternalUrl')).toEqual([
    { url: expect.stringMatching(/^mailto:.+@/) },
  ]);
});
