/*
 * Draws the consent card and reports presses through its callbacks. It holds no state: storing the
 * answer, navigating and removing the card are left to its owner. The text scrolls between a fixed
 * heading and a fixed row of buttons, so both answers stay visible however long the text is.
 */
import { ScrollView, View } from 'react-native';
import { APP_NAME } from '../../../base/constants';
import { Pressable, Text, createStyles, theme } from '../../../kit';

/**
 * Used in the second paragraph. Any `APP_NAME` other than `MALL` gets the second name.
 */
const shopName = APP_NAME === 'MALL' ? 'Norvel书店网上商城' : 'Pellira';

interface ConsentDialogProps {
  /** Opens one of the two texts by its key. */
  onRead: (article: string, title: string) => void;
  /**
   * Pressing does not close the card, so the owner has to replace it.
   */
  onAgree: () => void;
  onDisagree: () => void;
}

/** Asks for the user's consent; nothing that collects data starts before it. */
export function ConsentDialog({ onRead, onAgree, onDisagree }: ConsentDialogProps) {
  // A `Text` nested in a `Text` flows with the sentence around it. The title brackets are added
  // here, so callers pass the bare title, which also goes to `onRead`. Inside this function
  // `title` is the parameter and hides the constant of that name.
  const link = (article: string, title: string) => (
    <Text role="link" style={styles.link} onPress={() => onRead(article, title)}>
      《{title}》
    </Text>
  );
  return (
    <View role="dialog" aria-modal aria-label={title} style={styles.card}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.body}>
        <Text style={styles.text}>
          尊敬的用户，您好。我们将通过《用户协议》和《隐私政策》帮您了解我们收集、使用、存储个人信息的情况，以及您所有享有的相关权利。
        </Text>
        <Text style={styles.text}>
          {`在使用我们的产品和服务之前，请您务必审慎阅读、充分理解${shopName}《用户协议》和《隐私政策》中各条款内容，特别应当重点阅读加粗斜体文字。`}
        </Text>
        <Text style={styles.text}>
          您可以通过阅读完整版{link('registerNote', '用户协议')}和{link('specialNote', '隐私政策')}
          了解详细信息。
        </Text>
        <Text style={styles.text}>如果您同意，请点击“同意”开始使用我们的产品。</Text>
        <Text style={styles.text}>如果您不同意，我们将为您提供部分浏览服务。</Text>
      </ScrollView>
      <View style={styles.buttons}>
        <Pressable role="button" name="暂不同意" tight onPress={onDisagree} style={styles.button}>
          <Text style={styles.disagree}>暂不同意</Text>
        </Pressable>
        <Pressable role="button" name="同意" tight onPress={onAgree} style={[styles.button, styles.primary]}>
          <Text style={styles.agree}>同意</Text>
        </Pressable>
      </View>
    </View>
  );
}
/**
 * Serves as both the heading and the dialog's accessible name. It may stand below the component
 * because it is read only on rendering, after the module has run.
 */
const title = '用户协议和隐私政策提示';

/**
 * The card's size is fixed: the heading and the 45-high button row take their share and `scroll`
 * gets the rest. `overflow: 'hidden'` clips the coloured button to the rounded corner.
 */
const styles = createStyles({
  card: { width: 289, height: 455, borderRadius: 8, overflow: 'hidden', backgroundColor: theme.white },
  title: { paddingTop: 18, paddingBottom: 10, fontSize: 20, fontWeight: '600', textAlign: 'center' },
  scroll: { flex: 1 },
  body: { paddingHorizontal: 20, paddingBottom: 12 },
  text: {
    marginBottom: 2,
    fontSize: theme.font_size_base,
    lineHeight: 22,
    color: theme.color_text_secondary,
  },
  link: { color: theme.brand_primary },
  buttons: {
    flexDirection: 'row',
    height: 45,
    borderTopWidth: 1,
    borderTopColor: theme.border_color_base,
  },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  primary: { backgroundColor: theme.brand_primary },
  disagree: { fontSize: theme.font_size_subtitle, color: theme.gray },
  agree: { fontSize: theme.font_size_subtitle, color: theme.white },
});
