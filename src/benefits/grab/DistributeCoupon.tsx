/*
 * Renders a coupon giveaway page from the settings of a page design. `useGrab` holds the state and
 * the steps of the claim: until it succeeds, the page shows the coupon pictures, the claim button
 * and the code dialog, and afterwards `Success` with the total and the links onward. Inside
 * WeChat, a user whose phone number is known gets no phone field and claims with one tap.
 */
import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { Part, YUAN_SIGN, isWeb, isWechat, linkTo, linkToUrl, useShop } from '../../app/hub';
import type { DesignProps } from '../../design';
import {
  Button,
  ControlledTextInput,
  FormScroll,
  Image,
  InListContext,
  Pressable,
  Text,
  createStyles,
  safeBottom,
  theme,
  undoPagePan,
  type Link,
} from '../../kit';
import { Stamp } from '../Stamp';
import { CodeDialog } from './CodeDialog';
import { useGrab, type Grabbed } from './use-grab';

/**
 * `src` serves only as the picture of a coupon; the claim itself goes by `couponId`.
 */
interface Settings {
  couponList: { couponId?: string | number; src?: string; title?: string }[];
  explainLink: string;
  useLink: string;
  bgImage: { src?: string };
  successBgImage: { src?: string };
}
type Props = DesignProps<Settings>;

/**
 * Governs both the claim without verification and the repair of the page position after typing, so
 * neither applies in the native app.
 */
const isInWechat = isWeb && isWechat;

/** `design/distributeCoupon`: a page that gives coupons to a phone number. */
export default function DistributeCoupon(props: Props) {
  // An empty number becomes undefined as well, so the code below needs a single test for whether
  // to ask for a phone number.
  const wechatMobile = useShop(({ user }) => (isInWechat && user.baseUser.mobile) || undefined);
  // The key remounts `GiveAway` when the number changes, for example after a login. That discards
  // the typed phone number, an open dialog and a result that belonged to the previous account.
  return <GiveAway key={wechatMobile} {...props} wechatMobile={wechatMobile} />;
}

function GiveAway({ wechatMobile, ...props }: Props & { wechatMobile: string | undefined }) {
  // `couponList` can be missing from a design in spite of its type, hence the empty list below.
  const { couponList, explainLink, bgImage, successBgImage } = props.designContext;
  const coupons = couponList ?? [];
  // Coupons without an id are left out of the claim but still shown: the ids 7, undefined and 9
  // are claimed as [7, 9], while all three pictures appear.
  const grab = useGrab(
    coupons.flatMap(({ couponId }) => couponId || []),
    wechatMobile,
  );
  // Undefined when the design's link leads nowhere, in which case `Rules` renders nothing.
  const rules = linkToUrl(explainLink, props.gotoPage);
  // WeChat leaves the page shifted up after the keyboard closes.
  const onBlur = isInWechat ? undoPagePan : undefined;
  // Among other blocks the page scrolls, and brings the field above the keyboard.
  const Content = use(InListContext) && !isWeb ? View : FormScroll;
  // The background comes first and is positioned absolutely, so the content is drawn over it. The
  // button's text is only dimmed without a phone number, not disabled: a tap still runs
  // `grab.start`, which tells the user what is missing. The dialog is unmounted after a success,
  // and its typed codes go with it.
  return (
    <View style={styles.page}>
      <Image
        source={{ uri: (grab.grabbed ? successBgImage : bgImage)?.src }}
        resizeMode="cover"
        first
        style={styles.ground}
      />
      <Content>
        {grab.grabbed ? (
          <Success {...props} {...grab.grabbed} rules={rules} />
        ) : (
          <View style={styles.content}>
            {coupons.map(({ couponId, src, title }) => (
              <Image
                key={`${couponId} ${src}`}
                source={{ uri: src }}
                name={title}
                resizeMode="cover"
                style={styles.coupon}
              />
            ))}
            <View style={styles.panel}>
              {!wechatMobile && (
                <ControlledTextInput
                  name="手机号"
                  placeholder="请输入手机号"
                  content="phone"
                  value={grab.mobile}
                  onChange={grab.setMobile}
                  onBlur={onBlur}
                  onSubmitEditing={grab.start}
                  style={styles.field}
                />
              )}
              <Button
                type="primary"
                size="large"
                onClick={grab.start}
                textStyle={!grab.mobile && !wechatMobile && styles.dimmed}
              >
                立即领取
              </Button>
              <Rules link={rules}>{'活动说明 >'}</Rules>
            </View>
          </View>
        )}
      </Content>
      {!grab.grabbed && <CodeDialog grab={grab} onBlur={onBlur} />}
    </View>
  );
}

