import { TestBed } from '@angular/core/testing';
import { overStandIn } from '@test/over-stand-in';
import { settle, setUpApp } from '@test/pages/app';
import { firstValueFrom } from 'rxjs';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../../core/context/member/member-record';
import { OrderContext } from '../../../core/context/order/order-context';
import type { OrderMode } from '../../../model/order/order-mode';
import { CateringService } from '../../menu/catering.service';
import { AddressTakeover } from './address-takeover';
import { DeliveryService } from './delivery.service';

/** A guest has chosen the one address of the device's book. Members 101 and 102 may sign in. */
async function chosenAsGuest(mode: OrderMode = 'delivery') {
  const { backend, provider } = overStandIn();
  setUpApp({ providers: [provider] });
  const { world } = backend;
  const members = TestBed.inject(MemberContextManager);
  await members.checkGuestLogin();
  await settle();
  const books = world.members.map((member) => world.addressBook(member));
  // Ids are unique: each book has records of its own.
  for (const address of books[0]) address.id += 10;

  const delivery = TestBed.inject(DeliveryService);
  // Read while the guest is signed in, so `getSavedAddress` marks it with `savedByGuest`, which
  // `strayed` looks for later.
  const [home] = await firstValueFrom(delivery.getSavedAddress());
  const context = TestBed.inject(DirectoryContext);
  const catering = TestBed.inject(CateringService);
  TestBed.inject(OrderContext).mode = mode;
  context.state = { mode, deliveryAddress: home };
  context.cloneStateToTemp();
  if (mode === 'catering') {
    catering.setDistributeMethod('delivery');
    catering.setDeliveryAddress(home);
  }
  const signIn = async (position: number) => {
    members.setMemberData(world.signIn(world.members[position]) as MemberRecord);
    await settle();
  };
  const takeover = TestBed.inject(AddressTakeover);
  const isSettled = () => firstValueFrom(takeover.settled());
  // Looks where `strayed` does: catering keeps an address of its own.
  const goesTo = () => (mode === 'catering' ? catering : context.state)?.deliveryAddress;
  return { backend, books, context, home, signIn, isSettled, goesTo };
}

// Member 0's ids were moved by 10, so the match has to come from the address parts and the book
// stays at two. Member 1's book is empty and grows to one.
it.each<[OrderMode, string, number, number]>([
  ['delivery', 'is taken from a book that has it', 0, 2],
  ['delivery', 'is saved in a book that lacks it', 1, 1],
  ['catering', 'is saved in a book that lacks it', 1, 1],
])('a guest’s address for %s %s', async (mode, _, position, length) => {
  const { books, home, signIn, isSettled, goesTo } = await chosenAsGuest(mode);
  expect([await isSettled(), goesTo()]).toEqual([true, home]);
  await signIn(position);
  // The second call starts before the first ends and shares its promise. Two separate runs could
  // save the address twice.
  expect(await Promise.all([isSettled(), isSettled()])).toEqual([true, true]);
  const book = books[position];
  expect(book).toHaveLength(length);
  expect(goesTo()).toEqual(book[0]);
  expect(book[0]).toMatchObject({ unit: '8B', floor: '8', latitude: home.latitude });
  expect(book[0].id).not.toBe(home.id);
});

it('a refused address is still that of no member, and one chosen meanwhile stays', async () => {
  const { backend, context, signIn, isSettled, goesTo } = await chosenAsGuest();
  await signIn(1);
  backend.faults.fail('address.json', { status: 500, message: 'Out of ink.' });
  // The refusal becomes false instead of an error, and the address keeps its mark, so the next
  // call tries again.
  expect(await isSettled()).toBe(false);

  const late = isSettled();
  // Chosen before the answer arrives. It lacks the `savedByGuest` mark, so `replace` leaves it
  // alone, yet the takeover still answers true.
  const office = { id: 7 };
  context.state = { mode: 'delivery', deliveryAddress: office };
  expect([await late, goesTo()]).toEqual([true, office]);
});
