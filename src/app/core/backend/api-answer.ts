/** The body of a successful answer. */
export interface ApiAnswer<T = unknown> {
  data?: T;
  /** The server's time, in milliseconds since the epoch. */
  time?: number;
}

/** The body of a failed answer, as a rule; it can be plain text too. */
export interface ApiErrorBody {
  message?: string;
  summary?: string;
  errorKey?: string;
  errorCode?: string | number;
}

/** What a failed request hands to its caller. */
export interface ApiError {
  /** 0 when no answer came; absent after the time-out. */
  status?: number;
  error?: ApiErrorBody | string | null;
  message?: string;
}
