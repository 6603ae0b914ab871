import { useMemo, useState } from 'react';
import { WithUser } from '../../accounts';
import { useRoute, useShop } from '../../app/hub';
import { FamilyLibraryBookSlider } from '../cards/BookSlider';
import { FL_PAGE_TYPE } from '../records';
import { UNNAMED_SHARER } from '../share';
import { FamilyLibraryBookGrid } from './BookGrid';
import type { Library } from './library';

/** The user's own library, or one from a share link. Each mode loads its own books, from the first page. */
export default function FamilyLibraryScreen() {
  const route = useRoute('FamilyLibrary', 'FamilyLibraryShare');
  const { sharer, sharerNickName } = route.routeName === 'FamilyLibraryShare' ? route.params : noSharer;
  const ownerId = useShop(({ user }) => sharer ?? user.baseUser.id);
  const [isSliderMode, setSliderMode] = useState(!!sharer);
  const library = useMemo(
    (): Library =>
      sharer
        ? {
            pageType: { type: FL_PAGE_TYPE.share, userId: sharer },
            sharerNickName: sharerNickName || UNNAMED_SHARER,
          }
        : { pageType: { type: FL_PAGE_TYPE.curUser } },
    [sharer, sharerNickName],
  );
  const Mode = isSliderMode ? FamilyLibraryBookSlider : FamilyLibraryBookGrid;
  const page = <Mode key={ownerId} library={library} onToggleMode={() => setSliderMode(!isSliderMode)} />;
  return sharer ? page : <WithUser title="家庭图书馆">{() => page}</WithUser>;
}

const noSharer = { sharer: undefined, sharerNickName: undefined };
