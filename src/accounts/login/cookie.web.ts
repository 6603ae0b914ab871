import { isWeb } from '../../app/hub';

/** The name of the login cookie, and the storage key of its copy. */
const name = 'u_c';
const COOKIE_MAX_AGE_S = 180 * 86_400;

// Runs `step` only on the mobile site. Previews simulate phones, which keep the cookie themselves.
const onSiteOnly =
  <Result>(step: () => Result) =>
  (): Result | undefined => {
    try {
      return isWeb ? step() : undefined;
    } catch {
      // The browser forbids storage, so only the cookie is used.
      return undefined;
    }
  };

const current = () => new RegExp(`(?:^|; )${name}=([^;]+)`).exec(document.cookie)?.[1];

/** The value of the login cookie, which another tab may change at any time. */
export const loginCookie = onSiteOnly(current);

export const keepLoginCookie = onSiteOnly(() => {
  const value = current();
  if (value) localStorage.setItem(name, JSON.stringify(value));
});

export const forgetLoginCookie = onSiteOnly(() => {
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

/** Some browsers drop a site's cookies early, so the login cookie is restored from its copy. */
export const restoreLoginCookie = onSiteOnly(() => {
  const copy = localStorage.getItem(name);
  if (!copy || current()) return;
  const value = parsed(copy);
  const secure = location.protocol === 'https:' ? '; Secure' : '';
  if (typeof value === 'string' && /^[^;\s]+$/.test(value))
    document.cookie = `${name}=${value}; max-age=${COOKIE_MAX_AGE_S}; path=/; SameSite=Lax${secure}`;
  else localStorage.removeItem(name);
});
