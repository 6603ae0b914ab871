import { useDispatch, useRoute, useShop } from '../../app/hub';
import { itemOnSale } from '../../item';
import { Pagination, createStyles, theme, usePagedList } from '../../kit';
import { lessonSeparator } from '../common/LessonRow';
import { CourseListItem, type OnLessonPress } from './CourseListItem';

/** All lessons of a course, page by page. */
export default function ItemCourseList({ onCourseListItemPress }: { onCourseListItemPress: OnLessonPress }) {
  const { itemId } = useRoute('ItemCourseList').params;
  const dispatch = useDispatch();
  const { course, isPaid } = useShop(({ item }) => ({
    course: item.courses[itemId],
    isPaid: !!itemOnSale(item.items[itemId])?.isPaid,
  }));
  const list = usePagedList(
    { dataList: course?.lessonList, getData: (payload) => dispatch({ type: 'item/getAllLessons', payload }) },
    { itemId, isPaid },
    { reloadOnReturn: true },
  );
  return (
    <Pagination
      list={list}
      renderRow={(lesson, index) => (
        <CourseListItem
          itemData={lesson}
          number={index + 1}
          playStartAt={course?.playStartAt}
          onPress={onCourseListItemPress}
        />
      )}
      separator={lessonSeparator}
      label="目录"
      emptyText="目录为空"
      emptyImgUri="missing"
      hideJump
      showsScrollBar={false}
      style={styles.list}
    />
  );
}

const styles = createStyles({ list: { backgroundColor: theme.white } });
