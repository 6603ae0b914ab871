import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { NavLine } from './NavLine';
import type { NavLineProps } from './NavLine';

interface ListProps {
  /** A caption above the rows. */
  renderHeader?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A group of rows. */
export const List = ({ renderHeader, style, children }: ListProps) => (
  <View style={style}>
    {renderHeader ? <Text style={styles.caption}>{renderHeader}</Text> : null}
    <View style={styles.body}>
      <View style={styles.rows}>{children}</View>
    </View>
  </View>
);

interface ItemProps extends Pick<
  NavLineProps,
  'children' | 'extra' | 'disabled' | 'link' | 'onClick' | 'style'
> {
  arrow?: 'horizontal' | 'empty';
}

/** A `NavLine` whose right part is only as wide as its content. */
List.Item = ({ arrow, ...row }: ItemProps) => (
  <NavLine
    {...row}
    arrow={arrow === 'horizontal'}
    navLineLeftStyle={styles.left}
    navLineRightStyle={styles.right}
  />
);

const styles = createStyles({
  caption: {
    paddingHorizontal: theme.space_md,
    paddingVertical: theme.space_sm,
    fontSize: theme.font_size_subhead,
    color: theme.color_text_secondary,
    backgroundColor: theme.list_header_bg_color,
  },
  body: { overflow: 'hidden', backgroundColor: theme.white },
  // Hides the last row's bottom border.
  rows: { marginBottom: -1 },
  left: { flexGrow: 1, flexBasis: 'auto' },
  right: { flexGrow: 0, flexBasis: 'auto' },
});
