import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getStore, setStore } from '../../app/hub';
import { Pressable, Text, createStyles, theme } from '../../kit';

const SEEN_KEY = 'KBOOKREADALERTKEY';

/** A one-time hint that shows where to tap. */
export function FirstUseHint() {
  const [isShown, setShown] = useState(false);
  useEffect(() => void getStore(SEEN_KEY).then((seen) => setShown(!seen)), []);
  if (!isShown) return null;
  const dismiss = () => {
    setShown(false);
    void setStore(SEEN_KEY, '1');
  };
  return (
    <Pressable
      role="button"
      name="上一页，点击中间呼出菜单，下一页，知道了"
      onPress={dismiss}
      feedback="none"
      tight
      style={[StyleSheet.absoluteFill, styles.hint]}
    >
      <View style={styles.side}>
        <Text style={styles.text}>上一页</Text>
      </View>
      <View style={styles.middle}>
        <Text style={styles.text}>{'点击中间\n呼出菜单'}</Text>
        <Text style={[styles.text, styles.button]}>知道了</Text>
      </View>
      <View style={styles.side}>
        <Text style={styles.text}>下一页</Text>
      </View>
    </Pressable>
  );
}

const styles = createStyles({
  hint: { flexDirection: 'row', backgroundColor: theme.fill_toast },
  side: { flex: 3, justifyContent: 'center' },
  middle: {
    flex: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderLeftWidth: 1,
    borderRightWidth: 1,
    borderStyle: 'dashed',
    borderColor: theme.color_text_disabled,
  },
  text: { fontSize: theme.font_size_title, color: theme.white, textAlign: 'center' },
  button: {
    position: 'absolute',
    bottom: 140,
    paddingHorizontal: 20,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: 20,
    borderColor: theme.white,
    fontSize: theme.font_size_heading,
  },
});
