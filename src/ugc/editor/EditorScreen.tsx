/*
 * Opens a post for editing and lets the shopper write, publish, save or discard it. The outer
 * screen loads the opening and shows a pending state with a retry until it arrives; only then does
 * the inner editor mount. The editor holds the title, column and body as local state, reads the
 * goods from the store, and joins them into one `post` on each render. That `post` feeds both the
 * unsent copy on the device and the sending, and leaving goes through one guard.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, View } from 'react-native';
import {
  alreadyReported,
  Pending,
  isWeb,
  useBackKey,
  useDispatch,
  useEffectState,
  useNavigation,
  useRoute,
  useShop,
} from '../../app/hub';
import {
  ActivityIndicator,
  BasePage,
  Button,
  ControlledTextInput,
  NavBar,
  Pressable,
  SheetScroll,
  Text,
  createStyles,
  theme,
  useDebounced,
} from '../../kit';
import { useActionSheet } from '../common/use-action-sheet';
import { PostGoodsCard } from '../goods/PostGoodsCard';
import { MAX_GOODS, MAX_TITLE_LENGTH } from '../tables';
import { BodyBlocks } from './BodyBlocks';
import { ColumnCell, cellStyles } from './ColumnCell';
import { EditorTools } from './EditorTools';
import { EDITOR_TYPE, isWorthKeeping, type EditorOpening } from './form';
import { subjectOf } from './unsent';
import { useBody } from './use-body';
import { useSending, useUnsentPost } from './use-sending';

const titlePlaceholder = `标题（必填，${MAX_TITLE_LENGTH}字以内）`;

export default function EditorScreen() {
  const { type } = useRoute('ForumPost').params;
  const dispatch = useDispatch();
  const [opening, setOpening] = useState<EditorOpening>();
  const { failure } = useEffectState('ugc/openEditor');
  // Serves the first load and the retry. The columns are requested without waiting, so a failure
  // there doesn't hold up the editor. If opening fails, `opening` stays undefined and the pending
  // view remains.
  const open = () => {
    void dispatch({ type: 'ugc/getPostColumn' });
    return dispatch({ type: 'ugc/openEditor', payload: { type } }).then(setOpening, alreadyReported);
  };
  const start = useEffectEvent(open);
  useEffect(() => void start(), []);
  // The editor must not mount earlier, since its `useState` calls take their initial values from
  // the opening just once. Whether the post was restored is read from the route, because the
  // opening's own type is never `unsent`.
  if (opening) return <Editor opening={opening} isRestored={type === EDITOR_TYPE.unsent} />;
  return (
    <BasePage title="发帖" style={styles.page}>
      <Pending failure={failure} retry={open} />
    </BasePage>
  );
}

function Editor({ opening, isRestored }: { opening: EditorOpening; isRestored: boolean }) {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const postItemList = useShop(({ ugc }) => ugc.postItemList);
  const [title, setTitle] = useState(opening.form.title);
  const [columnId, setColumnId] = useState(opening.form.columnId);
  const body = useBody(opening.form.content);
  const [inputFocus, setInputFocus] = useState(false);
  // Set when the server no longer has the draft or post being edited.
  const [isOriginalGone, setOriginalGone] = useState(false);
  const sheet = useActionSheet();

  // Rebuilt on each render, so sending and the unsent copy use the current input. Once the
  // original is gone, both ids are overwritten with undefined and the next attempt goes out as new
  // content instead of failing on the same missing original.
  const post = {
    type: opening.type,
    form: {
      ...opening.form,
      title,
      columnId,
      content: body.blocks,
      ...(isOriginalGone && { id: undefined, postid: undefined }),
    },
    postItemList,
  };
  // The subject comes from the opening, not from `post`, whose ids may be dropped later. An edit
  // of draft 7 thus keeps the subject `draft 7`, and the copy stored under it can still be found
  // and deleted.
  const forgetUnsent = useUnsentPost(post, subjectOf(opening.form));
  const { isBusy, stopUploading, publish, saveDraft, clear } = useSending(post, body, {
    isRestored,
    onDone: forgetUnsent,
    // The editor stays open with its content, ready to be sent again.
    onGone: () => setOriginalGone(true),
  });
  // Debounced so that quick repeated presses count as one; `publish` itself checks that the screen
  // still has the focus.
  const publishOnce = useDebounced(publish);

  /** Returns true to block leaving, while the post is being sent or to ask whether to save it. */
  function guardLeaving() {
    Keyboard.dismiss();
    // Comes first because it has an effect: it cancels a sending that is still uploading pictures
    // and unlocks the editor. It returns false once the request itself is under way, or while a
    // draft is being cleared, and leaving is then blocked.
    if (!stopUploading()) return true;
    // An untouched new post closes without a question. An opened post or draft asks even if
    // nothing was changed, as its type isn't `new`.
    if (!isWorthKeeping(post)) return false;
    sheet.show({
      actions: [
        { text: '保存至草稿箱', isDestructive: true, onClick: saveDraft },
        { text: '清空内容', onClick: clear },
      ],
    });
    // The sheet is now open, and its two actions leave the screen themselves when they succeed.
    return true;
  }
  useBackKey(guardLeaving);

  // Shared by pictures and goods: a press asks first, and the removal runs from the sheet's
  // action.
  const offerDeletion = (onClick: () => void) =>
    sheet.show({ actions: [{ text: '删除', isDestructive: true, onClick }] });
  // Goods live in the store, so the shortened list is written there and returns through `useShop`.
  const removeGoods = (id: number) =>
    dispatch({
      type: 'ugc/setState',
      payload: { postItemList: postItemList.filter((goods) => goods.id !== id) },
    });
  // With no field focused, this goes back to the text block edited last, not to the title.
  const toggleKeyboard = () => (inputFocus ? Keyboard.dismiss() : body.focusEditing());

  // The cancel button runs the same guard as the back key, and goes back only when the guard
  // returns false.
  const header = (
    <NavBar
      leftName="取消"
      leftContent={<Text style={styles.cancel}>取消</Text>}
      onLeftClick={() => guardLeaving() || goBack()}
      rightContent={
        <Button type="primary" size="small" disabled={isBusy} onClick={publishOnce}>
          发布
        </Button>
      }
    >
      发帖
    </NavBar>
  );
  return (
    <BasePage header={header} style={styles.page}>
      {/* The keyboard makes it lower, like a sheet: the paragraph that has the focus stays in sight. */}
      <SheetScroll
        keyboardShouldPersistTaps="handled"
        style={styles.fill}
        contentContainerStyle={styles.content}
      >
        <ColumnCell columnId={columnId} onChange={setColumnId} />
        <View style={cellStyles.cell}>
          <ControlledTextInput
            name="标题"
            placeholder={titlePlaceholder}
            maxLength={MAX_TITLE_LENGTH}
            value={title}
            onChange={setTitle}
            onFocus={() => setInputFocus(true)}
            onBlur={() => setInputFocus(false)}
            style={styles.title}
          />
          <Text kind="note">{Math.max(MAX_TITLE_LENGTH - title.length, 0)}</Text>
        </View>
        <BodyBlocks
          body={body}
          onFocusChange={setInputFocus}
          onPicturePress={(id) => offerDeletion(() => body.remove(id))}
        />
        {isWeb && inputFocus ? (
          <View style={styles.rest} />
        ) : (
          <Pressable
            role="button"
            name="继续写"
            feedback="none"
            tight
            onPress={toggleKeyboard}
            style={styles.rest}
          />
        )}
        {postItemList.length > 0 && (
          <View style={styles.goods}>
            <View style={styles.goodsTitle}>
              <Text kind="section">已添加的商品</Text>
              <Text kind="note">
                {postItemList.length}/{MAX_GOODS}
              </Text>
            </View>
            {postItemList.map((goods) => (
              <PostGoodsCard
                key={goods.id}
                item={goods}
                size={72}
                onPress={() => offerDeletion(() => removeGoods(goods.id))}
              />
            ))}
          </View>
        )}
      </SheetScroll>
      <EditorTools inputFocus={inputFocus} onKeyboard={toggleKeyboard} onPictures={body.insertPictures} />
      {sheet.view}
      {/* Blocks editing while sending: later changes would not be part of the request. */}
      {isBusy && (
        <View collapsable={false} style={styles.shield}>
          <ActivityIndicator toast />
        </View>
      )}
    </BasePage>
  );
}

const styles = createStyles({
  page: { backgroundColor: theme.white },
  fill: { flex: 1 },
  content: { flexGrow: 1 },
  cancel: { fontSize: theme.font_size_heading },
  title: { flex: 1, minWidth: 0, height: 50, fontSize: theme.font_size_title, fontWeight: '600' },
  rest: { flexGrow: 1, minHeight: 24 },
  goods: { padding: theme.space_lg, gap: theme.space_md, borderTopWidth: 8, borderColor: theme.fill_body },
  goodsTitle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  shield: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
});
