/*
 * Checks which company fields get a required rule: the name alone for an ordinary title, all six
 * for a VAT one.
 */
import { expect, test } from 'vitest';
import { companyFields } from './form';

test.each([
  [false, 'company'],
  [true, 'company taxpayerCode regAddress regPhone regBankName regBankAccount'],
])('a company title with VAT %s requires %s', (isVat, names) => {
  const required = companyFields(isVat, {}).filter(({ rules }) => rules?.some((rule) => rule.required));
  expect(required.map(({ name }) => name).join(' ')).toBe(names);
});
