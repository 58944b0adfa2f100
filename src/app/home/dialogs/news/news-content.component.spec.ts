/*
 * Covers the news dialog in its forms: text with line breaks and links, a popup that is only a
 * picture, and a promotion that leads to ordering. Each call of show sets up the app anew with the
 * news record as dialog data and returns a fresh close mock, so closings are counted per dialog.
 */
import { TestBed } from '@angular/core/testing';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { setUpApp } from '@test/pages/app';
import { render } from '@test/render';
import { MemberContext } from '../../../core/context/member/member-context';
import { CrmStoreService } from '../../../shared/member/services/crm-store.service';
import { NewsContentComponent, type NewsRecord } from './news-content.component';

const images = { default: { url: '/picture.svg' } };

function show(news: Partial<NewsRecord>) {
  const close = vi.fn();
  setUpApp({
    providers: [
      { provide: MAT_DIALOG_DATA, useValue: news },
      { provide: MatDialogRef, useValue: { close } },
    ],
  });
  return { ...render(NewsContentComponent), close };
}

describe('the dialog of a news item', () => {
  it('breaks the lines of its text, and leaves the record as it is', () => {
    const news = { name: 'Tea', desc: 'one\ntwo<script>x</script>' };
    const { all } = show(news);
    // The component inserts '<br/>', which innerHTML reads back as '<br>'. The script element is
    // gone from the markup.
    expect(all('.rich-text')[0].innerHTML).toBe('one<br>two');
    expect(news.desc).toContain('\n');
  });

  it('hands plain links to the host, and leaves those with a query alone', () => {
    const openLink = vi.fn();
    vi.stubGlobal('openLink', openLink);
    const desc = '<a href="https://a.example/x">x</a><a href="https://a.example/?y">y</a>';
    const { all, close } = show({ desc });
    // The test has nowhere to follow a link to.
    document.addEventListener('click', (event) => event.preventDefault(), { once: true });
    // Reversed, the link with a query is clicked first and uses up the one-time listener above.
    // The plain link comes second and is the only one to reach openLink.
    for (const link of all('a').reverse()) link.click();
    expect(openLink.mock.calls).toEqual([['https://a.example/x']]);
    expect(close).toHaveBeenCalledOnce();
  });

  it('as a popup is a picture that leads outside', () => {
    const links = { default: { url: 'https://a.example' } };
    const { all, texts, close } = show({ isPopupType: true, images, links });
    const openExternalBrowser = vi.fn();
    // Setting this after rendering is early enough, because clickedImage looks up the app only
    // when the picture is tapped.
    TestBed.inject(MemberContext).app = { externalService: { openExternalBrowser } };
    expect(texts('article')).toEqual([]);
    all('.picture')[0].click();
    expect(openExternalBrowser).toHaveBeenCalledWith('https://a.example');
    expect(close).toHaveBeenCalledOnce();
  });

  it('takes a promotion along to ordering, when it names one', () => {
    const promotion = { type: 'promotion', promotionType: 'Item', promotionId: 7 };
    const { tap, close } = show(promotion);
    tap('Order now');
    expect(TestBed.inject(CrmStoreService).promoId).toBe(7);
    expect(close).toHaveBeenCalledOnce();

    // Without promotionId and promotionType, promoClicked returns before it does anything, so the
    // dialog stays open.
    const bare = show({ type: 'promotion' });
    bare.tap('Order now');
    expect(bare.close).not.toHaveBeenCalled();
  });
});
