import { View } from 'react-native';
import { createStyles } from '../styles';
import type { PageBodyProps } from './PageBody.native';

/** The part of a screen below its header. */
export const PageBody = ({ cover, style, children }: PageBodyProps) => (
  <>
    <View style={[styles.body, style, !!cover && styles.hidden]}>{children}</View>
    {cover}
  </>
);

const styles = createStyles({
  body: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minHeight: 0 },
  hidden: { display: 'none' },
});
