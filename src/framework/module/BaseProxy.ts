import { App } from '../App';
import type { RequestRecord } from '../net/message';
import type { BaseController } from './BaseController';
import { encryptForm } from './encryptForm';
import type { ArgumentsOf, Callable, ResultOf } from './functionTypes';

type Listener<Payload> = (payload: Payload) => void;

/**
 * Speaks to the servers for a module where rows can't: account-server requests, socket events, messages of others. A
 * message type is a message id, the name of a socket event or the path of an HTTP request.
 */
export class BaseProxy {
  constructor(protected readonly controller: BaseController) {}

  applyFunc<Id extends number>(functionId: Callable<Id>, ...args: ArgumentsOf<Id>): ResultOf<Id> | null {
    return this.controller.applyFunc<Id>(functionId, ...args);
  }

  applyControllerFunc<Id extends number>(
    controllerId: number,
    functionId: Callable<Id>,
    ...args: ArgumentsOf<Id>
  ): ResultOf<Id> | null {
    return this.controller.applyControllerFunc<Id>(controllerId, functionId, ...args);
  }

  receiveServerMsg<Payload>(type: number | string, handler: Listener<Payload>, owner: unknown = this): void {
    App.MessageCenter.addListener(type, handler, owner);
  }

  /** Hears the next message of the type and no more. */
  receiveServerMsgOnce<Payload>(
    type: number | string,
    handler: Listener<Payload>,
    owner: unknown = this,
  ): void {
    const once = (payload: Payload) => {
      this.removeServerMsg(type, once, this);
      handler.call(owner, payload);
    };
    this.receiveServerMsg(type, once, this);
  }

  removeServerMsg<Payload>(type: number | string, handler: Listener<Payload>, owner: unknown = this): void {
    App.MessageCenter.removeListener(type, handler, owner);
  }

  sendSocketMsg(request: RequestRecord): void {
    App.Socket.send(request);
  }

  /** Posts the values to the account server, encrypted. */
  sendHttpMsg(path: string, values: Readonly<Record<string, unknown>>): void {
    App.Http.send(path, this.getURLVariables(values));
  }

  /** Posts a query text to the account server as it is. */
  sendHttpMsgNormal(path: string, query: string): void {
    App.Http.send(path, query);
  }

  getURLVariables(values: Readonly<Record<string, unknown>>): string {
    return encryptForm(values, App.GlobalData.EncryptKey);
  }
}
