/*
 * Draws the link that opens the scanner in store mode, with a hint bubble above it until the
 * shopper has once seen it for its full time. A stored flag decides this: it is read on mount, and
 * written when the hint's timer runs out.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { getStore, ignoreFailure, linkTo, setStore } from '../../app/hub';
import { Pressable, Svg, Text, createStyles, safeBottom, theme } from '../../kit';

/**
 * Set after the hint has run its course, not on entering the cart as the name suggests.
 */
const HINT_KEY = 'hasEnteredTheScanCart';
const HINT_MS = 3000;

/** True for a moment, on the first visit of a store's cart. */
function useFirstVisitHint() {
  const [isShown, setShown] = useState(false);
  // With nothing stored, the hint turns on. It starts hidden, so a returning shopper doesn't see
  // it flash while the flag is being read.
  useEffect(() => void getStore(HINT_KEY).then((hasEntered) => setShown(!hasEntered)), []);
  useEffect(() => {
    if (!isShown) return undefined;
    const timer = setTimeout(() => {
      setShown(false);
      // At worst the hint shows once more.
      void setStore(HINT_KEY, true).catch(ignoreFailure);
    }, HINT_MS);
    // Leaving the cart within the 3 seconds also cancels the write, so the hint appears again on
    // the next visit.
    return () => clearTimeout(timer);
  }, [isShown]);
  return isShown;
}

/** The button for scanning the next book. Floats over the left end of the cart's bar. */
export function ScanButton() {
  const hasHint = useFirstVisitHint();
  // `box-none` lets taps beside the button through to the cart's bar underneath, and the hint
  // takes no taps at all.
  return (
    <View style={styles.corner} pointerEvents="box-none">
      {hasHint && (
        <View style={styles.hint} pointerEvents="none">
          <View style={styles.tip} />
          <Text style={styles.hintText}>(*^__^*)</Text>
          <Text style={styles.hintText}>如需继续添加请用此按钮喔～</Text>
        </View>
      )}
      <Pressable
        name="扫图书"
        link={linkTo('ScanPage', { scanType: 'scanShopping', reloadBack: true })}
        style={styles.button}
      >
        <View style={styles.disc}>
          <Svg type="saoyisao" size={25} color={theme.white} />
        </View>
        <Text style={styles.label}>扫图书</Text>
      </Pressable>
    </View>
  );
}

/**
 * `tip` is a square turned by 45 degrees and half hidden by the bubble, which leaves a small
 * arrow. Its centre, at 18 + 6 = 24, is above the middle of the 48 wide disc.
 */
const styles = createStyles({
  corner: { position: 'absolute', left: 12, bottom: 6, alignItems: 'flex-start', paddingBottom: safeBottom },
  button: { alignItems: 'center', gap: 2 },
  disc: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.color_price,
  },
  label: { fontSize: theme.font_size_caption_sm, lineHeight: 16, color: theme.color_price },
  hint: {
    marginBottom: 12,
    padding: theme.space_md,
    borderRadius: theme.radius_md,
    backgroundColor: theme.dark,
  },
  tip: {
    position: 'absolute',
    left: 18,
    bottom: -5,
    width: 12,
    height: 12,
    backgroundColor: theme.dark,
    transform: [{ rotate: '45deg' }],
  },
  hintText: { color: theme.white },
});
