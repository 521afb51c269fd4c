import type { Content } from '@sandbox/content';
import type { Body } from '@sandbox/module';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseController } from '@/framework/module/BaseController';
import { MessageTable } from '@/framework/module/MessageTable';
import { Modules } from '@/framework/module/Modules';
import type { RequestRow, RequestRows } from '@/framework/module/rows';
import { functionsIn } from '../check/requests';
import { SourceFile } from '../check/SourceFile';

export interface Request {
  name: string;
  /** The type of its body, as the row makes it: "{ taid: number; isEgg: boolean }". */
  sends: string;
  /** The type of its reply's body, where a module describes it. */
  brings?: string | undefined;
  /** The number of the message that answers it; nothing where none does. */
  reply: number | undefined;
  /** The client sends it at every start, with this body. */
  load?: Body | undefined;
  /** States that agree besides 200. */
  good: readonly number[];
}

/** What a module and the game server say to each other. */
export interface ModuleMessages {
  name: string;
  controller: BaseController;
  requests: Request[];
  /** What the server says unasked, by name. */
  pushes: string[];
  /** The names of the classes that read its tables. */
  configs: readonly string[];
}

/** A type in what a request sends, with the file that declares it. */
export const IMPORT = /import\('([^']*)'\)\.(\w+)/g;

export const numbers: Readonly<Record<string, number>> = ProtoType;
const names = new Map(Object.entries(numbers).map(([name, id]) => [id, name]));
// A function that stands before a request knows nothing of its body.
const bodies = new Map(
  functionsIn(SourceFile.ofClient()).flatMap(({ isRequest, message, body, reply }) =>
    isRequest ? [[message, { sends: body, brings: reply }]] : [],
  ),
);

/** Lets every module register, as the game does, and writes down its messages. */
export async function readMessages({ tables }: Content): Promise<ModuleMessages[]> {
  const modules: ModuleMessages[] = [];
  let requests: Request[] = [];
  let pushes: string[] = [];

  const { addRequests, addPushes } = MessageTable.prototype;
  MessageTable.prototype.addRequests = function (rows, common) {
    requests.push(...requestsOf(rows));
    return addRequests.call(this, rows, common);
  };
  MessageTable.prototype.addPushes = function (rows, common) {
    pushes.push(...Object.keys(rows));
    addPushes.call(this, rows, common);
  };
  const configs = new Map<string, readonly string[]>();
  const { add } = Modules.prototype;
  Modules.prototype.add = function (...entries) {
    for (const entry of entries) configs.set(entry.name, entry.configs?.map(nameOf) ?? []);
    add.apply(this, entries);
  };
  const controllers = App.ControllerManager;
  const register = controllers.register.bind(controllers);
  controllers.register = (id, controller) => {
    register(id, controller);
    const [name] = Object.entries(ControllerConst).find(([, other]) => other === id)!;
    modules.push({ name, controller, requests, pushes, configs: configs.get(name) ?? [] });
    requests = [];
    pushes = [];
  };

  await import('@/game/main');
  Modules.getInstance().initConfig(tables);
  Modules.getInstance().register();
  for (const module of modules) {
    // What it takes of the replies to other modules is no push.
    const others = modules.filter((other) => other !== module).flatMap((other) => other.requests);
    const isReply = (push: string) => others.some(({ reply }) => reply === numbers[push]);
    module.pushes = module.pushes.filter((push) => !isReply(push));
  }
  // An event has its record, also where it asks for nothing.
  return modules.filter(
    ({ requests, pushes, controller }) => requests.length || pushes.length || 'record' in controller,
  );
}

/** `configs` of an entry are classes, of which it says no more than what the kernel needs. */
function nameOf(config: object): string {
  return (config as { name: string }).name;
}

function requestsOf(rows: RequestRows): Request[] {
  return Object.entries<RequestRow>(rows).map(([key, row]) => {
    const name = row.message ?? names.get(Number(key)) ?? key;
    const reply = row.reply === false ? undefined : numbers[row.reply ?? name.replace(/_REQ$/, '_RES')];
    const load = row.load === undefined ? undefined : { ...row.body?.() };
    return { name, ...(bodies.get(name) ?? { sends: keysOf(row) }), reply, load, good: row.good ?? [] };
  });
}

/** The keys of a body that no file spells out, since several events share its row: "{ id, num }". */
function keysOf({ body }: RequestRow): string {
  const keys = Object.keys(body?.() ?? {});
  return keys.length ? `{ ${keys.join(', ')} }` : '{}';
}
