/*
 * Lists the finished downloads grouped by course, with the first lessons of each course shown and
 * the rest behind a fold button. Downloaded owns the fold state and passes it down to
 * ItemCollection. Ticks and edit mode come from useSelection, which the course headers, the lesson
 * rows and the EditBar share through the model. A tap on a lesson therefore either ticks it or
 * opens it, depending on that shared mode.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { linkTo } from '../../app/hub';
import { Checkbox, Image, ListView, Pressable, Svg, Text, createStyles, theme } from '../../kit';
import { lessonKey } from '../catalogue/PlayList';
import { LessonRow } from '../common/LessonRow';
import { Duration, Tag, TypeIcon } from '../common/marks';
import { openLesson } from '../common/open-lesson';
import { getFinishedDataGroupByItem } from '../downloads/manager';
import { useFinishedDownloads } from '../downloads/use-downloads';
import type { DownloadedCourse } from '../records';
import { EditBar, NoCourses, SwipeRow, useSelection } from './parts';

/**
 * The fold button appears only above this number: a course with 3 lessons has none, and one with 4
 * hides a single lesson.
 */
const FOLDED_LESSONS = 3;

export function Downloaded() {
  const groups = getFinishedDataGroupByItem(useFinishedDownloads());
  // Kept here because rows unmount when they scroll out of the window.
  const [unfoldedIds, setUnfoldedIds] = useState<readonly number[]>([]);
  // Must stay below the hooks, which have to run on each render even when there is nothing to
  // list.
  if (!groups.length) return <NoCourses />;
  const renderRow = (group: DownloadedCourse) => {
    // Only unfolded courses are recorded, so a course that has just appeared starts folded without
    // any setup.
    const fold = !unfoldedIds.includes(group.itemId);
    // Builds a new array rather than changing the old one, since React skips a state update that
    // gets the same reference.
    const toggleFold = () =>
      setUnfoldedIds(fold ? [...unfoldedIds, group.itemId] : unfoldedIds.filter((id) => id !== group.itemId));
    return <ItemCollection group={group} fold={fold} onFold={toggleFold} />;
  };
  // The EditBar gets the lessons of all groups, folded ones included, so its select-all box also
  // covers lessons that aren't on screen.
  return (
    <>
      <ListView rows={groups} keyOf={({ itemId }) => itemId} renderRow={renderRow} label="已下载" />
      <EditBar tab="downloaded" allIds={groups.flatMap(({ lessonList }) => lessonList.map(lessonKey))} />
    </>
  );
}

/**
 * The fold state comes from the parent, so `onFold` only reports the tap.
 */
interface ItemCollectionProps {
  group: DownloadedCourse;
  fold: boolean;
  onFold(): void;
}

/** One course's finished lessons. */
function ItemCollection({
  group: { itemId, itemName, coverUrl, lessonList },
  fold,
  onFold,
}: ItemCollectionProps) {
  // In edit mode the lesson's checkbox has no handler of its own; the press on the whole row does
  // the toggling.
  const { isEditing, has, toggle, remove } = useSelection('downloaded');
  // Taken from the full lessonList, not the folded slice, so the header's checkbox also acts on
  // the hidden lessons.
  const ids = lessonList.map(lessonKey);
  // Names what a tap will do, not the present state: a folded course reads 展开.
  const foldText = fold ? '展开' : '收起';
  return (
    <View style={styles.group}>
      <View style={styles.header}>
        {isEditing && <Checkbox name={itemName} checked={has(ids)} onChange={() => toggle(ids)} />}
        <Pressable name={itemName} link={linkTo('Item', { itemId })} style={styles.course}>
          <Image source={{ uri: coverUrl }} resizeMode="cover" style={styles.cover} />
          <Text kind="heading" numberOfLines={1} style={styles.name}>
            {itemName}
          </Text>
          <Svg type="rightx" size={12} color={theme.gray} />
        </Pressable>
      </View>
      {lessonList
        .slice(0, fold ? FOLDED_LESSONS : undefined)
        .map(({ lessonId, sequenceId, lessonName, type, duration }) => (
          <SwipeRow key={lessonId} onDelete={() => remove([lessonId])}>
            <LessonRow
              number={sequenceId}
              name={lessonName}
              checked={isEditing ? has([lessonId]) : undefined}
              before={isEditing && <Checkbox checked={has([lessonId])} style={styles.box} />}
              onPress={() => (isEditing ? toggle([lessonId]) : openLesson(type, itemId, lessonId))}
            >
              <TypeIcon type={type} />
              <Duration value={duration} />
              <Tag type="downloaded" />
            </LessonRow>
          </SwipeRow>
        ))}
      {lessonList.length > FOLDED_LESSONS && (
        <Pressable role="button" name={foldText} expanded={!fold} onPress={onFold} style={styles.fold}>
          <Text kind="note">{foldText}</Text>
          <Svg type={fold ? 'zhankai' : 'shouqi'} size={12} color={theme.gray} />
        </Pressable>
      )}
    </View>
  );
}

/**
 * `course` and `name` take the free width, which keeps the arrow at the right end of the header.
 */
const styles = createStyles({
  group: { marginBottom: 8, backgroundColor: theme.white },
  header: { height: 70, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12 },
  course: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  cover: { width: 80, height: 44, borderRadius: theme.radius_sm },
  name: { flex: 1 },
  box: { alignSelf: 'flex-start' },
  fold: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
});
