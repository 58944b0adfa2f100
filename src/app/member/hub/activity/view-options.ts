import type { ActivatedRoute } from '@angular/router';
import type { SwitchKey } from '../../../core/context/setting-key';
import type { SettingManager } from '../../../core/context/setting-manager';

/** The switches of a page: the brand's settings, each of which the route may replace. */
export function viewOptions<Name extends string>(
  settingManager: SettingManager,
  route: ActivatedRoute,
  settings: Record<Name, SwitchKey>,
): Partial<Record<Name, boolean>> {
  const names = Object.entries<SwitchKey>(settings);
  return {
    ...Object.fromEntries(names.map(([name, path]) => [name, settingManager.get(path)])),
    ...route.snapshot.data['options'],
  };
}
