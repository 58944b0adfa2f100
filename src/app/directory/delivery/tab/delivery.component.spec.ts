/*
 * Checks the delivery tab from the answer to the address request through to the headings on the
 * page. The helper signs a member in, prepares that answer and the order's address, and renders
 * last, so that all of it is in place when the tab loads. The tests then read the cards through
 * `names`, and the list passed on to other pages through `published`.
 */
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { overStandIn } from '@test/over-stand-in';
import { settle, setUpApp } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { render } from '@test/render';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { PlatformService } from '../../../core/shell/platform.service';
import { AlertDialogComponent } from '../../../shared/dialogs/alert-dialog.component';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { DeliveryComponent } from './delivery.component';

/** The tab of member 102, whose book holds as many addresses, named by their ids. */
async function openTab(count: number, more: DeliveryAddress[] = [], failing = false) {
  const { backend, provider } = overStandIn();
  const { bus } = setUpApp({ providers: [provider] });
  const dialogs = TestBed.inject(DialogService);
  dialogs.setDialogController(TestBed.inject(MatDialog));
  dialogs.setAlertComponent(AlertDialogComponent);
  const { world } = backend;
  const member = world.signIn(world.members[1]) as MemberRecord;
  signInMei(member);
  await settle();

  const addresses = Array.from({ length: count }, (_, index) => ({ id: index + 1 }));
  // The address is spread last, so one that brings its own name keeps it; the others are named by
  // id, 7 becoming '7'.
  const data = [...more, ...addresses].map((address) => ({ name: `${address.id}`, ...address }));
  if (failing) backend.faults.fail('address.json', { status: 500 });
  else backend.faults.answer('address.json', { data });
  TestBed.inject(DirectoryContext).state = { deliveryAddress: { id: 3 } };

  vi.spyOn(TestBed.inject(PlatformService), 'isDesktop').mockReturnValue(false);
  const tab = render(DeliveryComponent);
  await vi.waitFor(() => expect(tab.all('app-loading')).toEqual([]));
  // Turns '3' back into 3 to compare with ids. A heading that is no number gives NaN and stays
  // text, as the notice of an empty list does.
  const names = () => tab.texts('h3').map((name) => Number(name) || name);
  return { ...tab, names, published: bus.getObservable('addrQ') };
}

it('lists the last address once and the order’s own first, and folds away what is beyond twenty', async () => {
  const last = { id: 2, lastDelivered: 1 };
  const tab = await openTab(21, [last, { id: 50, enabled: false }]);
  const twenty = Array.from({ length: 20 }, (_, index) => index + 1);
  // Of 23 entries, 2 comes twice and 50 is disabled, which leaves 21. Folded, they are 3, 2, 1 and
  // then 4 to 20: twenty names.
  expect(tab.names()).toEqual([3, 2, 1, ...twenty.slice(3)]);
  tab.tap('Show all');
  expect(tab.names()).toHaveLength(21);
  tab.tap('Show fewer');
  expect(tab.names()).toHaveLength(20);
  await settle();
  // Folding concerns the page alone: the published list still has all 21.
  expect(tab.published.value).toHaveLength(21);
});

it('says that nothing is saved only when that is known', async () => {
  const empty = 'No saved address yet';
  expect((await openTab(0)).names()).toEqual([empty]);
  const failed = await openTab(0, [], true);
  expect(failed.names()).toEqual([]);
  expect(document.querySelector('app-alert-dialog')).not.toBeNull();
});
