import { memo, useCallback, useEffect, useRef } from 'react';
import { useShop } from '../../app/hub';
import { ListView, Svg, rem, theme, type IconName, type ListHandle } from '../../kit';
import { LessonRow, lessonSeparator } from '../common/LessonRow';
import { Duration, LessonTags, Lock } from '../common/marks';
import type { Course, PlayListEntry } from '../records';

const ROW_HEIGHT = 69;
const STEPS = 10;

const progressIcons: Record<Course['type'], readonly string[]> = {
  audio: ['yinpinkebiaoqian', ...['', 1, 2, 3, 4, 5, 6, 7, 8, 9].map((mark) => `yinpinkejindu${mark}`)],
  video: ['shipinkebiaoqian', ...[...'abdefghijk'].map((mark) => `shipinkejindu${mark}`)],
};

/** In tenths, rounded up. */
const progressStepOf = (viewAt: number, duration: number) =>
  duration ? Math.min(Math.ceil((STEPS * viewAt) / duration), STEPS) : 0;

export const lessonKey = ({ lessonId }: { lessonId: number }) => lessonId;

/** The lessons of the playing course, initially scrolled near the current one. */
export function PlayList({ onChoose }: { onChoose(lesson: PlayListEntry): void }) {
  const { course, playList, playing } = useShop(({ lessonPlay: { course, playList, playing } }) => ({
    course,
    playList,
    playing,
  }));
  const list = useRef<ListHandle>(null);
  const firstIndex = useRef(playing?.index ?? 0);
  useEffect(
    () => list.current?.scrollTo({ y: rem(ROW_HEIGHT * (firstIndex.current - 2)), animated: false }),
    [],
  );
  const renderRow = useCallback(
    (lesson: PlayListEntry) =>
      course && (
        <Row
          course={course}
          lesson={lesson}
          isPlaying={lesson.lessonId === playing?.lessonId}
          onChoose={onChoose}
        />
      ),
    [course, playing, onChoose],
  );
  return (
    <ListView
      ref={list}
      rows={playList}
      keyOf={lessonKey}
      renderRow={renderRow}
      separator={lessonSeparator}
      label="目录"
    />
  );
}

interface RowProps {
  course: Course;
  lesson: PlayListEntry;
  isPlaying: boolean;
  onChoose(lesson: PlayListEntry): void;
}

const Row = memo(function Row({ course, lesson, isPlaying, onChoose }: RowProps) {
  const step = useShop(({ lessonPlay: { positions } }) =>
    progressStepOf(isPlaying ? positions.currentPosition / 1000 : (lesson.lastViewAt ?? 0), lesson.duration),
  );
  const icon =
    isPlaying && course.type === 'audio' ? 'yinpinkezhengzaiting' : progressIcons[course.type][step];
  return (
    <LessonRow
      number={lesson.sequenceId}
      name={lesson.name}
      tone={step === STEPS ? 'done' : isPlaying ? 'playing' : undefined}
      notes={[isPlaying && '正在播放', !lesson.playable && '未解锁']}
      onPress={() => onChoose(lesson)}
    >
      <Svg type={icon as IconName} size={18} color={theme.red} />
      <Duration value={lesson.duration} />
      <LessonTags course={course} lesson={lesson} />
      {!lesson.playable && <Lock />}
    </LessonRow>
  );
});
