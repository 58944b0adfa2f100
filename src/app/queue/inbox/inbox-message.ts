import type { Id } from '../../model/id';
import type { PictureContent } from '../../util/picture-address';

/** An entry of the inbox. In the list it may lack its body. */
export interface InboxMessage extends PictureContent {
  id?: Id;
  /** The notice that the entry carries. */
  noticeId?: Id;
  /** "order" tells of a change of an order's status. */
  type?: string;
  title?: string;
  subtitle?: string;
  start?: number | string;
  create?: number | string;
  delivery?: number | string;
  /** Lines of text, possibly with markup. */
  body?: string;
}
