/**
 * In place of react-native-web's own function, which looks every colour up in a table. Browsers read colours themselves,
 * and the table would be 3 KB of the site's first load. It leaves out `shadowOpacity`: a `boxShadow` has that in its colour.
 */
const normalizeColor = (color: string | null | undefined) => color ?? undefined;
export default normalizeColor;
