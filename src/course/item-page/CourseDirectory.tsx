import { View } from 'react-native';
import { Pending, linkTo, useDispatch, useOnReturn } from '../../app/hub';
import type { CourseState } from '../../item/course/records';
import type { FullItem } from '../../item/records';
import { Text, createStyles, theme } from '../../kit';
import { DirectoryTitle } from '../common/CourseLink';
import CourseAuthorInfo from './CourseAuthorInfo';
import { CourseListItem, type OnLessonPress } from './CourseListItem';

interface CourseDirectoryProps extends Partial<CourseState> {
  fullItem: FullItem['fullItemDTO'];
  onCourseListItemPress: OnLessonPress;
}

/** The course's docent, its lesson count and its first lesson. */
export default function CourseDirectory({ fullItem, ...lessons }: CourseDirectoryProps) {
  const { author, docentImage, docentBrief } = fullItem.item.extra ?? {};
  return (
    <>
      {author && docentImage && docentBrief ? (
        <CourseAuthorInfo docent={author} imageUrl={docentImage} detail={docentBrief} />
      ) : null}
      <Directory fullItem={fullItem} {...lessons} />
    </>
  );
}

function Directory({ fullItem, lessonTemp, playStartAt, onCourseListItemPress }: CourseDirectoryProps) {
  const { id: itemId, shopId } = fullItem.item;
  const dispatch = useDispatch();
  // The lesson may have been studied or downloaded meanwhile.
  useOnReturn(() => {
    const { isPaid } = lessonTemp?.data ?? {};
    if (isPaid) void dispatch({ type: 'item/getFirstLesson', payload: { itemId, isPaid } });
  });
  if (!lessonTemp)
    return (
      <View style={[styles.block, styles.waiting]}>
        <Pending inline effect="item/getFirstLesson" id={itemId} />
      </View>
    );
  return (
    <View style={styles.block}>
      <DirectoryTitle total={lessonTemp.total} link={linkTo('ItemCourseList', { itemId, shopId })} />
      {lessonTemp.data ? (
        <CourseListItem
          itemData={lessonTemp.data}
          number={1}
          playStartAt={playStartAt}
          onPress={onCourseListItemPress}
        />
      ) : (
        <Text kind="note" style={styles.none}>
          暂无目录
        </Text>
      )}
    </View>
  );
}

const styles = createStyles({
  block: { marginTop: 8, backgroundColor: theme.white },
  // As high as the title and a lesson, so that what stands below stays there.
  waiting: { minHeight: 112 },
  none: { padding: 16, textAlign: 'center' },
});
