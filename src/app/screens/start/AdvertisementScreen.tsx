/*
 * Shows the stored advertisement with a countdown and two buttons. The `count` state feeds both
 * the skip label and `tick`, which counts down once a second and then goes home. Skipping takes
 * the same way home, while the details button dispatches a navigation step of its own.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { View, useWindowDimensions } from 'react-native';
import { getUrlForUrlJump } from '../../../base/address';
import {
  Image,
  Pressable,
  Text,
  createStyles,
  statusBar,
  rem,
  theme,
  useWindowWidth,
  useWhileFocused,
} from '../../../kit';
import { backToIndex } from '../../navigation/commands';
import { useNavigation } from '../../navigation/hooks';
import { urlJump } from '../../navigation/links';
import { resetTo } from '../../navigation/steps';
import { useShop } from '../../store/hooks';

/**
 * From 3, the ticks show 2, 1 and 0, and the next one leaves, so the screen stays for about four
 * seconds.
 */
const COUNTDOWN_S = 3;

/**
 * Accepts `#` with three or six hex digits, in either case: `#fff` passes, `red` and `#ffff` do
 * not and give a white page.
 */
const isColor = (text: string) => /^#([a-f0-9]{6}|[a-f0-9]{3})$/i.test(text);

/** The splash advertisement fetched on the previous start. It closes automatically. */
export default function AdvertisementScreen() {
  const { imageUrl, linkUrl, backgroundColor } = useShop((state) => state.common.adConfig);
  const { dispatch, preload } = useNavigation();
  const [count, setCount] = useState(COUNTDOWN_S);
  const width = useWindowWidth();
  // A portrait 9:16 picture across the full width: 360 wide gives 640 high.
  const height = (width * 16) / 9;
  // The space below the centred picture: in a window 800 high, (800 - 640) / 2 = 80. It is
  // negative when the picture is taller than the window.
  const margin = (useWindowDimensions().height - height) / 2;

  useEffect(() => preload('Index'), [preload]);

  const toIndex = () => backToIndex(dispatch);
  // An effect event reads the current `count`, although the interval is set up with empty
  // dependencies. A plain closure would keep seeing the first value.
  const tick = useEffectEvent(() => (count > 0 ? setCount(count - 1) : toIndex()));
  useWhileFocused(() => {
    const timer = setInterval(() => tick(), 1000);
    return () => clearInterval(timer);
  }, []);

  /** In one step, with the home page below the advertised one. */
  const openLink = () => {
    const target = getUrlForUrlJump(linkUrl);
    // Any other link leaves the press without effect, and the countdown goes on.
    if (linkUrl && target && target.isInnerUrl)
      void urlJump(target.truthUrl, true, (step) => dispatch({ ...step, preAction: resetTo([]) }));
  };

  return (
    <View style={[styles.page, { backgroundColor: isColor(backgroundColor) ? backgroundColor : '#fff' }]}>
      {!!imageUrl && (
        <Image first source={{ uri: imageUrl }} width={width} height={height} resizeMode="cover" />
      )}
      <Pressable
        role="button"
        name={`剩余${count}秒 跳过`}
        onPress={toIndex}
        style={[styles.counter, styles.mask]}
      >
        <Text style={styles.small}>{`剩余${count}秒 跳过`}</Text>
      </Pressable>
      <Pressable
        role="button"
        name="点击查看详情>>"
        onPress={openLink}
        style={[styles.details, styles.mask, { bottom: margin + rem(50) }]}
      >
        <Text style={styles.large}>{'点击查看详情>>'}</Text>
      </Pressable>
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  mask: { backgroundColor: theme.fill_mask },
  counter: {
    position: 'absolute',
    top: statusBar + 10,
    right: 10,
    height: 28,
    paddingHorizontal: 12,
    borderRadius: 14,
    justifyContent: 'center',
  },
  details: {
    position: 'absolute',
    width: 150,
    height: 45,
    borderRadius: 22.5,
    alignItems: 'center',
    justifyContent: 'center',
  },
  small: { fontSize: theme.font_size_subhead, color: theme.white },
  large: { fontSize: theme.font_size_heading, color: theme.white },
});
