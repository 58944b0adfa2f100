/*
 * Opens the text page with its parameters in the history state, and checks the three ways to a
 * text: from the context, by request, and handed over. The last test also makes sure that no
 * article request goes out.
 */
import { setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import type { Agreement } from '../../model/member/agreement';
import { SettingsInfoComponent } from './info/settings-info.component';

const TERMS = { trigger: ['app'], title: 'Terms', mime: 'BodyText', body: 'Be kind.' };

function open(state: object) {
  // Must come before the render, because the page reads its parameters in ngOnInit.
  history.replaceState(state, '');
  const { http } = setUpApp({ context: { agreements: [TERMS as Agreement] } });
  const { texts, all } = render(SettingsInfoComponent);
  const read = () => texts('app-agreement :is(h2, .body)');
  return { http, read, all };
}

it('takes an agreement from the context', () => {
  expect(open({ type: 'agreement', trigger: 'app' }).read()).toEqual(['Terms', 'Be kind.']);
});

it('shows an article when it arrives', () => {
  const { http, read } = open({ type: 'article', trigger: 'about-us' });
  expect(read()).toEqual([]);
  const article = { trigger: ['about-us'], title: 'Our story', mime: 'text/html', body: '1987' };
  // The terms stand first in the answer, so the article has to be found by its trigger and not by
  // its position.
  http.expectOne(({ url }) => url.includes('article.json')).flush({ data: [TERMS, article] });
  expect(read()).toEqual(['Our story', '1987']);
});

// An empty state names no type, so nothing is looked up. The handed-over film shows its title but
// no body.
it.each([
  [{}, []],
  [{ item: { title: 'Film', mime: 'video/mp4', body: 'x' } }, ['Film']],
])('with %j shows %j, and asks nobody', (state, shown) => {
  const { http, read } = open(state);
  expect(read()).toEqual(shown);
  http.expectNone(({ url }) => url.includes('article.json'));
});
