import { View } from 'react-native';
import { Boundary, coveredProps, createStyles, rem, useWindowWidth } from '../../kit';
import type { Library } from '../shelf/library';
import { FamilyLibraryBookCard } from './BookCard';
import { CardTrack } from './CardTrack';
import { CARD_STEP, CARD_WIDTH, GLIDE_CARDS } from './swipe';
import { bookAt, holds, type BookWindow } from './window';

interface BookSwiperListProps {
  window: BookWindow;
  index: number;
  library: Library;
  onChange(index: number): void;
}

/** A card's place follows from its index in the library, so no load of pages moves the row. */
export function BookSwiperList({ window, index, library, onChange }: BookSwiperListProps) {
  const margin = (useWindowWidth() - rem(CARD_WIDTH)) / 2;
  const step = rem(CARD_STEP);
  const near = Array.from({ length: 2 * GLIDE_CARDS + 1 }, (_, place) => index - GLIDE_CARDS + place);
  const drawn = near.filter((place) => holds(window, place));
  return (
    <CardTrack row={{ index, step, first: drawn[0]!, last: drawn.at(-1)! }} onChange={onChange}>
      {drawn.map((place) => {
        const book = bookAt(window, place);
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
    </CardTrack>
  );
}

const styles = createStyles({
  place: { position: 'absolute', top: 12, bottom: 12, width: CARD_WIDTH, justifyContent: 'center' },
});
