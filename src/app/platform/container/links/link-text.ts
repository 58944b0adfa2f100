import { parseJson } from '../../../util/parse-json';
import type { DeeplinkMember, SdkDeeplink } from '../native/sdk-records';

export interface SplitLink {
  path: string;
  keys: string[];
  values: string[];
}

/** Members that stay texts however much they look like numbers. */
const TEXT_MEMBERS = ['sessionId', 'deviceId', 'phone', 'name', 'email'];

/** Splits an app link such as `#ordering?storeId=5`. Nothing is percent-decoded. */
export function splitLink(link: string): SplitLink {
  const queryStart = link.indexOf('?');
  if (queryStart <= 0) return { path: link, keys: [], values: [] };
  const pairs = pairsOf(link.slice(queryStart + 1), '&');
  return {
    path: link.slice(0, queryStart),
    keys: pairs.map(([key]) => key),
    values: pairs.map(([, value]) => value),
  };
}

/** Reads a member that the host app printed as a map: `{sessionId=abc, isGuest=false}`. */
export function readMemberText(text: string | null | undefined): DeeplinkMember {
  return Object.fromEntries(
    printedPairs(text, ',').map(([key, printed]) => {
      const value = readValue(printed);
      const staysText = TEXT_MEMBERS.includes(key) && value !== null && typeof value !== 'string';
      return [key, staysText ? printed : value];
    }),
  );
}

/** Reads a printed deep link. Its values may be JSON with commas, but all its keys begin with "add". */
export function readDeeplinkText(text: string | null | undefined): SdkDeeplink {
  return Object.fromEntries(
    printedPairs(text, ', add').map(([key, printed]) => [
      key.startsWith('add') ? key : `add${key}`,
      readValue(printed),
    ]),
  );
}

function printedPairs(text: string | null | undefined, separator: string): [string, string][] {
  const body = (text ?? '').replace(/^\{|\}$/g, '');
  return pairsOf(body, separator).map(([key, value]) => [key.trim(), value.trim()]);
}

/** Splits at the first "=" of each piece: a Base64 value may end in more of them. */
function pairsOf(text: string, separator: string): [string, string][] {
  return text.split(separator).flatMap((piece): [string, string][] => {
    const at = piece.indexOf('=');
    return at < 0 ? [] : [[piece.slice(0, at), piece.slice(at + 1)]];
  });
}

/** A long id or a code such as 1E5 would not survive as a number, and stays a text. */
function readValue(printed: string): unknown {
  const value = parseJson(printed);
  const isAltered = typeof value === 'number' && String(value) !== printed;
  return value === undefined || isAltered ? printed : value;
}
