import type { Injector } from '@angular/core';
import { DialogService } from './dialog.service';

/** Fetches the code of what a tap opens. Without a connection the guest is told, and gets nothing. */
export async function fetchOnTap<Code>(
  injector: Injector,
  fetchCode: () => Promise<Code>,
): Promise<Code | undefined> {
  try {
    return await fetchCode();
  } catch (error) {
    await injector.get(DialogService).tellMissingCode(error);
    return undefined;
  }
}
