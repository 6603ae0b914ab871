import { useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { formatYuan, useOneAtATime, useShop, type ItemId } from '../../app/hub';
import {
  Button,
  Image,
  Modal,
  Price,
  SheetScroll,
  Stepper,
  Text,
  Toast,
  createStyles,
  getWindowHeight,
  theme,
  SkuCheckBox,
} from '../../kit';
import { itemOnSale } from '../cache';
import { usePrices } from '../price/activity';
import { sheetButtons, type Purpose } from '../purchase/actions';
import type { FullItem, RelationDetail, Sku, SkuActivity, SkuAttributeGroup } from '../records';
import { isOffered, missingIn, type Values } from './choice';
import { selectedText } from './selected-text';
import { useChoice } from './use-choice';

export interface SkuSelectorProps {
  /** The item must already be in the model. */
  itemId: ItemId;
  visible: boolean;
  /** What the sheet was opened for. Without it both purchase buttons are shown. */
  type?: Purpose;
  /** Shows a close button. A tap outside the sheet always closes it. */
  closable?: boolean;
  onClose(): void;
  skuConfirm(purpose: Purpose, quantity: number, sku: Sku | undefined, offer: SkuActivity): void;
  /** Called with the chosen SKU, once its price and stock are known. */
  selectSku?(skuId: number): void;
  /** Switches to another item of the series. Without it the series options are hidden. */
  selectRelation?(itemId: number): Promise<unknown>;
}

/** The sheet for choosing what to buy: the item of a series, the SKU and the quantity. */
export default function SkuSelector({ itemId, ...sheet }: SkuSelectorProps) {
  const item = itemOnSale(useShop((state) => state.item?.items[itemId]));
  return item ? <Sheet item={item} {...sheet} /> : null;
}

function Sheet({
  item,
  visible,
  type,
  closable,
  onClose,
  skuConfirm,
  selectSku,
  selectRelation,
}: Omit<SkuSelectorProps, 'itemId'> & { item: FullItem }) {
  const { item: dto, skus } = item.fullItemDTO;
  const choice = useChoice(item, selectSku);
  const { selectedSku, activityForSku, values } = choice;
  const { amount, priceActivity } = usePrices(item, choice);
  const groups = dto.skuAttributes ?? [];
  const missing = missingIn(selectedSku, values);
  const toChoose = `请选择${missing.map((name) => ` ${name}`).join('')}`;

  /** The item of the series that is loading. */
  const [wanted, setWanted] = useState<number>();
  const changeTo = async (related: number) => {
    setWanted(related);
    await selectRelation?.(related);
    setWanted((latest) => (latest === related ? undefined : latest));
  };

  const isOpen = useRef(visible);
  useLayoutEffect(() => {
    isOpen.current = visible;
  });
  const { oneAtATime, isBusy } = useOneAtATime();
  const confirm = async (purpose: Purpose) => {
    if (missing.length) return Toast.info(toChoose);
    const confirmed = await choice.confirmed();
    // Who closes the sheet meanwhile buys nothing.
    if (!isOpen.current) return undefined;
    if (!confirmed || (confirmed.selectedSku && !confirmed.checkIfInventory)) return undefined;
    return skuConfirm(purpose, confirmed.quantity, confirmed.selectedSku, confirmed.activityForSku);
  };
  const buttons = sheetButtons(item, {
    purpose: type,
    isLoading: choice.isSlow,
    // Missing price and stock are fetched when a button is pressed.
    hasStock: choice.checkIfInventory || !choice.isKnown,
    activity: activityForSku.activity,
    priceActivity,
  });
  const relations = selectRelation ? (item.itemRelation?.itemRelationDetails ?? []) : [];

  return (
    <Modal
      popup
      visible={visible}
      name="选择规格"
      maskClosable
      closable={closable}
      onClose={onClose}
      style={{ maxHeight: getWindowHeight() * 0.8 }}
    >
      <View style={styles.head}>
        <Image source={{ uri: pictureOf(groups, values) ?? dto.mainImage }} style={styles.picture} />
        <View style={styles.facts}>
          <View style={styles.price}>
            {priceActivity?.kind === 'presale' && <Text style={styles.label}>定金</Text>}
            <Price
              amount={amount}
              free={priceActivity?.kind === 'presale' ? formatYuan(0) : undefined}
              size={26}
            />
          </View>
          <Text numberOfLines={2} style={styles.selected}>
            {missing.length ? toChoose : selectedText(item, selectedSku)}
          </Text>
        </View>
      </View>
      <SheetScroll style={styles.options}>
        {relations.length > 0 && (
          <Relations
            relations={relations}
            itemId={wanted ?? dto.id}
            onSelect={(related) => void changeTo(related)}
          />
        )}
        {groups.map((group) => (
          <Group
            key={group.attrKey}
            group={group}
            values={values}
            skus={skus ?? []}
            onChoose={choice.choose}
          />
        ))}
        <View style={styles.quantity}>
          <Text style={styles.title}>数量</Text>
          <Stepper value={choice.quantity} min={1} max={choice.most} onChange={choice.setQuantity} />
        </View>
      </SheetScroll>
      <View style={styles.buttons}>
        {buttons.map(({ purpose, text, look, disabled }) => (
          <Button
            key={text}
            type={look}
            size="large"
            disabled={disabled}
            loading={wanted !== undefined || isBusy}
            onClick={() => purpose && oneAtATime(confirm)(purpose)}
            style={styles.button}
          >
            {text}
          </Button>
        ))}
      </View>
    </Modal>
  );
}

/** Some values, such as colours, have their own product picture. */
const pictureOf = (groups: readonly SkuAttributeGroup[], values: Values) =>
  groups
    .flatMap(({ skuAttributes }) => skuAttributes ?? [])
    .find(({ attrKey, attrVal, showImage, image }) => showImage && image && values[attrKey] === attrVal)
    ?.image;

interface GroupProps {
  group: SkuAttributeGroup;
  values: Values;
  skus: readonly Sku[];
  onChoose(name: string, value: string): void;
}

const Group = ({ group: { attrKey: title, skuAttributes }, values, skus, onChoose }: GroupProps) => (
  <View style={styles.group} role="radiogroup" aria-label={title}>
    <Text style={styles.title}>{title}</Text>
    <View style={styles.values}>
      {skuAttributes?.map(({ attrKey, attrVal, showImage, image }) => (
        <SkuCheckBox
          key={attrVal}
          label={attrVal}
          checked={values[attrKey] === attrVal}
          disabled={!isOffered(skus, { ...values, [attrKey]: attrVal })}
          onPress={() => onChoose(attrKey, attrVal)}
        >
          {showImage && image ? <Image source={{ uri: image }} style={styles.small} /> : null}
        </SkuCheckBox>
      ))}
    </View>
  </View>
);

interface RelationsProps {
  relations: readonly RelationDetail[];
  itemId: number;
  onSelect(itemId: number): void;
}

const Relations = ({ relations, itemId, onSelect }: RelationsProps) => (
  <View style={styles.group} role="radiogroup" aria-label="选择系列">
    <Text style={styles.title}>选择系列</Text>
    <View style={styles.values}>
      {relations.map(({ id, itemId: related, alias, itemName, icon }) => (
        <SkuCheckBox
          key={id}
          label={alias || itemName || ''}
          checked={related === itemId}
          onPress={() => onSelect(related)}
        >
          {icon ? <Image source={{ uri: icon }} style={styles.small} /> : null}
        </SkuCheckBox>
      ))}
    </View>
  </View>
);

const styles = createStyles({
  head: { flexDirection: 'row', gap: 12, padding: 12, paddingRight: 40 },
  picture: { width: 112, height: 112, borderRadius: theme.radius_md },
  facts: { flex: 1, justifyContent: 'flex-end', gap: 6, paddingBottom: 4 },
  price: { flexDirection: 'row', alignItems: 'baseline', gap: 4 },
  label: { fontSize: theme.font_size_subhead, color: theme.color_price },
  selected: { fontSize: theme.font_size_subhead, lineHeight: 18, color: theme.color_text_secondary },
  options: { flexShrink: 1, paddingHorizontal: 12 },
  group: { paddingVertical: 10, gap: 10 },
  title: { fontSize: theme.font_size_base, fontWeight: '500' },
  values: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  small: { width: 20, height: 20, borderRadius: theme.radius_xs },
  quantity: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 12,
  },
  buttons: { flexDirection: 'row', gap: 10, paddingVertical: 8, paddingHorizontal: 12 },
  button: { flex: 1 },
});
