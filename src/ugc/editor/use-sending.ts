import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { resetTo, useDispatch, useIsFocusedRef, useNavigation, useShop } from '../../app/hub';
import { agent } from '../../app/http/agent';
import { UNSENT_POST_KEY } from '../../app/unsent-post';
import { showUploadFailure, Toast, useShell } from '../../kit';
import { onAppActivity } from '../../platform/app-state';
import { openTabs } from '../../platform/open-tabs';
import { DRAFTS_TAB } from '../user/tabs';
import {
  EDITOR_TYPE,
  validationErrorOf,
  formatParams,
  isWorthKeeping,
  type Block,
  type EditorOpening,
} from './form';
import { forgetUnsentPost, keepUnsentPost } from './unsent';
import type { Body } from './use-body';

/**
 * Saves the post on the device when the editor may close unexpectedly: when the app goes to the background,
 * and when the login expires. Returns a function that deletes the saved copy.
 */
export function useUnsentPost(post: EditorOpening, subject: string) {
  const userId = useShop(({ user }) => user.baseUser.id);
  const keep = useEffectEvent(() => {
    // Pictures not yet uploaded are dropped: their local URIs may be invalid after a restart.
    const form = { ...post.form, content: post.form.content.filter(({ file }) => !file) };
    if (userId !== undefined && isWorthKeeping(post)) void keepUnsentPost({ ...post, form, userId, subject });
  });
  const forget = () => forgetUnsentPost(userId, subject);
  const follow = useEffectEvent((isActive: boolean) => (isActive ? void forget() : keep()));
  useEffect(() => onAppActivity((activity) => follow(activity === 'active')), []);
  // So that no other tab takes up the post meanwhile.
  useEffect(() => openTabs.hold(UNSENT_POST_KEY), []);
  useEffect(
    () =>
      agent.watch({
        requestEnd(response) {
          if (response?.status === 401 && !response.isOutdated) keep();
        },
      }),
    [],
  );
  return forget;
}

interface Sending {
  isUploading?: boolean;
  isStopped?: boolean;
}

interface SendingOptions {
  isRestored: boolean;
  /**
   * Called once the post is sent or cleared. The response may arrive in the background, after an unsent copy
   * was saved.
   */
  onDone(): Promise<unknown>;
  /** Called when the draft or post being edited no longer exists on the server. */
  onGone(): void;
}

/** Publishing, saving a draft and clearing. One runs at a time, and a failure leaves the editor open. */
export function useSending(post: EditorOpening, body: Body, { isRestored, onDone, onGone }: SendingOptions) {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const shell = useShell();
  const userId = useShop(({ user }) => user.baseUser.id);
  const [isBusy, setBusy] = useState(false);
  const running = useRef<Sending>(undefined);
  const stillFocused = useIsFocusedRef();

  function release() {
    running.current = undefined;
    setBusy(false);
  }

  /** After a success the editor stays locked, since it is still visible during the closing animation. */
  const exclusively = (step: (own: Sending) => Promise<void>) => async () => {
    if (running.current) return;
    const own: Sending = {};
    running.current = own;
    setBusy(true);
    try {
      await step(own);
    } catch {
      // The failure has already been shown.
      if (!own.isStopped) release();
    }
  };

  const uploaded = async (block: Block): Promise<Block> =>
    block.file ? { ...block, data: await shell.upload(block.file), file: undefined } : block;

  /** Uploads the pending pictures. Fails if any upload fails. */
  async function saveRecord(own: Sending) {
    own.isUploading = true;
    const content = await Promise.all(post.form.content.map(uploaded)).catch((failure: unknown) => {
      if (!own.isStopped) showUploadFailure(failure, shell, Toast.info);
      throw failure;
    });
    for (const block of content) if (block.type === 'image') body.changeBlock(block.id, block);
    if (own.isStopped) throw new Error('stopped');
    own.isUploading = false;
    return formatParams({ ...post.form, content }, post.postItemList);
  }

  function showDrafts() {
    const params = { id: userId, tabIndex: DRAFTS_TAB };
    if (isRestored || post.type === EDITOR_TYPE.new) navigation.replace('MyPost', params);
    else if (post.type === EDITOR_TYPE.draft) navigation.goBack();
    else navigation.dispatch(resetTo([['MyPost', params]], 'Discover'));
  }

  async function submit(type: 'ugc/postForum' | 'ugc/saveDraft', own: Sending) {
    if (await dispatch({ type, payload: await saveRecord(own) })) return onDone();
    Toast.info(
      post.form.postid
        ? '原帖已不存在，再次提交将作为新内容'
        : '草稿已不存在，可能已经发布；再次提交将作为新内容',
    );
    onGone();
    throw new Error('the original is gone');
  }

  const send = exclusively(async (own) => {
    await submit('ugc/postForum', own);
    Toast.info('发布成功，需后台审核通过后才能显示或再次编辑');
    navigation.goBack();
  });

  return {
    isBusy,
    /** Ends a sending whose pictures are still on their way. Returns whether the editor is free. */
    stopUploading() {
      const own = running.current;
      if (own?.isUploading) {
        own.isStopped = true;
        release();
      }
      return !running.current;
    },
    publish() {
      // The press is debounced, and the goods picker may have opened meanwhile.
      if (!stillFocused.current) return;
      const fault = validationErrorOf(post);
      if (fault) Toast.info(fault);
      else void send();
    },
    saveDraft: exclusively(async (own) => {
      await submit('ugc/saveDraft', own);
      showDrafts();
    }),
    /** Clearing a draft deletes it. */
    clear: exclusively(async () => {
      const { id } = post.form;
      if (id !== undefined && !(await dispatch({ type: 'ugc/deleteDraft', payload: { id } })))
        throw new Error('the draft is still there');
      await onDone();
      navigation.goBack();
    }),
  };
}
