import { Children, isValidElement, useState } from 'react';
import type { ReactElement, ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { plainText } from '../basics/plain-text';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { Svg } from '../icons/Svg';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface PanelProps {
  header: ReactNode;
  disabled?: boolean;
  children?: ReactNode;
}

interface AccordionProps {
  /** Keys of the open panels. */
  activeKey?: string | readonly string[];
  defaultActiveKey?: string | readonly string[];
  /** Opening one closes the others. */
  accordion?: boolean;
  onChange?(keys: string[]): void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const listOf = (keys: string | readonly string[] = []) => [keys].flat() as string[];

/** Collapsible panels, each with a header. */
export function Accordion({
  activeKey,
  defaultActiveKey,
  accordion,
  onChange,
  style,
  children,
}: AccordionProps) {
  const [own, setOwn] = useState(listOf(defaultActiveKey));
  const open = activeKey === undefined ? own : listOf(activeKey);
  const panels: ReactElement<PanelProps>[] = [];
  // Unlike `toArray`, this leaves the keys as they were given.
  Children.forEach(children, (child) => {
    if (isValidElement<PanelProps>(child)) panels.push(child);
  });
  const toggle = (key: string) => {
    const others = accordion ? [] : open.filter((one) => one !== key);
    const next = open.includes(key) ? others : [...others, key];
    setOwn(next);
    onChange?.(next);
  };
  return (
    <View style={style}>
      {panels.map(({ key, props: { header, disabled, children: content } }, index) => {
        const id = key ?? String(index);
        const expanded = open.includes(id);
        return (
          <View key={id}>
            <Pressable
              role="button"
              name={plainText(header)}
              expanded={expanded}
              disabled={disabled}
              onPress={() => toggle(id)}
              feedback="shade"
              tight
              style={styles.header}
            >
              {typeof header === 'string' ? <Text style={styles.title}>{header}</Text> : header}
              <Svg type={expanded ? 'arrowTop' : 'arrowDown'} size={16} color={theme.gray} />
            </Pressable>
            {expanded && content}
          </View>
        );
      })}
    </View>
  );
}

/** Only carries props; `Accordion` renders it and identifies it by its key. */
Accordion.Panel = (_panel: PanelProps): ReactNode => null;

const styles = createStyles({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    paddingHorizontal: 12,
    gap: 8,
    backgroundColor: theme.white,
    borderBottomWidth: 1,
    borderBottomColor: theme.border_color_base,
  },
  title: { flex: 1, fontSize: theme.font_size_heading },
});
