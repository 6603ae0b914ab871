/*
 * Simulates the native live-room view as a React component. The app's commands arrive through the
 * ref: loading a config joins a room session, whose news is kept in state and drawn by `Room`, and
 * deallocation leaves it. Notifications to the app go the other way, through one `post` function
 * shared by the session and the controls. Type 0 is drawn as a screen with the chat below it, and
 * other types as three pages over the video.
 */
import { useEffectEvent, useLayoutEffect, useRef, useState, useSyncExternalStore, type Ref } from 'react';
import type { RoomNews } from '../../server/live/service';
import type {
  LiveNotification,
  LivePlayerConfig,
  LivePlayerItem,
  LiveViewProps,
} from '../../src/platform/contracts';
import type { NativeViewHandle } from '../../src/platform/native-view-type';
import type { Device } from '../device';
import { joinRoom } from './live-session';
import { IconButton, Timeline, useCommands } from './parts';

// Not React Native's hook: the native test bench loads this file in Node.
function watchWindow(onChange: () => void) {
  window.addEventListener('resize', onChange);
  return () => window.removeEventListener('resize', onChange);
}
/**
 * The snapshot is a boolean, so a resize re-renders the room only when the comparison flips. A
 * square window counts as not wide.
 */
const isWindowWide = () => window.innerWidth > window.innerHeight;

type Post = (notification: LiveNotification) => void;

/** `onJoin` is called with the room that the phone starts watching. */
export const createLiveView = (device: Device, onJoin: (channelId: string) => void) =>
  function LiveView({
    ref,
    onNotificationPost,
  }: LiveViewProps & { ref?: Ref<NativeViewHandle<'PLVCorePlayerView'>> }) {
    // Undefined means that no room is open, and an empty player box is drawn.
    const [config, setConfig] = useState<LivePlayerConfig>();
    const [news, setNews] = useState<RoomNews>();
    const session = useRef<ReturnType<typeof joinRoom>>(undefined);
    const listener = useRef(onNotificationPost);
    // Runs after each commit. The session keeps the `post` it was given when it joined, so `post`
    // reads the callback from a ref; otherwise the session would go on calling the props of an old
    // render.
    useLayoutEffect(() => void (listener.current = onNotificationPost));
    const post: Post = (nativeEvent) => listener.current({ nativeEvent });

    useCommands(ref, () => ({
      loadPlayerConfig(next) {
        // Loading a second room without a deallocation would otherwise leave the first one
        // polling, with both writing to the same news.
        session.current?.leave();
        session.current = joinRoom(device, next, { post, onNews: setNews });
        setConfig(next);
        onJoin(next.channelId);
      },
      deallocPlayer({ rest, ...item }) {
        // Leaves at once, although the config is cleared later, so no further poll is started in
        // between. `rest` is taken out of the parameter because the remaining fields are posted
        // back as the item.
        session.current?.leave();
        // Asynchronous, as in a real shell: the app sends this command during a React commit when the room closes.
        queueMicrotask(() => {
          setConfig(undefined);
          if (rest) post({ ...(item as LivePlayerItem), action: 'rest' });
        });
      },
      // Does nothing when no room has been joined yet.
      actionCompletion: ({ content }) => session.current?.say(content),
    }));

    // A like goes straight to the service and is also reported to the app, unlike a chat message,
    // which the app has to send back as a command.
    const like = () => {
      session.current?.like();
      post({ action: 'like' });
    };
    return config ? <Room config={config} news={news} post={post} like={like} /> : <div className="player" />;
  };

interface RoomProps {
  config: LivePlayerConfig;
  news?: RoomNews;
  post: Post;
  like(): void;
}

