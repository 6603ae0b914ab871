import type { Navigation } from '../../app/hub';
import type { useDialogs } from '../../kit';

export function askForAddress(
  { alert }: Pick<ReturnType<typeof useDialogs>, 'alert'>,
  navigate: Navigation['navigate'],
) {
  alert('新建收货地址', '您还没有收货地址，请先添加一个新的收货地址', [
    { text: '取消' },
    {
      text: '去新建',
      type: 'primary',
      onPress: () => navigate('AddAddress', { type: 'add', reloadBack: true }),
    },
  ]);
}
