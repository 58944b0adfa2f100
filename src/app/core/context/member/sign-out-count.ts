import { typeOfLoad } from '../../../util/page/page-load';
import { LocalStorageService } from '../../backend/storage/local-storage.service';

/** How often somebody has signed out on this device, and whether it was after the page's link was opened. */
export class SignOutCount {
  private readonly beforeLink: number | null;

  constructor(private readonly key: string) {
    this.beforeLink = this.readBeforeLink();
  }

  add(): void {
    LocalStorageService.setLocal(this.key, this.count + 1);
  }

  get isLinkNewer(): boolean {
    return !this.count || this.count === this.beforeLink;
  }

  private get count(): number {
    return LocalStorageService.getLocal<number>(this.key) ?? 0;
  }

  /** The number when the link of this page was opened. Of one to which Back leads, nobody knows. */
  private readBeforeLink(): number | null {
    const key = `${this.key}BeforeLink`;
    const load = typeOfLoad();
    if (load === 'reload') return LocalStorageService.getSessionStorage(key);
    const count = load === 'back_forward' ? null : this.count;
    LocalStorageService.setSessionStorage(key, count);
    return count;
  }
}
