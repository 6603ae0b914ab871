/*
 * Draws pickup codes and fetches the barcodes for all of them in one call. The digits show at
 * once, and the barcodes join them when the answer arrives. Bars are matched to codes by position,
 * so the answer must keep the order in which the codes were sent.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ignoreFailure } from '../../app/hub';
import { Text, WebView, createStyles, theme } from '../../kit';
import { getBarcodes } from '../services';

/** Pickup codes by order id, each as a barcode and as digits. */
export default function SweepCode({ data }: { data: Readonly<Record<string, string>> }) {
  const entries = Object.entries(data);
  // As a string it compares by value in the effect's dependencies, so a new `data` object with the
  // same codes causes no new request.
  const codes = Object.values(data).join(',');
  // The bars are stored with the codes they were fetched for, so that old bars can't appear beside
  // new codes.
  const [drawn, setDrawn] = useState({ codes: '', bars: [''] });
  useEffect(() => {
    if (!codes) return undefined;
    let isCurrent = true;
    getBarcodes(codes).then(
      (bars) => isCurrent && setDrawn({ codes, bars }),
      // Silent: the store can use the digits without the barcode.
      ignoreFailure,
    );
    // Runs when the codes change or the component unmounts, so a late answer to the earlier
    // request is dropped.
    return () => {
      isCurrent = false;
    };
  }, [codes]);
  if (!entries.length) return null;

  // A single order gets a larger code, followed by the notice and the order number. Several orders
  // each get a numbered row above the code, and the notice appears once at the end.
  const isOne = entries.length === 1;
  const notice = <Text style={styles.notice}>请出示核销码提货，核销成功后可直接提货</Text>;
  return (
    <View>
      {entries.map(([orderId, code], at) => {
        // For the codes 'A1,B2' the second entry takes `bars[1]`. Until the matching answer is
        // there, the barcode's space stays empty at its fixed height, so the digits don't move.
        const bars = drawn.codes === codes && drawn.bars[at];
        const number = (
          <View style={styles.order}>
            <Text style={styles.label}>订单号{isOne ? '' : at + 1}</Text>
            <Text>{orderId}</Text>
          </View>
        );
        return (
          <View key={orderId}>
            {!isOne && number}
            <View style={[styles.bars, isOne && styles.first]}>
              {bars ? <WebView html={bars} minHeight={30} bottom={0} hasLoading={false} /> : null}
            </View>
            <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.code, isOne && styles.large]}>
              {code}
            </Text>
            {isOne && notice}
            {isOne && number}
          </View>
        );
      })}
      {!isOne && notice}
    </View>
  );
}

const styles = createStyles({
  bars: { width: 240, height: 100, alignSelf: 'center', justifyContent: 'center', overflow: 'hidden' },
  first: { marginTop: theme.space_lg },
  code: { fontSize: 36, lineHeight: 44, fontWeight: '700', textAlign: 'center' },
  large: { fontSize: 56, lineHeight: 72 },
  notice: {
    marginVertical: theme.space_md,
    fontSize: theme.font_size_caption,
    color: theme.gray,
    textAlign: 'center',
  },
  order: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderTopWidth: 1,
    borderColor: theme.color_border,
  },
  label: { color: theme.gray },
});
