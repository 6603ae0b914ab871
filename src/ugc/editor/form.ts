import { lastOf } from '../../base/arrays';
import type { PictureRecord } from '../../kit';
import { uuid } from '../../platform/uuid';
import type { ChosenGoods, PostContentBlock, PostDraft } from '../records';
import { contentMaxLength, MAX_PICTURES, MAX_TITLE_LENGTH } from '../tables';
import { blocksOf, hasEmoji, picturesOf, summaryOf, textOf } from '../text';

/** What the editor opens. The numbers appear in its URL. */
export const EDITOR_TYPE = { new: 1, post: 2, draft: 3, unsent: 4 } as const;
export type EditorType = number;

export const NO_COLUMN = -1;

export interface Block extends PostContentBlock {
  id: string;
  /** Set for a picture that isn't uploaded yet; until then `data` is its local URI. */
  file?: PictureRecord;
}

export interface PostEditorForm {
  columnId: number;
  title: string;
  /** The last block is always a text. */
  content: readonly Block[];
  /** The id of the post being edited. */
  postid?: number;
  /** The id of the draft being edited. */
  id?: number;
}

export interface EditorOpening {
  /** Never `unsent`: a restored post keeps its original type. */
  type: EditorType;
  form: PostEditorForm;
  postItemList: readonly ChosenGoods[];
}

export interface SaveRecord extends Pick<PostEditorForm, 'title' | 'postid' | 'id'> {
  columnId: number | '';
  content: string;
  brief: string;
  imageUrl: string;
  itemIds: string;
}

export const textBlock = (data = ''): Block => ({ id: uuid(), type: 'text', data });

export function editableBlocks(blocks: readonly PostContentBlock[]): Block[] {
  const content = blocks.map(({ type, data }) => ({ id: uuid(), type, data }));
  return lastOf(content)?.type === 'text' ? content : [...content, textBlock()];
}

export const newPost = (): EditorOpening => ({
  type: EDITOR_TYPE.new,
  form: { columnId: NO_COLUMN, title: '', content: [textBlock()] },
  postItemList: [],
});

/** Converts a post or draft from the server to the editor's initial state. */
export const openingOf = (type: EditorType, source: PostDraft): EditorOpening => ({
  type,
  form: {
    ...(type === EDITOR_TYPE.post ? { postid: source.id } : { id: source.id }),
    columnId: Number(source.columnId) || NO_COLUMN,
    title: source.title ?? '',
    content: editableBlocks(blocksOf(source.content)),
  },
  postItemList: (source.itemInfo ?? [])
    .filter(Boolean)
    .map((goods) => ({ ...goods, id: goods.itemId, mainImage: goods.imageUrl })),
});

const isBodyEmpty = ({ form, postItemList }: EditorOpening) =>
  form.content.every(({ data }) => !data) && !postItemList.length;

/** Whether closing the editor would lose content. */
export const isWorthKeeping = (post: EditorOpening) =>
  post.type !== EDITOR_TYPE.new || post.form.title !== '' || !isBodyEmpty(post);

/** Why a post can't be published, or undefined. Drafts aren't validated. */
export function validationErrorOf(post: EditorOpening): string | undefined {
  const { title, content } = post.form;
  const text = textOf(content);
  if (!title) return '标题不能为空';
  if (hasEmoji(title)) return '标题暂不支持表情符号';
  if (title.length > MAX_TITLE_LENGTH) return `标题不能超过${MAX_TITLE_LENGTH}字`;
  if (isBodyEmpty(post)) return '内容不能为空';
  if (hasEmoji(text)) return '内容暂不支持表情符号';
  if (text.length > contentMaxLength) return `文字内容不能超过${contentMaxLength}字`;
  return picturesOf(content).length > MAX_PICTURES ? `图片内容不能超过${MAX_PICTURES}张` : undefined;
}

export function formatParams(
  { columnId, content, ...fields }: PostEditorForm,
  goods: readonly ChosenGoods[],
): SaveRecord {
  const blocks = content.filter(({ data }) => data).map(({ type, data }) => ({ type, data }));
  return {
    ...fields,
    ...summaryOf(blocks),
    columnId: columnId === NO_COLUMN ? '' : columnId,
    content: JSON.stringify(blocks),
    itemIds: goods.map(({ id }) => id).join(','),
  };
}
