import { Data } from '../data';
import type { Id } from '../id';

/** Terms that a guest is asked to accept. */
export class Agreement extends Data {
  override class = 'Agreement';
  id?: Id;
  name?: string;
  type?: string;
  content?: string;
  url?: string;
  passive = false;
}
