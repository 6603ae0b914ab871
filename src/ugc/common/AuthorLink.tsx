import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Id } from '../../app/http/endpoints';
import { linkTo, showNickName, useShop } from '../../app/hub';
import { Pressable } from '../../kit';
import type { Author } from '../records';

export const nameOf = ({ nickName, mobile }: Author) => showNickName(nickName, mobile);
/** A post's author name, with a placeholder if it is blank. */
export const postAuthorName = (author: Author) => nameOf(author) || '****';

/** Whether that is the signed-in user. */
export const useIsSelf = (userId: Id | undefined) =>
  useShop(({ user }) => Number(user.baseUser.id) === Number(userId));

interface AuthorLinkProps {
  author: Author;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Links to an author's posts. */
export function AuthorLink({ author, style, children }: AuthorLinkProps) {
  const isSelf = useIsSelf(author.userId);
  const id = author.userId ?? '';
  const link = isSelf ? linkTo('MyPost', { id }) : linkTo('OtherPost', { id });
  return (
    <Pressable name={`${nameOf(author)}的主页`} namedByContent link={link} disabled={!id} tight style={style}>
      {children}
    </Pressable>
  );
}
