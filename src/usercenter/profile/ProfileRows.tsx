import type { BaseUser } from '../../app/base-user';
import { Avatar, List, Text, createStyles, genders, theme, type Link } from '../../kit';
import { Panel } from '../Panel';

type Field = 'avatar' | 'nickname' | 'birthday' | 'gender' | 'introduction';

interface ProfileRowsProps {
  user: BaseUser;
  /** The tap action of each row. Without `actions` the rows are read-only. */
  actions?: Record<Field, { link: Link } | { onClick(): void }>;
}

export function ProfileRows({ user, actions }: ProfileRowsProps) {
  const row = (field: Field, title: string, value = '') => (
    <List.Item
      {...actions?.[field]}
      arrow={actions && 'horizontal'}
      extra={
        field === 'avatar' ? (
          <Avatar uri={user.avatarUrl} size={56} />
        ) : (
          <Text numberOfLines={1} style={styles.value}>
            {value}
          </Text>
        )
      }
    >
      {title}
    </List.Item>
  );
  return (
    <Panel>
      {row('avatar', '头像')}
      {row('nickname', '昵称', user.nickname)}
      {row('birthday', '生日', user.birthday)}
      {row('gender', '性别', genders[user.gender ?? -1] ?? (actions ? '' : '未设定'))}
      {row('introduction', '简介', user.extra?.personalIntroduction || '暂无')}
    </Panel>
  );
}

const styles = createStyles({ value: { maxWidth: 240, color: theme.color_text_secondary } });
