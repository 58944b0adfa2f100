/** Takes the account, and what proves it, out of the address of the next page. */
export const WITHOUT_ACCOUNT = {
  queryParams: { type: null, token: null, countryCode: null, phone: null, email: null },
} as const;