function Room({ config: { item, vid, type }, news, post, like }: RoomProps) {
  const video = useRef<HTMLVideoElement>(null);
  const [isFull, setFull] = useState(false);
  const streamUrl = news?.streamUrl;
  // Depends on the URL string and not on `news`: each poll brings a new object, but playback
  // restarts only when the address changes.
  useLayoutEffect(() => {
    const element = video.current!;
    // Before the first tap, browsers only allow muted playback.
    if (streamUrl)
      element.play().catch(() => {
        element.muted = true;
        // The rejection arrives later, and pausing also rejects a pending play. An element that
        // has left the page isn't visible, so a closed room doesn't start playing again.
        if (element.checkVisibility()) element.play().catch(() => {});
      });
    // Uses the captured element, because the ref may already be cleared when the room unmounts.
    return () => element.pause();
  }, [streamUrl]);
  // The same action reports both directions; `isFull` carries the new state. Entering full screen
  // posts `exitFullScreen` with `isFull: true`.
  const toggleFull = () => {
    setFull(!isFull);
    post({ action: 'exitFullScreen', isFull: !isFull });
  };
  // A room of type 1 fills the page as it is, and has no full screen.
  const isTurned = useSyncExternalStore(watchWindow, isWindowWide) && type === 0;
  // As an effect event it reads the current `isFull` without making the effect depend on it. Full
  // screen opened by the button in a narrow window therefore stays: the effect doesn't run until
  // the window turns. Turning wide then finds both values true and does nothing, and turning back
  // closes full screen.
  const followTurn = useEffectEvent(() => void (isTurned === isFull || toggleFull()));
  // oxlint-disable-next-line react/set-state-in-effect -- a turn acts like the button, and is reported to the page too
  useLayoutEffect(() => followTurn(), [isTurned]);

  const picture = (
    <>
      {/* oxlint-disable-next-line jsx-a11y/media-has-caption -- the recordings have none */}
      <video ref={video} src={streamUrl} loop={!vid} playsInline />
      {news && !streamUrl && <p className="waiting">主播正在赶来，请稍候</p>}
    </>
  );
  // Without `vid` there is no timeline: the bar shows the live label instead, and the video loops.
  const timeline = vid && <Timeline video={video} play={() => void video.current?.play().catch(() => {})} />;
  const host = <Host item={item} news={news} />;
  const chat = <Chat item={item} news={news} post={post} like={like} canShare={type === 1} />;

  if (type === 0)
    return (
      <div className="live">
        <div className={isFull ? 'screen filled' : 'screen'}>
          <div className={isFull ? 'player full' : 'player'}>
            <div className="stage">
              {picture}
              <div className="bar bottom">
                {timeline || <span>● 直播中</span>}
                <IconButton
                  icon={isFull ? 'shrink' : 'expand'}
                  name={isFull ? '退出全屏' : '全屏'}
                  onClick={toggleFull}
                />
              </div>
            </div>
          </div>
        </div>
        {!isFull && host}
        {!isFull && <p className="about">{item.liveDesc}</p>}
        {!isFull && chat}
      </div>
    );
  // `openOnChat` is defined at module level, so its identity is stable and React doesn't call it
  // again on a re-render. An inline ref callback would scroll the viewer back to the chat with
  // each poll.
  return (
    <div className="live whole">
      {picture}
      <div className="pages" ref={openOnChat}>
        <section className="intro">
          <h2>{item.channelName}</h2>
          <p>{item.liveDesc}</p>
        </section>
        <section>
          <div className="head">
            <IconButton icon="back" name="返回" onClick={() => post({ action: 'back' })} />
            {host}
          </div>
          {chat}
          {timeline && <div className="bar">{timeline}</div>}
        </section>
        <section />
      </div>
    </div>
  );
}

/** Scrolls to the chat, which is the middle of three pages: introduction, chat, video only. */
const openOnChat = (pages: HTMLElement | null) => pages?.scrollTo({ left: pages.clientWidth });

/**
 * Shows the brand or the channel's name, and adds the counts once the first news has arrived.
 */
function Host({ item, news }: { item: LivePlayerItem; news?: RoomNews }) {
  return (
    <div className="host">
      {item.isShowBrand && <img src={item.brandLogo} alt="" />}
      <strong>{item.isShowBrand ? item.brandTitle : item.channelName}</strong>
      {news && <small>{`${news.viewers}人看过 · ${news.likes}赞`}</small>}
    </div>
  );
}

/**
 * `toReversed` copies the messages, so the array held in state keeps its order. The send button
 * replaces the login button as soon as there is text.
 */
function Chat({
  item,
  news,
  post,
  like,
  canShare,
}: Omit<RoomProps, 'config'> & { item: LivePlayerItem; canShare: boolean }) {
  const [text, setText] = useState('');
  return (
    <>
      <ul className="chat" aria-label="聊天">
        {news?.messages.toReversed().map(({ id, name, content }) => (
          <li key={id}>
            <b>{name}：</b>
            {content}
          </li>
        ))}
      </ul>
      {item.hasCoupon && (
        <button type="button" className="coupon" onClick={() => post({ action: 'coupon' })}>
          {item.couponPic && <img src={item.couponPic} alt="" />}
          领券
        </button>
      )}
      <form
        className="tools"
        onSubmit={(event) => {
          // Without this, submitting the form would reload the page.
          event.preventDefault();
          // Only notifies the app. The text reaches the service when the app answers with
          // `actionCompletion`. Input of spaces alone posts nothing, but is still cleared.
          if (text.trim()) post({ action: 'sendMsg', content: text.trim() });
          setText('');
        }}
      >
        {item.hasShop && <IconButton icon="shop" name="推荐商品" onClick={() => post({ action: 'shop' })} />}
        <input
          placeholder="说点什么…"
          maxLength={100}
          value={text}
          onChange={({ target }) => setText(target.value)}
        />
        {text && <button type="submit">发送</button>}
        {!text && !item.islogin && (
          <button type="button" onClick={() => post({ action: 'login' })}>
            登录
          </button>
        )}
        <IconButton icon="more" name="更多" onClick={() => post({ action: 'report' })} />
        {canShare && <IconButton icon="share" name="分享" onClick={() => post({ action: 'share' })} />}
        <IconButton icon="like" name="点赞" onClick={like} />
      </form>
    </>
  );
}
