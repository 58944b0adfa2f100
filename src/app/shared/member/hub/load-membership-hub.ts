/** For pages that place the hub without bringing it along. */
export const loadMembershipHub = async () =>
  (await import('./membership-hub.component')).MembershipHubComponent;
