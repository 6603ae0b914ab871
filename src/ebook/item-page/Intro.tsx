/*
 * Shows the start of a book's description and then its facts, with the category's policy text
 * beneath. Description and facts come from the item passed in; the policy is requested when the
 * component mounts and read from the store once it is there. The full text is left to the
 * EbookItemDetailMore page.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { MainPart, linkTo, useDispatch, useShop } from '../../app/hub';
import { basicAttributesOf } from '../../item';
import type { FullItem } from '../../item/records';
import { Pressable, Svg, Text, createStyles, theme } from '../../kit';
import { PARAGRAPH_STYLE, sectionsOf } from './sections';

/** The start of the book's description, and its facts. */
export function EbookItemIntro({ item }: { item: FullItem }) {
  const dispatch = useDispatch();
  const { item: book } = item.fullItemDTO;
  const { id: itemId, itemCode } = book;
  // Undefined until the request below has been answered, and its block is left out until then.
  const policy = useShop((state) => state.item.outerCategory[itemId]?.policy);
  // Runs again when itemId changes. The void matters: an effect may return only a cleanup
  // function, so the result of dispatch must not be returned.
  useEffect(() => void dispatch({ type: 'item/getOuterCategory', payload: { itemId } }), [dispatch, itemId]);
  // Only the first section is previewed, cut off at a height of 140 by the summary style. The link
  // to the rest depends on there being a section, not on its content, so a first section without
  // content shows 暂无内容 and still offers 查看更多.
  const [summary] = sectionsOf(item);
  // Attributes with an empty value get no row. The !! in these conditions turns an empty string
  // into false, since React Native doesn't allow a bare string directly inside a View.
  const attributes = basicAttributesOf(book);
  return (
    <>
      <View style={styles.block}>
        <Text role="heading" style={styles.heading}>
          内容简介
        </Text>
        {summary?.content ? (
          <View style={styles.summary}>
            <MainPart name="ItemRichText" html={summary.content} paragraphStyle={PARAGRAPH_STYLE} />
          </View>
        ) : (
          <Text style={styles.none}>暂无内容</Text>
        )}
        {summary && (
          <Pressable name="查看更多" link={linkTo('EbookItemDetailMore', { itemId })} style={styles.more}>
            <Text kind="note">查看更多</Text>
            <Svg type="rightx" size={14} color={theme.gray} />
          </Pressable>
        )}
      </View>
      <View style={styles.block}>
        <Text role="heading" style={styles.heading}>
          图书信息
        </Text>
        <View style={styles.facts}>
          {!!itemCode && <Fact name="ISBN" value={itemCode} />}
          {attributes.map(
            ({ attrKey, attrVal }) => !!attrVal && <Fact key={attrKey} name={attrKey} value={attrVal} />,
          )}
          {attributes.length === 0 && <Text style={styles.label}>暂无信息</Text>}
        </View>
        {!!policy && (
          <View style={styles.policy}>
            <MainPart name="ItemRichText" html={policy} paragraphStyle="margin:1em 0;font-size:13px" />
          </View>
        )}
      </View>
    </>
  );
}

/**
 * The label has a fixed width of 80, so the values line up in a column; a long name or value is
 * cut to one line.
 */
const Fact = ({ name, value }: { name: string; value: string }) => (
  <View style={styles.fact}>
    <Text numberOfLines={1} style={styles.label}>
      {name}:
    </Text>
    <Text numberOfLines={1} style={styles.value}>
      {value}
    </Text>
  </View>
);

/**
 * The summary needs both maxHeight and overflow: without hidden, a long text would run over the
 * link below it.
 */
const styles = createStyles({
  block: { marginTop: theme.space_sm, paddingHorizontal: theme.space_xs, backgroundColor: theme.white },
  heading: {
    paddingHorizontal: theme.space_md,
    fontSize: theme.font_size_heading,
    lineHeight: 44,
    fontWeight: '600',
  },
  summary: { maxHeight: 140, overflow: 'hidden' },
  none: { padding: theme.space_md, paddingTop: 0, color: theme.color_text_secondary },
  more: {
    height: theme.touch_height,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    paddingHorizontal: theme.space_md,
  },
  facts: {
    gap: 6,
    marginHorizontal: theme.space_md,
    paddingBottom: theme.space_md,
    borderBottomWidth: 1,
    borderColor: theme.color_border,
  },
  fact: { flexDirection: 'row' },
  label: { width: 80, color: theme.color_text_secondary },
  value: { flex: 1 },
  policy: { paddingBottom: theme.space_xs },
});
