import { View } from 'react-native';
import { linkTo } from '../../app/hub';
import type { ItemId } from '../../base/item-types';
import { Boundary, Button, NavLine, createStyles, theme } from '../../kit';
import { ItemEvaluationChild } from './ItemEvaluationChild';
import type { ItemCommentSummary } from './records';

interface CommentsBlockProps {
  itemId: ItemId;
  comments?: ItemCommentSummary | null;
}

/** The first comment, and the way to all of them. */
export function CommentsBlock({ itemId, comments }: CommentsBlockProps) {
  const first = comments?.commentList?.find(Boolean);
  const total = comments?.total ?? 0;
  const allComments = linkTo('ItemComments', { itemId });
  return (
    <View style={styles.block}>
      <NavLine hideBorder link={allComments}>
        {`用户评论(${total})`}
      </NavLine>
      {total > 0 && first && (
        <>
          <Boundary resetKey={first}>
            <ItemEvaluationChild {...first} />
          </Boundary>

          <Button type="ghost" size="small" link={allComments} style={styles.all}>
            查看所有评论
          </Button>
        </>
      )}
    </View>
  );
}
export default CommentsBlock;

const styles = createStyles({
  block: { marginTop: 8, backgroundColor: theme.white },
  all: { alignSelf: 'center', marginBottom: 14 },
});
