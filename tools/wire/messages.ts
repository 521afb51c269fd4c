import type { Content } from '@sandbox/content';
import type { Body } from '@sandbox/module';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseController } from '@/framework/module/BaseController';
import { MessageTable } from '@/framework/module/MessageTable';
import { Modules } from '@/framework/module/Modules';
import type { RequestRow, RequestRows } from '@/framework/module/rows';

export interface Request {
  name: string;
  /** The keys of its body in their order, as far as the row names them. */
  fields: readonly string[];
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

export const numbers: Readonly<Record<string, number>> = ProtoType;
const names = new Map(Object.entries(numbers).map(([name, id]) => [id, name]));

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
    const body = bodyOf(row);
    const fields = Array.isArray(row.body)
      ? row.body
      : [...new Set([...Object.keys(body), ...Object.keys(bodyOf(row, ARGUMENTS))])];
    return { name, fields, reply, load: row.load === undefined ? undefined : body, good: row.good ?? [] };
  });
}

/** Stands for an argument of any kind: whatever is read or called of it is such a thing again. */
const anything: object = new Proxy(() => {}, {
  get(_target, key) {
    if (key === Symbol.toPrimitive) return () => '1';
    return key === Symbol.iterator ? () => [].values() : anything;
  },
  apply: () => anything,
});
const ARGUMENTS = Array.from({ length: 6 }, () => anything as never);

/** What it sends with these arguments. */
function bodyOf({ body }: RequestRow, args: readonly never[] = []): Body {
  try {
    return typeof body === 'function' ? { ...body(...args) } : {};
  } catch {
    // It needs others; an exchange shows what it makes of them.
    return {};
  }
}
