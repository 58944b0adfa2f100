import { inject, Injectable } from '@angular/core';
import { PromptQueue } from '../../../../platform/navigation/dialogs/prompt-queue';
import { ServiceState } from '../../service/service-state';

/** What the menu page may open by itself, in the order in which it comes before the guest. */
const TURNS = ['notice', 'signIn', 'mode', 'member', 'table', 'time', 'articles', 'link'] as const;

type Turn = (typeof TURNS)[number];

/** The queue of the menu page's own dialogs. What links bring waits until the store takes orders. */
@Injectable()
export class MenuPrompts extends PromptQueue<Turn> {
  constructor() {
    const service = inject(ServiceState);
    super(TURNS, (turn) => turn !== 'link' || service.isOrdering);
  }
}
