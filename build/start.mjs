// `npm start` serves the built app, `npm run dev` the sources with hot reload.
import { installPackages } from './install.mjs';

/**
 * Only an unset PORT gives 8080. With PORT=0 the system chooses for the built site, so the
 * addresses below use the port that the server returns.
 */
const port = Number(process.env.PORT ?? 8080);

async function serveBuild() {
  const { build } = await import('./build.mjs');
  const { serveSite } = await import('./site.mjs');
  await build();
  // Imported only now, because the build above writes this file.
  const { api } = await import('../dist/server/api.js');
  return serveSite({ port, answer: api });
}

async function serveSources() {
  const { serveSources } = await import('./dev.mjs');
  return serveSources(port);
}

try {
  // Comes before either server function, whose dynamic imports may need the packages.
  installPackages();
  const open = await (process.argv[2] === 'dev' ? serveSources() : serveBuild());
  const address = `http://localhost:${open}`;
  console.log(`
  Mobile site      ${address}/
  Android preview  ${address}/android/
  iOS preview      ${address}/ios/
  Back end         ${address}/api
`);
} catch (error) {
  console.error(error.message);
  process.exit(1);
}
