import type { HostFrames } from '@/engine/host/host';
import type { ChannelLogin } from '@/framework/loginState';

type LoginCallback = (record: ChannelLogin) => void;

/**
 * Gets the login from the page that shows this one in a frame. Only the page of the configured origin is asked and
 * heard: any site may frame the client, and a login from there would play in somebody else's name.
 */
export class ParentFrame {
  logincallback: LoginCallback | false = false;

  constructor(
    private readonly frames: HostFrames,
    private readonly parentOrigin: string,
  ) {}

  login(callback: LoginCallback): void {
    const origin = originOf(this.parentOrigin);
    if (!origin) {
      throw new Error('no login from the parent page: the page configuration names no parentOrigin');
    }
    if (!this.logincallback)
      this.frames.listen((message, sender) => sender === origin && this.#hear(message));
    this.logincallback = callback;
    const request = JSON.stringify({ func: 'MSG_LOGIN_OPEN' });
    console.debug('innersdk login', request);
    this.frames.post(request, origin);
  }

  message({ func, params }: { func: unknown; params?: ChannelLogin }): void {
    if (func === 'MSG_LOGIN_SUCCESS' && this.logincallback && params) this.logincallback(params);
  }

  #hear(message: unknown): void {
    let record: unknown;
    try {
      record = JSON.parse(String(message));
    } catch {
      console.error('a message of the parent page is no JSON');
      return;
    }
    if (record && typeof record === 'object' && 'func' in record) this.message(record);
  }
}

function originOf(address: string): string | undefined {
  try {
    return new URL(address).origin;
  } catch {
    return undefined;
  }
}
