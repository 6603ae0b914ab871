import { useState } from 'react';
import { View } from 'react-native';
import { SpreadText } from '../rows/SpreadText';
import { Timer } from '../marks/Timer';
import { Price } from '../marks/Price';
import { createStyles } from '../styles';
import { ChoiceBox } from '../controls/ChoiceBox';
import { CheckboxSquare } from '../controls/CheckboxSquare';
import { ItemTag } from '../marks/ItemTag';
import { MarkerText } from '../marks/MarkerText';
import { PromotionTag } from '../marks/PromotionTag';
import { SmallTag } from '../marks/SmallTag';
import { StepBar } from '../marks/StepBar';
import { TabsMini } from '../tabs/TabsMini';
import { Text } from '../basics/Text';
import { theme } from '../theme';
import { BasePage } from '../page/BasePage';
import { Empty } from '../page/Empty';
import notFound from '../page/images/no-page.png';
import { NavLine } from '../rows/NavLine';
import { NoNetwork } from '../page/NoNetwork';
import { NoPage } from '../page/NoPage';
import { SearchBar } from '../page/SearchBar';

const steps = [
  { title: '支付定金', description: '01-02 10:00' },
  { title: '支付尾款', description: '01-20 10:00' },
  { title: '商家发货' },
];
const tabs = ['密码登录', '短信登录'].map((title) => ({ title, key: title }));
const shelves = ['全部', '文学', '历史', '少儿', '艺术', '科技', '生活'].map((title) => ({
  title,
  key: title,
}));
const nothing = () => {};
const longText =
  '《红楼梦》以贾、史、王、薛四大家族的兴衰为背景，以富贵公子贾宝玉为视角，描绘了一批举止见识出于须眉之上的闺阁佳人的人生百态，展现了真正的人性美和悲剧美。'.repeat(
    2,
  );

/** Tags, small cards and the pieces that pages are made of. */
export default function Pieces() {
  const [isChosen, setChosen] = useState(false);
  return (
    <View style={styles.page}>
      <View style={styles.row}>
        <PromotionTag>满100减20</PromotionTag>
        <SmallTag>新书</SmallTag>
        <MarkerText type="ebook" />
        <MarkerText type="video" />
        <MarkerText type="audio" />
        <Price amount={12990} />
        <Price amount={990} size={22} />
        <Price />
      </View>
      <View style={styles.row}>
        <View style={styles.cover}>
          <ItemTag tag={{ type: 'STOCK', value: 'C62F2E', name: '现货' }} />
        </View>
        <View style={styles.cover}>
          <ItemTag tag={{ type: 'IMAGE', value: '' }} />
        </View>
        <ChoiceBox name="精装" checked={isChosen} cancel onChange={setChosen} style={styles.choice}>
          <Text>精装</Text>
        </ChoiceBox>
        <ChoiceBox name="平装" disabled style={styles.choice}>
          <Text>平装</Text>
        </ChoiceBox>
        <CheckboxSquare />
        <CheckboxSquare checked />
        <CheckboxSquare disabled />
        <CheckboxSquare checked disabled />
      </View>
      <View style={styles.steps}>
        <StepBar steps={steps} current={1} activeTextColor={theme.brand_primary} nopassColor="#FFFFFFC0" />
      </View>
      <TabsMini tabs={tabs} />
      <TabsMini tabs={shelves} underLineWidth={24} />
      <Timer distance={93784} backText="后将自动关闭订单" />
      <SpreadText>{longText}</SpreadText>
      <SpreadText>一行短文。</SpreadText>
      <SearchBar leftSvg="fanhui" hotword="红楼梦" rightSvg="saoyisao" rightSvgTxt="扫一扫" />
      <SearchBar
        leftSvg="fanhui"
        centerText="我的订单"
        bgColor={theme.white}
        leftStyle={{ color: theme.brand_primary }}
      />
      <View>
        <NavLine extra="未设置" onClick={nothing}>
          昵称
        </NavLine>
        <NavLine arrow={false} last extra="1.0.0">
          版本
        </NavLine>
      </View>
      <Empty
        uri={notFound}
        text="您还没有收藏"
        button={[{ text: '去逛逛' }, { text: '看订单', type: 'ghost' }]}
      />
      <View style={styles.frame}>
        <BasePage title="收货地址" rightContent={<Text>管理</Text>}>
          <Text style={styles.inner}>页面内容</Text>
        </BasePage>
      </View>
      <View style={styles.frame}>
        <NoNetwork />
      </View>
      <View style={styles.frame}>
        <NoPage />
      </View>
    </View>
  );
}

const styles = createStyles({
  page: { gap: theme.space_md },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space_sm },
  cover: { width: 72, height: 72, backgroundColor: theme.fill_grey },
  choice: { paddingHorizontal: 12, paddingVertical: 6 },
  steps: { padding: 12, backgroundColor: theme.brand_primary },
  inner: { padding: 12 },
  frame: { height: 400 },
});
