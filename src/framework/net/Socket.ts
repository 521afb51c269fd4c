import { type HostSocket, host } from '@/engine/host/host';
import { BaseClass } from '../BaseClass';
import type { ByteArrayMsg } from './ByteArrayMsg';
import { MessageCenter } from './MessageCenter';
import type { RequestRecord } from './message';
import { SocketConst } from './SocketConst';

/**
 * The connection to the game server. It says at the message centre when it opens, closes or fails, and never
 * reconnects by itself: that is the login's affair.
 */
export class Socket extends BaseClass {
  /** Counts the messages that the server has brought. What can't be read is as good as silence. */
  heard = 0;
  #codec: ByteArrayMsg | undefined;
  #socket: HostSocket | undefined;
  #connected = false;

  initServer(codec: ByteArrayMsg): void {
    this.#codec = codec;
  }

  /** Opens a connection to a `host:port` or web-socket address. One that is still held is closed first. */
  connect(address: string): void {
    this.close();
    const socket = host().openSocket?.(/^wss?:\/\//.test(address) ? address : `ws://${address}`);
    if (!socket) {
      console.debug('不支持WebSocket');
      return;
    }
    this.#socket = socket;
    this.#codec?.reset();
    socket.onopen = () => this.#onSocketOpen();
    socket.onclose = () => this.drop();
    socket.onerror = () => this.#onSocketError();
    socket.onmessage = (data) => this.#codec?.receive(data, () => this.heard++);
  }

  /** Sends a request; false when it was dropped, since no connection is open or its body can't be made. */
  send(request: RequestRecord): boolean {
    try {
      return this.#codec?.send(this.#socket, request) ?? false;
    } catch (error) {
      console.error(`message ${request.type}:`, error);
      return false;
    }
  }

  /** Ends the connection. No event follows. */
  close(): void {
    const socket = this.#socket;
    this.#socket = undefined;
    this.#connected = false;
    if (!socket) return;
    socket.onopen = socket.onclose = socket.onerror = socket.onmessage = undefined;
    socket.close();
  }

  /** The connection is lost, whether the network has said so or the server has only fallen silent. */
  drop(): void {
    console.log('onSocketClose');
    this.close();
    MessageCenter.getInstance().dispatch(SocketConst.SOCKET_CLOSE);
  }

  /** Whether the connection is open. */
  isConnecting(): boolean {
    return this.#connected;
  }

  #onSocketOpen(): void {
    this.#connected = true;
    MessageCenter.getInstance().dispatch(SocketConst.SOCKET_CONNECT);
  }

  /** The socket is kept: the close event that follows an error releases it. */
  #onSocketError(): void {
    console.log('onSocketError');
    this.#connected = false;
    MessageCenter.getInstance().dispatch(SocketConst.SOCKET_ERROR);
  }
}
