/*
 * Draws what the system shows over the app, entirely from the device's screen state: launch
 * screen, another app in front, toast, question and status bar. Nothing here decides when these
 * appear. Buttons only report back, through `backToApp` or the question's `answer`, and the
 * device's next state redraws the layer.
 */
import { useEffect, useState } from 'react';
import type { Device, Question, SystemScreen } from '../device';
import { useDevice } from '../use-device';
import './system.css';

/** The system UI over the app: status bar, system dialogs and other apps. */
export function SystemLayer({ device }: { device: Device }) {
  useDevice(device);
  const { launching, statusBar, question, toast, inFront } = device.screen;
  // Another app in front gets dark status bar text whatever style this app has set. It also gets a
  // visible bar, even if this app has hidden its own.
  const light = inFront ? false : statusBar.light;
  return (
    <div className={`system ${device.platform}`}>
      {launching && <div className="launch">Norvel书店</div>}
      {inFront && <InFront {...inFront} back={() => device.backToApp()} />}
      {toast && <div className="toast">{toast}</div>}
      {question && <Dialog {...question} />}
      {(!statusBar.hidden || inFront) && <StatusBar light={light && !launching} online={device.online} />}
      <div className="home-indicator" />
    </div>
  );
}

const timeOfDay = () => new Date().toLocaleTimeString('zh-CN', { hour: '2-digit', minute: '2-digit' });

function StatusBar({ light, online }: { light: boolean; online: boolean }) {
  const [time, setTime] = useState(timeOfDay);
  useEffect(() => {
    // The clock shows minutes only, so checking every ten seconds keeps it at most about ten
    // seconds behind. In between, the text is unchanged and React has nothing to redraw.
    const timer = setInterval(() => setTime(timeOfDay()), 10_000);
    return () => clearInterval(timer);
  }, []);
  return (
    <div className={light ? 'status-bar light' : 'status-bar'} aria-hidden="true">
      <span>{time}</span>
      <svg width="46" height="12" viewBox="0 0 46 12" fill="currentColor">
        <g opacity={online ? 1 : 0.3}>
          <path d="M0 8h3v4H0zM4.5 5.5h3V12h-3zM9 3h3v9H9zM13.5 0h3v12h-3z" />
        </g>
        <rect x="22.5" y=".5" width="20" height="11" rx="3" fill="none" stroke="currentColor" opacity=".5" />
        <rect x="24" y="2" width="14" height="8" rx="1.5" />
        <path d="M44 4v4c.8-.3 1.3-1.1 1.3-2S44.8 4.3 44 4z" opacity=".5" />
      </svg>
    </div>
  );
}

/**
 * The answer is the text of the pressed button, which callers compare with the texts they passed
 * in. The texts also serve as keys, so they must differ within one question.
 */
function Dialog({ title, text, answers, answer }: Question & { answer(text: string): void }) {
  return (
    <div className="shade">
      <div className="dialog" role="alertdialog" aria-label={title}>
        <strong>{title}</strong>
        {text && <p>{text}</p>}
        <div className="answers">
          {answers.map((one) => (
            <button key={one} type="button" onClick={() => answer(one)}>
              {one}
            </button>
          ))}
        </div>
      </div>
    </div>
  );
}

/**
 * An address is optional, and only one that starts with `http` also gets a link. Others are shown
 * as plain text.
 */
function InFront({ name, address, back }: NonNullable<SystemScreen['inFront']> & { back(): void }) {
  return (
    <div className="in-front">
      <strong>{name}</strong>
      {address && <p>{address}</p>}
      {address?.startsWith('http') && (
        <a href={address} target="_blank" rel="noreferrer">
          在新标签页中打开
        </a>
      )}
      <button type="button" onClick={back}>
        返回 Norvel书店
      </button>
    </div>
  );
}
