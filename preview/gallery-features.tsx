import { useRef } from 'react';
import { Disc, type DiscHandle } from '../src/course/audio/Disc';
import { Duration, Tag } from '../src/course/common/marks';
import { Button, Toast } from '../src/kit';
import { covers } from '../src/kit/gallery/books';
import { Chapter, Exhibit, Line } from '../src/kit/gallery/Exhibit';
import { CollectionItem, CollectionShop } from '../src/usercenter/collections/cards';

export function Courses() {
  const disc = useRef<DiscHandle>(null);
  return (
    <Chapter>
      <Exhibit name="Disc" title="唱片">
        <Line>
          <Disc ref={disc} uri={covers[0]} />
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
