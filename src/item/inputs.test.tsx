/*
 * Renders item-page components with stubbed dispatch and navigation, and checks how the props
 * their host passes change what is drawn. No store is set up, so a component drawn here gets its
 * data from its props.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import type { ComponentProps, ReactNode } from 'react';
import { expect, test, vi } from 'vitest';
import { NavigatorContext } from '../app/navigation/hooks';
import { DispatchContext } from '../app/store/hooks';
import { CommentsBlock } from './comments/CommentsBlock';
import { ItemHeader } from './page/ItemHeader';
import RecommendWrap from './recommend/RecommendWrap';
import { cardOf } from './recommend/cards';

const draw = (content: ReactNode) =>
  render(
    <DispatchContext value={vi.fn() as never}>
      <NavigatorContext value={{ dispatchFrom() {} } as never}>{content}</NavigatorContext>
    </DispatchContext>,
  );

/**
 * One comment with a picture and one reply, enough to bring out the pieces below.
 */
const thread = {
  parent: { id: 1, createdAt: 0, context: '好书', images: ['/a.png'] },
  children: [{ userType: 1, createdAt: 0, context: '谢谢' }],
};
/**
 * Kept in one fixed order, since the filter below returns matches in this order whatever their
 * place on the page.
 */
const PIECES = ['用户评论', '(0)', '好书', '查看大图', '谢谢', '查看所有评论'];
const comments = { total: 1, commentList: [thread] };

// Undefined comments show the bare heading, while null counts as zero comments and adds '(0)'.
test.each<[Partial<ComponentProps<typeof CommentsBlock>>, string[]]>([
  [{}, PIECES.filter((piece) => piece !== '(0)')],
  [{ comments: undefined }, ['用户评论']],
  [{ comments: null }, ['用户评论', '(0)']],
  [{ isShowHeader: false, hideFootButton: true }, ['好书', '查看大图', '谢谢']],
  [{ shouldShowCommentsImages: false }, ['用户评论', '好书', '查看所有评论']],
])('the comments block with %j', (props, shown) => {
  const { container } = draw(<CommentsBlock itemId={1} comments={comments} {...props} />);
  expect(PIECES.filter((piece) => container.innerHTML.includes(piece))).toEqual(shown);
});

test("the comments block draws its stars in the host's colour", async () => {
  const { container } = draw(<CommentsBlock itemId={1} comments={comments} startFullColor="#F9BD10" />);
  // Waits, since the stars needn't be there on the first render.
  await waitFor(() => expect(container.innerHTML).toContain('#F9BD10'));
});

test('recommended cards show what the host makes of their entries', () => {
  const datas = [{ id: 1, name: '呐喊', lowPrice: 1990 }];
  draw(<RecommendWrap datas={datas} formatData={(entry) => ({ ...cardOf(entry), price: 0 })} />);
  // The entry costs 1990, so '免费' can only come from the host's price of 0.
  expect(screen.getByRole('link').getAttribute('aria-label')).toBe('呐喊，免费');
});

test('the header tells its host before going back', () => {
  const goBackAction = vi.fn();
  draw(<ItemHeader goBackAction={goBackAction} />);
  fireEvent.click(screen.getByLabelText('返回'));
  expect(goBackAction).toHaveBeenCalledOnce();
});
