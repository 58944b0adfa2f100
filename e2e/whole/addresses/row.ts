/** The addresses of one area, each with seeded ids. */
export interface Addresses {
  /** The brand or programme that serves them, where it is not Half Moon's usual one. */
  programme?: string;
  everybody?: string[];
  /** A guest is asked to sign in. */
  members?: string[];
  /** For signing in. A member is sent home. */
  guests?: string[];
  /** Where an address sends everybody on to. */
  forwards?: Record<string, string>;
  /**
   * Pages that no address reaches by itself, by the reason. One whose address another page answers is
   * named by the path that the tables give it, such as "app/login/brand/:brandId".
   */
  nobody?: Record<string, string[]>;
}
