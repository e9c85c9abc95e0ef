import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { everyPassword } from '../server/passwords';
import { startServer } from '../server/server';
import { Failure } from './failure';
import { writeFonts } from './fonts';
import { binary } from './processes';

const defaultPort = 4200;

/** The application, rebuilt as its files change, beside a stand-in server. */
export async function run(): Promise<void> {
  const port = Number(process.env['PORT'] || defaultPort);
  if (!(await isFree(port))) {
    throw new Failure(
      `Port ${port} is in use: stop the program there, or choose another port with PORT=${port + 1} npm start.`,
    );
  }
  console.log('Building the application (a few seconds)…');
  await writeFonts();
  const server = await startServer();
  const address = `http://localhost:${port}/`;
  const application = spawn(
    process.execPath,
    [binary('@angular/cli', 'ng'), 'serve', '--port', String(port), '--proxy-config', 'scripts/proxy.conf.mjs'],
    {
      env: { ...process.env, NG_CLI_ANALYTICS: 'false', STAND_IN_SERVER: server.apiUrl },
      stdio: 'inherit',
    },
  );
  // A child ended by a signal has the status null, which counts as 0 here.
  application.on('exit', (status) => process.exit(status ?? 0));
  for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => application.kill(signal));

  await untilAnswered(address);
  console.log(
    `\nBusiness Varnel runs at ${address}\nSign in with owner@varnel.test and the password "${everyPassword}".\nIts stand-in server runs at ${server.apiUrl}\nCtrl+C ends both.`,
  );
}

/**
 * Listens for a moment and answers only once the probe is closed, so that the child can take the
 * port.
 */
function isFree(port: number): Promise<boolean> {
  return new Promise((resolve) => {
    const probe = createServer()
      .once('error', () => resolve(false))
      .listen(port, 'localhost', () => probe.close(() => resolve(true)));
  });
}

/**
 * A refused connection counts as not ready, like a status outside 200–299. There is no time limit;
 * the child's exit ends the waiting.
 */
async function untilAnswered(address: string): Promise<void> {
  for (;;) {
    const answered = await fetch(address).then(
      ({ ok }) => ok,
      () => false,
    );
    if (answered) return;
    await new Promise((resolve) => setTimeout(resolve, 200));
  }
}
