/*
 * Shows the controls that switch between views: tab bars, tabs with content, small tabs, carousels
 * and page dots. TabBar has to be told its active tab, so a small wrapper keeps that index; the
 * other controls are used without any state from here. The same tab lists and headlines feed
 * several examples.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '../basics/Text';
import { PageDots } from '../marks/PageDots';
import { createStyles } from '../styles';
import { Carousel } from '../tabs/Carousel';
import { TabBar } from '../tabs/TabBar';
import { Tabs } from '../tabs/Tabs';
import { TabsMini } from '../tabs/TabsMini';
import { theme } from '../theme';
import { shelves } from './books';
import { Chapter, Exhibit } from './Exhibit';

/**
 * The first carousel pairs these with its three colours by index, so a fourth colour would need a
 * fourth headline or its slide would have no text. The second carousel uses the headline itself as
 * key, so they must differ.
 */
const news = ['新书首发：红楼梦新注本', '满 59 元包邮', '整点抢券，先到先得'];

const statuses = ['全部', '已发布', '待审核'].map((title) => ({ title }));
const sections = ['商品', '评价', '详情'].map((title) => ({ title }));

/**
 * The spread comes first, so activeTab and goToPage always come from the local state. Each Bar has
 * its own index, starting at the first tab.
 */
function Bar(props: { tabs: readonly { title: string }[]; isAutoSize?: boolean }) {
  const [active, setActive] = useState(0);
  return <TabBar {...props} activeTab={active} goToPage={setActive} />;
}

/**
 * Both Tabs use the same sections and the same way of drawing content; the vertical one sits in a
 * row container and gets a width of 88.
 */
export const Switching = () => (
  <Chapter>
    <Exhibit name="TabBar" title="标签页" wide>
      <Bar tabs={shelves} />
      <Bar tabs={statuses} isAutoSize={false} />
    </Exhibit>
    <Exhibit name="Tabs" title="标签页与内容" wide>
      <Tabs tabs={sections}>{({ title }) => <Text style={styles.content}>这里是{title}</Text>}</Tabs>
      <View style={styles.sideBySide}>
        <Tabs vertical tabs={sections} width={88} tabBarBackgroundColor={theme.fill_grey}>
          {({ title }) => <Text style={styles.content}>这里是{title}</Text>}
        </Tabs>
      </View>
    </Exhibit>
    <Exhibit name="TabsMini" title="小标签页" wide>
      <TabsMini tabs={[{ title: '密码登录' }, { title: '快捷登录' }]} />
      <TabsMini tabs={shelves} underLineWidth={30} />
    </Exhibit>
    <Exhibit name="Carousel" title="轮播">
      <Carousel infinite autoplay name="活动">
        {['#8E3B2E', '#35506B', '#3F6B4F'].map((backgroundColor, index) => (
          <View key={backgroundColor} style={[styles.slide, { backgroundColor }]}>
            <Text style={styles.slideText}>{news[index]}</Text>
          </View>
        ))}
      </Carousel>
      <Carousel vertical infinite autoplay dots={false} name="公告" style={styles.news}>
        {news.map((text) => (
          <Text key={text} style={styles.newsText}>
            {text}
          </Text>
        ))}
      </Carousel>
    </Exhibit>
    <Exhibit name="PageDots" title="页码点">
      <PageDots index={1} size={4} />
    </Exhibit>
  </Chapter>
);

/**
 * The notice carousel and its lines are both 24 high, so exactly one line fills it at a time.
 */
const styles = createStyles({
  content: { paddingHorizontal: theme.space_md },
  sideBySide: { flexDirection: 'row' },
  slide: { height: 120, borderRadius: theme.radius_md, alignItems: 'center', justifyContent: 'center' },
  slideText: { color: theme.white, fontSize: theme.font_size_title },
  news: { height: 24 },
  newsText: { height: 24, lineHeight: 24 },
});
