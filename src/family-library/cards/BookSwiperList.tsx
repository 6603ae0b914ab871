/*
 * Draws the cards around the current one and hands them to `CardTrack`, which moves them and
 * reports the card a swipe ends on. The parent answers `onChange` with a new `index`, and the
 * drawn range follows it. Two link buttons cover the visible edges of the neighbouring cards.
 */
import { View } from 'react-native';
import { lastOf } from '../../base/arrays';
import { Boundary, Pressable, coveredProps, createStyles, rem, useWindowWidth } from '../../kit';
import { bookLabel, bookLink, type Library } from '../shelf/library';
import { FamilyLibraryBookCard } from './BookCard';
import { CardTrack } from './CardTrack';
import { CARD_OFFSET, CARD_STEP, CARD_WIDTH, GLIDE_CARDS } from './swipe';
import { bookAt, holds, type BookWindow } from './window';

interface BookSwiperListProps {
  window: BookWindow;
  /**
   * Must lie inside `window`. Then at least this card is drawn, and the row has a first and a
   * last.
   */
  index: number;
  library: Library;
  onChange(index: number): void;
}

/** Cards are positioned by their index in the library, so loading pages never shifts the row. */
export function BookSwiperList({ window, index, library, onChange }: BookSwiperListProps) {
  const margin = (useWindowWidth() - rem(CARD_WIDTH)) / 2;
  const step = rem(CARD_STEP);
  const near = Array.from({ length: 2 * GLIDE_CARDS + 1 }, (_, place) => index - GLIDE_CARDS + place);
  // For index 5 with two cards on each side, places 3 to 7 are tried. Places before the first book
  // or on pages not loaded drop out, which also limits how far a swipe can go.
  const drawn = near.filter((place) => holds(window, place));
  // Neighbouring cards are hidden from the keyboard and assistive tech, so a button over their visible edge
  // takes the tap.
  const edgeOf = (place: number, name: string, left: number) => {
    const book = bookAt(window, place);
    // The buttons move with the row, so `index * step` cancels its shift. With a margin of 30, a
    // step of 300 and a gap of 12, card 2 gets buttons 18 wide at 600 and 930.
    const box = { left: index * step + left, width: margin - rem(CARD_OFFSET) };
    return (
      book && (
        <Pressable
          name={`${name}：${bookLabel(book)}`}
          link={bookLink(library, book)}
          feedback="none"
          tight
          style={[styles.place, box]}
        />
      )
    );
  };
  return (
    <CardTrack row={{ index, step, first: drawn[0]!, last: lastOf(drawn)! }} onChange={onChange}>
      {drawn.map((place) => {
        const book = bookAt(window, place);
        // Keyed by place, so a card that stays in range after a swipe is kept and not mounted
        // again.
        return (
          <View
            key={place}
            style={[styles.place, { left: margin + place * step }]}
            {...coveredProps(place !== index)}
          >
            <Boundary resetKey={book}>
              <FamilyLibraryBookCard book={book} library={library} />
            </Boundary>
          </View>
        );
      })}
      {edgeOf(index - 1, '上一本', 0)}
      {edgeOf(index + 1, '下一本', margin + step)}
    </CardTrack>
  );
}

const styles = createStyles({
  place: { position: 'absolute', top: 12, bottom: 12, width: CARD_WIDTH, justifyContent: 'center' },
});
