import { View } from 'react-native';
import { MainPart, useModule, useShop } from '../../app/hub';
import { createStyles } from '../../kit';
import { usePlayer } from '../course/use-player';
import type { RecommendEntry } from '../recommend/records';
import type { FullItem } from '../records';
import { ItemRecommend } from './ItemRecommend';

interface CoursePartsProps {
  item: FullItem;
  /** Whether recommendations are still being loaded. */
  isAwaited: boolean;
  recommended: readonly RecommendEntry[];
  sameAuthor: readonly RecommendEntry[];
}

/** A course's blocks, which replace a book's author, SKU and comment blocks. */
export function CourseParts({ item, isAwaited, recommended, sameAuthor }: CoursePartsProps) {
  const { openLesson } = usePlayer(item);
  const course = useShop((state) => state.item.courses[item.fullItemDTO.item.id]);
  const directory = useModule('CourseDirectory');
  // Until then, what stands below it would be pushed down.
  const isComing = !directory.module && !directory.failed;
  return (
    <>
      <MainPart
        name="CourseDirectory"
        fullItem={item.fullItemDTO}
        {...course}
        onCourseListItemPress={openLesson}
      />
      {isAwaited || isComing ? (
        <View style={styles.place} />
      ) : (
        <ItemRecommend
          sets={[
            { title: '为您推荐', entries: recommended },
            { title: '讲师佳课', entries: sameAuthor },
          ]}
        />
      )}
    </>
  );
}

// As high as the recommended courses, which would push the description down.
const styles = createStyles({ place: { height: 452 } });
