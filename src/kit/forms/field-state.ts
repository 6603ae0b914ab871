import type { TextInputProps } from 'react-native';

interface FieldState {
  required?: boolean;
  /** What is wrong with the field, as shown by the element `errorId`. */
  error?: string;
  errorId?: string;
}

/** What assistive tech says of a field beside its name: phones read the hint, browsers the rest. */
export const describeField = ({ required, error, errorId }: FieldState) =>
  ({
    accessibilityHint: error,
    'aria-required': required || undefined,
    'aria-invalid': error ? true : undefined,
    'aria-describedby': error ? errorId : undefined,
  }) as Pick<TextInputProps, 'accessibilityHint'>;
