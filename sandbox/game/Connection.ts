import type { WebSocket } from 'ws';
import { type MessageName, ProtoType } from '@/framework/ids/ProtoType';
import { ByteArrayMsgByJson } from '@/framework/net/ByteArrayMsgByJson';
import type { MessageRecord } from '@/framework/net/message';
import { ReceiveBuffer } from '@/framework/net/ReceiveBuffer';
import { SocketConst } from '@/framework/net/SocketConst';
import type { Player, Reply } from '../module';
import type { Exchange } from './exchanges';

/** The connection of one player, from the server's side. */
export class Connection {
  /** Who has logged in on it. */
  player: Player | undefined;
  /** The session key, from the login on. */
  key = '';
  readonly #codec = new ByteArrayMsgByJson(() => this.key);
  #writer = this.#codec;
  readonly #received = new ReceiveBuffer();
  #isMute = false;

  constructor(
    private readonly socket: WebSocket,
    readonly server: number,
    private readonly heard?: (exchange: Exchange) => void,
  ) {}

  get isOpen(): boolean {
    return !this.#isMute && this.socket.readyState === this.socket.OPEN;
  }

  /** The message in a frame; nothing when it is broken or encrypted under another key. */
  read(frame: Uint8Array): MessageRecord | undefined {
    this.#received.append(frame);
    return this.#codec.decode(this.#received);
  }

  send(type: number, body: object = {}, state = 200): void {
    if (!this.isOpen) return;
    // The client learns the key from the reply to its login.
    const isEncrypted = this.key && type !== ProtoType.ACCOUNT_LOGIN_RES;
    const encode = isEncrypted ? this.#writer.encodeXXTEA : this.#writer.encodeNormal;
    this.socket.send(encode.call(this.#writer, { type, body }, state));
  }

  /** Says no in the fewest bytes: a head that announces no body. */
  refuse(type: number, state: number): void {
    const head = this.#codec.encodeNormal({ type }, state).slice(0, SocketConst.MIN_LEN);
    new DataView(head.buffer).setInt32(2, 0);
    if (this.isOpen) this.socket.send(head);
  }

  /** Sends messages by name. */
  push(messages: NonNullable<Reply['pushes']>): void {
    for (const [name, bodies] of Object.entries(messages)) {
      for (const body of [bodies].flat()) {
        this.send(ProtoType[name as MessageName], body);
        this.heard?.({ message: name, reply: { body } });
      }
    }
  }

  /** Says good-bye. */
  close(): void {
    this.socket.close();
  }

  /** From now on nothing comes through, and nobody is told. */
  mute(): void {
    this.#isMute = true;
  }

  /** From now on all that is sent is encrypted under a key that the client doesn't have. */
  garble(): void {
    this.#writer = new ByteArrayMsgByJson(() => 'another');
  }

  /** Breaks off without a word, as a tunnel does. */
  drop(): void {
    this.socket.terminate();
  }
}
