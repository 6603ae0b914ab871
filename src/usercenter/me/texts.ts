import type { BaseUser } from '../../app/base-user';

export function headerName({ id, username, nickName, mobile, imei }: BaseUser) {
  if (id === undefined) return '未登录';
  return `${imei ? '游客' : ''}${username || nickName || mobile || ''}`;
}
