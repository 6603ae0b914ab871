import { View } from 'react-native';
import { linkTo } from '../../app/hub';
import { Checkbox, Pressable, Text, Toast, createStyles, theme } from '../../kit';

interface ConsentProps {
  agreed: boolean;
  onChange: (agreed: boolean) => void;
  /** The text before the two agreement titles. */
  children?: string;
}

export function checkConsent(agreed: boolean): boolean {
  if (!agreed) Toast.info('请阅读并勾选页面协议');
  return agreed;
}

export function Consent({ agreed, onChange, children = '登录代表您已经同意' }: ConsentProps) {
  const read = (title: string, article: string) => linkTo('ArticleWebView', { title, article });
  return (
    <View style={styles.line}>
      <Checkbox
        checked={agreed}
        onChange={onChange}
        name="同意《用户协议》和《隐私政策》"
        style={styles.tick}
      >
        <Text style={styles.text}>{children}</Text>
      </Checkbox>
      <Pressable name="用户协议" link={read('用户协议', 'registerNote')}>
        <Text style={styles.link}>《用户协议》</Text>
      </Pressable>
      <Text style={styles.text}>和</Text>
      <Pressable name="隐私政策" link={read('隐私政策', 'specialNote')}>
        <Text style={styles.link}>《隐私政策》</Text>
      </Pressable>
    </View>
  );
}

const styles = createStyles({
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: theme.space_md,
  },
  tick: { gap: 6 },
  text: { fontSize: theme.font_size_caption, color: theme.color_text_secondary },
  link: { fontSize: theme.font_size_caption, color: theme.color_link },
});
