import { useState } from 'react';
import { View } from 'react-native';
import { formatPrice } from '../../app/hub';
import { Image, NavLine, PopupModal, ScrollView, Text, createStyles, theme } from '../../kit';
import { shortLabel } from '../row-looks';
import type { PreOrderAnswer, ShopShipFee } from './records';
import { shipFeeText } from './texts';

interface ShipFeeDetailProps {
  preOrder: PreOrderAnswer;
  /** The row's label. */
  label?: string;
  /** The sheet's title. */
  title?: string;
}

/** The delivery fee, and a sheet with its breakdown by shop. */
export function ShipFeeDetail({ preOrder, label = '运费', title = '运费' }: ShipFeeDetailProps) {
  const [isOpen, setOpen] = useState(false);
  const shops = preOrder.shipFee.shipFeeDetailList ?? [];
  return (
    <>
      <NavLine
        {...shortLabel}
        extra={shipFeeText(preOrder)}
        arrow={shops.length > 0 && !!preOrder.shipFee.shipFeeTotal}
        onClick={() => setOpen(true)}
      >
        {label}
      </NavLine>
      <PopupModal visible={isOpen} title={title} bottomTitle="确认" onClose={() => setOpen(false)}>
        {shops.map((shop) => (
          <ShopFee key={shop.shopId} {...shop} />
        ))}
      </PopupModal>
    </>
  );
}

const ShopFee = ({ shopName, fee, shipFeeTemplateList }: ShopShipFee) => (
  <View style={styles.shop}>
    <View style={styles.line}>
      <Text style={styles.name}>{shopName}</Text>
      <Text style={styles.fee}>￥{formatPrice(fee)}</Text>
    </View>
    {shipFeeTemplateList?.map((template) => (
      <View key={template.templateId} style={styles.template}>
        <Text style={styles.quiet}>{template.templateName}</Text>
        <ScrollView horizontal contentContainerStyle={styles.pictures}>
          {template.shipFeeLineList?.map(({ lineId, skuImg }) => (
            <Image key={lineId} source={{ uri: skuImg }} style={styles.picture} />
          ))}
        </ScrollView>
        <View style={styles.line}>
          <Text style={styles.quiet}>共{template.lineQuantitySum}件商品</Text>
          <Text style={styles.quiet}>￥{formatPrice(template.fee)}</Text>
        </View>
      </View>
    ))}
  </View>
);

const styles = createStyles({
  shop: { gap: theme.space_sm, paddingBottom: theme.space_lg },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  name: { flex: 1, fontWeight: '600' },
  fee: { color: theme.color_price },
  template: {
    gap: theme.space_sm,
    padding: theme.space_md,
    borderRadius: theme.radius_md,
    backgroundColor: theme.fill_grey,
  },
  quiet: { fontSize: theme.font_size_caption, color: theme.color_text_secondary },
  pictures: { gap: theme.space_xs },
  picture: { width: 64, height: 64, borderRadius: theme.radius_sm },
});
