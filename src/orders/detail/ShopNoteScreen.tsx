import { Pending, useReload, useRoute, useShop } from '../../app/hub';
import { BasePage, NoPage, Notice, PageScroll, Steps, Svg, Text, theme } from '../../kit';
import { Block } from '../cards/OrderItemMuster';
import { timeText } from './sums';

const noteIcon = () => <Svg type="pinglun" size={12} color={theme.brand_primary} />;

export default function ShopNoteScreen() {
  const reload = useReload();
  const { params } = useRoute('ShopNote');
  const orderId = params.orderId ?? params.id ?? '';
  const notes = useShop(({ order }) => order.shopNoteList[orderId]);
  if (!orderId) return <NoPage />;
  return (
    <BasePage title="商家反馈" handleRefresh={reload}>
      <Pending effect="order/getShopNotes" id={orderId} kept>
        {notes?.length ? (
          <PageScroll>
            <Block>
              <Steps current={-1}>
                {notes.map(({ message, messagedAt }, index) => (
                  <Steps.Step
                    // oxlint-disable-next-line react/no-array-index-key -- a shop may send a note twice
                    key={index}
                    title={<Text>{message}</Text>}
                    description={timeText(messagedAt)}
                    renderIcon={noteIcon}
                  />
                ))}
              </Steps>
            </Block>
          </PageScroll>
        ) : (
          notes && <Notice picture="missing" text="暂无商家反馈" />
        )}
      </Pending>
    </BasePage>
  );
}
