/*
 * Draws a found book as a row that links to its shop page, with a button that adds the book or, if
 * the library already has it, opens its edit form. Two sources decide which: the check that came
 * with the row, and the store's record of books added since. The second lets a row change its
 * button without reloading the list.
 */
import { View } from 'react-native';
import { linkTo, useDispatch, useEffectState, useNavigation, useShop } from '../../app/hub';
import { ActivityIndicator, Pressable, Svg, Text, createStyles, getBorderStyle, rem, theme } from '../../kit';
import { Cover } from '../Cover';
import type { AddableItem, BookSource } from '../records';

interface AddRowProps {
  item: AddableItem;
  source: BookSource;
  /** Runs before another screen opens. */
  closeModal?(): void;
}

export function FamilyLibraryAddRow({ item, source, closeModal }: AddRowProps) {
  const { itemId, title, subTitle, image } = item;
  // The button is a sibling of the link, not its child, so the two presses stay separate.
  return (
    <View style={styles.row}>
      <Pressable
        name={[title, subTitle].filter(Boolean).join('，')}
        link={linkTo('Item', { itemId })}
        onPress={closeModal}
        feedback="shade"
        tight
        style={styles.item}
      >
        <Cover uri={image} size={108} style={styles.cover} />
        <View style={styles.words}>
          <Text kind="heading" numberOfLines={2}>
            {title}
          </Text>
          <Text kind="note" numberOfLines={1}>
            {subTitle}
          </Text>
        </View>
      </Pressable>
      <FamilyLibraryAddButton item={item} source={source} closeModal={closeModal} />
    </View>
  );
}

function FamilyLibraryAddButton({ item, source, closeModal }: AddRowProps) {
  const { itemId, title, flCheck, checkedAt } = item;
  const dispatch = useDispatch();
  const { push } = useNavigation();
  const added = useShop(({ familyLibrary }) => familyLibrary.addedBooks[itemId]);
  // The row's own check wins. Without one, an add counts only if it is newer than the check:
  // checked at 1000 and added at 1500 gives the added book's id, while a check at 2000 that found
  // nothing overrules the add at 1500.
  const bookId = flCheck?.bookId ?? (added && added.addedAt > checkedAt ? added.bookId : undefined);
  // Tracked by `itemId`, so adding one book does not show a spinner on the others.
  const { loading: isAdding } = useEffectState('familyLibrary/createByItem', itemId);
  const press = () => {
    // Adding leaves the modal open, so the user can go on to add more books. Only the way to the
    // edit form closes it.
    if (!bookId) return void dispatch({ type: 'familyLibrary/createByItem', payload: { itemId, source } });
    closeModal?.();
    return push('FamilyLibraryItemEdit', { id: bookId });
  };
  const caption = bookId ? '编辑藏书' : '加入藏书';
  const color = bookId ? theme.color_text_base : theme.brand_primary;
  return (
    <Pressable
      role="button"
      name={`${caption}：${title}`}
      onPress={press}
      style={[styles.button, { borderColor: bookId ? theme.gainsboro : color }]}
    >
      {isAdding ? (
        <ActivityIndicator size={rem(12)} color={color} />
      ) : (
        <Svg type={bookId ? 'starFull' : 'starEmpty'} size={12} color={color} />
      )}
      <Text style={[styles.caption, { color }]}>{caption}</Text>
    </Pressable>
  );
}

/**
 * The button is placed absolutely in the row's lower right corner, so it lies over the link and
 * takes no width from the words.
 */
const styles = createStyles({
  row: { backgroundColor: theme.white, ...getBorderStyle() },
  item: { flexDirection: 'row', gap: theme.space_md, padding: theme.space_md },
  cover: { borderRadius: theme.radius_sm },
  words: { flex: 1, gap: theme.space_xs },
  button: {
    position: 'absolute',
    right: theme.space_md,
    bottom: theme.space_md,
    height: 28,
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space_xs,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 14,
  },
  caption: { fontSize: theme.font_size_caption },
});
