/*
 * Shows the kit's controls on cards, each in several states such as plain, chosen and disabled.
 * Controls whose value belongs to their owner are wrapped in small components that hold it in
 * state, so they respond to a press. Keeping that state in the wrappers means that a change
 * re-renders one sample and not the whole chapter. The remaining samples get fixed props or an
 * initial value.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { AgreeButton } from '../controls/AgreeButton';
import { Button } from '../controls/Button';
import { Checkbox } from '../controls/Checkbox';
import { ChoiceBox } from '../controls/ChoiceBox';
import { IconButton } from '../controls/IconButton';
import { Rate } from '../controls/Rate';
import { SegmentedControl } from '../controls/SegmentedControl';
import { SkuCheckBox } from '../controls/SkuCheckBox';
import { Slider } from '../controls/Slider';
import { Stepper } from '../controls/Stepper';
import { Switch } from '../controls/Switch';
import { Tag } from '../controls/Tag';
import { theme } from '../theme';
import { Chapter, Line, Exhibit } from './Exhibit';

/**
 * For samples that take a handler although nobody needs the result.
 */
const nothing = () => {};

/**
 * The choice is held as one string, so at most one box is checked. Pressing 平装 stores that text,
 * and on the next render the comparison is true for it and false for 精装.
 */
const Choices = () => {
  const [chosen, choose] = useState('精装');
  // The surrounding group carries the role and the label, because the boxes themselves only know
  // their own names.
  return (
    <View role="radiogroup" aria-label="装帧">
      <Line>
        {['精装', '平装', '线装'].map((binding) => (
          <ChoiceBox
            key={binding}
            name={binding}
            checked={binding === chosen}
            disabled={binding === '线装'}
            onChoose={() => choose(binding)}
          >
            {binding}
          </ChoiceBox>
        ))}
      </Line>
    </View>
  );
};

/**
 * Works like `Choices`, but starts without a choice: `chosen` is undefined and equals none of the
 * labels. The flags are derived from the label, so renaming a colour in the list means renaming it
 * in the comparisons too.
 */
const Colours = () => {
  const [chosen, choose] = useState<string>();
  return (
    <View role="radiogroup" aria-label="颜色">
      <Line>
        {['雾蓝', '砖红', '松绿'].map((colour) => (
          <SkuCheckBox
            key={colour}
            label={colour}
            checked={colour === chosen}
            disabled={colour === '松绿'}
            select={colour === '雾蓝'}
            cancel={false}
            onPress={() => choose(colour)}
          />
        ))}
      </Line>
    </View>
  );
};

const Stars = () => {
  // The state setter serves directly as the handler, so the number of stars that `Rate` reports
  // becomes the next `activedStars`.
  const [stars, setStars] = useState(4);
  return <Rate activedStars={stars} selectedStar={setStars} />;
};

/**
 * The page is stored when a slide is completed, not during it. `valueText` turns a position into
 * words, so the initial 86 reads 第86页.
 */
const Reading = () => {
  const [page, setPage] = useState(86);
  return (
    <Slider
      name="阅读进度"
      value={page}
      min={1}
      max={320}
      valueText={(at) => `第${at}页`}
      onSlidingComplete={setPage}
    />
  );
};

/**
 * The count is derived from the flag instead of being stored: `Number(false)` is 0 and
 * `Number(true)` is 1. The two can't disagree, and a second press takes the like back.
 */
function Like() {
  const [liked, setLiked] = useState(false);
  return <AgreeButton hasAgree={liked} agreeNumber={Number(liked)} onClick={() => setLiked(!liked)} />;
}

/**
 * A checkbox with `defaultChecked` only gets its first state from here, while the ones with
 * `checked` are held at a fixed value and are disabled to match. The limited stepper has 1 as both
 * minimum and maximum, which leaves no other number to reach. The read-only ratings cover a
 * fraction, 3.5, and a scale of three stars in which the empty ones use the full star's shape in
 * another colour.
 */
