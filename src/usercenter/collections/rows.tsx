import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { CollectedItem, CollectedPlace, CollectedPost } from '../../accounts/user-data/records';
import { linkTo, MainPart, showNickName } from '../../app/hub';
import { Avatar, Image, Pressable, SwipeAction, Text, createStyles, theme } from '../../kit';

interface RowProps<Row> {
  row: Row;
  onDelete(): void;
}

const Deletable = ({ onDelete, children }: { onDelete(): void; children: ReactNode }) => (
  <SwipeAction autoClose right={[{ text: '删除', onPress: onDelete }]} style={styles.swipe}>
    {children}
  </SwipeAction>
);

export const ItemRow = ({ row, onDelete }: RowProps<CollectedItem>) => (
  <Deletable onDelete={onDelete}>
    {/* Reserves the card's height while its chunk loads: with zero-height rows the list would request every page. */}
    <View style={styles.item}>
      <MainPart name="ItemListItem" rowData={{ ...row, id: row.itemId }} style={styles.itemCard} />
    </View>
  </Deletable>
);

/** A library or one of its activities. Neither has a page in this app. */
export function PlaceRow({ row, isActivity, onDelete }: RowProps<CollectedPlace> & { isActivity?: boolean }) {
  const { name, image, imageUrl, isDelete } = row.extra ?? {};
  const frame = isActivity ? styles.activity : styles.library;
  return (
    <Deletable onDelete={onDelete}>
      <View style={[styles.card, styles.line]}>
        {isDelete === 'false' ? (
          <Image source={{ uri: isActivity ? image : imageUrl }} resizeMode="cover" style={frame} />
        ) : (
          <View style={[frame, styles.gone]}>
            <Text kind="note">已失效</Text>
          </View>
        )}
        <Text numberOfLines={isActivity ? 2 : 1} style={styles.name}>
          {name}
        </Text>
      </View>
    </Deletable>
  );
}

export function PostRow({ row, onDelete }: RowProps<CollectedPost>) {
  const { title, brief, publishedAt } = row;
  const author = showNickName(row.nickName, row.mobile);
  return (
    <Deletable onDelete={onDelete}>
      <Pressable
        name={[author, publishedAt, title, brief].filter(Boolean).join('，')}
        link={linkTo('PostDetail', { id: row.postId })}
        feedback="shade"
        style={styles.card}
      >
        <View style={styles.line}>
          <Avatar uri={row.avatar} size={36} />
          <View style={styles.fill}>
            <Text numberOfLines={1}>{author}</Text>
            <Text kind="tiny">{publishedAt}</Text>
          </View>
        </View>
        <Text kind="heading" numberOfLines={1}>
          {title}
        </Text>
        <Text numberOfLines={2} style={styles.brief}>
          {brief}
        </Text>
      </Pressable>
    </Deletable>
  );
}

const styles = createStyles({
  swipe: { marginTop: theme.space_sm, marginHorizontal: theme.space_md, borderRadius: theme.radius_md },
  item: { minHeight: 128, backgroundColor: theme.white },
  itemCard: { marginBottom: 0 },
  card: { padding: theme.space_md, gap: theme.space_sm, backgroundColor: theme.white },
  line: { flexDirection: 'row', alignItems: 'center', gap: theme.space_md },
  fill: { flex: 1 },
  library: { width: 64, height: 64, borderRadius: theme.radius_sm },
  activity: { width: 131, height: 64, borderRadius: theme.radius_sm },
  gone: { alignItems: 'center', justifyContent: 'center', backgroundColor: theme.fill_grey },
  name: { flex: 1, fontSize: theme.font_size_heading },
  brief: { color: theme.color_text_secondary },
});
