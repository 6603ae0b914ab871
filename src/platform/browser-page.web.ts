export const leavePage = (address: string): void => location.assign(address);
export const replacePage = (address: string): void => location.replace(address);

export const setPageCookie = (name: string, value: string, days?: number): void => {
  const age = days === undefined ? '' : `; max-age=${days * 86400}`;
  document.cookie = `${name}=${encodeURIComponent(value)}${age}; path=/; SameSite=Lax`;
};
