import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { Carousel } from '../tabs/Carousel';
import { Tabs } from '../tabs/Tabs';
import { TabsMini } from '../tabs/TabsMini';
import { UnderlineTabBar } from '../tabs/UnderlineTabBar';
import { theme } from '../theme';
import { shelves } from './books';
import { Chapter, Exhibit } from './Exhibit';

const news = ['新书首发：三体全集典藏版', '满 99 元包邮', '会员日全场八折'];

const statuses = ['全部', '已发布', '待审核'].map((title, key) => ({ key, title }));

function StatusTabs() {
  const [active, setActive] = useState(0);
  return <UnderlineTabBar tabs={statuses} activeTab={active} onChange={({ key }) => setActive(key)} />;
}

export const Switching = () => (
  <Chapter>
    <Exhibit name="Tabs" title="标签页" wide>
      <Tabs tabs={shelves}>{({ title }) => <Text style={styles.content}>{title}图书</Text>}</Tabs>
      <Tabs tabs={[{ title: '商品' }, { title: '评价' }, { title: '详情' }]} isAutoSize={false} />
    </Exhibit>
    <Exhibit name="TabsMini" title="小标签页" wide>
      <TabsMini tabs={[{ title: '密码登录' }, { title: '短信登录' }]} />
    </Exhibit>
    <Exhibit name="UnderlineTabBar" title="下划线标签" wide>
      <StatusTabs />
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
  </Chapter>
);

const styles = createStyles({
  content: { paddingHorizontal: theme.space_md },
  slide: { height: 120, borderRadius: theme.radius_md, alignItems: 'center', justifyContent: 'center' },
  slideText: { color: theme.white, fontSize: theme.font_size_title },
  news: { height: 24 },
  newsText: { height: 24, lineHeight: 24 },
});
