import { useRef, useState } from 'react';
import { Disc, type DiscHandle } from '../src/course/audio/Disc';
import { LeaveGrayBlank, LeaveWhiteBlank } from '../src/course/common/blanks';
import { Duration, Tag } from '../src/course/common/marks';
import { Button, Toast } from '../src/kit';
import { covers } from '../src/kit/gallery/books';
import { Chapter, Exhibit, Line } from '../src/kit/gallery/Exhibit';
import { UgcEmptyView } from '../src/ugc/common/UgcEmptyView';
import { UgcPickerPopup } from '../src/ugc/common/UgcPickerPopup';
import { PostGoodsCard } from '../src/ugc/goods/PostGoodsCard';
import { CollectionItem, CollectionShop } from '../src/usercenter/collections/cards';

export function Courses() {
  const disc = useRef<DiscHandle>(null);
  return (
    <Chapter>
      <Exhibit name="Disc" title="唱片">
        <Line>
          <Disc ref={disc} source={covers[0]} />
        </Line>
        <Line>
          <Button onClick={() => disc.current?.startAnimation()}>转动</Button>
          <Button onClick={() => disc.current?.stopAnimation()}>停止</Button>
        </Line>
      </Exhibit>
      <Exhibit name="Tag · Duration" title="章节标记">
        <Line>
          <Duration value={160} />
          <Tag name="试听" isPrimary />
          <Tag type="downloading" />
          <Tag type="downloaded" />
        </Line>
      </Exhibit>
      <Exhibit name="LeaveGrayBlank · LeaveWhiteBlank" title="留白" wide>
        <LeaveGrayBlank />
        <LeaveWhiteBlank height={20} />
        <LeaveGrayBlank height={20} />
      </Exhibit>
    </Chapter>
  );
}

const wheels = [
  ['书评', '随笔', '问答'],
  ['最新', '最热'],
].map((labels) => labels.map((label) => ({ label, value: label })));
const goods = { name: '红楼梦', mainImage: covers[0], price: 5970, discountPrice: 4780, businessType: 2 };

export function Posts() {
  const [visible, setVisible] = useState(false);
  const [value, setValue] = useState<readonly string[]>(['书评', '最新']);
  return (
    <Chapter>
      <Exhibit name="UgcPickerPopup" title="选择栏目">
        <Button onClick={() => setVisible(true)}>{value.join(' · ')}</Button>
        <UgcPickerPopup
          visible={visible}
          data={wheels}
          value={value}
          names={['栏目', '排序']}
          onConfirm={setValue}
          onCancel={() => setVisible(false)}
        />
      </Exhibit>
      <Exhibit name="PostGoodsCard" title="帖子的商品">
        <PostGoodsCard item={goods} />
        <PostGoodsCard item={{ ...goods, status: -1 }} from="cart" />
      </Exhibit>
      <Exhibit name="UgcEmptyView" title="没有帖子" wide>
        <UgcEmptyView text="暂无内容" />
        <UgcEmptyView source={{ uri: covers[0] }} />
      </Exhibit>
    </Chapter>
  );
}

const onDelete = () => Toast.info('删除成功');
const book = { id: 1, name: '红楼梦', mainImage: covers[0], lowPrice: 5970 };

export const Collections = () => (
  <Chapter>
    <Exhibit name="CollectionShop" title="收藏的店铺" wide>
      <CollectionShop
        shop={{ shopId: 1, shopName: '江左古籍书社', shopImage: covers[1] }}
        onDelete={onDelete}
      />
    </Exhibit>
    <Exhibit name="CollectionItem" title="收藏的商品" wide>
      <CollectionItem item={book} onDelete={onDelete} />
      <CollectionItem item={{ ...book, stockQuantity: 0 }} onDelete={onDelete} />
    </Exhibit>
  </Chapter>
);
