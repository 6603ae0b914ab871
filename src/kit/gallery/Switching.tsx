import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '../basics/Text';
import { PageDots } from '../marks/PageDots';
import { createStyles } from '../styles';
import { Carousel } from '../tabs/Carousel';
import { TabBar } from '../tabs/TabBar';
import { theme } from '../theme';
import { shelves } from './books';
import { Chapter, Exhibit } from './Exhibit';

const news = ['新书首发：三体全集典藏版', '满 99 元包邮', '会员日全场八折'];

const statuses = ['全部', '已发布', '待审核'].map((title) => ({ title }));

function Tabs(props: { tabs: readonly { title: string }[]; isAutoSize?: boolean }) {
  const [active, setActive] = useState(0);
  return <TabBar {...props} activeTab={active} goToPage={setActive} />;
}

export const Switching = () => (
  <Chapter>
    <Exhibit name="TabBar" title="标签页" wide>
      <Tabs tabs={shelves} />
      <Tabs tabs={statuses} isAutoSize={false} />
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

const styles = createStyles({
  slide: { height: 120, borderRadius: theme.radius_md, alignItems: 'center', justifyContent: 'center' },
  slideText: { color: theme.white, fontSize: theme.font_size_title },
  news: { height: 24 },
  newsText: { height: 24, lineHeight: 24 },
});
