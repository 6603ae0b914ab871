import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { plainText } from '../basics/plain-text';
import { Pressable } from '../basics/Pressable';
import { Svg } from '../icons/Svg';
import { createStyles } from '../styles';
import { Text } from '../basics/Text';
import { theme } from '../theme';

/** The looks of list rows, also for rows that are drawn by hand. */
export const kitListStyles = createStyles({
  Header: { paddingHorizontal: 12, paddingVertical: 8, backgroundColor: theme.list_header_bg_color },
  Body: { backgroundColor: theme.white, overflow: 'hidden' },
  Item: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: theme.list_item_height,
    marginLeft: 12,
    paddingRight: 12,
    paddingVertical: 10,
    gap: 8,
    borderBottomWidth: 1,
    borderBottomColor: theme.border_color_base,
    // The last row's line falls outside the section.
    marginBottom: -1,
    marginTop: 1,
  },
  Content: { flex: 1, color: theme.color_text_base, fontSize: theme.list_item_font_size_content },
  Extra: { color: theme.color_text_caption, fontSize: theme.font_size_heading, textAlign: 'right' },
});

interface ListProps {
  renderHeader?: ReactNode | (() => ReactNode);
  renderFooter?: ReactNode | (() => ReactNode);
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const words = (content: ReactNode, style?: StyleProp<TextStyle>) =>
  typeof content === 'string' || typeof content === 'number' ? <Text style={style}>{content}</Text> : content;

function Caption({ content }: { content: ListProps['renderHeader'] }) {
  const drawn = typeof content === 'function' ? content() : content;
  return drawn ? <View style={kitListStyles.Header}>{words(drawn, styles.caption)}</View> : null;
}

export const List = ({ renderHeader, renderFooter, style, children }: ListProps) => (
  <View style={style}>
    <Caption content={renderHeader} />
    <View style={kitListStyles.Body}>{children}</View>
    <Caption content={renderFooter} />
  </View>
);

interface ItemProps {
  children?: ReactNode;
  extra?: ReactNode;
  arrow?: 'horizontal' | 'up' | 'down' | 'empty';
  thumb?: ReactNode;
  disabled?: boolean;
  onClick?(): void;
  style?: StyleProp<ViewStyle>;
}

const arrows = { horizontal: 'arrowright', up: 'arrowTop', down: 'arrowDown' } as const;

List.Item = function ListItem({ children, extra, arrow, thumb, disabled, onClick, style }: ItemProps) {
  const content = (
    <>
      {thumb}
      {typeof children === 'string' ? (
        words(children, kitListStyles.Content)
      ) : (
        <View style={styles.fill}>{children}</View>
      )}
      {words(extra, kitListStyles.Extra)}
      {arrow && arrow !== 'empty' && <Svg type={arrows[arrow]} size={16} color={theme.gray} />}
    </>
  );
  if (!onClick) return <View style={[kitListStyles.Item, style]}>{content}</View>;
  return (
    <Pressable
      role="button"
      name={[plainText(children), plainText(extra)].filter(Boolean).join('，')}
      disabled={disabled}
      onPress={onClick}
      feedback="shade"
      tight
      style={[kitListStyles.Item, disabled && styles.off, style]}
    >
      {content}
    </Pressable>
  );
};

/** The second, quieter line of a row. */
List.Brief = ({ children }: { children: ReactNode }) => <Text kind="note">{children}</Text>;

const styles = createStyles({
  caption: { fontSize: theme.font_size_subhead, color: theme.color_text_secondary },
  fill: { flex: 1 },
  off: { opacity: 0.4 },
});
