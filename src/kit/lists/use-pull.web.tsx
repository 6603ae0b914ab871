import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ReactNode, RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActivityIndicator } from '../marks/ActivityIndicator';
import { theme } from '../theme';

/** Releasing after a pull of this distance refreshes. */
const REFRESH_DISTANCE_PX = 56;
/** Rubber-band effect: the further the pull, the less the list moves. */
const follow = (distance: number) => (distance * 96) / (distance + 96);

/**
 * Pull to refresh for a scrolling element. The drag sets the content's style directly, so React renders only
 * to show or hide the spinner. Returns the spinner, to be placed above the content.
 */
export function usePull(
  scroller: RefObject<HTMLElement | null>,
  content: RefObject<HTMLElement | null>,
  onRefresh: (() => unknown) | undefined,
  offset: number,
): ReactNode {
  const [visible, setVisible] = useState(false);
  const busy = useRef(false);
  const enabled = !!onRefresh;
  const refresh = useEffectEvent(() => onRefresh?.());

  useEffect(() => {
    const list = scroller.current;
    const moving = content.current;
    if (!enabled || !list || !moving) return undefined;
    let from: { x: number; y: number } | undefined;
    let pulled = 0;

    const moveTo = (y: number, glide: boolean) => {
      pulled = y;
      moving.style.transition = glide ? 'transform 0.25s ease-out' : '';
      moving.style.transform = y ? `translateY(${y}px)` : '';
    };
    const start = ({ touches }: TouchEvent) => {
      const touch = touches[0]!;
      from =
        // In the apps, a paged list at its top rests at offset 1.
        touches.length === 1 && list.scrollTop <= 1 && !busy.current
          ? { x: touch.clientX, y: touch.clientY }
          : undefined;
    };
    const move = (event: TouchEvent) => {
      if (!from) return;
      const touch = event.touches[0]!;
      const y = touch.clientY - from.y;
      if (!pulled && (y <= 0 || Math.abs(touch.clientX - from.x) > y)) {
        if (y || touch.clientX !== from.x) from = undefined;
        return;
      }
      event.preventDefault();
      setVisible(true);
      moveTo(follow(Math.max(0, y)), false);
    };
    const end = async () => {
      if (!from || !pulled) return;
      from = undefined;
      if (pulled >= REFRESH_DISTANCE_PX) {
        busy.current = true;
        moveTo(REFRESH_DISTANCE_PX, true);
        // Shows the spinner for at least half a second, so that a fast refresh is noticed.
        await Promise.allSettled([refresh(), new Promise<void>((done) => setTimeout(done, 500))]);
        busy.current = false;
      }
      moveTo(0, true);
      setTimeout(() => setVisible(false), 250);
    };

    list.addEventListener('touchstart', start, { passive: true });
    list.addEventListener('touchmove', move, { passive: false });
    list.addEventListener('touchend', end);
    list.addEventListener('touchcancel', end);
    return () => {
      list.removeEventListener('touchstart', start);
      list.removeEventListener('touchmove', move);
      list.removeEventListener('touchend', end);
      list.removeEventListener('touchcancel', end);
      moveTo(0, false);
    };
  }, [enabled, scroller, content]);

  return (
    visible && (
      <View style={[styles.indicator, { marginBottom: -offset }]}>
        <View style={styles.disc}>
          <ActivityIndicator color={theme.brand_primary} />
        </View>
      </View>
    )
  );
}

const styles = StyleSheet.create({
  indicator: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: '100%',
    zIndex: 1,
    height: REFRESH_DISTANCE_PX,
    alignItems: 'center',
    justifyContent: 'center',
  },
  // A white disc keeps the spinner visible over a coloured header.
  disc: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: theme.white,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.16)',
  },
});
