/*
 * Shows first-time hints over the library page. When a step is given, the effect asks storage
 * whether it was shown before, marks it, and opens it only if it is new. Steps 1 and 2 draw
 * bubbles that point at places on the page, and step 3 a dimmed picture of the swipe. The bubbles
 * don't measure their targets: they rely on the sizes of the bottom bar and the grid, so a layout
 * change there means adjusting `places`.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { ignoreFailure, safeJsonParse } from '../../app/hub';
import { designWidth } from '../../base/column';
import { Image, Pressable, Text, createStyles, rem, safeBottom, statusBar, theme } from '../../kit';
import { storage } from '../../platform/storage';
import { CARD_WIDTH } from '../cards/swipe';
import sliderPicture from '../images/slider.png';
import { hasShare } from '../share';
import { BAR_BUTTON_WIDTH, BAR_HEIGHT } from './BottomBar';

/** The steps for an empty library, a library with books, and card mode. */
export type GuideStep = 'STEP-1' | 'STEP-2' | 'STEP-3';

/**
 * One entry holds all the steps, as an object such as {"STEP-1":true}.
 */
const STORAGE_KEY = 'FAMILY_LIBRARY_COACH_MARK_USERS';

/** Returns whether the step was already shown on this device, and marks it as shown. */
async function coachMarksUtils(step: GuideStep): Promise<boolean> {
  const shown = safeJsonParse<Partial<Record<GuideStep, boolean>> | null>(
    (await storage.getItem(STORAGE_KEY)) ?? '{}',
  );
  if (shown?.[step]) return true;
  // Marked before it is displayed, so leaving the page without a tap counts as shown too. The
  // spread keeps the marks of the other steps, and adds nothing if `shown` is null.
  await storage.setItem(STORAGE_KEY, JSON.stringify({ ...shown, [step]: true }));
  return false;
}

interface Hint {
  text: string;
  /** The element that the bubble points at. */
  target: 'share' | 'cover' | 'modeButton' | 'addButton';
}

const SWIPE_HINT = '左右滑动可对卡片进行切换';
/**
 * The order here gives the numbers that the bubbles show.
 */
const tour: Hint[] = [
  { text: '点击分享家庭图书馆', target: 'share' },
  { text: '长按图书封面进入编辑模式', target: 'cover' },
  { text: '点击切换到卡片模式', target: 'modeButton' },
];
/**
 * Filtering comes before numbering, so there is no gap: with sharing the cover hint is number 2,
 * without it number 1.
 */
const hints: Record<Exclude<GuideStep, 'STEP-3'>, Hint[]> = {
  'STEP-1': [{ text: '立即添加', target: 'addButton' }],
  'STEP-2': tour
    .filter(({ target }) => hasShare || target !== 'share')
    .map((hint, index) => ({ ...hint, text: `${index + 1}.${hint.text}` })),
};

/** The first-time guide. Each step is shown once per device, and a tap dismisses it. */
export function CoachMarks({ step }: { step: GuideStep | undefined }) {
  // Holds the step and not a boolean, so a guide opened for one step doesn't appear on the next.
  const [opened, setOpened] = useState<GuideStep>();
  useEffect(() => {
    if (!step) return;
    coachMarksUtils(step).then(
      (wasShown) => wasShown || setOpened(step),
      // Skip the guide if storage fails, or it would show on every visit.
      ignoreFailure,
    );
  }, [step]);
  // Nothing is drawn while storage is being read, after a tap, or when the answer belongs to
  // another step.
  if (!step || opened !== step) return null;

  const isSwipe = step === 'STEP-3';
  // The whole overlay is one button, so its name has to contain all the hints for a screen reader.
  const words = isSwipe ? SWIPE_HINT : hints[step].map(({ text }) => text).join('，');
  return (
    <Pressable
      role="button"
      name={`${words}，关闭引导`}
      feedback="none"
      tight
      onPress={() => setOpened(undefined)}
      style={[StyleSheet.absoluteFill, isSwipe && styles.dimmed]}
    >
      {isSwipe ? (
        <>
          <Image source={sliderPicture} width={rem(CARD_WIDTH)} height={rem(94)} style={styles.picture} />
          <Text style={styles.text}>{SWIPE_HINT}</Text>
        </>
      ) : (
        <View style={[styles.area, { marginTop: statusBar, marginBottom: safeBottom }]}>
          {hints[step].map((hint) => (
            <Bubble key={hint.target} {...hint} />
          ))}
        </View>
      )}
    </Pressable>
  );
}

function Bubble({ text, target }: Hint) {
  // Both targets are in the bar at the bottom, so their bubbles stand above them, with the caret
  // below the text and turned to point down.
  const isAbove = target === 'modeButton' || target === 'addButton';
  // `places` comes after `bubble`, so the cover's `alignItems` wins and puts its caret on the
  // left.
  return (
    <View style={[styles.bubble, places[target], isAbove && styles.above]}>
      <View style={[styles.caret, isAbove && styles.down]} />
      <Text style={[styles.text, styles.box]}>{text}</Text>
    </View>
  );
}

/** From a bubble's near edge to the tip of its caret. */
const CARET_INSET = 18;
/**
 * Places count from 0 at the right end of the bar, and the caret's tip goes to the middle of the
 * button. Beyond the row's side margin, place 0 gives 0.5 × 52 − 18 = 8 and place 1 gives 1.5 × 52
 * − 18 = 60. The bottom of 56 − 10 = 46 lets the bubble overlap the bar a little.
 */
const overBarButton = (placeFromRight: number): ViewStyle => ({
  bottom: BAR_HEIGHT - 10,
  right: (designWidth - CARD_WIDTH) / 2 + (placeFromRight + 0.5) * BAR_BUTTON_WIDTH - CARET_INSET,
});
/**
 * The places 1 and 0 follow the order of the buttons in the grid's bar, where the add button comes
 * last.
 */
const places = createStyles({
  share: { top: 40, right: 12 },
  cover: { top: 160, left: 48, alignItems: 'flex-start' },
  modeButton: overBarButton(1),
  addButton: overBarButton(0),
});

/**
 * The caret is a triangle made of borders: transparent sides, no top, and a colored bottom. Its
 * margin of 18 − 5 = 13 plus half its width of 10 puts the tip 18 from the bubble's edge, as
 * `CARET_INSET` says.
 */
const styles = createStyles({
  dimmed: { alignItems: 'center', justifyContent: 'center', gap: 35, backgroundColor: theme.fill_toast },
  picture: { backgroundColor: 'transparent' },
  area: { flex: 1 },
  bubble: { position: 'absolute', alignItems: 'flex-end' },
  above: { flexDirection: 'column-reverse' },
  caret: {
    marginHorizontal: CARET_INSET - 5,
    borderWidth: 5,
    borderTopWidth: 0,
    borderColor: 'transparent',
    borderBottomColor: theme.dark,
  },
  down: { transform: [{ rotate: '180deg' }] },
  box: {
    paddingVertical: theme.space_xs,
    paddingHorizontal: theme.space_sm,
    borderRadius: theme.radius_sm,
    backgroundColor: theme.dark,
  },
  text: { color: theme.white },
});
