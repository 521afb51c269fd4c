import { unzlib, zlib } from '@/engine/host/gzip';
import { toBytes, toText } from '@/engine/host/utf8';
import { ProtoType } from '../ids/ProtoType';
import { ByteArrayMsg } from './ByteArrayMsg';
import type { MessageHead, MessageRecord, RequestRecord } from './message';
import type { ReceiveBuffer } from './ReceiveBuffer';
import { SocketConst } from './SocketConst';
import { session } from './session';
import { XxteaUtils } from './XxteaUtils';

const { MIN_LEN, FLATER, XXTE } = SocketConst;

/** No message comes near it. Waiting for a longer body would swallow all that follows. */
const LONGEST_BODY = 1 << 24;

/**
 * The game server's protocol, the same in both directions. A frame is a header of 15 bytes, big-endian
 * (message id, body length, `pid`, encoding, state), and a JSON body, which is deflated, encrypted under the
 * session key or plain.
 */
export class ByteArrayMsgByJson extends ByteArrayMsg {
  #key: () => string;

  /** A server that speaks to several clients gives each connection's codec its own key. */
  constructor(key = () => session.key) {
    super();
    this.#key = key;
  }

  override decode(buffer: ReceiveBuffer): MessageRecord | undefined {
    if (buffer.length < MIN_LEN) return undefined;
    const head = this.decodeHead(buffer.peek(MIN_LEN));
    if (head.len < 0 || head.len > LONGEST_BODY) {
      console.debug('dropped a frame without a valid length', head);
      buffer.clear();
      return undefined;
    }
    if (buffer.length < MIN_LEN + head.len) return undefined;
    const body = buffer.take(MIN_LEN + head.len).subarray(MIN_LEN);
    // A refusal has often nothing to add.
    if (!head.len) return { head, body: {} };
    try {
      return { head, body: JSON.parse(this.decodeBody(head.ver, body)) };
    } catch {
      // The error would quote the body, which may hold a key.
      console.debug('dropped a frame whose body is broken', head);
      return undefined;
    }
  }

  decodeHead(bytes: Uint8Array): MessageHead {
    const view = new DataView(bytes.buffer, bytes.byteOffset, MIN_LEN);
    return {
      protoType: view.getInt16(0),
      len: view.getInt32(2),
      pid: view.getInt32(6),
      ver: view.getInt8(10),
      state: view.getInt32(11),
    };
  }

  /** The JSON text of a body; throws when the body can't be inflated or was encrypted under another key. */
  decodeBody(encoding: number, body: Uint8Array): string {
    if (encoding === FLATER) return toText(inflate(body));
    if (encoding !== XXTE) return toText(body);
    const text = XxteaUtils.getInstance().decryptByte(body, this.#key());
    if (text === undefined) throw new Error('encrypted under another key');
    return text;
  }

  /** The account login goes out before there is a session key, so it alone is not encrypted. */
  override encode(request: RequestRecord): Uint8Array {
    const isLogin = Number(request.type) === ProtoType.ACCOUNT_LOGIN_REQ;
    return isLogin ? this.encodeNormal(request) : this.encodeXXTEA(request);
  }

  /** A deflated frame, or a plain one when there is nothing to deflate. Only servers send a state. */
  encodeNormal({ type, body = {} }: RequestRecord, state = 0): Uint8Array {
    const text = JSON.stringify(body);
    if (text.length <= 2) return toFrame(type, 0, toBytes(text), state);
    return toFrame(type, FLATER, zlib(text), state);
  }

  /** A frame encrypted under the session key. Only servers send a state. */
  encodeXXTEA({ type, body = {} }: RequestRecord, state = 0): Uint8Array {
    const encrypted = XxteaUtils.getInstance().encryptStrToByte(JSON.stringify(body), this.#key());
    return toFrame(type, XXTE, encrypted!, state);
  }

  protected override isWholeFrames(data: Uint8Array): boolean {
    let at = 0;
    while (at + MIN_LEN <= data.length) {
      const { len } = this.decodeHead(data.subarray(at));
      if (len < 0) return false;
      at += MIN_LEN + len;
    }
    return at > 0 && at === data.length;
  }
}

/** Where deflated bodies are unpacked: making new room for each would take longer than the unpacking. */
const scratch = new Uint8Array(1 << 16);

function inflate(body: Uint8Array): Uint8Array {
  try {
    const bytes = unzlib(body, scratch);
    if (bytes.length < scratch.length) return bytes;
  } catch {
    // Either broken or too large, and the second try tells.
  }
  return unzlib(body);
}

function toFrame(type: number | string, encoding: number, body: Uint8Array, state: number): Uint8Array {
  const frame = new Uint8Array(MIN_LEN + body.length);
  const view = new DataView(frame.buffer);
  view.setInt16(0, Number(type));
  view.setInt32(2, body.length);
  view.setInt8(10, encoding);
  view.setInt32(11, state);
  frame.set(body, MIN_LEN);
  return frame;
}
