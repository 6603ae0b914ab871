import { isWeb } from '../../platform/flags';

/** The cookie that a login travels in, and the place of its copy. */
const name = 'u_c';
const COOKIE_MAX_AGE_S = 180 * 86_400;

// Previews simulate phones, where the device keeps the login.
const whereNeeded = (step: () => void) => () => {
  if (!isWeb) return;
  try {
    step();
  } catch {
    // The browser forbids storage: the cookie alone has to do.
  }
};

const current = () => new RegExp(`(?:^|; )${name}=([^;]+)`).exec(document.cookie)?.[1];

export const keepLoginCookie = whereNeeded(() => {
  const value = current();
  if (value) localStorage.setItem(name, JSON.stringify(value));
});

export const forgetLoginCookie = whereNeeded(() => {
  document.cookie = `${name}=; max-age=0; path=/`;
  localStorage.removeItem(name);
});

const parsed = (text: string): unknown => {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
};

/** Some browsers drop a site's cookies early; the login then comes back from its copy. */
export const restoreLoginCookie = whereNeeded(() => {
  const copy = localStorage.getItem(name);
  if (!copy || current()) return;
  const value = parsed(copy);
  const secure = location.protocol === 'https:' ? '; Secure' : '';
  if (typeof value === 'string' && /^[^;\s]+$/.test(value))
    document.cookie = `${name}=${value}; max-age=${COOKIE_MAX_AGE_S}; path=/; SameSite=Lax${secure}`;
  else localStorage.removeItem(name);
});
