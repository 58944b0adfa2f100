import type { Settings } from '../../src/app/core/context/settings';
import type { ContextData, InitJson } from '../../src/app/core/context/init/init-document';

/** The API host of the test document: requests go to `${API}/api/v1/...`. */
export const API = 'https://api.example';

type Modelled = 'brand' | 'court' | 'store' | 'crm';

export interface DocumentChanges {
  /** Top-level members, each replacing the standard one. */
  document?: Partial<InitJson>;
  /** Members of the context, each replacing the standard one. Models are given as plain records. */
  context?: Omit<ContextData, Modelled> & Partial<Record<Modelled, object>>;
  /** Members laid over the standard brand. */
  brand?: object;
  /** The brand's settings. */
  settings?: Settings;
}

/** The init document of brand 1, "Demo", as the back end sends it. */
export function initDocument(changes: DocumentChanges = {}): InitJson {
  const context = {
    groupId: 1,
    group: { id: 1 },
    brandId: 1,
    brand: {
      id: 1,
      groupId: 1,
      name: 'Demo',
      features: ['login'],
      modes: ['takeaway', 'dinein'],
      languages: ['en', 'zh'],
      payments: [],
      ...changes.brand,
    },
    crm: { type: 'tessaly', features: ['registration'] },
    config: { data: changes.settings ?? {} },
    language: 'en',
    languages: ['en', 'zh'],
    currency: 'HKD',
    currencySign: '$',
    domain: {},
    ...changes.context,
  };
  return {
    app: { webUrl: '/app/home/brand/1', module: 'standard' },
    profile: { api: API, production: false, name: 'dev' },
    context: context as ContextData,
    ...changes.document,
  };
}
