import { useEffectEvent, useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { Part, useDispatch, useIsFocused, useShop } from '../../app/hub';
import { BasePage, Notice, createStyles, theme } from '../../kit';
import { FamilyLibraryAddMenu, type AddStep } from '../add/AddMenu';
import emptyPicture from '../images/bookrack-empty.png';
import type { FavoriteBook } from '../records';
import { hasShare, libraryShareData } from '../share';
import { SvgTouch } from './BottomBar';
import { CoachMarks, type GuideStep } from './CoachMarks';
import { isOwn, type Library } from './library';

const LONG_TITLE_LENGTH = 10;

interface LibraryPageProps {
  library: Library;
  /** The books loaded so far. */
  books: readonly FavoriteBook[];
  /** The step of the guide that fits what is shown. */
  guideStep: GuideStep | undefined;
  /** Loads the first page again. */
  refresh(): unknown;
  /** Replaces the default header. */
  header?: ReactNode;
  /** `addButton` is empty for a shared library. */
  renderBar(addButton: ReactNode): ReactNode;
  children: ReactNode;
}

/** The frame shared by grid and card mode: title, sharing, adding and the guide. */
export function LibraryPage({
  library,
  books,
  guideStep,
  refresh,
  header,
  renderBar,
  children,
}: LibraryPageProps) {
  const user = useShop((state) => state.user.baseUser);
  const [addStep, setAddStep] = useState<AddStep>();
  const own = isOwn(library);
  useRefreshAfterChange(own && !addStep, refresh);

  const title = own ? '家庭图书馆' : `${library.sharerNickName}的家庭图书馆`;
  const share = hasShare && own && books.length > 0 && (
    <Part name="Share" shareData={libraryShareData(user, books)} color={theme.brand_primary} />
  );
  return (
    <View style={styles.fill}>
      <BasePage
        title={title}
        titleStyle={title.length > LONG_TITLE_LENGTH && styles.longTitle}
        header={header}
        rightContent={share}
        handleRefresh={books.length ? undefined : refresh}
      >
        <View style={styles.fill}>{children}</View>
        {renderBar(
          own && <SvgTouch name="添加藏书" iconType="tianjiacangshu" onPress={() => setAddStep('menu')} />,
        )}
      </BasePage>
      {own && <FamilyLibraryAddMenu step={addStep} onStep={setAddStep} />}
      <CoachMarks step={guideStep} />
    </View>
  );
}

/** Refreshes after books were added, saved or deleted, as soon as the page is focused. */
function useRefreshAfterChange(enabled: boolean, refresh: () => unknown) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const isDue = useShop(({ familyLibrary }) => familyLibrary.awaitUpdateBookList) && enabled && isFocused;
  const isNew = useRef(true);
  const catchUp = useEffectEvent(() => {
    dispatch({ type: 'familyLibrary/updateState', payload: { awaitUpdateBookList: false } });
    // A page that has just opened is loading anyway.
    if (!isNew.current) refresh();
  });
  useLayoutEffect(() => {
    if (isDue) catchUp();
    isNew.current = false;
  }, [isDue]);
}

export const FamilyLibraryEmpty = () => <Notice picture={emptyPicture} text="暂无藏书" />;

const styles = createStyles({
  fill: { flex: 1, minHeight: 0 },
  longTitle: { fontSize: theme.font_size_subtitle },
});
