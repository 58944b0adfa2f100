/**
 * Writes the table of calling codes and mobile-number patterns from the public numbering plans.
 * The result is kept in the repository, so the metadata does not ship with the application.
 *
 *   npm run script -- tools/phone-table.ts
 */
import { writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';

type NumberType = [pattern: string, ...lengths: unknown[]] | 0;
/** The metadata keeps a plan as a list; these are the places that are read. */
interface Plan {
  0: string; // calling code
  5: string | 0; // trunk prefix
  11: [fixedLine: NumberType, mobile?: NumberType, ...others: NumberType[]];
}
interface Metadata {
  countries: Record<string, Plan>;
  nonGeographic: Record<string, Plan>;
}

const TARGET = new URL('../src/app/util/phone/phone-regions.ts', import.meta.url);

/** Hong Kong, the home market, has opened ranges since the metadata was published. */
const NEWER_PATTERNS: Record<string, string> = {
  HK: String.raw`^(?:(?:4(?:0(?:6[0-3]|9[3-6])|24[3-6]|44[0-35-9]|6(?:4[0-57-9]|6[0-6])|7(?:4[0-48]|6[0-5]))|5(?:25[3-7]|35[4-8]|73[0-6]|95[0-8])|6(?:26[013-8]|(?:66|78)[0-5])|7(?:0(?:7[1-8]|8[0-8])|10[1-4])|84(?:4[0-2]|8[0-35-9])|9(?:29[013-9]|39[014-9]|59[0-467]|899))\d{4}|(?:4(?:4[0-35-9]|6[0-357-9]|7[0-35])|5(?:[1-59][0-46-9]|6[0-4689]|7[0-246-9])|6(?:0[1-9]|[13-59]\d|[268][0-57-9]|7[0-79])|70[1-59]|84[0-39]|9(?:0[1-9]|1[02-9]|[2358][0-8]|[467]\d))\d{5})$`,
};

const metadata: Metadata = createRequire(import.meta.url)('libphonenumber-js/metadata.max.json');

function mobilePattern(plan: Plan): string {
  const [fixedLine, mobile] = plan[11];
  // Where a plan does not tell mobile from fixed-line numbers, it lists them once.
  const ranges = (mobile && mobile[0]) || (fixedLine && fixedLine[0]) || internationalRanges(plan);
  return `^${plan[5] ? `(?:${plan[5]})?` : ''}(${ranges})$`;
}

/** A non-geographic plan has neither kind, only its one service range. */
function internationalRanges(plan: Plan): string {
  const [service] = plan[11].filter((type) => !!type);
  return service[0];
}

const plans = Object.entries(metadata.countries).sort(([a], [b]) => a.localeCompare(b, 'en'));
plans.push(['001', metadata.nonGeographic['979']]);

const rows = plans.map(([region, plan]) => {
  const pattern = NEWER_PATTERNS[region] ?? mobilePattern(plan);
  return `  ['${region}', '${plan[0]}', '${pattern.replaceAll('\\', '\\\\')}'],`;
});

writeFileSync(
  TARGET,
  `// Written by tools/phone-table.ts; change the script, not this file.

type PhoneRegion = readonly [region: string, callingCode: string, mobilePattern: string];

// prettier-ignore
export const PHONE_REGIONS: readonly PhoneRegion[] = [
${rows.join('\n')}
];
`,
);
console.log(`${rows.length} regions written`);
