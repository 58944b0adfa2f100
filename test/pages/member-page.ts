import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { initOf } from '../../backend/init-of';
import type { Member } from '../../backend/records';
import { MemberContext } from '../../src/app/core/context/member/member-context';
import { MemberContextManager } from '../../src/app/core/context/member/member-context-manager';
import { DialogService } from '../../src/app/ui/dialogs/dialog.service';
import type { FormDefinitions } from '../../src/app/util/forms/form-definitions';
import { ANY_ROUTE } from '../fakes/browser-history';
import { overStandIn } from '../over-stand-in';
import { render } from '../render';
import { type AppOptions, setUpApp, settle } from './app';

interface MemberPageOptions extends AppOptions {
  /** One of the stand-in's other programmes. */
  programme?: string;
  /** Laid over the loyalty programme. */
  crm?: object;
  /** Who is signed in. */
  member?: Member;
  /** What the back end still asks of them, such as "verify". */
  loginFlow?: string[];
}

/** A page of sign-in or of the member area, with the programme and accounts of a stand-in back end. */
export async function openMemberPage<T>(page: Type<T>, options: MemberPageOptions = {}) {
  const { backend, provider } = overStandIn();
  const api = `http://${options.programme ?? 'half-moon'}.localhost`;
  const { crm, form, config } = initOf(backend.world, api).context;
  setUpApp({
    routes: ANY_ROUTE,
    document: { profile: { api, production: false, name: 'dev' } },
    settings: { crm: Object(config).data.crm },
    ...options,
    context: { crm: { ...crm, ...options.crm }, form: form as FormDefinitions, ...options.context },
    providers: [provider, ...(options.providers ?? [])],
  });
  const alert = vi.spyOn(TestBed.inject(DialogService), 'showAlert').mockReturnValue(undefined);
  if (options.member) {
    TestBed.inject(MemberContextManager).setMemberData(backend.world.signIn(options.member));
    await settle();
    TestBed.inject(MemberContext).loginFlow = options.loginFlow;
  }
  const drawn = render(page);

  return {
    ...drawn,
    backend,
    /** Waits for the next alert, and answers it as "title: message". */
    nextAlert: async () => {
      await vi.waitUntil(() => alert.mock.calls.length, 4_000);
      const [title, message] = alert.mock.calls.shift()!;
      return [title, message].filter(Boolean).join(': ');
    },
    /** Into the fields, in their order. */
    type(...values: string[]) {
      const fields = drawn.all<HTMLInputElement>('input');
      values.forEach((value, index) => {
        Object.assign(fields[index]!, { value }).dispatchEvent(new Event('input'));
      });
    },
  };
}
