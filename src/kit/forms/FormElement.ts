/** Phones know no forms; the fields themselves say what they hold. */
export { View as FormElement } from 'react-native';
