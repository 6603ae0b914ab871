import { fontFamily } from '../basics/font';
import { theme } from '../theme';

/**
 * Styles that React Native can't express. The pressed styles and the focus ring are CSS so that a touch
 * causes no re-render. A small control's touch area extends up to 8 px above and below it.
 */
export const pageCss = `
[data-press]{cursor:pointer;user-select:none;-webkit-user-select:none;-webkit-touch-callout:none;-webkit-tap-highlight-color:transparent;touch-action:manipulation}
[data-press=off]{cursor:default}
[data-shielded] [data-press]{pointer-events:none}
[data-press]:not([data-tight])::after{content:"";position:absolute;z-index:-1;left:0;right:0;top:50%;height:max(100%,min(${theme.touch_height}px,100% + 16px));transform:translateY(-50%)}
[data-press=fade]:active:not(:has([data-press]:active)){opacity:.6!important}
[data-press=shade]:active:not(:has([data-press]:active)){background-color:${theme.fill_tap}!important}
@supports not selector(:has(a)){[data-press=fade]:active,[data-press=shade]:active{opacity:.6!important}}
[data-press]:focus{outline:none}
[data-press]:focus-visible{outline:2px solid ${theme.brand_primary};outline-offset:2px;z-index:1}
[data-tight]:focus-visible{outline-offset:-2px}
input,textarea{font-family:${fontFamily}!important}
a[data-press]{-webkit-user-drag:none}
[data-main]{position:relative;display:flex;flex-direction:column;flex:1;min-height:0;outline:none}
[data-unseen],[data-skip]:not(:focus){position:absolute;width:1px;height:1px;overflow:hidden;opacity:0;pointer-events:none}
[data-main]:has(div h1)>h1{display:none}
[data-skip]{position:absolute;z-index:9;top:4px;left:4px;padding:8px 12px;border:0;border-radius:4px;color:#fff;background:${theme.brand_primary}}
[data-appear]:focus{outline:none}
[data-appear=fade]{animation:kit-fade .2s ease-out}
[data-appear=pop]{animation:kit-fade .16s ease-out,kit-pop .2s cubic-bezier(.2,.9,.3,1.1)}
[data-appear=slide-up]{animation:kit-up .26s cubic-bezier(.2,.8,.2,1)}
[data-appear=slide-down]{animation:kit-down .26s cubic-bezier(.2,.8,.2,1)}
[data-appear=slide-left]{animation:kit-left .26s cubic-bezier(.2,.8,.2,1)}
[data-leaving]{transition:opacity .18s ease-in,transform .18s ease-in;pointer-events:none;opacity:0}
[data-leaving][data-appear=slide-up]{opacity:1;transform:translateY(100%)!important}
[data-leaving][data-appear=slide-down]{opacity:1;transform:translateY(-100%)!important}
[data-leaving][data-appear=slide-left]{opacity:1;transform:translateX(100%)!important}
@keyframes kit-left{from{transform:translateX(100%)}}
@keyframes kit-fade{from{opacity:0}}
@keyframes kit-pop{from{transform:scale(.92)}}
@keyframes kit-up{from{transform:translateY(100%)}}
@keyframes kit-down{from{transform:translateY(-100%)}}
@media (prefers-reduced-motion:reduce){[data-appear]{animation:none}[data-leaving]{transition:none}}
`;
