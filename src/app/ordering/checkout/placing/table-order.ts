import { Injectable } from '@angular/core';

/** The road of an order at a table, which is paid later with the table's bill. */
@Injectable()
export class TableOrder {
  placeBYODOrder(): void {}
}
