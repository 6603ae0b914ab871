/** Phones have no `<form>`; autofill relies on each field's own content type. */
export { View as FormElement } from 'react-native';