export const Controls = () => (
  <Chapter>
    <Exhibit name="Button" title="按钮">
      <Line>
        <Button type="primary">加入购物车</Button>
        <Button type="ghost">去评价</Button>
        <Button>查看物流</Button>
      </Line>
      <Line>
        <Button type="primary" size="small">
          购买
        </Button>
        <Button type="ghost" size="small">
          领取
        </Button>
        <Button size="small">更多</Button>
        <Button type="primary" size="small" disabled>
          已领完
        </Button>
      </Line>
      <Button type="primary" size="large">
        提交订单
      </Button>
      <Button type="primary" size="large" loading>
        提交中
      </Button>
      <Button size="large" disabled>
        暂时缺货
      </Button>
      <Button type="warning" width="fixed">
        随便逛逛
      </Button>
    </Exhibit>
    <Exhibit name="Checkbox" title="勾选">
      <Line>
        <Checkbox defaultChecked onChange={nothing}>
          同意协议
        </Checkbox>
        <Checkbox onChange={nothing}>设为默认</Checkbox>
        <Checkbox disabled checked onChange={nothing}>
          必选
        </Checkbox>
        <Checkbox disabled onChange={nothing}>
          不可选
        </Checkbox>
      </Line>
      <Line>
        <Checkbox square defaultChecked onChange={nothing}>
          书签
        </Checkbox>
        <Checkbox square onChange={nothing}>
          明信片
        </Checkbox>
        <Checkbox square disabled checked onChange={nothing}>
          帆布袋
        </Checkbox>
      </Line>
    </Exhibit>
    <Exhibit name="ChoiceBox" title="单选">
      <Choices />
    </Exhibit>
    <Exhibit name="SkuCheckBox" title="规格">
      <Colours />
    </Exhibit>
    <Exhibit name="SegmentedControl" title="分段">
      <SegmentedControl values={['综合', '销量', '新品']} />
      <SegmentedControl values={['目录', '书签']} tintColor={theme.color_link} />
    </Exhibit>
    <Exhibit name="Switch" title="开关">
      <Line>
        <Switch name="接收消息" defaultChecked />
        <Switch name="个性化推荐" />
        <Switch name="夜间模式" checked disabled />
      </Line>
    </Exhibit>
    <Exhibit name="Stepper" title="数量">
      <Line>
        <Stepper min={1} max={99} />
        <Stepper name="限购数量" min={1} max={1} disabled />
        <Stepper name="字号" showNumber={false} />
      </Line>
    </Exhibit>
    <Exhibit name="Slider" title="滑块">
      <Reading />
      <Slider name="播放进度" value={60} thumbSize={14} disabled />
    </Exhibit>
    <Exhibit name="Rate" title="评分">
      <Line>
        <Stars />
        <Rate activedStars={3.5} disabled starSize={14} margin={4} />
        <Rate
          maxStars={3}
          activedStars={2}
          disabled
          starSize={14}
          margin={4}
          fullStarColor={theme.color_warning}
          emptyStarType="starFull"
          emptyStarColor={theme.gainsboro}
        />
      </Line>
    </Exhibit>
    <Exhibit name="AgreeButton" title="点赞">
      <Line>
        <Like />
        <AgreeButton hasAgree agreeNumber={5} isInteractiveNews />
      </Line>
    </Exhibit>
    <Exhibit name="IconButton" title="图标按钮">
      <Line>
        <IconButton icon="search" name="查找" onPress={nothing} />
        <IconButton icon="delete" name="清除" size={16} color={theme.color_text_caption} onPress={nothing} />
      </Line>
    </Exhibit>
    <Exhibit name="Tag" title="标签">
      <Line>
        <Tag>文学</Tag>
        <Tag onChange={nothing}>科幻</Tag>
        <Tag selected>诗歌</Tag>
        <Tag onClose={nothing}>历史</Tag>
        <Tag small>自营</Tag>
      </Line>
    </Exhibit>
  </Chapter>
);
