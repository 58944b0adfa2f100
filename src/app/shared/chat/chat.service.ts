import { Injectable } from '@angular/core';

/** The brand's chat. It has no widget yet. */
@Injectable({ providedIn: 'root' })
export class ChatService {
  open(): void {
    console.warn('The chat is not available');
  }
}
