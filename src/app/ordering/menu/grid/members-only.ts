import type { BaseComponent } from '../../../ui/base.component';
import type { ExclusiveItemService } from '../../../engine/menu/exclusive-item.service';
import type { Item } from '../../../model/menu/item';

type ItemScreen = BaseComponent & { exclusiveItemService: ExclusiveItemService };

/** For a members-only item, leads to the brand's app or to the sign-in. Answers whether it did. */
export function turnsAwayNonMember(screen: ItemScreen, item: Item): boolean {
  try {
    if (!screen.exclusiveItemService.existInExclusive(item.id)) return false;
    if (!screen.platformService.isSDK()) screen.dialogService.showDownloadAppDialog();
    else if (!screen.isLoggedIn()) screen.routingService.goLogin();
    else return false;
    return true;
  } catch (error) {
    console.error('Error in itemClicked:', error);
    return false;
  }
}
