/*
 * Runs the scanner in one of two modes and sends a scanned text on by the kind that `classifyCode`
 * gives it. `isShopping` holds the mode: the route's `scanType` sets it at first, a store code
 * turns it on, and the tab at the bottom turns it off. It decides both where a barcode is looked
 * up and whether the links to manual entry and the store's cart are drawn over the camera.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { linkTo, urlJump, useNavigation, useOnReturn, useRoute, useShop } from '../../app/hub';
import { keepChannelToken } from '../../base/channel-token';
import { Pressable, Svg, Text, createStyles, safeBottom, theme } from '../../kit';
import { classifyCode } from './codes';
import ScanPageIndex from './ScanPageIndex';

/** The shop's scanner. A barcode is looked up in the mall, or in the store while the shopper shops in one. */
export default function ScanPageScreen() {
  const { dispatch, navigate, replace } = useNavigation();
  const { scanType } = useRoute('ScanPage').params;
  const [isShopping, setShopping] = useState(scanType === 'scanShopping');
  const hasStore = useShop(({ store }) => !!store.selectStore.name);
  // On return from another screen, store mode stays only if a store is selected by now. A shopper
  // who leaves `StoreSelect` without choosing is back in mall mode; mall mode itself is never
  // turned on to store mode here.
  useOnReturn(() => setShopping(isShopping && hasStore));

  const doRouterScanDetail = async (text: string) => {
    const code = classifyCode(text);
    // Awaited before the switch, so no screen opens until the token has been dealt with. If this
    // rejects, nothing is opened and `useReading` shows the error's message.
    if (code.chtk) await keepChannelToken(code.chtk);
    switch (code.kind) {
      case 'store':
        setShopping(true);
        return code.storeId
          ? navigate('ScanCart', { backTarget: 'Scan', storeId: code.storeId })
          : navigate('StoreSelect');
      case 'inner':
        // The result is handed back because `useReading` shows the unknown-code notice when a
        // handler answers `false`.
        return urlJump(code.url, true, dispatch);
      case 'partner':
        return replace('Sollan', { url: text });
      case 'barcode':
        // With `isShopping` set, 9787991111014 opens `ScanShoppingResult`; otherwise it opens
        // `ScanResult`. The text is passed whole, so an external link ends up here too.
        return navigate(isShopping ? 'ScanShoppingResult' : 'ScanResult', { barcode: text });
    }
  };

  const color = isShopping ? theme.color_text_secondary : theme.brand_primary;
  return (
    <ScanPageIndex
      onCode={doRouterScanDetail}
      moreNotice={
        isShopping && (
          <Pressable name="手动输入条码" link={linkTo('ManualInput')} style={styles.manual}>
            <Text style={styles.manualText}>手动输入条码</Text>
            <Svg type="arrowright" size={14} color={theme.white} />
          </Pressable>
        )
      }
      extra={
        isShopping && (
          <Pressable name="扫码购购物车" link={linkTo('ScanCart')} style={styles.cart}>
            <Svg type="wodegouwuche" size={28} color={theme.white} />
          </Pressable>
        )
      }
      bottomBar={
        <View role="tablist" style={styles.bar}>
          <Pressable
            role="tab"
            name="扫一扫"
            selected={!isShopping}
            onPress={() => setShopping(false)}
            style={styles.tab}
          >
            <Svg type="saoyisao" size={24} color={color} />
            <Text style={[styles.tabText, { color }]}>扫一扫</Text>
          </Pressable>
        </View>
      }
    />
  );
}

const styles = createStyles({
  manual: { flexDirection: 'row', alignItems: 'center', gap: 2, height: theme.touch_height },
  manualText: { color: theme.white, textDecorationLine: 'underline' },
  cart: {
    width: 56,
    height: 56,
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.fill_toast,
  },
  bar: { alignItems: 'center', paddingBottom: safeBottom, backgroundColor: theme.white },
  tab: { width: 100, height: 72, alignItems: 'center', justifyContent: 'center', gap: theme.space_xs },
  tabText: { fontSize: theme.font_size_caption, lineHeight: 16 },
});
