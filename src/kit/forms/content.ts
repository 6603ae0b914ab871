import type { TextInputProps } from 'react-native';
import { plainIsbn } from '../../base/isbn';
import { plainNumber, withoutSpaces } from '../../base/rules';

const plain = { autoCapitalize: 'none', autoCorrect: false, spellCheck: false } as const;

/**
 * Input props for each kind of content. They select the keyboard and what autofill offers: the phone number,
 * a saved password, an SMS code.
 */
const contents = {
  text: { autoComplete: 'off' },
  name: { autoComplete: 'name', ...plain },
  address: { autoComplete: 'street-address' },
  email: { autoComplete: 'email', inputMode: 'email', ...plain },
  phone: { autoComplete: 'tel', inputMode: 'tel', ...plain },
  /** A phone number or a user name. Password managers save it with the password. */
  account: { autoComplete: 'username', ...plain },
  password: { autoComplete: 'current-password', ...plain },
  newPassword: { autoComplete: 'new-password', ...plain },
  /** An SMS code. */
  messageCode: { autoComplete: 'one-time-code', inputMode: 'numeric', ...plain },
  /** Text that must not be autocorrected, such as a captcha or a tax number. */
  characters: { autoComplete: 'off', ...plain },
  /** An ISBN can end in an X. */
  isbn: { autoComplete: 'off', ...plain },
  digits: { autoComplete: 'off', inputMode: 'numeric', ...plain },
  amount: { autoComplete: 'off', inputMode: 'decimal', ...plain },
} satisfies Record<string, TextInputProps>;

export type Content = keyof typeof contents;

export const contentProps = (content: Content): TextInputProps => contents[content];

/** These never contain spaces. */
const codes: readonly Content[] = ['phone', 'messageCode', 'characters', 'isbn', 'digits'];

/** Whether `typedText` applies the field's `maxLength`. The system would cut a pasted code before it is cleaned. */
export const isCode = (content: Content) => codes.includes(content);

/** What is checked and sent: a code or number as it is written without spaces, and a phone number's 11 digits. */
export function plainContent(content: Content, text: string): string {
  if (content === 'phone') return plainNumber(text);
  if (!isCode(content)) return text;
  // The digits below a barcode are an ISBN, too.
  return content === 'isbn' || content === 'digits' ? plainIsbn(withoutSpaces(text)) : withoutSpaces(text);
}

/** What the field contains after `text` was typed or pasted: a code loses its spaces, and then what is too long. */
export function typedText(content: Content, text: string, maxLength = Infinity): string {
  // Chinese keyboards put spaces between the letters of an unfinished word, and removing those would end it.
  if (content === 'characters' && text.length <= maxLength) return text;
  return isCode(content) ? plainContent(content, text).slice(0, maxLength) : text;
}
