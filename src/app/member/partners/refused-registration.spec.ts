/*
 * Checks for three programmes that a failed registration keeps what was typed and that a second
 * attempt then succeeds. Each row knows how to fill its page, which button registers and how
 * success shows; the single test body does the rest. It snapshots the inputs, makes the backend
 * fail, compares the inputs and registers again without typing.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { openMemberPage } from '@test/pages/member-page';
import { words } from '@test/render';
import { MemberContext } from '../../core/context/member/member-context';
import type { Agreement } from '../../model/member/agreement';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { PentavioRegisterPageComponent } from './pentavio/register/pentavio-register-page.component';
import { QuadrellRegisterPageComponent } from './quadrell/register/quadrell-register-page.component';
import { VistrelleRegisterPageComponent } from './vistrelle/register/vistrelle-register-page.component';

const AGREEMENT = { id: 1, enabled: true, trigger: ['register'], title: 'Privacy', body: 'Ours.' };
const PHONE = '7400123456';
const PASSWORD = 'abcdefg1';
const CODE = '123456';

type Page = Awaited<ReturnType<typeof openMemberPage>>;

/**
 * The test calls fill once but register twice, so register must work again on a page whose first
 * attempt was refused.
 */
interface Row {
  programme: string;
  page: Type<unknown>;
  /** As far as the button that registers. */
  fill: (page: Page) => Promise<unknown>;
  /** That button, with what it asks. */
  register: (page: Page) => Promise<unknown> | void;
  isDone: (page: Page) => boolean;
}

/**
 * The context starts at +852, so choosing +44 lets the last check tell a kept choice from a reset
 * one. The change event is needed because setting the value in code fires none.
 */
function chooseBritain({ all }: Page): void {
  const [codes] = all<HTMLSelectElement>('select[autocomplete=tel-country-code]');
  Object.assign(codes!, { value: '+44' }).dispatchEvent(new Event('change'));
}

async function goOnAndAccept({ tap }: Page): Promise<void> {
  tap('Continue');
  // Searches the whole document, not just the page, and is polled because the button appears some
  // time after the tap. waitUntil resolves with the button found, which is then clicked.
  const accept = () =>
    Array.from(document.querySelectorAll('button')).find((each) => words(each) === 'Accept');
  (await vi.waitUntil(accept))!.click();
}

const ROWS: Row[] = [
  {
    programme: 'pentavio',
    page: PentavioRegisterPageComponent,
    // Here the terms come before the details: the number alone leads to them, and the number is
    // typed again with both passwords once the details show. The code step is what follows a
    // successful registration, so it marks the end.
    fill: async (page) => {
      chooseBritain(page);
      page.type(PHONE);
      await goOnAndAccept(page);
      await vi.waitUntil(() => page.texts('app-member-details').length);
      page.type(PHONE, PASSWORD, PASSWORD);
    },
    register: ({ tap }) => tap('Continue'),
    isDone: ({ texts }) => texts('app-code-head').length > 0,
  },
  {
    programme: 'quadrell',
    page: QuadrellRegisterPageComponent,
    fill: async (page) => {
      chooseBritain(page);
      page.type(PHONE, PASSWORD, PASSWORD);
      page.tap('Send the code');
      await vi.waitUntil(() => page.backend.world.outbox.length);
      // The code can be typed only after the outbox shows that it was sent. The earlier values are
      // repeated because type() takes them in the order of the inputs.
      page.type(PHONE, PASSWORD, PASSWORD, CODE);
      await vi.waitUntil(() => page.texts('.passed').length);
    },
    register: goOnAndAccept,
    isDone: () => TestBed.inject(MemberContext).isMember(),
  },
  {
    programme: 'vistrelle',
    page: VistrelleRegisterPageComponent,
    fill: async (page) => {
      const member = ['Kay', 'Lam', 'kay@mail.example', PHONE, PASSWORD, PASSWORD];
      chooseBritain(page);
      page.type(...member);
      page.tap('Send the code');
      await vi.waitUntil(() => page.texts('app-code-field').length);
      page.type(...member, '1234');
      await vi.waitUntil(() => page.texts('.passed').length);
    },
    register: goOnAndAccept,
    isDone: () => TestBed.inject(MemberContext).isMember(),
  },
];

it.each(ROWS)('$programme: a refused registration loses nothing', async (row) => {
  const page = await openMemberPage(row.page, {
    programme: row.programme,
    crm: { verificationType: 'phone' },
    context: {
      agreements: [AGREEMENT] as Agreement[],
      form: { countryCode: '+852', countryCodes: [{ code: '+852' }, { code: '+44' }] },
    },
  });
  TestBed.inject(DialogService).setDialogController(TestBed.inject(MatDialog));
  // The terms are a step of the history.
  TestBed.inject(Router).setUpLocationChangeListener();
  // The fault must come after this step, as Vistrelle also sends its code request to menu/member
  // and would fail too early.
  await row.fill(page);
  const values = () => page.all<HTMLInputElement>('input').map(({ value }) => value);
  const typed = values();
  // Without this check, two equally empty lists would pass the comparison below.
  expect(typed).toEqual(expect.arrayContaining([PHONE, PASSWORD]));

  page.backend.faults.fail('menu/member', { status: 500, message: 'Busy.' });
  await row.register(page);
  expect(await page.nextAlert()).toMatch('Busy.');
  expect(values()).toEqual(typed);
  // The fault is not lifted in between, so the test relies on it hitting one request only.
  await row.register(page);
  await vi.waitUntil(() => row.isDone(page));
  const sent = page.backend.requestsTo('menu/member').at(-1)?.params;
  expect(sent).toMatchObject({ phone: PHONE, countryCode: '+44' });
});
