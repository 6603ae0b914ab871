/*
 * Draws the My learning page: main tabs, their sub-tabs and the list of the current tab. The model
 * holds the current tab and the lists, so a tap only dispatches showTab, and the page changes once
 * the model has loaded the tab and switched to it. Until then the earlier content stays, under a
 * toast spinner. Pending covers the states without a list, and the two offline tabs draw
 * themselves from the download records.
 */
import { View } from 'react-native';
import { Pending, useDispatch, useEffectState, useNavigation, useShop, useOnReturn } from '../../app/hub';
import {
  ActivityIndicator,
  BasePage,
  Pressable,
  Svg,
  TabBar,
  createStyles,
  getBorderStyle,
  statusBar,
  theme,
} from '../../kit';
import { TextWithAngle } from '../common/marks';
import { spinner } from '../common/placeholder';
import { useCanRefresh } from '../common/use-can-refresh';
import { useHasUnfinished } from '../downloads/use-downloads';
import type { LearningTab } from '../records';
import { CollectList, LearningList } from './CourseLists';
import { Downloaded } from './Downloaded';
import { Downloading } from './Downloading';

/**
 * Needs at least one sub-tab, since a tap on the main tab reads the first without a check.
 */
interface MainTab {
  title: string;
  /** A tap on the main tab opens the first sub-tab. */
  subTabs: readonly (readonly [tab: LearningTab, title: string])[];
}

/**
 * Each LearningTab must stand under one of these, or the lookup of the active main tab finds
 * nothing and the render throws.
 */
const mainTabs: readonly MainTab[] = [
  {
    title: '学习中',
    subTabs: [
      ['learningRecent', '最近学习'],
      ['buyRecent', '最近购买'],
    ],
  },
  { title: '收藏', subTabs: [['collect', '收藏']] },
  {
    title: '离线',
    subTabs: [
      ['downloaded', '已下载'],
      ['downloading', '下载中'],
    ],
  },
];

/** The user's courses, favourites and downloads. Works offline, so that downloads stay reachable. */
export default function MyLearningScreen() {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  // A list is undefined until it has loaded; an empty array means loaded with no rows.
  const { currentTab, learningRecent, buyRecent, collect } = useShop(({ myLearning }) => myLearning);
  const { loading, failure } = useEffectState('myLearning/showTab');
  // Tracks the load of the tab on screen, while `loading` above also covers the way to another
  // tab.
  const isReloading = useEffectState('myLearning/load', currentTab).loading;
  const isDownloading = useHasUnfinished();
  const show = (tab: LearningTab) => dispatch({ type: 'myLearning/showTab', payload: { tab } });

  // For 'downloading' this gives 2, the third main tab.
  const active = mainTabs.findIndex(({ subTabs }) => subTabs.some(([tab]) => tab === currentTab));
  const { subTabs } = mainTabs[active]!;
  // The offline tabs are absent, so isEmpty is false for them, as it is for a list that hasn't
  // loaded.
  const lists: Partial<Record<LearningTab, readonly unknown[]>> = { learningRecent, buyRecent, collect };
  const isEmpty = lists[currentTab]?.length === 0;
  // All five elements are created, but only the picked one is rendered. The two LearningLists have
  // different keys so that React mounts a new one on a change of tab, instead of carrying over
  // state such as the scroll position.
  const content = {
    learningRecent: learningRecent && <LearningList key="studied" courses={learningRecent} />,
    buyRecent: buyRecent && <LearningList key="bought" courses={buyRecent} />,
    collect: collect && <CollectList favorites={collect} />,
    downloaded: <Downloaded />,
    downloading: <Downloading />,
  }[currentTab];
  const canRefresh = useCanRefresh();
  // Reloads on return only what has already been shown. Going through showTab keeps the current
  // tab.
  useOnReturn(() => void (canRefresh && content && show(currentTab)));

  // The right padding equals the width of the back button, 64, which centres the tabs. A main tab
  // with a single sub-tab, such as 收藏, gets no second bar.
  const header = (
    <>
      <View style={[styles.header, { paddingTop: statusBar }]}>
        <Pressable role="button" name="返回" onPress={goBack} style={styles.back}>
          <Svg type="back" color={theme.brand_primary} />
        </Pressable>
        <TabBar
          tabs={mainTabs}
          activeTab={active}
          isAutoSize={false}
          scrollEnabled={false}
          goToPage={(_, tab) => void show(tab.subTabs[0]![0])}
          style={styles.tabs}
        />
      </View>
      {subTabs.length > 1 && (
        <View role="tablist" style={styles.subTabs}>
          {subTabs.map(([tab, title]) => (
            <Pressable
              key={tab}
              role="tab"
              name={title}
              selected={tab === currentTab}
              tight
              onPress={() => void show(tab)}
              style={styles.subTab}
            >
              <TextWithAngle
                text={title}
                isActive={tab === currentTab}
                angleVisible={tab === 'downloading' && isDownloading}
              />
            </Pressable>
          ))}
        </View>
      )}
    </>
  );
  // A failure goes to Pending only while there is no content, so a failed refresh leaves the old
  // list in place. The toast needs content too, and is held back while an empty list reloads
  // itself; leaving an empty tab for another still shows it.
  return (
    <BasePage heading="我的学习" header={header} worksOffline style={styles.content}>
      <Pending
        effect="myLearning/load"
        id={currentTab}
        failure={content ? undefined : failure}
        isEmpty={isEmpty}
        retry={content && (() => show(currentTab))}
        placeholder={spinner}
        missingText="暂无商品"
      >
        {content}
      </Pending>
      <ActivityIndicator toast animating={loading && !!content && !(isEmpty && isReloading)} />
    </BasePage>
  );
}

const styles = createStyles({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: 64,
    backgroundColor: theme.white,
    ...getBorderStyle(),
  },
  back: { width: 64, height: 44, justifyContent: 'center', paddingLeft: theme.space_md },
  tabs: { flex: 1, borderBottomWidth: 0 },
  subTabs: { flexDirection: 'row', backgroundColor: theme.white },
  subTab: { flex: 1, height: 40, alignItems: 'center', justifyContent: 'center' },
  content: { marginTop: 8 },
});
