/*
 * Checks that markup in an offer's name is shown as plain characters when the opener passes it,
 * and that a name found only in the query draws no message.
 */
import { MAT_BOTTOM_SHEET_DATA } from '@angular/material/bottom-sheet';
import { ActivatedRoute } from '@angular/router';
import { openMemberPage } from '@test/pages/member-page';
import { of } from 'rxjs';
import { RewardShareSuccessPageComponent } from './reward-share-success-page.component';

const offerName = '<h1 style="position: fixed">Sign in</h1>';

it.each([
  ['its opener', { offerName }, {}, [`They now have ${offerName}.`]],
  ['a link', {}, { offerName }, []],
])('draws no markup in the name that comes from %s', async (_, data, query, expected) => {
  const snapshot = { queryParams: query, params: {}, data: {} };
  const { texts } = await openMemberPage(RewardShareSuccessPageComponent, {
    providers: [
      { provide: MAT_BOTTOM_SHEET_DATA, useValue: data },
      { provide: ActivatedRoute, useValue: { snapshot, queryParams: of(query) } },
    ],
  });
  // Were the markup parsed, its tags would be gone from the text and the first case would fail.
  expect(texts('p')).toEqual(expected);
});
