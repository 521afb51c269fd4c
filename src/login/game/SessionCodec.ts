import type { HostSocket } from '@/engine/host/host';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ByteArrayMsgByJson } from '@/framework/net/ByteArrayMsgByJson';
import type { RequestRecord } from '@/framework/net/message';
import { session } from '@/framework/net/session';

/**
 * Between the opening of a connection and the reply to the login nothing else goes out: the server couldn't read it,
 * and whoever asked would wait for nothing.
 */
export class SessionCodec extends ByteArrayMsgByJson {
  override send(socket: HostSocket | undefined, request: RequestRecord): boolean {
    const isLogin = Number(request.type) === ProtoType.ACCOUNT_LOGIN_REQ;
    return (isLogin || session.key !== '') && super.send(socket, request);
  }
}
