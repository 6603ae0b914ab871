import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { isAndroid, useDispatch, useEffectState, useShop } from '../../app/hub';
import { Svg, Text, WebView, createStyles, theme } from '../../kit';

/** The notice that the shop has configured for its order pages. Links in it don't open. */
export function AntiFraudNotice() {
  const dispatch = useDispatch();
  const content = useShop(({ order }) => order.configurationOrderMsg);
  const { failure } = useEffectState('order/getConfigurationOrderMsg');
  useEffect(() => void dispatch({ type: 'order/getConfigurationOrderMsg' }), [dispatch]);
  // Only its place shows until it has loaded: a web view is 1 point high before its page loads.
  const [isDrawn, setDrawn] = useState(!isAndroid);
  if (content === '' || (!content && failure)) return null;
  if (!content) return <View style={[styles.notice, styles.coming]} />;
  return (
    <View collapsable={false} style={[styles.notice, !isDrawn && styles.coming]}>
      <Svg type="introInfo" size={14} color={theme.color_warning} style={styles.icon} />
      <View
        style={styles.words}
        onLayout={({ nativeEvent }) => nativeEvent.layout.height > 2 && setDrawn(true)}
      >
        {isAndroid ? (
          <WebView
            html={`<div style="font-size:12px;line-height:17px;text-align:justify;color:${ink}">${content}</div>`}
            minHeight={1}
            bottom={0}
            hasLoading={false}
            interceptLink
            style={styles.page}
          />
        ) : (
          <Text style={styles.text}>{content.replace(/<br\s*\/>/g, '\n').replaceAll('&nbsp;', ' ')}</Text>
        )}
      </View>
    </View>
  );
}

const ink = theme.color_text_secondary;

const styles = createStyles({
  notice: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 6,
    marginTop: theme.space_md,
    marginHorizontal: theme.space_md,
    paddingHorizontal: theme.space_md,
    paddingVertical: theme.space_sm,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
  },
  // As high as three lines, so that the orders below don't move under the finger.
  coming: { opacity: 0, minHeight: 3 * 17 + 2 * theme.space_sm },
  icon: { marginTop: 2 },
  words: { flex: 1 },
  page: { backgroundColor: 'transparent' },
  text: { fontSize: theme.font_size_caption, lineHeight: 17, color: ink },
});
