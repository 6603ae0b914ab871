/*
 * Draws one item of the goods sheet: a checkbox and a card on top, and below them the series, SKU
 * and quantity controls. It holds no state. What it shows is read from `row`, and ticks and
 * choices go to the methods of `sheet`, which update the rows and so cause the next render. A
 * disabled item keeps its card but loses the controls.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { linkTo, maxCartCount } from '../../app/hub';
import { isOffered } from '../../item';
import { Checkbox, Image, SkuCheckBox, Stepper, Text, createStyles, getBorderStyle, theme } from '../../kit';
import { PostGoodsCard } from './PostGoodsCard';
import { goodsOf, hasQuantity, isDisabled, type SheetRow, type SheetRows } from './sheet-rows';

/**
 * `sheet` finds the row to change by its `defaultItemId`, so both must come from the same
 * `useSheetRows` call.
 */
interface RowProps {
  row: SheetRow;
  sheet: SheetRows;
}

/** One item of the sheet, with its series, SKU options and quantity. */
export function GoodsSkuSelectItem({ row, sheet, onLeave }: RowProps & { onLeave(): void }) {
  const { itemDetail } = row;
  // True for presale items, items with an unsold status and business type 4. `withRecord` has
  // already cleared their tick, so the disabled box is also unchecked.
  const disabled = isDisabled(itemDetail);
  return (
    <View style={styles.row}>
      <View style={styles.top}>
        <Checkbox
          name={`选择${itemDetail.item.name}`}
          checked={!!row.tick}
          disabled={disabled}
          onChange={(checked) => sheet.setTicked(row, checked)}
          style={styles.tick}
        />
        <PostGoodsCard
          item={goodsOf(itemDetail)}
          size={80}
          from="cart"
          link={linkTo('Item', { itemId: itemDetail.item.id })}
          onPress={onLeave}
          style={styles.card}
        />
      </View>
      {!disabled && <Choices row={row} sheet={sheet} />}
    </View>
  );
}

function Choices({ row, sheet }: RowProps) {
  const { item, skus, itemRelation } = row.itemDetail;
  // A tapped value has to show at once, while its SKU is still loading. `pendingValues` holds the
  // new choice until the answer arrives; `itemDetail`, and with it the card's price, stays the old
  // one meanwhile.
  const values = row.pendingValues ?? row.values;
  return (
    <View style={styles.choices}>
      {!!itemRelation?.itemRelationDetails?.length && (
        <Group title={itemRelation.itemRelationIndex?.name}>
          {itemRelation.itemRelationDetails.map(({ id, itemId, alias, itemName = '' }) => (
            <SkuCheckBox
              key={id}
              label={alias || itemName}
              checked={itemId === item.id}
              onPress={() => sheet.chooseSeries(row, itemId)}
            />
          ))}
        </Group>
      )}
      {item.skuAttributes?.map((group) => (
        <Group key={group.attrKey} title={group.attrKey}>
          {group.skuAttributes.map(({ attrKey, attrVal, unit, showImage, thumbnail }) => {
            // Tests the current choice with just this group's value swapped. With 红 and M chosen,
            // the chip L asks about 红 and L, so whether it is enabled depends on the choices in
            // the other groups, not on M.
            const isAvailable = isOffered(skus ?? [], { ...values, [attrKey]: attrVal });
            return (
              <SkuCheckBox
                key={attrVal}
                label={attrVal + (unit ?? '')}
                checked={values[attrKey] === attrVal}
                disabled={!isAvailable}
                onPress={() => sheet.chooseValue(row, attrKey, attrVal)}
              >
                {showImage && (
                  <Image source={{ uri: thumbnail }} style={[styles.swatch, !isAvailable && styles.pale]} />
                )}
              </SkuCheckBox>
            );
          })}
        </Group>
      ))}
      {hasQuantity(row.itemDetail) && (
        <View style={styles.quantity}>
          <Text kind="note">数量</Text>
          <Stepper
            name={`${item.name}的数量`}
            min={1}
            max={maxCartCount}
            value={row.quantity}
            onChange={(quantity) => sheet.setQuantity(row, quantity)}
          />
        </View>
      )}
    </View>
  );
}

/**
 * The title serves as both the visible text and the group's accessible name.
 */
const Group = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View role="radiogroup" aria-label={title} style={styles.group}>
    <Text kind="note">{title}</Text>
    <View style={styles.chips}>{children}</View>
  </View>
);

/**
 * `choices` is indented by the 44 of `tick`, so the options line up with the card. Change both
 * together.
 */
const styles = createStyles({
  row: { paddingVertical: theme.space_md, paddingRight: theme.space_md, ...getBorderStyle('top') },
  top: { flexDirection: 'row', alignItems: 'center' },
  tick: { width: 44, height: 44, justifyContent: 'center' },
  card: { flex: 1 },
  choices: { paddingLeft: 44, paddingTop: 10, gap: 10 },
  group: { gap: 6 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space_sm },
  swatch: { width: 20, height: 20 },
  pale: { opacity: 0.6 },
  quantity: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
