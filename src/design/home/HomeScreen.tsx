import { useState } from 'react';
import { useReload, useShop } from '../../app/hub';
import { HomeSearchBar } from '../header/HomeSearchBar';
import { HeaderRoom } from '../header/HeaderRoom';
import { foldedBy, headerHeight } from '../header/measures';
import { DesignPage } from '../page/DesignPage';
import { HomeGrayFilter } from './HomeGrayFilter';

const top = <HeaderRoom />;

export default function HomeScreen() {
  const isGray = useShop(({ common }) => !!common.enableHomeFillGray);
  const [isFolded, setFolded] = useState(false);
  const reload = useReload();
  return (
    <HomeGrayFilter isGray={isGray}>
      {/* Floats over the page, but comes first in the markup so that the Tab key reaches it first. */}
      <HomeSearchBar isFolded={isFolded} />
      <DesignPage
        path="/index"
        top={top}
        topHeight={headerHeight()}
        onPull={reload}
        onScrolled={setFolded}
        scrolledFrom={foldedBy()}
      />
    </HomeGrayFilter>
  );
}
