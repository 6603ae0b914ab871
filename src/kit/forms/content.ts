import type { TextInputProps } from 'react-native';

const plain = { autoCapitalize: 'none', autoCorrect: false, spellCheck: false } as const;

/**
 * What a field asks for. From it phones take the keyboard and what they can fill in: the number, a stored
 * password, the code that has just come by message.
 */
const contents = {
  text: { autoComplete: 'off' },
  name: { autoComplete: 'name', ...plain },
  address: { autoComplete: 'street-address' },
  email: { autoComplete: 'email', inputMode: 'email', ...plain },
  phone: { autoComplete: 'tel', inputMode: 'tel', ...plain },
  /** A phone number or a name with letters: password managers keep it with the password. */
  account: { autoComplete: 'username', ...plain },
  password: { autoComplete: 'current-password', ...plain },
  newPassword: { autoComplete: 'new-password', ...plain },
  /** A code sent by message. */
  messageCode: { autoComplete: 'one-time-code', inputMode: 'numeric', ...plain },
  /** Characters to copy as they stand: a picture code, a tax number. */
  characters: { autoComplete: 'off', ...plain },
  digits: { autoComplete: 'off', inputMode: 'numeric', ...plain },
  amount: { autoComplete: 'off', inputMode: 'decimal', ...plain },
} satisfies Record<string, TextInputProps>;

export type Content = keyof typeof contents;

export const contentProps = (content: Content): TextInputProps => contents[content];
