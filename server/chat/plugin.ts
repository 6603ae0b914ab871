/**
 * Stands in for the chat service's web plugin. It replaces the `ud` stub, runs the calls queued in it, and
 * shows a panel that greets the customer by name if their signature is valid.
 */
export const pluginScript = `{
const name = window.UdeskApiObject;
const waiting = window[name].d;
let customer = {};
let panel;

async function showPanel() {
  const { c_name, web_token, nonce, timestamp, signature } = customer;
  panel?.close();
  const shown = (panel = document.createElement('dialog'));
  panel.setAttribute('aria-label', '在线客服');
  panel.style.cssText = 'box-sizing:border-box;width:100%;max-width:440px;height:70%;margin:auto auto 0;padding:16px;' +
    'border:0;border-radius:12px 12px 0 0;background:#f5f5f5;color:#222;font:15px/1.6 sans-serif';
  panel.innerHTML = '<form method="dialog" style="display:flex;justify-content:space-between;align-items:center">' +
    '<strong>在线客服</strong><button style="height:44px;border:0;background:none;font:inherit">结束对话</button></form>' +
    '<p style="padding:12px;border-radius:8px;background:#fff">正在连接…</p>';
  panel.onclose = () => shown.remove();
  document.body.append(panel);
  panel.showModal();
  const answer = await fetch('/chat/session', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ c_name, web_token, nonce, timestamp, signature }),
  }).then((response) => response.json(), () => ({ error: '连接失败' }));
  shown.querySelector('p').textContent = answer.data ?? answer.error;
}

window[name] = (given) => {
  if (given === 'showPanel') showPanel();
  else if (given === 'hidePanel') panel?.close();
  else if (given.customer) customer = given.customer;
};
window.__udeskApiInit = true;
for (const call of waiting) window[name](...call);
}`;
