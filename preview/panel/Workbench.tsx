/*
 * Lays out the preview: a phone in an iframe, with the device's panel beside it. The page in the
 * iframe creates the device and hands it over through a `phone` event on this window. Until that
 * arrives, the panel has only its heading and the platform links.
 */
import { useEffect, useState } from 'react';
import type { Device } from '../device';
import { ControlRows } from './ControlRows';
import { Log } from './Log';
import './panel.css';

const flavours = [
  ['android', 'Android'],
  ['ios', 'iOS'],
] as const;
/** The unscaled height of the phone with its frame. */
const phoneHeight = 844 + 24;

/** Scales the phone down to fit the window, but never up. */
function usePhoneScale() {
  const [height, setHeight] = useState(window.innerHeight);
  useEffect(() => {
    const measure = () => setHeight(window.innerHeight);
    window.addEventListener('resize', measure);
    return () => window.removeEventListener('resize', measure);
  }, []);
  // The 24 is kept free around the phone, which is 868 high. A window of 458 gives (458 - 24) /
  // 868 = 0.5, and from 892 upwards the scale stays 1.
  return Math.min(1, (height - 24) / phoneHeight);
}

export function Workbench() {
  const [device, setDevice] = useState<Device>();
  const scale = usePhoneScale();
  useEffect(() => {
    // A restarted phone sends a new device, which replaces the old one here, so the controls and
    // log don't stay bound to the old object.
    const meet = ({ detail }: WindowEventMap['phone']) => setDevice(detail);
    window.addEventListener('phone', meet);
    return () => window.removeEventListener('phone', meet);
  }, []);
  return (
    <div className="workbench">
      <main className="stage">
        <div className="phone" style={{ zoom: scale }}>
          {/* oxlint-disable-next-line react/iframe-missing-sandbox -- the frame loads this same page */}
          <iframe title="手机" src={location.href} />
        </div>
      </main>
      <aside className="panel">
        <header>
          <h1>设备</h1>
          <p>按住鼠标拖动，就是手指滑动</p>
          <nav>
            {flavours.map(([flavour, name]) => (
              <a
                key={flavour}
                href={`/${flavour}/`}
                aria-current={flavour === __PLATFORM__ ? 'page' : undefined}
              >
                {name}
              </a>
            ))}
          </nav>
        </header>
        {device && <ControlRows device={device} />}
        {device && <Log device={device} />}
      </aside>
    </div>
  );
}
