import type { ReactNode } from 'react';
import { useNavigation, useShop, useLogin } from '../../app/hub';
import { ChannelPage } from '../../design';
import { Avatar, Popover, createStyles, useOnline } from '../../kit';
import { lessonDownloadManager } from '../downloads/manager';

const results = { searchType: 'course', recommendType: 'searchResultKnowledge' };

const drawMenu = (Item: (props: { value?: string; children?: ReactNode }) => ReactNode) => (
  <>
    <Item value="learning">我的学习</Item>
    <Item value="cart">购物车</Item>
  </>
);

export default function KnowledgePaymentScreen() {
  const { navigate } = useNavigation();
  const login = useLogin();
  const isOnline = useOnline();
  const { id, avatarUrl } = useShop(({ user }) => user.baseUser);
  const handleMyLearningClick = () => {
    // Offline, the device's last user can still open their downloads.
    if (id || (!isOnline && lessonDownloadManager.userId())) navigate('MyLearning');
    else login();
  };
  return (
    <ChannelPage title="课程" path="/knowledge-payment-index" searchType="course" results={results}>
      <Popover
        name="我的"
        triggerComponent={<Avatar uri={avatarUrl} size={28} style={styles.avatar} />}
        overlay={drawMenu}
        onSelect={(entry) => (entry === 'cart' ? navigate('Cart') : handleMyLearningClick())}
      />
    </ChannelPage>
  );
}

const styles = createStyles({
  avatar: { margin: 8, marginRight: 12 },
});
