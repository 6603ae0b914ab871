/*
 * Tests the editor's pure functions: splitting and merging blocks, validation before publishing,
 * and the conversion to and from the server's format. Two helpers keep the cases short: `body`
 * builds blocks from strings, and `drawn` turns a change back into strings with the caret marked.
 */
import { expect, test } from 'vitest';
import { joinedToPrevious, withPictures, type BodyChange } from './blocks';
import { EDITOR_TYPE, validationErrorOf, formatParams, newPost, openingOf, type Block } from './form';

/** "@a" is the picture a; anything else is a text. */
const body = (...parts: string[]): Block[] =>
  parts.map((data, at) => ({ id: `${at}${data}`, type: data.startsWith('@') ? 'image' : 'text', data }));
/** The blocks' data, with "|" for the caret. */
const drawn = (change: BodyChange | undefined) =>
  change?.content.map(({ id, data }) => {
    const { caret } = change.focus;
    return id === change.focus.id ? `${data.slice(0, caret)}|${data.slice(caret)}` : data;
  });

// The columns are the texts, the selection's start and end, and the result. The last row has 2 to
// 4 selected, so the two characters between are replaced by the picture.
test.each([
  [[''], 0, 0, ['@p', '|']],
  [['春眠'], 0, 0, ['@p', '|春眠']],
  [['春眠'], 2, 2, ['春眠', '@p', '|']],
  [['春眠', '@a', '啼鸟'], 2, 2, ['春眠', '@p', '@a', '|啼鸟']],
  [['春眠不觉晓'], 2, 4, ['春眠', '@p', '|晓']],
])('a picture into %j at %i-%i', (parts, start, end, expected) => {
  // The selection is in the first block throughout.
  const blocks = body(...parts);
  expect(drawn(withPictures(blocks, blocks[0]!.id, { start, end }, body('@p')))).toEqual(expected);
});

// Nothing merges when a picture comes before the text, or when there is no previous block.
test.each([
  [['春眠', '不觉晓'], ['春眠|不觉晓']],
  [['春眠', '@a', '不觉晓'], undefined],
  [['春眠'], undefined],
])('Backspace at the start of the last of %j', (parts, expected) => {
  const blocks = body(...parts);
  expect(drawn(joinedToPrevious(blocks, blocks.at(-1)!.id))).toEqual(expected);
});

// The first fault found is reported, so an empty title wins over an emoji in the body. The length
// case adds up the texts: 1000 and 1001 make 2001, one over the limit. The last row shows that
// digits, `#`, `*`, symbols and a rare character outside the basic plane don't count as emoji.
test.each([
  ['', ['😀'], '标题不能为空'],
  ['好书👍', [''], '标题暂不支持表情符号'],
  ['长'.repeat(31), ['文'], '标题不能超过30字'],
  [' ', [''], '内容不能为空'],
  ['题', ['1️⃣'], '内容暂不支持表情符号'],
  ['题', ['🇨🇳'], '内容暂不支持表情符号'],
  ['题', ['文'.repeat(1000), '@a', '文'.repeat(1001)], '文字内容不能超过2000字'],
  ['题', Array<string>(10).fill('@a'), '图片内容不能超过9张'],
  ['#1 *2026* ★ ©', ['@a', '𠮷'], undefined],
])('publishing, case %#', (title, parts, fault) => {
  const post = newPost();
  expect(validationErrorOf({ ...post, form: { ...post.form, title, content: body(...parts) } })).toBe(fault);
});

test('what is sent has no empty block and nothing of the editing, and opens again as it was', () => {
  const form = {
    id: 7,
    columnId: -1,
    title: '题',
    content: body('一\n二', '@a', '', '@b', '三', '@c', '@d', ''),
  };
  const sent = formatParams(form, [{ id: 1 }, { id: 2 }]);
  // Column -1 is sent as an empty string, the line break becomes a space in `brief`, and three of
  // the four pictures reach `imageUrl`.
  expect(sent).toMatchObject({ id: 7, columnId: '', brief: '一 二三', imageUrl: '@a,@b,@c', itemIds: '1,2' });
  expect(JSON.parse(sent.content)[1]).toEqual({ type: 'image', data: '@a' });
  const again = openingOf(EDITOR_TYPE.draft, { ...sent, id: 7 }).form;
  expect(again).toMatchObject({ id: 7, columnId: -1 });
  // The empty block between the pictures is gone, while the one at the end is new: a body that
  // ends with a picture gets an empty text after it.
  expect(again.content.map(({ data }) => data)).toEqual(['一\n二', '@a', '@b', '三', '@c', '@d', '']);
});

// Covers invalid JSON, JSON that isn't a list, and a list without usable blocks.
test.each(['<p>', 'null', '[null,{"type":"text"}]'])('the body %s opens as one empty text', (content) => {
  const { form } = openingOf(EDITOR_TYPE.post, { id: 7, title: '题', content });
  expect(form).toMatchObject({ postid: 7, title: '题', content: [{ type: 'text', data: '' }] });
});
