import { useNavigation } from '../../app/hub';
import { NavLine, Text, createStyles, theme } from '../../kit';
import type { Attribute, FullItem } from '../records';
import { Gap } from './Gap';

const leadsOn = ['出版社', '作者', '译者'];

/** Who made the book, each with the way to what else is theirs; and the same book in its other form. */
export function AuthorRows({ item }: { item: FullItem }) {
  const { navigate } = useNavigation();
  const { relationItemId, relationCount } = item;
  const { id, otherAttributes, extra } = item.fullItemDTO.item;
  const basic = otherAttributes?.findLast(({ group }) => group === 'BASIC')?.otherAttributes ?? [];
  const people = basic.filter(({ attrKey }) => leadsOn.includes(attrKey));

  const openWorks = ({ attrKey, attrVal }: Attribute) => {
    if (attrKey !== '出版社') navigate('Search', { query: { attributes: `${attrKey}:${attrVal}` } });
    else if (extra?.publisherId) navigate('Shop', { shopId: extra.publisherId });
  };
  const openRelated = () => {
    if ((relationCount ?? 0) > 1) navigate('EbookRelationList', { itemId: id, type: 'ebook' });
    else navigate('Item', { itemId: relationItemId });
  };
  if (!people.length && !relationItemId) return null;
  return (
    <Gap>
      {people.map((attribute, at) => (
        <NavLine
          key={attribute.attrKey}
          last={at === people.length - 1 && !relationItemId}
          onClick={() => openWorks(attribute)}
          extra="更多作品"
          navLineLeftStyle={styles.left}
        >
          <Text numberOfLines={1}>
            <Text style={styles.key}>{attribute.attrKey}</Text>
            {`\u2003${attribute.attrVal}`}
          </Text>
        </NavLine>
      ))}
      {relationItemId ? (
        <NavLine last onClick={openRelated} extra="点击查看">
          相关书籍
        </NavLine>
      ) : null}
    </Gap>
  );
}

const styles = createStyles({
  left: { flexGrow: 72 },
  key: { color: theme.color_text_secondary },
});
