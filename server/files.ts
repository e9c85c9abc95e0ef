import { Content, type Endpoint } from './http';
import { notFound } from './json-api/api-error';

/** Pictures and documents. They open without a token and from other origins, as pictures in a page need it. */
export class Files {
  private readonly files = new Map<string, Content>();

  /** `apiUrl` is the server's own address, which ends in "/". */
  constructor(private readonly apiUrl: string) {}

  /** Keeps a file and gives its address. */
  add(content: Content): string {
    const id = String(this.files.size + 1);
    this.files.set(id, content);
    return this.address(`files/${id}`);
  }

  /** The full address of a path below the API. */
  address(path: string): string {
    return `${this.apiUrl}${path}`;
  }

  /** The file at an address that `add` gave. */
  read(url: string): Content {
    const content = this.files.get(url.split('/').at(-1) ?? '');
    if (!content) throw notFound();
    return content;
  }

  readonly endpoint: Endpoint = {
    method: 'GET',
    path: 'files/:id',
    open: true,
    answer: ({ path }) => this.read(path['id']!),
  };
}

/** A file as browsers send it: "data:image/png;base64,…". */
export function readDataUrl(url: string): Content | null {
  const start = url.indexOf(',') + 1;
  const [, type = '', parameters = ''] = /^data:([^;,]*)([^,]*),$/.exec(url.slice(0, start)) ?? [];
  if (!type) return null;
  const data = url.slice(start);
  return new Content(parameters.endsWith(';base64') ? Buffer.from(data, 'base64') : decodeURIComponent(data), type);
}
