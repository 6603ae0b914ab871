import type { Simulate } from '../device';

/** A local run has one host, so there is one cookie jar. */
const cookies: Simulate = (device) => {
  const jar = device.host.cookies;
  // Drops the `domain` attribute, since the browser would reject a cookie for another host.
  const write = (text: string) => jar.write(text.replace(/;\s*domain=[^;]*/i, ''));
  return {
    modules: {
      CookieStore: {
        get: async () =>
          Object.fromEntries(
            jar
              .read()
              .split('; ')
              .filter(Boolean)
              .map((pair) => [pair.replace(/=.*/, ''), pair.replace(/^[^=]*=?/, '')]),
          ),
        clearByName: async (name) => write(`${name}=; path=/; max-age=0`),
        set: async ({ name, value, path, expiration }) =>
          write(`${name}=${value}; path=${path}; expires=${new Date(expiration).toUTCString()}`),
        setFromResponse: async (_origin, text) => write(text),
      },
    },
  };
};
export default cookies;
