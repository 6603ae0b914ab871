import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { resetTo, useDispatch, useIsHere, useNavigation, useShop } from '../../app/hub';
import { agent } from '../../app/http/agent';
import { forgetUnsentPost, keepUnsentPost } from '../../app/unsent-post';
import { Toast, uploadFailureText, useShell } from '../../kit';
import { onAppActivity } from '../../platform/app-state';
import { DRAFTS_TAB } from '../user/tabs';
import { EDITOR_TYPE, faultOf, formatParams, isWorthKeeping, type Block, type EditorOpening } from './form';
import type { Body } from './use-body';

/**
 * Keeps the post on the device where the editor may be closed over its author's head: while the app is in the
 * background, and when the login has expired.
 */
export function useUnsentPost(post: EditorOpening) {
  const userId = useShop(({ user }) => user.baseUser.id);
  const keep = useEffectEvent(() => {
    // A picked picture's place on the phone may be gone by the next start.
    const form = { ...post.form, content: post.form.content.filter(({ file }) => !file) };
    if (userId !== undefined && isWorthKeeping(post)) void keepUnsentPost({ ...post, form, userId });
  });
  useEffect(
    () => onAppActivity((activity) => (activity === 'active' ? void forgetUnsentPost() : keep())),
    [],
  );
  useEffect(
    () =>
      agent.watch({
        requestEnd(response) {
          if (response?.status === 401 && !response.isOutdated) keep();
        },
      }),
    [],
  );
}

/** The ways out of the editor. One runs at a time, and a failed one leaves the editor open. */
export function useSending(post: EditorOpening, body: Body, isRestored: boolean) {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const shell = useShell();
  const userId = useShop(({ user }) => user.baseUser.id);
  const [isBusy, setBusy] = useState(false);
  const isRunning = useRef(false);
  const isHere = useIsHere();

  /** After a success the editor stays locked: it is still on the screen while it slides away. */
  const exclusively = (step: () => Promise<void>) => async () => {
    if (isRunning.current) return;
    isRunning.current = true;
    setBusy(true);
    try {
      await step();
    } catch {
      // The shopper has been told of the failure.
      isRunning.current = false;
      setBusy(false);
    }
  };

  const uploaded = async (block: Block): Promise<Block> =>
    block.file ? { ...block, data: await shell.upload(block.file), file: undefined } : block;

  /** Uploads the pictures that wait: all of them, or none counts. */
  async function saveRecord() {
    const content = await Promise.all(post.form.content.map(uploaded)).catch((failure: unknown) => {
      Toast.info(uploadFailureText(failure));
      throw failure;
    });
    for (const block of content) if (block.type === 'image') body.changeBlock(block.id, block);
    return formatParams({ ...post.form, content }, post.postItemList);
  }

  function showDrafts() {
    const params = { id: userId, tabIndex: DRAFTS_TAB };
    if (isRestored || post.type === EDITOR_TYPE.new) navigation.replace('MyPost', params);
    else if (post.type === EDITOR_TYPE.draft) navigation.goBack();
    else navigation.dispatch(resetTo([['MyPost', params]], 'Discover'));
  }

  const send = exclusively(async () => {
    await dispatch({ type: 'ugc/postForum', payload: await saveRecord() });
    Toast.info('发布成功，需后台审核通过后才能显示或再次编辑');
    navigation.goBack();
  });

  return {
    isBusy,
    publish() {
      // The press takes effect a moment later, when the goods picker may have opened.
      if (!isHere.current) return;
      const fault = faultOf(post);
      if (fault) Toast.info(fault);
      else void send();
    },
    saveDraft: exclusively(async () => {
      await dispatch({ type: 'ugc/saveDraft', payload: await saveRecord() });
      showDrafts();
    }),
    /** A draft that is cleared is deleted. */
    clear: exclusively(async () => {
      const { id } = post.form;
      if (id !== undefined) await dispatch({ type: 'ugc/deleteDraft', payload: { id } });
      navigation.goBack();
    }),
  };
}
