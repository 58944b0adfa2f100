/** The names of a brand's content links. */
export const CrmContentKey = {
  termsOfUse: 'byodTc',
  regTermsOfUse: 'regTc',
  privacyPolicy: 'privacyPolicy',
  aboutUs: 'aboutUs',
  memberPrivileges: 'memberPrivilege',
  surveyApp: 'surveyApp',
} as const;

export type CrmContentKey = (typeof CrmContentKey)[keyof typeof CrmContentKey];
