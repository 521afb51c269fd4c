import type { HostSocket } from './host';

/** A web socket of the browser that speaks bytes only. */
export class BrowserSocket implements HostSocket {
  onopen?: () => void;
  onclose?: () => void;
  onerror?: () => void;
  onmessage?: (data: Uint8Array) => void;
  #socket: WebSocket | undefined;

  constructor(address: string) {
    try {
      this.#socket = new WebSocket(address);
    } catch (error) {
      // A malformed or forbidden address is a connection that fails, and its owner has a way to deal with that.
      console.warn(`socket to ${address}:`, error);
      queueMicrotask(() => {
        this.onerror?.();
        this.onclose?.();
      });
      return;
    }
    this.#socket.binaryType = 'arraybuffer';
    this.#socket.onopen = () => this.onopen?.();
    this.#socket.onclose = () => this.onclose?.();
    this.#socket.onerror = () => this.onerror?.();
    this.#socket.onmessage = ({ data }) => {
      if (data instanceof ArrayBuffer) this.onmessage?.(new Uint8Array(data));
    };
  }

  send(data: Uint8Array): void {
    this.#socket?.send(data as Uint8Array<ArrayBuffer>);
  }

  close(): void {
    this.#socket?.close();
  }
}
