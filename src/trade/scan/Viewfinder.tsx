/*
 * Lays translucent masks over a full-size camera view so that only a central square stays clear.
 * The window's height gives the square's side, and the layout of the mask above it gives its
 * position, which is passed to the camera as the area to read. Codes go straight to `onRead`; the
 * torch is the only thing switched here.
 */
import { useState, type ReactNode } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import { isWeb } from '../../app/hub';
import { Pressable, Svg, Text, createStyles, theme } from '../../kit';
import { CodeCamera } from '../../platform/camera';
import { ScanLine } from './ScanLine';

interface ViewfinderProps {
  /**
   * When false, the camera and the moving line are unmounted, while the masks, the hint and the
   * slots stay.
   */
  isCameraOn: boolean;
  /**
   * Gets the camera's reads unfiltered, so a code that stays in view may arrive repeatedly.
   * `readCode` of `useReading` drops those that come during a pause.
   */
  onRead(code: string): void;
  moreNotice?: ReactNode;
  extra?: ReactNode;
}

/**
 * Also the keys in `styles` that draw the two borders of a corner, so a name added here needs a
 * style there.
 */
const corners = ['topLeft', 'topRight', 'bottomLeft', 'bottomRight'] as const;

/** The camera view, darkened around the scanning square. */
export function Viewfinder({ isCameraOn, onRead, moreNotice, extra }: ViewfinderProps) {
  // Measured once, on mount: the square keeps its size even if the window changes later.
  const [{ height }] = useState(() => Dimensions.get('window'));
  // A window 844 high gives a square of 281, and the line in it sweeps 279.
  const side = Math.round(height / 3);
  // The square's top left corner within the picture. For a picture 390 wide and a side of 281, x
  // is (390 - 281) / 2 = 54.5, and y is the height of the mask above. It is undefined until the
  // first layout, and the camera then gets no `rectOfInterest`.
  const [corner, setCorner] = useState<{ x: number; y: number }>();
  // Kept while the camera is off, so a torch left on comes back with the camera.
  const [isTorchOn, setTorchOn] = useState(false);
  // Says what the next tap does, not the present state. It is both the button's accessible name
  // and its visible text.
  const torchText = isTorchOn ? '轻触关闭' : '轻触照亮';
  return (
    <View style={styles.picture}>
      {isCameraOn && (
        <CodeCamera
          torchMode={isTorchOn ? 'on' : 'off'}
          rectOfInterest={corner && { ...corner, width: side, height: side }}
          onReadCode={({ nativeEvent }) => onRead(nativeEvent.data)}
          style={StyleSheet.absoluteFill}
        />
      )}
      <View
        style={styles.mask}
        onLayout={({ nativeEvent: { layout } }) =>
          setCorner({ x: (layout.width - side) / 2, y: layout.height })
        }
      />
      <View style={styles.middle}>
        <View style={styles.mask} />
        <View style={[styles.area, { width: side, height: side }]}>
          {isCameraOn && <ScanLine distance={side - 2} />}
          {corners.map((name) => (
            <View key={name} style={[styles.corner, styles[name]]} />
          ))}
          {!isWeb && (
            <Pressable
              role="button"
              name={torchText}
              onPress={() => setTorchOn(!isTorchOn)}
              style={styles.torch}
            >
              <View style={styles.torchDisc}>
                <Svg type={isTorchOn ? 'lightOpen' : 'lightClose'} size={18} color={theme.white} />
              </View>
              <Text style={styles.torchText}>{torchText}</Text>
            </Pressable>
          )}
        </View>
        <View style={styles.mask} />
      </View>
      <View style={[styles.strip, styles.notice, { height: Math.max(height / 6, 80) }]}>
        <Text style={styles.noticeText}>将条码/二维码放入框内</Text>
        {moreNotice}
      </View>
      <View style={[styles.strip, styles.extra]}>{extra}</View>
    </View>
  );
}

/**
 * The top mask takes the height that the square and the two strips leave over, and the side masks
 * share the width equally, which centres the square. `extra` may shrink below its 140 when the
 * screen is short.
 */
const styles = createStyles({
  picture: { flex: 1, overflow: 'hidden', backgroundColor: theme.dark },
  mask: { flex: 1, backgroundColor: theme.fill_mask },
  middle: { flexDirection: 'row' },
  area: { overflow: 'hidden' },
  corner: { position: 'absolute', width: 25, height: 25, borderColor: theme.brand_primary, opacity: 0.5 },
  topLeft: { top: 0, left: 0, borderTopWidth: 2, borderLeftWidth: 2 },
  topRight: { top: 0, right: 0, borderTopWidth: 2, borderRightWidth: 2 },
  bottomLeft: { bottom: 0, left: 0, borderBottomWidth: 2, borderLeftWidth: 2 },
  bottomRight: { bottom: 0, right: 0, borderBottomWidth: 2, borderRightWidth: 2 },
  torch: { position: 'absolute', bottom: 12, alignSelf: 'center', alignItems: 'center', gap: 6 },
  torchDisc: {
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.fill_mask,
  },
  torchText: { fontSize: theme.font_size_icontext, lineHeight: 14, color: theme.white },
  strip: { alignItems: 'center', backgroundColor: theme.fill_mask },
  notice: { paddingTop: theme.space_lg },
  noticeText: { color: theme.white },
  extra: { height: 140, flexShrink: 1, justifyContent: 'center' },
});
