import { getApp } from 'firebase/app';
import { disableNetwork, doc, getFirestore, setDoc } from 'firebase/firestore';
import { firstValueFrom } from 'rxjs';
import { FirestoreClient } from './firestore-client';

it('follows a document, and finds documents by a field, also while the phone is offline', async () => {
  const options = { projectId: 'half-moon', apiKey: 'any', appId: '1:1:web:1' };
  const client = new FirestoreClient({ name: 'orders', options }, false);
  const store = getFirestore(getApp('orders'));
  await disableNetwork(store);
  const order = { storeId: 5, status: 'ready' };
  void setDoc(doc(store, 'Order/9'), order);

  expect(await firstValueFrom(client.document('Order/9'))).toEqual(order);
  expect(await firstValueFrom(client.query('Order', 'storeId', 5))).toEqual([order]);
  expect(await firstValueFrom(client.query('Order', 'storeId', 6))).toEqual([]);
});