/**
 * Shared by the form and the success panel, which differ only in the caption they pass in.
 */
const Rules = ({ link, children }: { link: Link | undefined; children: string }) =>
  link && (
    <Pressable name="活动说明" link={link} style={styles.rules}>
      <Text kind="note">{children}</Text>
    </Pressable>
  );

/**
 * Shows the result both for newly received coupons and for ones held before; `isNew` selects the
 * stamp and the title. Discounts are in fen: 500 and 1000 add up to 1500 and are shown as 15. An
 * empty list adds up to 0, which is finite, so the total is then shown as 0.
 */
function Success({
  isNew,
  benefits,
  account,
  rules,
  designContext,
  gotoPage,
  shareData,
}: Props & Grabbed & { rules: Link | undefined }) {
  // A percentage coupon has no amount, which makes the total NaN.
  const total = benefits.reduce(
    (sum, benefit) => sum + Number(benefit?.display?.details?.discount ?? Number.NaN),
    0,
  );
  // A page without share data passes empty strings to the share button, never undefined.
  const {
    shareTitle: title = '',
    link = '',
    shareImg: imgUrl = '',
    shareSubTitle: desc = '',
  } = shareData ?? {};
  // The total block is left out unless the sum is finite. The use button follows the design's
  // `useLink` and falls back to the shopper's coupon list when that gives no link.
  return (
    <View style={styles.content}>
      <View style={styles.panel}>
        {Number.isFinite(total) && (
          <View style={styles.total}>
            <Text>合计</Text>
            <Text style={styles.sum}>
              {YUAN_SIGN}
              {total / 100}
            </Text>
            <Stamp color={isNew ? theme.red : theme.gray} size={64} style={styles.badge}>
              {isNew ? '已领取' : '已领过'}
            </Stamp>
          </View>
        )}
        <View style={styles.lines}>
          <Text kind="title">{isNew ? '恭喜您获得Norvel书店的优惠券' : '该优惠券您已领过啦～'}</Text>
          <Text kind="note">优惠券已放入您的{account}账户</Text>
        </View>
        <Button
          type="primary"
          size="large"
          link={linkToUrl(designContext.useLink, gotoPage) ?? linkTo('Coupons')}
        >
          立即使用
        </Button>
        <Part name="Share" label="分享给朋友" shareData={{ title, link, imgUrl, desc }} style={styles.share}>
          <Text style={styles.shareText}>分享给朋友</Text>
        </Part>
        <Rules link={rules}>{'活动说明>'}</Rules>
      </View>
    </View>
  );
}

/**
 * `minHeight: 0` on the page lets the scrolling content inside shrink to the space available on
 * the web. The stamp is positioned absolutely within the total block, so it doesn't push the sum
 * off centre.
 */
const styles = createStyles({
  page: { flex: 1, minHeight: 0, paddingBottom: safeBottom },
  ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  content: { gap: theme.space_md, paddingHorizontal: theme.space_lg, paddingVertical: 32 },
  coupon: { width: 343, height: 100 },
  panel: {
    gap: theme.space_lg,
    marginTop: theme.space_md,
    padding: 20,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
  },
  field: { height: 44, borderRadius: 22, backgroundColor: theme.fill_grey, textAlign: 'center' },
  dimmed: { color: 'rgba(255, 255, 255, 0.4)' },
  rules: { alignSelf: 'center' },
  total: {
    alignItems: 'center',
    paddingVertical: theme.space_lg,
    borderRadius: theme.radius_md,
    backgroundColor: theme.primary_background,
  },
  sum: { fontSize: 44, lineHeight: 54, fontWeight: '700', color: theme.red },
  badge: { position: 'absolute', top: theme.space_sm, right: theme.space_sm },
  lines: { alignItems: 'center', gap: theme.space_xs },
  share: {
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: theme.red,
    borderRadius: 22,
  },
  shareText: { fontSize: theme.font_size_subtitle, fontWeight: '500', color: theme.red },
});
