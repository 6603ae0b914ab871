import { Part, useShop } from '../../app/hub';
import type { Lesson } from '../course/records';
import type { RecommendEntry } from '../recommend/records';
import type { FullItem } from '../records';
import { ItemRecommend } from './ItemRecommend';

interface CoursePartsProps {
  item: FullItem;
  onLesson(lesson: Lesson): void;
  recommended: readonly RecommendEntry[];
  sameAuthor: readonly RecommendEntry[];
}

/** What a course has in place of a book's author, choice and comments. */
export function CourseParts({ item, onLesson, recommended, sameAuthor }: CoursePartsProps) {
  const { id, extra } = item.fullItemDTO.item;
  const course = useShop((state) => state.item.courses[id]);
  const { author, docentImage, docentBrief } = extra ?? {};
  return (
    <>
      {author && docentImage && docentBrief ? (
        <Part name="CourseAuthorInfo" docent={author} imageUrl={docentImage} detail={docentBrief} />
      ) : null}
      <Part name="CourseDirectory" fullItem={item.fullItemDTO} {...course} onCourseListItemPress={onLesson} />
      <ItemRecommend
        sets={[
          { title: '为您推荐', entries: recommended },
          { title: '讲师佳课', entries: sameAuthor },
        ]}
      />
    </>
  );
}
