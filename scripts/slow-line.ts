import { createServer, request as send, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { connect, type AddressInfo } from 'node:net';
import { createGzip } from 'node:zlib';

/** A phone on the stairs: 1.6 Mbit/s and 150 ms for each request. */
const bytesPerSecond = 200_000;
const delay = 150;
const piece = 4_000;

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/** A proxy for a browser: what its limits of the developer tools spare, such as service workers, is held back here too. */
export class SlowLine {
  private readonly server: Server;
  /** When the line is free again. All requests share it. */
  private free = 0;

  constructor() {
    this.server = createServer((request, response) => void this.pass(request, response));
    // The realtime channel.
    this.server.on('connect', ({ url }: IncomingMessage, client) => {
      const { hostname, port } = new URL(`http://${url}`);
      const target = connect(Number(port), hostname, () => client.write('HTTP/1.1 200 OK\r\n\r\n'));
      target.pipe(client).pipe(target);
      for (const end of [client, target]) end.on('error', () => [client, target].forEach((socket) => socket.destroy()));
    });
  }

  /** The address for the browser. */
  async open(): Promise<string> {
    await new Promise<void>((resolve) => this.server.listen(0, '127.0.0.1', resolve));
    return `http://127.0.0.1:${(this.server.address() as AddressInfo).port}`;
  }

  close(): void {
    this.server.close();
    this.server.closeAllConnections();
  }

  private async pass(request: IncomingMessage, response: ServerResponse): Promise<void> {
    await wait(delay);
    const { method, headers } = request;
    const forwarded = send(request.url!, { method, headers }, (answer) => void this.answer(answer, response));
    forwarded.on('error', () => response.destroy());
    request.pipe(forwarded);
  }

  /** Real servers compress what they answer. */
  private async answer(answer: IncomingMessage, response: ServerResponse): Promise<void> {
    const isPlain = /json/.test(answer.headers['content-type'] ?? '') && !answer.headers['content-encoding'];
    const headers = { ...answer.headers };
    if (isPlain) {
      headers['content-encoding'] = 'gzip';
      delete headers['content-length'];
    }
    response.writeHead(answer.statusCode!, headers);
    for await (const chunk of (isPlain ? answer.pipe(createGzip()) : answer) as AsyncIterable<Buffer>) {
      for (let start = 0; start < chunk.length; start += piece) {
        const part = chunk.subarray(start, start + piece);
        this.free = Math.max(this.free, Date.now()) + (part.length / bytesPerSecond) * 1000;
        await wait(this.free - Date.now());
        response.write(part);
      }
    }
    response.end();
  }
}
