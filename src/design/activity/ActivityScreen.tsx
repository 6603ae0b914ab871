import { useRef, useState } from 'react';
import { Part, useRoute } from '../../app/hub';
import { BasePage, Pressable, Svg, createStyles, theme } from '../../kit';
import type { ListHandle } from '../../kit';
import { DesignPage } from '../page/DesignPage';
import { shareDataOf } from '../page/share';
import type { PageSettings } from '../records';

/** Any designed page with its own path, such as a campaign or a seasonal theme. */
export default function ActivityScreen() {
  const { dynamicPath } = useRoute('Activity').params;
  const [page, setPage] = useState<PageSettings>();
  const [isScrolled, setScrolled] = useState(false);
  const list = useRef<ListHandle>(null);
  return (
    <BasePage
      title={page?.title ?? ''}
      rightContent={page && <Part name="Share" shareData={shareDataOf(page)} />}
      worksOffline
    >
      <DesignPage
        ref={list}
        path={dynamicPath ? `/activity/${dynamicPath}` : '/activity'}
        onPage={setPage}
        onScrolled={setScrolled}
      />
      {isScrolled && (
        <Pressable
          role="button"
          name="回到顶部"
          onPress={() => list.current?.scrollTo({ y: 0, animated: false })}
          style={styles.toTop}
        >
          <Svg type="arrowTop" size={22} color={theme.color_text_secondary} />
        </Pressable>
      )}
    </BasePage>
  );
}

const styles = createStyles({
  toTop: {
    position: 'absolute',
    right: 15,
    bottom: 55,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: theme.white,
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.16)',
  },
});
