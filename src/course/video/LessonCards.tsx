/*
 * Shows the play list as a horizontal row of cards, and switches the lesson when one is tapped.
 * The list and the current index come from the `lessonPlay` store. A tap only dispatches
 * `setPlaying`; the new index then comes back from the store, marks the card and scrolls the list
 * to it.
 */
import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { linkTo, useDispatch, useShop } from '../../app/hub';
import { ListView, Pressable, Text, createStyles, rem, theme, type ListHandle } from '../../kit';
import { lessonKey } from '../catalogue/PlayList';
import { DirectoryTitle } from '../common/CourseLink';
import { LessonTags, Lock } from '../common/marks';
import type { Course, PlayListEntry } from '../records';

/**
 * The width of a card, 158, plus its margins of 6 on both sides. It must change together with
 * `card` in the styles, or the scrolling drifts further off with each card.
 */
const CARD_EXTENT = 170;

/** The play list under the video, scrolled to the current lesson. */
export function LessonCards({ course, onChoose }: { course: Course; onChoose(): void }) {
  const dispatch = useDispatch();
  const { playList, index } = useShop(({ lessonPlay }) => ({
    playList: lessonPlay.playList,
    index: lessonPlay.playing?.index,
  }));
  const list = useRef<ListHandle>(null);
  // For index 3 the offset is 3 × 170 = 510, scaled by `rem`. Without a current lesson the list
  // goes to its start. It depends on the index alone, so other renders leave the user's own
  // scrolling as it is.
  useEffect(() => list.current?.scrollTo({ x: rem(CARD_EXTENT * (index ?? 0)), animated: false }), [index]);
  const renderRow = (lesson: PlayListEntry) => {
    const isPlaying = lesson.index === index;
    // The index counts from 0, so the first card shows 1.
    const name = `${lesson.index + 1}.${lesson.name}`;
    return (
      <Pressable
        role="button"
        name={[name, isPlaying && '正在播放', !lesson.playable && '未解锁'].filter(Boolean).join('，')}
        onPress={() => {
          // A tap on the current lesson must not restart it, and the parent isn't told of a choice
          // either.
          if (isPlaying) return;
          // Comes before the dispatch, so that the parent knows of the user's choice before the
          // lesson changes.
          onChoose();
          void dispatch({ type: 'lessonPlay/setPlaying', payload: { lessonId: lesson.lessonId } });
        }}
        style={[styles.card, isPlaying && styles.playingCard]}
      >
        <Text numberOfLines={2} style={[!!lesson.lastViewAt && styles.watched, isPlaying && styles.playing]}>
          {name}
        </Text>
        <View style={styles.marks}>
          <LessonTags course={course} lesson={lesson} />
          {!lesson.playable && <Lock />}
        </View>
      </Pressable>
    );
  };
  return (
    <View style={styles.block}>
      <DirectoryTitle total={playList.length} link={linkTo('VideoCatalog')} />
      <ListView
        ref={list}
        horizontal
        rows={playList}
        keyOf={lessonKey}
        renderRow={renderRow}
        showsScrollBar={false}
        label="播放列表"
        contentStyle={styles.cards}
      />
    </View>
  );
}

/**
 * Where a card combines styles, the later one wins: the current lesson is red even if it has been
 * watched before.
 */
const styles = createStyles({
  block: { marginTop: 8, paddingBottom: 16, backgroundColor: theme.white },
  cards: { paddingHorizontal: 6 },
  card: {
    width: 158,
    height: 100,
    justifyContent: 'space-between',
    marginHorizontal: 6,
    padding: 10,
    borderWidth: 1,
    borderColor: theme.fill_grey,
    borderRadius: theme.radius_md,
    backgroundColor: theme.fill_grey,
  },
  playingCard: { borderColor: theme.red, backgroundColor: theme.primary_background },
  watched: { color: theme.color_text_caption },
  playing: { color: theme.red },
  marks: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
