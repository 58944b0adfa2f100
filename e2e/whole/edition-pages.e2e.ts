import { editions, rondivo } from './addresses/editions.ts';
import { opensAddresses } from './opens-addresses.ts';

opensAddresses('Rondivo', rondivo);
// Their guests have journeys of their own, in `editions/`.
for (const edition of editions) opensAddresses(String(edition.programme), edition, ['a member']);
