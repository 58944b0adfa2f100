import type { ActivatedRoute } from '@angular/router';
import type { SettingManager } from '../../../core/context/setting-manager';

/** The switches of a page: the brand's settings, each of which the route may replace. */
export function viewOptions<Name extends string>(
  settingManager: SettingManager,
  route: ActivatedRoute,
  settings: Record<Name, string>,
): Partial<Record<Name, boolean>> {
  const names = Object.entries<string>(settings);
  return {
    ...Object.fromEntries(names.map(([name, path]) => [name, settingManager.get(path, false)])),
    ...route.snapshot.data['options'],
  };
}
