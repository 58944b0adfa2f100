import { Directive } from '@angular/core';
import { BasePage } from '../../core/ui/base-page';

/**
 * A page on which the guest picks a mode, and then a store or an address. It notes in the directory's
 * selection what the visit is about; its panels make the choice. Each page has a view of its own.
 */
@Directive()
export abstract class DirectoryLandingBase extends BasePage {
  /** The modes that are offered, in order. */
  modes: string[] = [];
  /** The mode on show. It may be one that is not offered. */
  selectedMode?: string | null;

  /** The guest has tapped a mode. */
  modeChanged(mode: string): void {
    this.selectedMode = mode;
  }
}
