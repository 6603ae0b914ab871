import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import type { SocialChannel } from '../../src/accounts/records';
import type { BaseUser } from '../../src/app/base-user';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { counter, state } from '../core/state';
import { digestOf, PASSWORD, SECOND_SHOPPER, SHOPPER } from '../stand-in/shoppers';

interface StoredPassword {
  salt: string;
  hash: string;
}

export interface Person {
  id: number;
  mobile?: string;
  password?: StoredPassword;
  /** False: the password is known to be weak, and must be changed before it can be used to sign in. */
  passwordSafe: boolean;
  mustChangePassword?: boolean;
  frozen?: boolean;
  /** Set for a guest account, which belongs to a device. */
  imei?: string;
  social: Partial<Record<SocialChannel, string>>;
  nickname: string;
  avatarUrl: string;
  birthday: string;
  /** 0 male, 1 female, 2 not given. */
  gender: number;
  introduction: string;
}

/** The app sends a password's SHA-1 digest. The digest is enough to sign in, so only a salted hash is stored. */
export function storePassword(digest: string): StoredPassword {
  if (!/^[0-9a-f]{40}$/.test(digest)) throw new Refusal(400, '密码格式有误');
  const salt = randomBytes(16).toString('hex');
  return { salt, hash: scryptSync(digest, salt, 32).toString('hex') };
}

export const isPassword = ({ password }: Person, digest: unknown) =>
  !!password &&
  typeof digest === 'string' &&
  timingSafeEqual(scryptSync(digest, password.salt, 32), Buffer.from(password.hash, 'hex'));

/** Cached, because hashing is slow on purpose and every test seeds the accounts again. */
const seededHashes = new Map<string, StoredPassword>();
function seeded(password: string) {
  if (!seededHashes.has(password)) seededHashes.set(password, storePassword(digestOf(password)));
  return seededHashes.get(password);
}
const blank = {
  passwordSafe: true,
  social: {},
  avatarUrl: '',
  birthday: '',
  gender: 2,
  introduction: '',
} as const;

/** The first is the shopper that the README names; the others cover special cases. */
const seed = (): Person[] => [
  {
    ...blank,
    id: SHOPPER.id,
    mobile: SHOPPER.mobile,
    password: seeded(PASSWORD),
    nickname: '夏天的书',
    avatarUrl: '/picture/avatar/511.png',
    birthday: '1992-06-18',
    gender: 1,
    introduction: '一天一章，慢慢读。',
    social: { wechat: 'stand-in-wechat' },
  },
  {
    ...blank,
    id: 1002,
    mobile: '13800138001',
    password: seeded('dushu123'),
    passwordSafe: false,
    nickname: '一帆',
  },
  {
    ...blank,
    id: 1003,
    mobile: '13800138002',
    password: seeded('Dushu#2020'),
    mustChangePassword: true,
    nickname: '默',
  },
  {
    ...blank,
    id: 1004,
    mobile: '13800138003',
    password: seeded(PASSWORD),
    frozen: true,
    nickname: '冰',
  },
  {
    ...blank,
    id: SECOND_SHOPPER.id,
    mobile: SECOND_SHOPPER.mobile,
    password: seeded(PASSWORD),
    nickname: '闻舟',
  },
];

export const people = () => state('people', seed);

export const personById = (id: number) => people().find((person) => person.id === id);
export const personByMobile = (mobile: string) => people().find((person) => person.mobile === mobile);

/** Ids are never reused: a new account must not inherit a removed account's data. */
const nextId = counter('person', 1004);

export function newPerson(fields: Partial<Person>): Person {
  const id = nextId();
  const nickname = fields.mobile ? `书友${fields.mobile.slice(-4)}` : `书友${id}`;
  const person: Person = { ...blank, social: {}, nickname, ...fields, id };
  people().push(person);
  return person;
}

/** The signed-in user's record. Responds with 401 for a guest. */
export function needPerson(call: Call<never>): Person {
  const person = personById(call.needUser().id);
  if (!person) throw new Refusal(401, '请登录');
  return person;
}

/** The user as sent to the app. It has no `username`, which the app would show in place of the nickname. */
export const toUser = (person: Person): BaseUser => ({
  id: person.id,
  nickname: person.nickname,
  mobile: person.mobile ?? '',
  encodedMobile: person.mobile ? Buffer.from(person.mobile).toString('base64url') : '',
  avatarUrl: person.avatarUrl,
  birthday: person.birthday,
  gender: person.gender,
  extra: { personalIntroduction: person.introduction },
  isPhoneExist: !!person.mobile,
  isPasswordExist: !!person.password,
  ...(person.imei && { imei: person.imei }),
});

/** Removes whitespace from a typed phone number, and refuses an invalid one. */
export function mobileIn(value: unknown): string {
  const mobile = String(value ?? '').replace(/\s/g, '');
  if (!/^1[3-9]\d{9}$/.test(mobile)) throw new Refusal(400, '请输入正确格式的手机号');
  return mobile;
}
