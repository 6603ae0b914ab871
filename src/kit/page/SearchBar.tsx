import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StyleProp, TextStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { topBar } from '../edges';
import { Svg } from '../icons/Svg';
import type { IconName } from '../icons/table';
import type { SvgProps } from '../icons/use-icon';
import { createStyles } from '../styles';
import { theme } from '../theme';

export interface SearchBarProps {
  bgColor?: string;

  leftSvg?: IconName | '';
  leftSvgTxt?: string;
  /** The left button's accessible name, if it has no text. */
  leftName?: string;
  leftExecutionFunction?(): void;
  /** The left button is only as wide as its content. */
  slideLeft?: boolean;

  /** Replaces the title or search box. */
  centerComponent?: ReactNode;
  /** Shows a title instead of the search box. */
  centerText?: string;
  centerTextIcon?: ReactNode;
  /** `false` makes the centre not pressable. */
  centerExecutionFunction?: (() => void) | false;
  hotword?: string;
  hotwordStyle?: StyleProp<TextStyle>;
  searchBarBgColor?: string;

  rightComponent?: ReactNode;
  rightSvg?: IconName | '' | null;
  rightSvgTxt?: string | null;
  /** The right button's accessible name, if it has no text. */
  rightName?: string;
  rightExecutionFunction?(): void;

  /** The `color` of these styles tints the icons. `rightStyle` also applies to the texts on both sides. */
  leftStyle?: StyleProp<TextStyle>;
  rightStyle?: StyleProp<TextStyle>;
  /** The icons' size; `width` overrides `size`. */
  width?: number;
  size?: SvgProps['size'];
  /** The icons keep their own colours. */
  colorDefault?: boolean;
}

const colorOf = (...given: StyleProp<TextStyle>[]) =>
  given.map((style) => StyleSheet.flatten(style)?.color).find(Boolean) as string | undefined;

/** The coloured top bar: a button at each end, and between them a search box, a title or a custom component. */
export function SearchBar({
  bgColor = theme.brand_primary,
  leftSvg,
  leftSvgTxt,
  leftName = '返回',
  leftExecutionFunction,
  slideLeft,
  centerComponent,
  centerText,
  centerTextIcon,
  centerExecutionFunction,
  hotword = '',
  hotwordStyle,
  searchBarBgColor = theme.darkred,
  rightComponent,
  rightSvg,
  rightSvgTxt,
  rightName = '更多',
  rightExecutionFunction,
  leftStyle,
  rightStyle,
  width,
  size,
  colorDefault,
}: SearchBarProps) {
  const hasLeft = !!(leftSvg || leftSvgTxt);
  const hasRight = !!(rightComponent || rightSvg || rightSvgTxt);
  const isBrand = bgColor === theme.brand_primary;
  const press = centerExecutionFunction || undefined;

  const slot = (
    svg: IconName | '' | null | undefined,
    text: string | null | undefined,
    color = theme.white as string,
  ) => (
    <>
      {svg ? (
        <Svg
          type={svg}
          size={size ?? (text ? 'xs' : 'md')}
          width={width}
          color={colorDefault ? undefined : color}
        />
      ) : null}
      {text ? (
        <Text numberOfLines={1} style={[svg ? styles.under : styles.alone, rightStyle]}>
          {text}
        </Text>
      ) : null}
    </>
  );

  const title = (
    <>
      <Text
        role="heading"
        aria-level={1}
        numberOfLines={1}
        style={[styles.titleText, isBrand && styles.light]}
      >
        {centerText}
      </Text>
      {centerTextIcon}
    </>
  );
  const box = (
    <View style={[styles.box, { backgroundColor: searchBarBgColor }]}>
      <Text numberOfLines={1} style={[styles.hotword, hotwordStyle]}>
        {hotword}
      </Text>
      <Svg type="search" size="xs" color={colorOf(hotwordStyle) ?? theme.white} />
    </View>
  );
  const boxStyle = [styles.search, !hasLeft && styles.alongEdge];
  const titleStyle = [styles.title, !hasLeft && styles.noLeft, !hasRight && styles.noRight];
  const centre = () => {
    if (centerComponent) return centerComponent;
    const [content, name, style] = centerText
      ? ([title, centerText, titleStyle] as const)
      : ([box, hotword ? `搜索，${hotword}` : '搜索', boxStyle] as const);
    if (!press) return <View style={style}>{content}</View>;
    return (
      <Pressable role="button" name={name} onPress={press} feedback="none" style={style}>
        {content}
      </Pressable>
    );
  };

  return (
    <View style={[styles.bar, topBar, { backgroundColor: bgColor }]}>
      {hasLeft && (
        <Pressable
          role="button"
          name={leftSvgTxt || leftName}
          onPress={leftExecutionFunction}
          style={[styles.slot, slideLeft && styles.narrow]}
        >
          {slot(leftSvg, leftSvgTxt, colorOf(leftStyle, rightStyle))}
        </Pressable>
      )}
      {centre()}
      {rightComponent ? (
        <View style={styles.slot}>{rightComponent}</View>
      ) : (
        hasRight && (
          <Pressable
            role="button"
            name={rightSvgTxt || rightName}
            onPress={rightExecutionFunction}
            style={styles.slot}
          >
            {slot(rightSvg, rightSvgTxt, colorOf(rightStyle, leftStyle))}
          </Pressable>
        )
      )}
    </View>
  );
}

const styles = createStyles({
  bar: { flexDirection: 'row', alignItems: 'center' },
  slot: {
    alignSelf: 'stretch',
    minWidth: 46,
    maxWidth: '30%',
    alignItems: 'center',
    justifyContent: 'center',
  },
  narrow: { minWidth: 0, padding: 5 },
  under: { fontSize: theme.font_size_icontext, lineHeight: 14, color: theme.white },
  alone: { paddingHorizontal: theme.space_md, fontSize: theme.font_size_subtitle, color: theme.white },
  title: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  noLeft: { marginLeft: 46 },
  noRight: { marginRight: 46 },
  light: { color: theme.white },
  titleText: {
    flexShrink: 1,
    fontSize: theme.header_title_size,
    fontWeight: '500',
    color: theme.color_text_base,
  },
  search: { flex: 1, paddingRight: theme.space_md },
  alongEdge: { paddingLeft: theme.space_md },
  box: {
    height: 28,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 5,
    paddingHorizontal: 12,
    borderRadius: 14,
  },
  hotword: { flexShrink: 1, fontSize: theme.font_size_caption, color: theme.white },
});
