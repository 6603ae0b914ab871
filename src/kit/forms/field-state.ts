import type { TextInputProps } from 'react-native';

interface FieldState {
  required?: boolean;
  /** The field's error message, shown by the element with `errorId`. */
  error?: string;
  errorId?: string;
}

/** A field's accessibility props. Phones read the hint, browsers the ARIA attributes. */
export const describeField = ({ required, error, errorId }: FieldState) =>
  ({
    accessibilityHint: error,
    'aria-required': required || undefined,
    'aria-invalid': error ? true : undefined,
    'aria-describedby': error ? errorId : undefined,
  }) as Pick<TextInputProps, 'accessibilityHint'>;
