/** What ordering needs to know of the home screens. */
export class HomeService {
  /** A store's landing page has asked already whether to tie the member to the table. */
  static displayedBindMember = false;
}
