/*
 * Renders a body with plain, query, file and script links and active markup, clicks the links, and
 * checks that the plain web address alone reaches the host's `openLink` and that no script or
 * handler is left.
 */
import { setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import { MessageBodyComponent } from './message-body.component';

const BODY = `Hello,
<a href="https://a.example/x">x</a><a href="https://a.example/?y">y</a>
<a href="file:///a/b">f</a><a href="javascript:a.b">j</a>
<script>window.ran = true</script><img src="/none" onerror="window.ran = true">`;

it('leaves plain links to the host, and runs nothing', () => {
  setUpApp();
  const openLink = vi.fn();
  vi.stubGlobal('openLink', openLink);
  const { all } = render(MessageBodyComponent, { body: BODY });
  // The test has nowhere to follow the others to.
  const stay = (event: Event) => event.preventDefault();
  document.addEventListener('click', stay);
  for (const link of all('a')) link.click();
  document.removeEventListener('click', stay);

  expect(openLink.mock.calls).toEqual([['https://a.example/x']]);
  // The newlines of `BODY` must arrive as br elements, so the body went through `genNewBody`.
  expect(all('br').length).toBeGreaterThan(0);
  expect(all('script, [onerror], [href^="javascript"]')).toEqual([]);
});
