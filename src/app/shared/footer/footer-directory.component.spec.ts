/*
 * Taps one link per case and compares what the stubs note down: an address loaded, a route taken,
 * the chat opened or the agreements shown.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { TargetService } from '../../platform/navigation/targets/target.service';
import { FooterDirectoryComponent } from './footer-directory.component';

describe('FooterDirectoryComponent', () => {
  it.each([
    ['zh', { link: 'https://a.example/en/about' }, 'load https://a.example/tc/about'],
    ['en', { link: 'https://a.example/en/about' }, 'load https://a.example/en/about'],
    ['en', { link: '/home(modal:directory/agreement)' }, 'agreements'],
    ['en', { link: 'https://a.example', route: '#chatbot' }, 'chat'],
    ['en', { route: '/stores' }, 'route /stores'],
    ['en', { link: 'javascript:alert(1)' }, ''],
  ])('in %s a tap on %j does: %s', (language, child, expected) => {
    // The language is sent before ngOnInit() subscribes, so the zh case relies on the bus
    // repeating its last value.
    setUpApp().bus.next('language', language);
    const directory = TestBed.createComponent(FooterDirectoryComponent).componentInstance;
    // Called by hand, because no change detection runs here.
    directory.ngOnInit();
    const done: string[] = [];
    const note = (deed: string) => void done.push(deed);
    vi.stubGlobal('location', {
      href: location.href,
      assign: (url: string) => note(`load ${url}`),
    });
    vi.spyOn(directory.agreementService, 'showAgreement').mockImplementation(() =>
      note('agreements'),
    );
    vi.spyOn(directory.chatService, 'open').mockImplementation(() => note('chat'));
    vi.spyOn(TestBed.inject(TargetService), 'navigateByUrl').mockImplementation((url) =>
      note(`route ${url}`),
    );

    directory.childrenClick(child);

    // Joined, so that a second deed would fail the case too; the empty text of the script link
    // means that nothing happened.
    expect(done.join()).toBe(expected);
  });
});
