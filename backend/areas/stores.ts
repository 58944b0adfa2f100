import { answer, type Area, idOf, refuse } from '../area.ts';
import type { Json, Store } from '../records.ts';

const withoutMenu = (store: Store) => ({ ...store, menu: undefined });

/** Finding a store. */
export const stores: Area = (app, world) => {
  const search = ({ q = '', offset = '0', limit = '20' }) =>
    world.stores
      .filter(({ name }) => name.toLowerCase().includes(q.toLowerCase()))
      .slice(Number(offset), Number(offset) + Number(limit))
      .map(withoutMenu);

  app.get('/api/v1/store/store.json', (c) => answer(c, search(c.var.params)));

  app.get('/api/v1/store/store/:file', (c) => {
    const store = world.store(idOf(c));
    return store
      ? answer(c, withoutMenu(store))
      : refuse(c, 404, 'unknown-store', 'We could not find this store.');
  });

  app.get('/api/v1/store/config.json', (c) => answer(c, { data: world.appVersions }));
  app.get('/api/v1/store/article.json', (c) => {
    const { storeId, brandId } = c.var.params;
    // An article without a store is the brand's.
    const isAsked = (article: Json) =>
      storeId
        ? article['storeId'] === Number(storeId)
        : !article['storeId'] && Number(brandId) === world.init.context['brandId'];
    return answer(c, world.articles.filter(isAsked));
  });
  app.get('/api/v1/shop/slots.json', (c) => answer(c, search(c.var.params)));
};
