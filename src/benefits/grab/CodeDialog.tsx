/*
 * Shows the two-step verification dialog for a coupon claim. The typed captcha goes to
 * `grab.getCode`, which requests the SMS code, and the typed SMS code goes to
 * `grab.handleGetCoupon`, which claims the coupons. Only the two typed texts are kept here;
 * visibility, the captcha picture and the countdown belong to `grab`.
 */
import { useState } from 'react';
import { Image, View } from 'react-native';
import { captchaAddress } from '../../accounts';
import { ControlledTextInput, Modal, Pressable, Text, createStyles, getBorderStyle, theme } from '../../kit';
import type { Grab } from './use-grab';

/** Asks for the captcha, then for the SMS code. */
export function CodeDialog({ grab, onBlur }: { grab: Grab; onBlur?(): void }) {
  const { visible, captcha, resend, closeDialog } = grab;
  // Both texts are held outside the `Modal`, so they survive closing and reopening the dialog for
  // as long as this component stays mounted.
  const [imageCode, setImageCode] = useState('');
  const [code, setCode] = useState('');
  const isWaiting = resend.secondsLeft > 0;
  const sendText = resend.wasSent ? '重新发送' : '获取验证码';
  // With 42 seconds left the button reads "42s" and is disabled. At 0 it offers to send again if a
  // code was sent before, otherwise to get the first one.
  const caption = isWaiting ? `${resend.secondsLeft}s` : sendText;
  // The code is passed on unchecked, since `handleGetCoupon` itself rejects an empty one.
  const footer = [
    { text: '取消', onPress: closeDialog },
    { text: '确认', onPress: () => grab.handleGetCoupon(code) },
  ];
  // The picture's button is there even without a picture, so a tap can still fetch one. The last
  // line falls back to a non-breaking space, which keeps its height when the countdown ends.
  return (
    <Modal visible={visible} title="请输入验证码" onClose={closeDialog} footer={footer} style={styles.dialog}>
      <View style={styles.row}>
        <ControlledTextInput
          name="图片验证码"
          placeholder="图片验证码"
          content="characters"
          value={imageCode}
          onChange={setImageCode}
          onBlur={onBlur}
          style={styles.field}
        />
        <Pressable role="button" name="换一张" onPress={grab.renewCaptcha}>
          {!!captcha?.captcha_image && (
            <Image
              source={{ uri: captchaAddress(captcha.captcha_image) }}
              resizeMode="contain"
              style={styles.captcha}
            />
          )}
        </Pressable>
      </View>
      <View style={styles.row}>
        <ControlledTextInput
          name="短信验证码"
          placeholder="短信验证码"
          content="messageCode"
          value={code}
          onChange={setCode}
          onBlur={onBlur}
          style={styles.field}
        />
        <Pressable role="button" name={caption} disabled={isWaiting} onPress={() => grab.getCode(imageCode)}>
          <Text style={isWaiting ? styles.waiting : styles.send}>{caption}</Text>
        </Pressable>
      </View>
      <Text kind="note" style={styles.sent}>
        {isWaiting ? `短信验证码已发送${grab.maskedMobile}, 注意查收` : '\u00A0'}
      </Text>
    </Modal>
  );
}

/**
 * `minWidth: 0` lets the field shrink on the web, where a flex item otherwise stays as wide as its
 * content.
 */
const styles = createStyles({
  dialog: { width: 320 },
  row: { height: 50, flexDirection: 'row', alignItems: 'center', gap: theme.space_sm, ...getBorderStyle() },
  field: { flex: 1, minWidth: 0, height: '100%' },
  captcha: { width: 98, height: 36 },
  send: { color: theme.brand_primary },
  waiting: { color: theme.color_text_caption },
  sent: { marginTop: theme.space_md },
});
