import type { MemberRecord } from '../../core/context/member/member-record';

/** Entries of the same place mean the same. */
const SALUTATIONS = {
  en: ['Mr', 'Mrs', 'Miss'],
  zh: ['先生', '女士', '小姐'],
};

const isChinese = (language: string) => language.startsWith('zh');

/** What a guest can choose from. */
export function salutationsIn(language: string): string[] {
  return SALUTATIONS[isChinese(language) ? 'zh' : 'en'];
}

export function salutationOfMember({ gender }: MemberRecord, language: string): string {
  const [first, , third] = salutationsIn(language);
  return gender === 'M' || gender === '' ? first : third;
}

/** The same in another language; empty for one that was never on offer. */
export function translateSalutation(
  salutation: string | null | undefined,
  language: string,
): string {
  const places = Object.values(SALUTATIONS).map((list) => list.indexOf(salutation ?? ''));
  return salutationsIn(language)[Math.max(...places)] ?? '';
}

/** "Miss Chan", but "陳小姐" has the name first. */
export function fullName(name: string, salutation: string, language: string): string {
  const words = isChinese(language) ? [name, salutation] : [salutation, name];
  return words.filter(Boolean).join(' ');
}
