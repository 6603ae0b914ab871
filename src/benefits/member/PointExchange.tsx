/*
 * Lets the member choose from a wheel how many points to spend on an order, and shows the discount
 * that results. The choice belongs to the parent: chosenIntegral comes in, onChange goes out, and
 * only the wheel's unconfirmed position is kept here. pointOptions turns the order's terms into
 * the values offered. PointRulesHint is independent of this and fetches its explanation when it is
 * opened.
 */
import { useState } from 'react';
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { alreadyReported, formatYuan, useDispatch } from '../../app/hub';
import { Modal, PickerBar, PickerView, Pressable, Svg, Text, WebView, createStyles, theme } from '../../kit';

/** The values are in points. */
interface ExchangeTerms {
  /** Points can be spent on this order. */
  available?: boolean;
  /**
   * The step between options. At 0, only zero and the minimum are offered.
   */
  exchangeUnit?: number;
  /**
   * If undefined, zero is the only option.
   */
  minExchangeValue?: number;
  maxExchangeValue?: number;
}

interface PointExchangeProps extends ExchangeTerms {
  /** The member's total points. */
  point?: number;
  /**
   * May be a string because the wheel's values are strings and confirm passes them on unchanged.
   */
  chosenIntegral?: number | string;
  /** The discount from the chosen points, in fen. */
  deductAmount?: number;
  /** Why no points can be spent. */
  displayRemark?: string;
  /**
   * Gets the wheel's string if it was turned, or else chosenIntegral as it came in, which may be
   * undefined.
   */
  onChange?(points: number | string | undefined): void;
  wrapStyles?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

/** The options: no points, the minimum, and every step up to the maximum. */
export function pointOptions({
  available,
  exchangeUnit = 0,
  minExchangeValue,
  maxExchangeValue = 0,
}: ExchangeTerms) {
  if (!available || minExchangeValue === undefined) return [0];
  // Rounds down, so the options never pass the maximum by a partial step: from 100 to 450 in units
  // of 100, 350 / 100 gives 3 steps and the options 0, 100, 200, 300 and 400. Testing the unit
  // first avoids a division by zero.
  const steps =
    exchangeUnit > 0 ? Math.max(0, Math.floor((maxExchangeValue - minExchangeValue) / exchangeUnit)) : 0;
  // The set drops the second zero when the minimum is 0, so that no two options share a value.
  return [
    ...new Set([
      0,
      ...Array.from({ length: steps + 1 }, (_, step) => minExchangeValue + step * exchangeUnit),
    ]),
  ];
}

/** The line of an order on which the member chooses how many points to spend. */
export default function PointExchange(props: PointExchangeProps) {
  const { available, point, chosenIntegral, deductAmount, displayRemark, onChange, wrapStyles, titleStyle } =
    props;
  const [visible, setVisible] = useState(false);
  // Undefined means that the wheel has not been turned; both the wheel and confirm then fall back
  // on chosenIntegral.
  const [turnedTo, setTurnedTo] = useState<string>();
  const close = () => setVisible(false);
  const confirm = () => {
    onChange?.(turnedTo ?? chosenIntegral);
    // After this, the next opening starts from the parent's chosenIntegral again.
    setTurnedTo(undefined);
    close();
  };
  // The values are strings so that they can equal String(chosenIntegral), by which the wheel finds
  // its position.
  const options = pointOptions(props).map((points) => ({ label: String(points), value: String(points) }));
  // Without available, displayRemark replaces the button, so there is no way to open the wheel.
  // The total and the hint about the rules remain.
  return (
    <View style={[styles.frame, wrapStyles]}>
      <View style={styles.line}>
        <Text style={[styles.title, titleStyle]}>积分</Text>
        {available ? (
          <>
            <Text style={styles.quiet}>可用</Text>
            <Pressable
              role="button"
              name={`使用${chosenIntegral ?? 0}积分`}
              onPress={() => setVisible(true)}
              style={styles.box}
            >
              <Text style={styles.chosen}>{chosenIntegral}</Text>
              <Svg type="arrowDown" size={14} color={theme.gray} />
            </Pressable>
            <Text style={styles.quiet}>积分，抵扣{formatYuan(deductAmount)}元</Text>
          </>
        ) : (
          <Text style={styles.quiet}>{displayRemark}</Text>
        )}
        <PointRulesHint />
      </View>
      <Text kind="note" style={styles.total}>
        共{point}积分
      </Text>
      <Modal popup name="选择积分" visible={visible} onClose={close}>
        <PickerBar onCancel={close} onConfirm={confirm} />
        <PickerView
          data={[options]}
          value={[turnedTo ?? String(chosenIntegral)]}
          names={['积分']}
          onChange={([value]) => setTurnedTo(value)}
        />
      </Modal>
    </View>
  );
}

function PointRulesHint() {
  const dispatch = useDispatch();
  const [rules, setRules] = useState({ visible: false, html: '' });
  // Hides the dialog but keeps its html, so the text is not emptied in the same step.
  const close = () => setRules({ ...rules, visible: false });
  // Fetches the article on each press and opens the dialog only after the answer. Without an
  // article the html is empty, and the WebView is left out.
  const open = async () => {
    // The key aritclePath is spelled this way in the effect that reads it, too; the two must
    // change together.
    const article = await dispatch({
      type: 'member/getRulesArticle',
      payload: { aritclePath: 'pointDecs' },
    }).catch(alreadyReported);
    setRules({ visible: true, html: article?.content ?? '' });
  };
  return (
    <>
      <Pressable role="button" name="积分说明" onPress={open}>
        <Svg type="memberPointerRuleHint" size={14} color={theme.gray} />
      </Pressable>
      <Modal
        visible={rules.visible}
        title="积分说明"
        onClose={close}
        footer={[{ text: '知道了', onPress: close }]}
      >
        {!!rules.html && <WebView html={rules.html} />}
      </Modal>
    </>
  );
}

const styles = createStyles({
  frame: {
    marginTop: theme.space_md,
    paddingTop: theme.space_sm,
    paddingHorizontal: 15,
    paddingBottom: theme.space_md,
    backgroundColor: theme.white,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: theme.space_xs },
  title: { flexGrow: 1 },
  quiet: { flexShrink: 1, color: theme.color_text_caption },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: 5,
    borderWidth: 1,
    borderColor: theme.color_border,
    borderRadius: theme.radius_xs,
  },
  chosen: { minWidth: 40, textAlign: 'center' },
  total: { textAlign: 'right' },
});
