import type { HostSocket } from '@/engine/host/host';
import { MessageCenter } from './MessageCenter';
import type { MessageRecord, RequestRecord } from './message';
import { ReceiveBuffer } from './ReceiveBuffer';

/**
 * The message codec of the connection: writes requests to the socket, brings what it receives to the
 * subscribers.
 */
export abstract class ByteArrayMsg {
  #received = new ReceiveBuffer();

  /** Takes the bytes of one data event, notes every message that is complete with them, and dispatches it. */
  receive(data: Uint8Array, note?: () => void): void {
    const buffer = this.#received;
    // The server sends each frame in one piece. So what waits in front of a whole frame will never be
    // completed.
    if (buffer.length && this.isWholeFrames(data)) {
      console.debug('dropped an incomplete frame of', buffer.length, 'bytes');
      buffer.clear();
    }
    buffer.append(data);
    let before: number;
    do {
      before = buffer.length;
      const message = this.decode(buffer);
      if (message) {
        note?.();
        MessageCenter.getInstance().dispatch(message.head.protoType, message);
      }
    } while (buffer.length && buffer.length !== before);
  }

  /** Sends the request as one binary message; false when there is no socket that takes it. */
  send(socket: HostSocket | undefined, request: RequestRecord): boolean {
    if (!socket) return false;
    const frame = this.encode(request);
    try {
      socket.send(frame);
      return true;
    } catch (error) {
      console.debug('the socket is not open', error);
      return false;
    }
  }

  /** Forgets a frame that the last connection left unfinished. */
  reset(): void {
    this.#received.clear();
  }

  /**
   * Takes one frame off the buffer and gives its message, or nothing for a frame that is broken. Leaves the
   * buffer as it is while the frame is incomplete.
   */
  abstract decode(buffer: ReceiveBuffer): MessageRecord | undefined;

  abstract encode(request: RequestRecord): Uint8Array;

  /** Tells whether the bytes are one or more frames and nothing else. */
  protected abstract isWholeFrames(data: Uint8Array): boolean;
}
