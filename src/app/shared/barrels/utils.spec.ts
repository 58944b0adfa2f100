/*
 * Checks the helpers that pass through the utils barrel: form validators, phone rules, clock
 * texts, validity periods and links. Most cases are tables of accepted and refused inputs, so a
 * changed rule shows up as the value that moved to the other side. Calling through the barrel also
 * proves that these names are exported there.
 */
import { FormControl, FormGroup, type ValidatorFn } from '@angular/forms';
import * as Utils from './utils';

describe('form validators', () => {
  // An error is reported under the key of the pattern that failed. "1234" matches `a` but not the
  // three digits of `b`, so it reports "b"; an empty value passes although neither pattern matches
  // it.
  const digits = Utils.multipleRegexValidator(Utils.parseRegex({ a: '^\\d+$', b: '^\\d{3}$' }));
  // The argument is the greatest length: "abcde" with five characters passes, "abcdef" reports
  // "limit-character".
  const shortName = Utils.multipleRegexValidator(Utils.nameDefaultRegex(5));

  it.each<[error: string, validator: ValidatorFn, passing: unknown[], failing: unknown[]]>([
    ['email', Utils.emailValidator, ['', null, 'Jo@x.hk'], ['jo@x', 'j o@x.hk']],
    [
      'email format',
      Utils.emailFormatValidator,
      ['JO@X.HK', 'to jo@x.hk now', 'jo@x.c1'],
      [
        '',
        null,
        'jo@x',
        'j..o@x.hk',
        '.jo@x.hk',
        'a@b@x.hk',
        'jo@x.web.hk',
        'jo@x.com1',
        '<jo@x.hk>',
        'jo@x.hk (Jo)',
      ],
    ],
    [
      'mobile phone invaild',
      Utils.phoneValidator,
      ['', ' 91234567 ', 91234567],
      ['9123456', '9123 4567', ' '],
    ],
    ['invalidPassword', Utils.passwordFormatValidator, ['a1', 'A1'], ['', null, 'aB', '12']],
    [
      'nameformat',
      Utils.lastNameFormatValidator,
      ['', 'Tai Man', '陳大文'],
      ["O'Neil", 'a'.repeat(21)],
    ],
    ['emptyOrWhiteSpaceOnly', Utils.isEmptyOrWhiteSpaceValidator, ['', null, ' a'], [' \t']],
    ['a', digits, ['', '123'], ['x1']],
    ['b', digits, [], ['1234']],
    ['no-punctuation', shortName, ['abcde', '陳 大文'], ['a,b']],
    ['limit-character', shortName, [], ['abcdef']],
  ])('reports "%s"', (error, validator, passing, failing) => {
    // Yields the first error key, or undefined for a valid value. "x1" breaks both digit patterns,
    // and the first key, "a", is the one compared.
    const errorOf = (value: unknown) => Object.keys(validator(new FormControl(value)) ?? {})[0];
    // Filtering down to an empty list makes a failure print the offending values.
    expect(passing.filter(errorOf)).toEqual([]);
    expect(failing.filter((value) => errorOf(value) !== error)).toEqual([]);
  });

  it('compares a confirmation with the field of its form', () => {
    // Angular validates a control as soon as it is constructed, so the validator runs once here
    // without a parent form and has to bear that.
    const again = new FormControl('', Utils.confirmPasswordFormatValidator);
    new FormGroup({ password: new FormControl('tea4two'), again });
    // Joining the group does not validate the control again; setting the value does, and by then
    // the password can be found through the parent.
    again.setValue('tea4');
    expect(again.errors).toEqual({ passwordNotEqual: true });
    again.setValue('tea4two');
    expect(again.errors).toBeNull();
  });

  it('tells a pattern map from a single pattern', () => {
    // "null" and "123" are valid JSON as well, yet they are refused: a pattern map has to be an
    // object or an array.
    expect(['{}', '[1]', 'null', '123', '^a$', ''].filter(Utils.isValidJson)).toEqual([
      '{}',
      '[1]',
    ]);
  });
});

describe('mobile numbers', () => {
  // Without a region "21234567" is refused, while "hk", in lower case, accepts it and also takes
  // the prefix 852. A leading 0 is fine for MY, but its calling code 60 is not.
  it.each([
    [undefined, ['91234567', '51234567'], ['21234567', '85291234567']],
    ['MO', ['66123456'], ['28123456']],
    ['MY', ['123456789', '0123456789'], ['60123456789']],
    ['CN', ['13812345678', '013812345678'], ['8613812345678']],
    ['US', ['2015550123', '12015550123'], ['1015550123']],
    ['hk', ['21234567', '85221234567'], ['2123456', '2123 567', '']],
  ])('knows those of %s', (region, valid, invalid) => {
    // The filter keeps the order, so equality with the valid list proves both halves of a row at
    // once.
    expect([...valid, ...invalid].filter((phone) => Utils.isPhoneValid(phone, region))).toEqual(
      valid,
    );
  });

  // Six digits pass although no Hong Kong number is that short, and the eight-digit number fails.
  it("lets a brand's pattern decide alone", () => {
    expect(Utils.isPhoneValid('123456', 'HK', '^\\d{6}$')).toBe(true);
    expect(Utils.isPhoneValid('91234567', 'HK', '^\\d{6}$')).toBe(false);
  });

  it('maps between regions and calling codes', () => {
    // Several regions share code 1, and AG is the answer. The plus sign is not stripped, so "+65"
    // is unknown and yields HK, as the unknown region "ZZ" yields 852.
    expect(['1', '44', '+65'].map(Utils.findCountryByCodes)).toEqual(['AG', 'GB', 'HK']);
    expect(['SG', 'ZZ'].map(Utils.getCountryCallingCode)).toEqual(['65', '852']);
    expect(['ID', 'US'].map(Utils.getPhoneLength)).toEqual(['8-12', undefined]);
  });

  it.each([
    ['91234567', 'HK', [false, false, null, '91234567']],
    ['85291234567', 'hk', [false, true, null, '91234567']],
    ['123', 'HK', []],
  ])('takes %s apart', (phone, region, parts) => {
    // Compares by position, so the order in which the result's properties are created matters. A
    // number that cannot be taken apart gives an object without properties.
    expect(Object.values(Utils.isPhoneIncludingCode(phone, region))).toEqual(parts);
  });
});

describe('small helpers', () => {
  it('writes clock and date texts', () => {
    // Months count from 0, so 2 is March. The date is built in local time, which keeps the
    // expected texts the same in any time zone.
    const date = new Date(2024, 2, 7, 9, 5, 7);
    expect(Utils.timeStringLabel(date)).toBe('9:05');
    expect(Utils.timeStringLabel(date, true)).toBe('9:05:07');
    expect(Utils.getDateStringLabel(date)).toBe('2024-03-07');
  });

  it('leaves the missing side of a validity open', () => {
    // Times are milliseconds since 1970: a start at 0 has long passed, and so has an expiry at 1.
    expect(Utils.isAvailableOffer({ start: 0 })).toBe(true);
    expect(Utils.isAvailableOffer({ expire: 1 })).toBe(false);
    expect(Utils.isAvailableReward({ start: Date.now() + 60_000 })).toBe(false);
  });

  it('serves links over https', () => {
    // Plain http is raised to https except for localhost; a key without a link gives undefined.
    const links = { terms: { url: 'http://x.hk/t' }, dev: { url: 'http://localhost/t' } };
    const urls = ['terms', 'dev', 'none'].map((key) => Utils.getTandCUrl({ links }, key));
    expect(urls).toEqual(['https://x.hk/t', 'http://localhost/t', undefined]);
  });
});
