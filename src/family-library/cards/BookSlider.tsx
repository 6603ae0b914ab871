/*
 * Shows the library as swipeable cards, with a bar that holds either the buttons or a slider.
 * `useCards` owns the loaded window and the current index; swipes and the slider both change them
 * through `goTo`. Only the slider's visibility and its unfinished drag are kept here.
 */
import { useState } from 'react';
import { ActivityIndicator, FailedView, Slider, createStyles } from '../../kit';
import { BottomBar, SvgTouch } from '../shelf/BottomBar';
import type { ModeProps } from '../shelf/library';
import { FamilyLibraryEmpty, LibraryPage } from '../shelf/LibraryPage';
import { BookSwiperList } from './BookSwiperList';
import { useCards } from './use-cards';
import { booksIn } from './window';

/** The card mode: one book at a time, and a slider over the whole library. */
export function FamilyLibraryBookSlider({ library, onToggleMode }: ModeProps) {
  const { window, currentIndex, jumpTo, failed, goTo, restart } = useCards(library.pageType);
  const [sliderMode, setSliderMode] = useState(false);
  // Undefined except during a drag. Position 0 is a real value, so test for undefined and not for
  // truthiness.
  const [dragged, setDragged] = useState<number>();
  const total = window?.total ?? 0;
  // The thumb wins over a jump that is loading, and the jump over the card in view. Dragging to
  // index 39 of 50 shows 40/50 while the card for index 5 is still displayed.
  const counted = dragged ?? jumpTo ?? currentIndex;

  const cards = () => {
    // Applies before the first response only. Once there is a window, a failed load leaves its
    // cards on screen.
    if (!window) return failed && <FailedView retry={restart} />;
    if (!total) return <FamilyLibraryEmpty />;
    return <BookSwiperList window={window} index={currentIndex} library={library} onChange={goTo} />;
  };
  const slider = (
    <>
      <Slider
        name="藏书进度"
        value={counted}
        max={total - 1}
        valueText={(index) => `第${index + 1}本，共${total}本`}
        onChange={setDragged}
        onSlidingComplete={(index) => {
          // If this stayed set, the count would stick at the released position during later
          // swipes.
          setDragged(undefined);
          // Pages are requested on release only, so dragging across the library loads nothing on
          // the way.
          goTo(index);
        }}
        style={styles.slider}
      />
      <SvgTouch name="收起进度条" iconType="closeSlider" onPress={() => setSliderMode(false)} />
    </>
  );
  return (
    <LibraryPage
      library={library}
      books={window ? booksIn(window) : []}
      guideStep={total ? 'STEP-3' : undefined}
      refresh={restart}
      renderBar={(addButton) => (
        <BottomBar count={total ? `${counted + 1}/${total}` : ''}>
          {sliderMode && total > 0 ? (
            slider
          ) : (
            <>
              {total > 0 && (
                <SvgTouch name="展开进度条" iconType="jindu" onPress={() => setSliderMode(true)} />
              )}
              <SvgTouch name="切换到列表模式" iconType="qiehuanliebiaomoshi" onPress={onToggleMode} />
              {addButton}
            </>
          )}
        </BottomBar>
      )}
    >
      {cards()}
      <ActivityIndicator toast animating={jumpTo !== undefined} />
    </LibraryPage>
  );
}

const styles = createStyles({ slider: { flex: 1, alignSelf: 'center' } });
