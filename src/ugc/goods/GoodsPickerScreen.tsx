/*
 * Lets the user pick up to MAX_GOODS items for a post from a list of purchases or search results.
 * The search text decides which of two paged lists is shown, and both feed the same selection.
 * That selection starts from postItemList in the store and stays local until the confirm button
 * writes it back and leaves. Thumbnails in the footer show what is chosen and remove it when
 * pressed.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useDispatch, useNavigation, useShop } from '../../app/hub';
import {
  BasePage,
  Image,
  Pagination,
  Pressable,
  SearchHeader,
  Svg,
  Text,
  Toast,
  createStyles,
  getBorderStyle,
  safeBottom,
  theme,
  usePagedList,
  useRowShield,
} from '../../kit';
import postEmpty from '../common/post-empty.png';
import type { ChosenGoods } from '../records';
import { MAX_GOODS, businessTypes } from '../tables';
import { getPurchases, searchGoods } from './candidates';
import { PostGoodsCard } from './PostGoodsCard';
import { unsoldText, type Candidate } from './prices';

/** Why an item can't be added to the selection, or undefined. */
function refusalOf(chosen: readonly ChosenGoods[], { id }: ChosenGoods) {
  // The limit is checked first, so with a full selection even a duplicate gets the message about
  // the limit.
  if (chosen.length >= MAX_GOODS) return `最多可选${MAX_GOODS}个商品`;
  return chosen.some((goods) => goods.id === id) ? '不可重复添加同一商品' : undefined;
}

/** Selects a post's goods from purchases or by search. The editor gets them only after "确定". */
export default function GoodsPickerScreen() {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const buyerId = useShop(({ user }) => user.baseUser.id);
  // useState takes the store's list only on the first render, so later changes to the store don't
  // overwrite the selection.
  const [chosen, setChosen] = useState(useShop(({ ugc }) => ugc.postItemList));
  useRowShield(chosen.length);
  /** The search text; empty while the purchases are shown. */
  const [name, setName] = useState('');
  const recent = usePagedList(getPurchases, { buyerId });
  // Waits for a search text. The purchases keep their own list meanwhile, so clearing the search
  // shows them again.
  const found = usePagedList(searchGoods, { name }, { enabled: !!name });
  const list = name ? found : recent;

  // shown is what the card draws, and goods is what the selection stores and compares by id.
  const drawRow = ({ shown, goods }: Candidate) => {
    const isUnsold = !!unsoldText(shown);
    const refusal = refusalOf(chosen, goods);
    // An unsold item has no add button in search results and a disabled one among the purchases. A
    // refused item only looks disabled: it stays pressable so that a toast can give the reason.
    return (
      <PostGoodsCard item={shown} style={styles.row}>
        {!(isUnsold && name) && (
          <Pressable
            role="button"
            name={`添加${shown.name ?? ''}`}
            disabled={isUnsold}
            onPress={() => (refusal ? Toast.info(refusal) : setChosen([...chosen, goods]))}
            style={styles.add}
          >
            <Svg
              type="tianjiaanniu"
              size={26}
              color={isUnsold || refusal ? theme.fill_disabled : theme.brand_primary}
            />
          </Pressable>
        )}
      </PostGoodsCard>
    );
  };
  const confirm = () => {
    // Replaces the whole list, so removals take effect as well as additions.
    dispatch({ type: 'ugc/setState', payload: { postItemList: chosen } });
    Toast.info(`已添加${chosen.length}个商品`);
    goBack();
  };

  // Searching the same text again restarts the list, because setting an equal name would change
  // nothing and so request nothing. The heading waits until the purchases are ready, and a refresh
  // reloads whichever list is shown.
  return (
    <BasePage
      heading="添加商品"
      header={
        <SearchHeader
          name="搜索商品"
          placeholder="搜索商品"
          onSearch={(text) => (text === name ? void found.restart() : setName(text))}
          onCleared={() => setName('')}
        />
      }
      handleRefresh={list.reload}
      style={styles.page}
    >
      <Pagination
        list={list}
        renderRow={drawRow}
        header={
          !name &&
          recent.status === 'ready' && (
            <Text role="heading" kind="section" style={styles.heading}>
              最近购买
            </Text>
          )
        }
        emptyImgUri={postEmpty}
        emptyText="暂无商品"
        hideJump
      />
      <View style={[styles.footer, { paddingBottom: safeBottom }]}>
        <View style={styles.chosen}>
          {chosen.map((goods) => (
            <Thumbnail
              key={goods.id}
              goods={goods}
              onRemove={() => setChosen(chosen.filter((one) => one !== goods))}
            />
          ))}
          {!chosen.length && (
            <View style={styles.tip}>
              <Text kind="note">请点击“</Text>
              <Svg type="tianjiaanniu" name="添加" size={16} color={theme.brand_primary} />
              <Text kind="note">”来添加商品到帖子</Text>
            </View>
          )}
        </View>
        <Pressable
          role="button"
          name={`确定，${chosen.length}/${MAX_GOODS}`}
          onPress={confirm}
          style={styles.confirm}
        >
          <Text style={styles.confirmText}>确定</Text>
          <Text kind="tiny" style={styles.confirmText}>
            {chosen.length}/{MAX_GOODS}
          </Text>
        </Pressable>
      </View>
    </BasePage>
  );
}

/**
 * The whole picture is the button, not just the cross. The type label appears only if
 * businessTypes has a text for it.
 */
const Thumbnail = ({ goods, onRemove }: { goods: ChosenGoods; onRemove(): void }) => (
  <Pressable role="button" name={`移除${goods.name}`} onPress={onRemove}>
    <Image source={{ uri: goods.mainImage }} style={styles.thumbnail} />
    {businessTypes[goods.businessType ?? 0] && (
      <Text style={styles.type}>{businessTypes[goods.businessType!]}</Text>
    )}
    <View style={styles.cross}>
      <Svg type="close" size={10} color={theme.white} />
    </View>
  </Pressable>
);

/**
 * chosen takes the free width, which keeps the confirm button at the right. cross has negative
 * offsets, so it sticks out over the corner of its thumbnail.
 */
const styles = createStyles({
  page: { backgroundColor: theme.white },
  heading: { paddingTop: theme.space_md, paddingHorizontal: theme.space_lg },
  row: { paddingVertical: 10, paddingHorizontal: theme.space_lg },
  add: { width: 44, height: 36, alignItems: 'flex-end', justifyContent: 'flex-end' },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: theme.space_md,
    ...getBorderStyle('top'),
  },
  chosen: { flex: 1, height: 72, flexDirection: 'row', alignItems: 'center', gap: 10 },
  tip: { flexDirection: 'row', alignItems: 'center' },
  thumbnail: { width: 48, height: 48, borderRadius: theme.radius_sm },
  type: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    textAlign: 'center',
    fontSize: theme.font_size_icontext,
    color: theme.white,
    backgroundColor: theme.fill_toast,
  },
  cross: {
    position: 'absolute',
    top: -6,
    right: -6,
    padding: 3,
    borderRadius: 8,
    backgroundColor: theme.dark,
  },
  confirm: {
    width: 54,
    height: 54,
    borderRadius: 27,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.brand_primary,
  },
  confirmText: { color: theme.white, lineHeight: 16 },
});
