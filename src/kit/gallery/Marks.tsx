/*
 * Shows the small marks of the kit, such as prices, tags, badges, progress and countdowns, each
 * with a handful of fixed values. The samples lean towards the edges of the props: zero and absent
 * amounts, a tag without text, a count above its limit, and progress that is missing, partial and
 * full. The component holds no state and passes no handlers, so whatever moves here is driven by
 * the marks themselves. The presale steps and the styles below serve single exhibits.
 */
import { View } from 'react-native';
import { Svg } from '../icons/Svg';
import { Image } from '../images/Image';
import { ActivityIndicator } from '../marks/ActivityIndicator';
import { Badge } from '../marks/Badge';
import { BoxedClock } from '../marks/BoxedClock';
import { CircleProgress } from '../marks/CircleProgress';
import { ItemTag } from '../marks/ItemTag';
import { MarkerText } from '../marks/MarkerText';
import { Price } from '../marks/Price';
import { Progress } from '../marks/Progress';
import { PromotionTag } from '../marks/PromotionTag';
import { SmallTag } from '../marks/SmallTag';
import { StepBar } from '../marks/StepBar';
import { Steps } from '../marks/Steps';
import { Timer } from '../marks/Timer';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { cover, covers } from './books';
import { Chapter, Line, Exhibit } from './Exhibit';

/**
 * The last step has no description, so the bar is also shown with a step that has only a title.
 */
const presale = [
  { title: '支付定金', description: '01-02 10:00' },
  { title: '支付尾款', description: '01-20 10:00' },
  { title: '商家发货' },
];

/**
 * Some pairs are meant to be compared. `<Price amount={0} />` and `<Price />` separate a price of
 * zero from no price at all. The badge with 12 and overflowCount 9 is over its own limit, while
 * the one with 128 sets none and relies on the default behaviour. The STOCK tag takes a colour
 * without a leading '#', whereas the IMAGE tag takes the picture that cover() returns. BoxedClock
 * gets 93_784_000, a thousand times the first Timer's distance; in milliseconds that is 1 day, 2
 * hours, 3 minutes and 4 seconds.
 */
export const Marks = () => (
  <Chapter>
    <Exhibit name="Price" title="价格">
      <Line>
        <Price amount={12990} size={22} />
        <Price amount={990} />
        <Price amount={0} />
        <Price />
      </Line>
    </Exhibit>
    <Exhibit name="PromotionTag · MarkerText" title="小标签">
      <Line>
        <PromotionTag>满100减20</PromotionTag>
        <MarkerText type="ebook" />
        <MarkerText type="video" />
        <MarkerText type="audio" />
      </Line>
    </Exhibit>
    <Exhibit name="SmallTag" title="微标签">
      <Line>
        <SmallTag>自营</SmallTag>
        <SmallTag>限时包邮</SmallTag>
        <SmallTag />
      </Line>
    </Exhibit>
    <Exhibit name="ItemTag" title="角标">
      <Line>
        <View>
          <Image width={72} height={96} source={{ uri: covers[0] }} />
          <ItemTag tag={{ type: 'STOCK', value: '1E6B3A', name: '现货' }} />
        </View>
        <View>
          <Image width={72} height={96} source={{ uri: covers[1] }} />
          <ItemTag tag={{ type: 'IMAGE', value: cover('新', theme.brand_primary, 100, 100) }} />
        </View>
      </Line>
    </Exhibit>
    <Exhibit name="Badge" title="徽标">
      <Line>
        <Badge text={3}>
          <Svg type="wodegouwuche" size={28} />
        </Badge>
        <Badge text={128}>
          <Svg type="xiaoxi" size={28} />
        </Badge>
        <Badge dot>
          <Svg type="kefu" size={28} />
        </Badge>
        <Badge text={12} overflowCount={9} type="circle">
          <Svg type="youhuiquan" size={28} />
        </Badge>
        <Badge text="新品" />
      </Line>
    </Exhibit>
    <Exhibit name="ActivityIndicator" title="加载">
      <Line>
        <ActivityIndicator />
        <ActivityIndicator text="加载中" />
      </Line>
    </Exhibit>
    <Exhibit name="Progress" title="进度">
      <Progress percent={36} />
    </Exhibit>
    <Exhibit name="CircleProgress · Spin" title="环形进度">
      <Line>
        <CircleProgress size="xs" showProgress={false} color={theme.brand_primary} />
        <CircleProgress progress={42} color={theme.brand_primary} />
        <CircleProgress size="md" progress={100} color={theme.brand_primary} />
      </Line>
    </Exhibit>
    <Exhibit name="Timer" title="倒计时">
      <Timer distance={93784} backText="后将自动关闭订单" />
      <Timer distance={3599} preText="距结束还剩" />
    </Exhibit>
    <Exhibit name="BoxedClock" title="方格倒计时">
      <Line>
        <BoxedClock msLeft={93_784_000} boxStyle={styles.box} />
      </Line>
    </Exhibit>
    <Exhibit name="Steps" title="步骤">
      <Steps current={1}>
        <Steps.Step title="已下单" description="12-26 10:00" />
        <Steps.Step title="运输中" description="离开北京" />
        <Steps.Step title="已签收" />
      </Steps>
    </Exhibit>
    <Exhibit name="StepBar" title="横向步骤" wide>
      <View style={styles.presale}>
        <StepBar steps={presale} current={1} activeTextColor={theme.brand_primary} nopassColor="#FFFFFFC0" />
      </View>
    </Exhibit>
  </Chapter>
);

/**
 * The StepBar is drawn on a filled panel because its nopassColor, #FFFFFFC0, is white at about 75%
 * opacity and would vanish on a white card. `box` styles the BoxedClock's boxes and sets both text
 * and background colour, so the two need to stay in contrast.
 */
const styles = createStyles({
  presale: { padding: theme.space_md, backgroundColor: theme.brand_primary },
  box: { width: 24, textAlign: 'center', color: theme.white, backgroundColor: theme.dark },
});
