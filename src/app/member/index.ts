/* What the member area offers to the features that stand on it. */
export { loadMembershipHub } from '../shared/member/hub/load-membership-hub';
export { CrmRootComponent } from './crm-root.component';
export { MEMBER_ROUTES } from './member.routes';
export { APP_DETAIL, type DetailVariant } from './rewards/detail/detail-variants';
export { RewardDetail } from './rewards/detail/reward-detail';
export { RewardDetailViewComponent } from './rewards/detail/reward-detail-view.component';
export { OfferItemComponent } from './rewards/list/view/offer-item.component';
export { PointsBoxComponent } from './rewards/list/view/points-box.component';
export { RewardLists } from './rewards/list/reward-lists';
export { StampCardsPage } from './rewards/stamps/stamp-cards-page';
export { StampTabsComponent } from './rewards/stamps/stamp-tabs.component';
export { type ErrorTexts, errorTextOf } from './signin/kit/fields/field-errors';
export { ShowsFirstError } from './signin/kit/fields/shows-first-error.directive';
export { underOverlay } from './signin/kit/under-overlay';
export { StandardCrmModule } from './standard-crm.module';

export const loadAuthModule = () => import('./auth.module').then((file) => file.AuthModule);
/** The older sign-in flow, for an edition that brings it along. */
export const loadTessalyLegacyModule = () =>
  import('./partners/legacy/tessaly-legacy.module').then((file) => file.TessalyLegacyModule);
export const loadMembershipModule = () =>
  import('./hub/membership.module').then((file) => file.MembershipModule);
export const loadRewardModule = () =>
  import('./rewards/reward.module').then((file) => file.RewardModule);
/** The rewards of an edition with member pages of its own. */
export const loadAppRewardModule = () =>
  import('./rewards/app-reward.module').then((file) => file.AppRewardModule);
export const loadStampModule = () =>
  import('./rewards/stamps/stamp.module').then((file) => file.StampModule);
export const loadEstampModule = () =>
  import('./rewards/estamps/estamp.module').then((file) => file.EstampModule);
export const loadPrivilegePage = () =>
  import('./hub/promotion/privilege-page.component').then((file) => file.PrivilegePageComponent);
/** An account page, for an edition in which it also stands outside the membership. */
export const loadAccountPage = async (path: string) =>
  (await import('./hub/account-page')).accountPage(path);
export const loadHalcyraLoginButton = () =>
  import('./signin/oauth/halcyra-login-button.component').then(
    (file) => file.HalcyraLoginButtonComponent,
  );
