import { useNavigation, useOneAtATime } from '../../app/hub';
import { BasePage, Button, Notice } from '../../kit';
import { ItemHeader } from './ItemHeader';

/** The server has said that the item isn't sold any more. */
export function RemovedItem() {
  const { goBack } = useNavigation();
  return (
    <BasePage heading="商品详情" header={<ItemHeader />}>
      <Notice picture="missing" text="抱歉，该商品已经找不到了">
        <Button type="primary" size="large" onClick={goBack}>
          返回
        </Button>
      </Notice>
    </BasePage>
  );
}

/** The request failed, so it is unknown whether the item exists. */
export function FailedItem({ load }: { load(): unknown }) {
  const { isBusy, oneAtATime } = useOneAtATime();
  const retry = oneAtATime(async () => load());
  return (
    <BasePage heading="商品详情" header={<ItemHeader />} handleRefresh={retry}>
      <Notice picture="offline" text="加载失败，请检查网络后重试">
        <Button type="primary" size="large" loading={isBusy} onClick={retry}>
          重新加载
        </Button>
      </Notice>
    </BasePage>
  );
}
