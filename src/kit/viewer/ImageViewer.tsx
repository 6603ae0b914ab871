/*
 * Stacks a full-screen viewer from the picture stage with its page counter, an optional scrolling
 * caption, and a close button drawn last. The addresses are prepared and the start index clamped
 * here. `Pictures` then owns the current index: `Stage` changes it through `onTurn` and gets it
 * back as a prop. The viewer has no open or closed state, so after `onCancel` its owner has to
 * remove it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { mediaAddress } from '../../base/api-address';
import { Pressable } from '../basics/Pressable';
import { ScrollView } from '../basics/ScrollView';
import { Text } from '../basics/Text';
import { safeBottom } from '../edges';
import { Svg } from '../icons/Svg';
import { enlargedPicture } from '../images/picture';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { useKeys } from './keys';
import { Stage } from './Stage';

interface ImageViewerProps {
  imageUrls: readonly { url: string }[];
  /** The picture shown first. */
  index?: number;
  onCancel(): void;
  /** A caption under all pictures. */
  context?: string;
  disablePageNum?: boolean;
}

/** A full-screen picture viewer with swipe, pinch and double tap. Browsers also get arrow keys and Escape. */
export function ImageViewer({ imageUrls, index = 0, onCancel, context, disablePageNum }: ImageViewerProps) {
  const urls = imageUrls.map(({ url }) => enlargedPicture(mediaAddress(url)));
  // With 3 pictures, an index of 7 becomes 2 and -1 becomes 0. The inner `Math.max` keeps an empty
  // list at 0 instead of -1.
  const first = Math.min(Math.max(0, index), Math.max(0, urls.length - 1));
  useKeys({ Escape: onCancel });
  // The key of `Pictures` joins the start index and all URLs, so a change to either mounts it
  // afresh at `first`. Without that, the old index could point past the end of a shorter list.
  return (
    <View style={[StyleSheet.absoluteFill, styles.screen]}>
      {urls.length > 0 ? (
        <Pictures key={[first, ...urls].join(' ')} urls={urls} first={first} counted={!disablePageNum} />
      ) : null}
      {context ? (
        <ScrollView style={styles.caption} contentContainerStyle={styles.captionContent}>
          <Text style={styles.captionText}>{context}</Text>
        </ScrollView>
      ) : null}
      <Pressable role="button" name="关闭" onPress={onCancel} style={styles.close}>
        <Svg type="close" size={20} color={theme.white} />
      </Pressable>
    </View>
  );
}

function Pictures({ urls, first, counted }: { urls: string[]; first: number; counted: boolean }) {
  const [index, setIndex] = useState(first);
  return (
    <>
      <Stage urls={urls} first={first} index={index} onTurn={setIndex} />
      {counted ? (
        <Text aria-live="polite" style={styles.counter}>
          {index + 1}/{urls.length}
        </Text>
      ) : null}
    </>
  );
}

/**
 * The counter lies over the stage, and `pointerEvents: 'none'` lets touches on it through to the
 * pictures.
 */
const styles = createStyles({
  screen: { backgroundColor: theme.black },
  counter: {
    position: 'absolute',
    top: 44,
    alignSelf: 'center',
    color: theme.white,
    fontSize: theme.font_size_subtitle,
    pointerEvents: 'none',
  },
  close: {
    position: 'absolute',
    top: 34,
    right: 4,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  caption: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 100,
    backgroundColor: theme.fill_mask,
  },
  captionContent: { padding: theme.space_md, paddingBottom: safeBottom },
  captionText: { color: theme.white },
});
