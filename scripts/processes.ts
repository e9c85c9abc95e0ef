import { spawn } from 'node:child_process';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';

export interface Outcome {
  status: number;
  output: string;
}

/** The script behind a package's command, so that it runs with this Node on every system. */
export function binary(packageName: string, command = packageName): string {
  const file = createRequire(import.meta.url).resolve(`${packageName}/package.json`);
  const { bin } = createRequire(import.meta.url)(file) as { bin: string | Record<string, string> };
  return join(dirname(file), typeof bin === 'string' ? bin : bin[command]!);
}

/** Runs a Node script to its end and gives what it printed. */
export function runNode(args: string[], env: Record<string, string> = {}): Promise<Outcome> {
  return new Promise((resolve, reject) => {
    const child = spawn(process.execPath, args, { env: { ...process.env, NG_CLI_ANALYTICS: 'false', ...env } });
    const chunks: Buffer[] = [];
    child.stdout.on('data', (chunk: Buffer) => chunks.push(chunk));
    child.stderr.on('data', (chunk: Buffer) => chunks.push(chunk));
    const end = (status: number | null) => resolve({ status: status ?? 1, output: Buffer.concat(chunks).toString() });
    child.on('error', reject);
    child.on('close', end);
    // A browser that a stopped test has left behind holds the pipes open.
    child.on('exit', (status) => {
      const letGo = () => {
        for (const stream of [child.stdout, child.stderr]) stream.destroy();
        end(status);
      };
      setTimeout(letGo, 5000).unref();
    });
  });
}
