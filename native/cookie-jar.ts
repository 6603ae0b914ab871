/** Cookies by name, read and written like `document.cookie`. */
export function createCookieJar() {
  const cookies = new Map<string, string>();
  return {
    read: () => [...cookies].map(([name, value]) => `${name}=${value}`).join('; '),
    write(line: string) {
      const [, name = '', value = ''] = /^([^=]+)=([^;]*)/.exec(line) ?? [];
      if (/max-age=0/i.test(line)) cookies.delete(name);
      else cookies.set(name, value);
    },
    clear: () => cookies.clear(),
  };
}
export type CookieJar = ReturnType<typeof createCookieJar>;
