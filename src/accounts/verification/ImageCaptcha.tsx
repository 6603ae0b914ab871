import { useEffect, useState } from 'react';
import { Image } from 'react-native';
import { useDispatch, useShop } from '../../app/hub';
import { Pressable, createStyles, theme } from '../../kit';
import type { Field } from '../forms/field';
import { captchaAddress } from './captcha-address';

interface ImageCaptchaProps {
  /** 2: the captcha whose answer is sent with a token. Any other value: the plain one. Read only on mount. */
  type?: number;
}

/** The picture captcha. The whole app has one of each type at a time; a tap loads a new one. */
export function ImageCaptcha({ type = 1 }: ImageCaptchaProps) {
  const [hasToken] = useState(type === 2);
  const dispatch = useDispatch();
  const picture = useShop(({ user }) => (hasToken ? user.tokenCaptcha.captcha_image : user.imgCode));
  const renew = () => void dispatch({ type: hasToken ? 'user/getTokenCaptcha' : 'user/getCaptcha' });
  useEffect(renew, [dispatch, hasToken]);
  return (
    <Pressable role="button" name="图片验证码，点击更换" onPress={renew} style={styles.frame}>
      {picture ? (
        <Image source={{ uri: captchaAddress(picture) }} style={styles.picture} resizeMode="contain" />
      ) : null}
    </Pressable>
  );
}

/** The field for the captcha's answer. */
export const pictureField = <Name extends string>(name: Name): Field<Name> => ({
  name,
  text: '图片验证码',
  content: 'characters',
  maxLength: 8,
  rules: [{ required: true, message: '图片验证码不能为空' }],
  operateEle: () => <ImageCaptcha type={2} />,
});

const styles = createStyles({
  frame: {
    width: 104,
    height: 40,
    marginRight: theme.space_md,
    borderRadius: theme.radius_sm,
    backgroundColor: theme.fill_grey,
    overflow: 'hidden',
  },
  picture: { width: '100%', height: '100%' },
});
