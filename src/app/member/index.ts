/* What the member area offers to the features that stand on it. */

export const loadMembershipModule = () =>
  import('./hub/membership.module').then((file) => file.MembershipModule);
