import { BrowserHost } from './BrowserHost';

/** A binary web socket. The owner fills the slots that it cares for. */
export interface HostSocket {
  onopen?: () => void;
  onclose?: () => void;
  onerror?: () => void;
  onmessage?: (data: Uint8Array) => void;
  send(data: Uint8Array): void;
  close(): void;
}

/** A kept copy serves `checked` if the server says that nothing has changed, and not at all when `refused`. */
export type Copies = 'checked' | 'refused';

export interface HostRequest {
  url: string;
  /** GET when not given. */
  method?: 'GET' | 'POST';
  /** A text goes out as a form (see `queryText`) unless the headers name another content type. */
  body?: string | Uint8Array;
  headers?: Record<string, string>;
  /** Milliseconds without a further byte until the request counts as failed; without it the host decides. */
  timeout?: number;
  /** Asks for `bytes` instead of `text`. */
  binary?: boolean;
  /** What a copy that the host keeps is good for; anything when not given. */
  copies?: Copies;
}

export interface HostReply {
  status: number;
  text: string;
  bytes?: Uint8Array;
  /** When the server answered, in milliseconds, where the page may read it. */
  date?: number;
}

/** Texts that outlive the run. */
export interface HostStorage {
  get(key: string): string | undefined;
  set(key: string, value: string): void;
  remove(key: string): void;
}

/** Messages to and from the page that shows this one in a frame. */
export interface HostFrames {
  /** Does nothing when the page is in no frame. */
  post(message: unknown, targetOrigin: string): void;
  /** Hears messages of the parent page and of nobody else, until the returned function is called. */
  listen(handler: (message: unknown, origin: string) => void): () => void;
}

/** What the client needs of the program that runs it: a browser, or a mini-game host that fills it anew. */
export interface Host {
  /** Missing where there are no web sockets. */
  openSocket?(address: string): HostSocket;
  /** Resolves with any reply, whatever its status; rejects when there is none, naming the address. */
  request(request: HostRequest): Promise<HostReply>;
  storage: HostStorage;
  /** Resolves to whether the text is on the clipboard now. */
  copyText(text: string): Promise<boolean>;
  frames: HostFrames;
  /** "iOS", "Android", or a name that holds "PC" on every desktop system. */
  systemName(): string;
}

let current: Host = new BrowserHost();

/** The host that runs the client. */
export function host(): Host {
  return current;
}

/** Replaces the host; a mini-game host's adapter and tests do it before anything else asks. */
export function setHost(value: Host): void {
  current = value;
}
