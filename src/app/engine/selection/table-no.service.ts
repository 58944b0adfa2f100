import { Injectable } from '@angular/core';
import { type Observable, Subject } from 'rxjs';

/** Passes a table number that the guest has just entered to the screens that show it. */
@Injectable({ providedIn: 'root' })
export class TableNoService {
  private readonly messages = new Subject<{ text: string }>();

  sendTableNo(text: string): void {
    this.messages.next({ text });
  }

  /** Only the numbers sent from now on. */
  getTableNo(): Observable<{ text: string }> {
    return this.messages.asObservable();
  }
}
