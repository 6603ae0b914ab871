/*
 * Draws the lists of studied, bought and favourite courses. LearningList and CollectList show
 * NoCourses for an empty array, and otherwise hand their rows to a ListView that draws each
 * through CourseRow or FavoriteRow. Both rows share Card for the cover and name and put their own
 * details below it. A course's status decides its text, its look and where a tap leads, while a
 * favourite links to its item and can be swiped away.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { getItemTagType, linkTo, useDispatch, useNavigation, withDevicePrice } from '../../app/hub';
import {
  Image,
  ListView,
  MarkerText,
  Pressable,
  Price,
  Progress,
  Text,
  createStyles,
  markerLabel,
  priceText,
  theme,
} from '../../kit';
import { lessonSeparator } from '../common/LessonRow';
import { openLesson } from '../common/open-lesson';
import type { CourseFavorite, MyLessonCourse } from '../records';
import { NoCourses, SwipeRow } from './parts';

const OFF_SALE = -1;
/**
 * A status that has no entry here counts as usable, so the lookup doubles as the validity test in
 * CourseRow.
 */
const invalidTexts: Record<number, string> = {
  0: '已失效，需购买',
  [OFF_SALE]: '已下架',
  [-2]: '已失效',
  [-3]: '已失效',
};

/**
 * These three stand outside the components, so ListView gets the same functions on each render.
 */
const courseKey = ({ itemId }: MyLessonCourse) => itemId;
const drawCourse = (course: MyLessonCourse) => <CourseRow course={course} />;
const drawFavorite = (favorite: CourseFavorite) => <FavoriteRow favorite={favorite} />;

export const LearningList = ({ courses }: { courses: readonly MyLessonCourse[] }) =>
  courses.length ? (
    <ListView
      rows={courses}
      keyOf={courseKey}
      renderRow={drawCourse}
      separator={lessonSeparator}
      label="课程"
    />
  ) : (
    <NoCourses />
  );

export const CollectList = ({ favorites }: { favorites: readonly CourseFavorite[] }) =>
  favorites.length ? (
    <ListView rows={favorites} renderRow={drawFavorite} separator={lessonSeparator} label="收藏" />
  ) : (
    <NoCourses />
  );

/**
 * The status text goes into both the visible line and the accessible name, so a change to it
 * reaches screen readers too.
 */
function CourseRow({ course }: { course: MyLessonCourse }) {
  const { navigate } = useNavigation();
  const { itemId, name, coverUrl, fileType, status } = course;
  const progressCount = course.progressCount || 0;
  const totalCount = course.totalCount || 0;
  // Undefined for a usable course, although the type of the map says string.
  const invalidText = invalidTexts[status];
  // The owner of a course can still use it after it goes off sale.
  const isExpired = !!invalidText && status !== OFF_SALE;
  // Rounded down, so 2 of 3 chapters give 66 and 100 needs all of them. Without the check on
  // totalCount, 0 of 0 would give NaN.
  const percent = totalCount > 0 ? Math.floor((100 * progressCount) / totalCount) : 0;
  const statusText = invalidText ?? `已学习${progressCount}/${totalCount}章节 进度${percent}%`;
  // A missing fileType gives no marker, 1 is audio and other values count as video.
  const type = fileType == null ? undefined : fileType === 1 ? 'audio' : 'video';
  // The expired check must come first, or an expired audio course would open its catalogue instead
  // of the item page. A course without a fileType ends in the last branch and opens as video.
  const open = () => {
    if (isExpired) navigate('Item', { itemId });
    else if (type === 'audio') navigate('LessonCatalog', { itemId });
    else openLesson('video', itemId);
  };
  return (
    <Pressable
      role="button"
      name={[name, statusText, type && markerLabel(type)].filter(Boolean).join('，')}
      namedByContent={!!invalidText}
      feedback="shade"
      tight
      onPress={open}
      style={styles.row}
    >
      <Card uri={coverUrl} name={name} isInvalid={!!invalidText} isGrey={isExpired}>
        <Progress percent={percent} barStyle={isExpired && styles.greyBar} />
        <View style={styles.line}>
          <Text kind="tiny">{statusText}</Text>
          {type && <MarkerText type={type} />}
        </View>
      </Card>
    </Pressable>
  );
}

/**
 * Deleting takes the favourite's own `id`, while the link takes `targetId`, the item it points to.
 * The two must not be swapped.
 */
function FavoriteRow({ favorite: { id, targetId, extra } }: { favorite: CourseFavorite }) {
  const dispatch = useDispatch();
  // The model drops favourites without `extra` on loading; this check also satisfies the type. It
  // stands after useDispatch because hooks must run on each render.
  if (!extra) return null;
  // The row shows the lowPrice that comes back from withDevicePrice, not extra.price itself.
  const { lowPrice: price } = withDevicePrice({ lowPrice: extra.price, iosPrice: extra.iosPrice });
  const type = getItemTagType(extra);
  return (
    <SwipeRow
      onDelete={() => void dispatch({ type: 'myLearning/collectBatchDelete', payload: { ids: [id] } })}
    >
      <Pressable
        name={[extra.name, priceText(price), markerLabel(type)].join('，')}
        link={linkTo('Item', { itemId: targetId })}
        feedback="shade"
        tight
        style={styles.row}
      >
        <Card uri={extra.mainImage} name={extra.name}>
          <View style={styles.line}>
            <Price amount={price} />
            {type && <MarkerText type={type} />}
          </View>
        </Card>
      </Pressable>
    </SwipeRow>
  );
}

/**
 * Two flags, because an off-sale course gets the veil but keeps its normal colours, while an
 * expired one gets both the veil and the grey.
 */
interface CardProps {
  uri?: string;
  name: string;
  isInvalid?: boolean;
  isGrey?: boolean;
  children: ReactNode;
}

/**
 * Returns a fragment, so the cover and the words become direct children of the caller's `row`
 * style and are laid out side by side by it.
 */
const Card = ({ uri, name, isInvalid, isGrey, children }: CardProps) => (
  <>
    <View>
      <Image source={{ uri }} resizeMode="cover" style={styles.cover} />
      {isInvalid && (
        <View style={[StyleSheet.absoluteFill, styles.veil]}>
          <Text style={styles.veilText}>失效</Text>
        </View>
      )}
    </View>
    <View style={styles.words}>
      <View style={styles.grow}>
        <Text kind="heading" numberOfLines={2} style={[styles.name, isGrey && styles.grey]}>
          {name}
        </Text>
      </View>
      {children}
    </View>
  </>
);

/**
 * In veilText a width and line height of 48 with a radius of 24 make a round badge, and overflow
 * clips the background to it.
 */
const styles = createStyles({
  row: { flexDirection: 'row', gap: 12, padding: 12, backgroundColor: theme.white },
  cover: { width: 138, height: 78, borderRadius: theme.radius_sm },
  veil: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: theme.radius_sm,
    backgroundColor: theme.fill_mask,
  },
  veilText: {
    width: 48,
    borderRadius: 24,
    backgroundColor: theme.color_text_base,
    color: theme.white,
    lineHeight: 48,
    textAlign: 'center',
    overflow: 'hidden',
  },
  words: { flex: 1, gap: 6 },
  // Not on the name itself: a box taller than two lines would show the top of a third.
  grow: { flexGrow: 1 },
  name: { lineHeight: 20 },
  grey: { color: theme.gray },
  greyBar: { backgroundColor: theme.color_text_disabled },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
