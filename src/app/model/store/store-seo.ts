import { Data } from '../data';

/** What search engines are told about a store. */
export class StoreSeo extends Data {
  title?: string;
  description?: string;
  keywords?: string;
}
