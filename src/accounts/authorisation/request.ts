import type { BaseUser } from '../../app/base-user';

const required = ['appid', 'redirect_uri', 'response_type', 'scope'] as const;

/** The first required parameter that is missing from a partner's request. */
export const missingParam = (params: Partial<Record<(typeof required)[number], string>>) =>
  required.find((name) => !params[name]?.trim());

const mainlandNumber = /^(1(?:3\d|4[579]|5[0-35-9]|66|7[0135-8]|8\d|9[89]))\d{4}(\d{4})$/;

/** Many nicknames are phone numbers, so mask the middle digits. */
export const shownName = ({ nickname, mobile }: BaseUser) =>
  (nickname || mobile || '').replace(mainlandNumber, '$1****$2');
