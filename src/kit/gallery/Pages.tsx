/*
 * Shows the parts a screen is built from: title bars, search bars, a page shell, bottom bars, and
 * the screens for no content, no network and no such page. The parts are drawn with fixed props
 * and hold no state here, and the handlers that are passed do nothing, so pressing them shows only
 * the control's own reaction. Components that normally take up a whole screen are put in a frame
 * of fixed height.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '../basics/Text';
import { Button } from '../controls/Button';
import { RetryButton } from '../controls/RetryButton';
import { Svg } from '../icons/Svg';
import { BasePage } from '../page/BasePage';
import { Empty } from '../page/Empty';
import { BottomButton, FootBar } from '../page/FootBar';
import { HeaderButton } from '../page/HeaderButton';
import { NavBar } from '../page/NavBar';
import { NoNetwork } from '../page/NoNetworkScreen';
import { NoPage } from '../page/NoPageScreen';
import { SearchBar } from '../page/SearchBar';
import { SearchHeader } from '../page/SearchHeader';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { Chapter, Exhibit } from './Exhibit';

/**
 * Gives BasePage, NoNetwork and NoPage a bounded box; without it their height would depend on the
 * surrounding exhibit.
 */
const Frame = ({ children }: { children: ReactNode }) => <View style={styles.frame}>{children}</View>;

/**
 * The three SearchBars stand for different layouts: one with an icon on both sides and a hotword,
 * one with a centred title and a text action on a white background, and one with text on the left
 * and an icon after the title. In Empty, buttonType is given for the whole, while only the first
 * of the two buttons names a type of its own.
 */
export const Pages = () => (
  <Chapter>
    <Exhibit name="NavBar" title="标题栏" wide>
      <NavBar rightContent={<Svg type="share" name="分享" />}>商品详情</NavBar>
      <NavBar iconName="close" leftName="关闭" borderBottomWidth={0.5}>
        选择地区
      </NavBar>
      <NavBar mode="dark">我的订单</NavBar>
    </Exhibit>
    <Exhibit name="SearchBar" title="搜索栏" wide>
      <SearchBar leftSvg="fanhui" slideLeft hotword="红楼梦" rightSvg="saoyisao" rightSvgTxt="扫一扫" />
      <SearchBar
        leftSvg="fanhui"
        centerText="购物车"
        rightSvgTxt="编辑"
        bgColor={theme.white}
        leftStyle={{ color: theme.brand_primary }}
        rightStyle={{ color: theme.color_text_base }}
      />
      <SearchBar
        leftSvgTxt="北京"
        centerText="门店"
        centerTextIcon={<Svg type="arrowDown" size="xxs" color={theme.white} />}
        rightSvg="wechat"
        rightName="微信"
        colorDefault
      />
    </Exhibit>
    <Exhibit name="SearchHeader" title="就地搜索" wide>
      <SearchHeader name="关键字" placeholder="搜索商品" onSearch={() => {}} />
    </Exhibit>
    <Exhibit name="BasePage" title="页面" wide>
      <Frame>
        <BasePage title="收货地址" rightContent={<HeaderButton onPress={() => {}}>管理</HeaderButton>}>
          <Text style={styles.inner}>页面内容</Text>
        </BasePage>
      </Frame>
    </Exhibit>
    <Exhibit name="FootBar" title="底栏" wide>
      <FootBar>
        <Text>已选 2 件</Text>
        <Button type="primary">确定</Button>
      </FootBar>
      <BottomButton>新建地址</BottomButton>
    </Exhibit>
    <Exhibit name="Empty" title="没有内容" wide>
      <Empty
        uri="missing"
        text="您还没有收藏"
        buttonType="ghost"
        button={[{ text: '去逛逛', type: 'primary' }, { text: '看订单' }]}
      />
    </Exhibit>
    <Exhibit name="RetryButton" title="重试" wide>
      <RetryButton retry={() => {}} />
    </Exhibit>
    <Exhibit name="NoNetwork" title="没有网络" wide>
      <Frame>
        <NoNetwork />
      </Frame>
    </Exhibit>
    <Exhibit name="NoPage" title="没有页面" wide>
      <Frame>
        <NoPage />
      </Frame>
    </Exhibit>
  </Chapter>
);

const styles = createStyles({ frame: { height: 400 }, inner: { padding: theme.space_md } });
