import { isWeb } from '../../platform/flags';

/** The cookie that a login travels in, and the place of its copy. */
const name = 'u_c';
const halfYear = 180 * 86_400;

// Previews are phones: there the login is the device's own affair.
const whereNeeded = (step: () => void) => () => {
  if (!isWeb) return;
  try {
    step();
  } catch {
    // The browser forbids storage, or what it holds isn't ours.
    localStorage.removeItem(name);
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

/** Some browsers drop a site's cookies early; the login then comes back from its copy. */
export const restoreLoginCookie = whereNeeded(() => {
  const copy = localStorage.getItem(name);
  if (!copy || current()) return;
  const value: unknown = JSON.parse(copy);
  if (typeof value !== 'string' || /[;\s]/.test(value)) throw new Error('no cookie');
  document.cookie = `${name}=${value}; max-age=${halfYear}; path=/; SameSite=Lax`;
});
