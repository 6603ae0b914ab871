import { View } from 'react-native';
import { MainPart } from '../../app/hub';
import { ControlledTextInput, Text, createStyles, theme } from '../../kit';
import { Card } from '../Card';
import { Tip } from '../Tip';
import type { OrderEntries } from './state';

type PhoneCheck = Pick<OrderEntries, 'verifyMobile' | 'verifyCode'>;

/** Electronic gift cards are later released to this phone number, so the buyer must verify it. */
export function PreOrderVerificationCode({
  verifyMobile,
  verifyCode,
  onChange,
  information = '安全起见，成功支付后请在订单详情页使用您输入的手机号码进行短信验证获取卡号卡密',
}: PhoneCheck & { onChange(check: PhoneCheck): void; information?: string }) {
  return (
    <Card>
      <Tip text={information} />
      <View style={styles.row}>
        <Text>手机号码</Text>
        <ControlledTextInput
          name="手机号码"
          placeholder="请输入手机号以便获取卡密"
          content="phone"
          value={verifyMobile}
          onChange={(text) => onChange({ verifyMobile: text, verifyCode })}
          style={styles.field}
        />
      </View>
      <View style={[styles.row, styles.second]}>
        <Text>验证码</Text>
        <ControlledTextInput
          name="验证码"
          placeholder="输入验证码"
          content="messageCode"
          maxLength={6}
          value={verifyCode}
          onChange={(text) => onChange({ verifyMobile, verifyCode: text })}
          style={styles.field}
        />
        <MainPart
          name="Sms"
          type={10}
          smsInfo={{ mobile: verifyMobile, templateCode: 'shopping_card_sms_verification' }}
        />
      </View>
    </Card>
  );
}

const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space_md, marginHorizontal: theme.space_md },
  second: { borderTopWidth: 1, borderTopColor: theme.color_border },
  field: { flex: 1, minWidth: 0, height: theme.list_item_height, textAlign: 'right' },
});
