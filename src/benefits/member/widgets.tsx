/*
 * Draws three small views of the member slice: a pill with level and points, the level alone, and
 * the points alone. Each reads the store through `useShop` and requests nothing. The pill draws on
 * `memberInfo` and the other two on `memberProfile`, so loading one of these doesn't fill all
 * three.
 */
import type { ReactNode } from 'react';
import { View, type ImageStyle, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { linkTo, useShop } from '../../app/hub';
import { Image, Pressable, Text, createStyles, theme } from '../../kit';

// Compact member widgets for a user-centre page. The host page loads their data.

interface UserCenterMemberProps {
  /** Replaces the default action of opening the points page. */
  onPress?(): void;
  /** Replaces the pill. */
  children?: ReactNode;
  outerClassName?: StyleProp<ViewStyle>;
  /**
   * Replaces the default image style as a whole, while the other two styles are added to their
   * defaults. The image stays clipped to the 14 by 14 circle around it.
   */
  imgStyle?: StyleProp<ImageStyle>;
  textClassName?: StyleProp<TextStyle>;
}

/**
 * With `onPress` the widget is a button and has no link; without it, it is a link. `children`
 * change only what is drawn: the accessible name stays the level and the points.
 */
export function UserCenterMember({
  onPress,
  children,
  outerClassName,
  imgStyle,
  textClassName,
}: UserCenterMemberProps) {
  const { levelName = '', levelLogo, point } = useShop(({ member }) => member.memberInfo);
  // `??` keeps a real 0, so only a missing balance becomes a dash.
  const text = `${levelName}\u00A0\u00A0${point ?? '-'}积分`;
  return (
    <Pressable
      role={onPress ? 'button' : 'link'}
      name={text}
      onPress={onPress}
      link={onPress ? undefined : linkTo('MemberPoint')}
    >
      {children ?? (
        <View style={[styles.pill, outerClassName]}>
          <View style={styles.clip}>
            {!!levelLogo && <Image source={{ uri: levelLogo }} style={imgStyle ?? styles.clip} />}
          </View>
          <Text numberOfLines={1} style={[styles.pillText, textClassName]}>
            {text}
          </Text>
        </View>
      )}
    </Pressable>
  );
}

export function UserCenterMemberLevel() {
  // A profile that isn't loaded and a member without a level both draw nothing.
  const level = useShop(({ member }) => member.memberProfile?.memberLevel);
  return level ? (
    <View style={styles.level}>
      <Image source={{ uri: level.logo }} style={styles.logo} />
      <Text kind="note">{level.name}</Text>
    </View>
  ) : null;
}

export function UserCenterMemberPoint() {
  const point = useShop(({ member }) => member.memberProfile?.point ?? '-');
  return (
    <Pressable name={`积分，${point}`} link={linkTo('MemberPoint')} style={styles.points}>
      <Text style={styles.figure}>{point}</Text>
      <Text kind="note">积分</Text>
    </Pressable>
  );
}

/**
 * Each radius is half the height, 9 of 18 and 7 of 14, which gives the pill round ends and makes
 * the clip a circle.
 */
const styles = createStyles({
  pill: {
    height: 18,
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    paddingLeft: 3,
    paddingRight: 5,
    borderRadius: 9,
    backgroundColor: theme.fill_mask,
  },
  clip: { width: 14, height: 14, borderRadius: 7, overflow: 'hidden' },
  pillText: { fontSize: theme.font_size_caption, color: theme.white },
  level: { flexDirection: 'row', alignItems: 'center' },
  logo: { width: 20, height: 20, marginHorizontal: theme.space_xs },
  points: { height: 51, alignItems: 'center', justifyContent: 'center' },
  figure: { fontSize: theme.font_size_headline, lineHeight: 24 },
});
