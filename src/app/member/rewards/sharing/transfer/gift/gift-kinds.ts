/*
 * Holds all that differs between the two kinds of gift, so that the same choice and confirmation
 * components serve both. POINTS or ESTAMPS is handed down as the `kind` input. The confirmation
 * resolves `account` through its injector, puts the brand into `home`, and lets `returnsToList`
 * decide how it navigates and whether it tells the list.
 */
import type { Type } from '@angular/core';
import type { SettingManager } from '../../../../../core/context/setting-manager';
import { EstampAccount, type GiftAccount, PointAccount } from '../accounts';

/** What sets a gift of points apart from one of e-stamps. Texts are keys. */
export interface GiftKind {
  /**
   * A class that serves as the injection token. The account of a further kind must be provided
   * where GiftConfirmationComponent can inject it, as its `providers` do for these two.
   */
  account: Type<GiftAccount>;
  picture: string;
  /** The amounts to choose from. */
  presets: (settings: SettingManager) => readonly number[];
  /**
   * Keys for the screen that asks for the amount and the friend, except `confirmation`: that is
   * the last part of a route.
   */
  choice: {
    title: string;
    balance: string;
    howMany: string;
    or: string;
    custom: string;
    limitHint: string;
    digitsHint: string;
    friend: string;
    phone: string;
    next: string;
    /** Without a balance they take the place of the form. */
    nothing?: readonly [title: string, ...lines: string[]];
    /** Outside the app the confirmation is a page of its own. */
    confirmation: string;
  };
  /**
   * Friend, balance, amount and after label the four values of the confirmation. With 18 e-stamps
   * and a gift of 7 these end in 18, -7 and 11.
   */
  confirmation: {
    title: string;
    friend: string;
    balance: string;
    amount: string;
    after: string;
    share: string;
    done: string;
    /** With the amount under both names that the texts know. */
    shared: string;
    tellFriend: string;
    leave: string;
  };
  /** Where the result leads in the app. */
  home: string;
  /** The page before this one is `home`, and shows another balance now. */
  returnsToList: boolean;
}

/**
 * Has no `nothing`, as that is optional and only ESTAMPS brings texts to replace the form. With
 * `returnsToList` false, goHome navigates straight to `home` without stepping back first.
 */
export const POINTS: GiftKind = {
  account: PointAccount,
  picture: 'assets/images/rdvohk/RDVO_Zelmo_Rewards_icon-01_White.png',
  // A function rather than a list: this constant is built when the module loads, while the
  // settings come from the caller later.
  presets: (settings) => settings.get('sharePointOptions', [5, 10, 25, 50, 100, 250]),
  choice: {
    title: 'app.share-point-page.share-point',
    balance: 'app.share-point-page.my-point',
    howMany: 'app.share-point-page.share-how-many-point',
    or: 'app.share-point-page.or',
    custom: 'app.share-point-page.custom-value',
    limitHint: 'app.share-point-page.custom-points-limit-hint',
    digitsHint: 'app.share-point-page.custom-points-need-to-be-numeric-hint',
    friend: 'app.share-point-page.share-with-phone',
    phone: 'app.share-point-page.phone',
    next: 'app.share-point-page.next',
    confirmation: 'share-point-detail',
  },
  confirmation: {
    title: 'app.share-point-detail-page.confirm-transaction',
    friend: 'app.share-point-detail-page.your-friend-phone-number',
    balance: 'app.share-point-detail-page.current-balance',
    amount: 'app.share-point-detail-page.point-shared',
    after: 'app.share-point-detail-page.point-after-shared',
    share: 'app.share-point-detail-page.share-now',
    done: 'app.share-point-detail-page.great-sharing',
    shared: 'app.share-point-detail-page.you-have-shared-point',
    tellFriend: 'app.share-point-detail-page.ask-your-friend-to-check',
    leave: 'app.share-point-detail-page.back-to-memberhub',
  },
  home: 'app/membership/brand/@/membershiphub',
  returnsToList: false,
};

/**
 * With `returnsToList` true, goHome steps back and opens `home` in place of the entry reached, and
 * a completed gift publishes `shareSuccess`, since the list below shows a balance that is no
 * longer right. `nothing` is a title followed by two lines.
 */
export const ESTAMPS: GiftKind = {
  account: EstampAccount,
  picture: 'assets/images/rdvohk/rdvohk-hub-estamps.svg',
  // A setting of its own, so the amounts of one kind can change without the other. The list given
  // here runs from 1 to 25, against 5 to 250 for points.
  presets: (settings) => settings.get('shareEstampOptions', [1, 2, 5, 10, 20, 25]),
  choice: {
    title: 'app.share-estamp-page.share-estamp',
    balance: 'app.share-estamp-page.my-estamp',
    howMany: 'app.share-estamp-page.share-how-many-estamp',
    or: 'app.share-estamp-page.or',
    custom: 'app.share-estamp-page.custom-value',
    limitHint: 'app.share-estamp-page.custom-estamps-limit-hint',
    digitsHint: 'app.share-estamp-page.custom-estamps-need-to-be-numeric-hint',
    friend: 'app.share-estamp-page.share-with-phone',
    phone: 'app.share-estamp-page.phone',
    next: 'app.share-estamp-page.next',
    nothing: [
      'crm.estamp.estamp-zero-balance-title',
      'crm.estamp.estamp-zero-balance-msg',
      'crm.estamp.estamp-zero-balance-msg-2',
    ],
    confirmation: 'share-estamp-detail',
  },
  confirmation: {
    title: 'app.share-estamp-detail-page.confirm-transaction',
    friend: 'app.share-estamp-detail-page.your-friend-phone-number',
    balance: 'app.share-estamp-detail-page.current-balance',
    amount: 'app.share-estamp-detail-page.estamp-shared',
    after: 'app.share-estamp-detail-page.estamp-after-shared',
    share: 'app.share-estamp-detail-page.share-now',
    done: 'app.share-estamp-detail-page.great-sharing',
    shared: 'app.share-estamp-detail-page.you-have-shared-estamp',
    tellFriend: 'app.share-estamp-detail-page.ask-your-friend-to-check',
    leave: 'app.share-estamp-detail-page.back-to-estamp',
  },
  home: 'app/estamps/brand/@',
  returnsToList: true,
};
