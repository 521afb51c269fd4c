import { App } from '../App';
import { BaseClass } from '../BaseClass';
import type { GameTables } from '../config/Table';
import { ControllerConst, type ControllerName } from '../ids/ControllerConst';
import { SocketConst } from '../net/SocketConst';
import type { BaseController } from './BaseController';
import { byItself } from './byItself';
import type { Answer } from './rows';

/** The longest that the way into the game is held up by anything but the role, in milliseconds. */
const PATIENCE = 10_000;

interface Configured {
  /** Classes that take their tables from the game configuration. */
  configs?: readonly { initConfig(tables: GameTables): void }[];
}

/** What a module brings into the game. The name of its controller is that in `ControllerConst`. */
export type ModuleEntry = Configured &
  ({ name: ControllerName; controller: new () => BaseController } | { name: string; controller?: undefined });

/** The list of all modules. It hands out the configuration, registers the controllers and loads their data. */
export class Modules extends BaseClass {
  #entries: ModuleEntry[] = [];
  /** Counts the loads. A lost connection ends the running one. */
  #run = 0;

  constructor() {
    super();
    for (const event of [SocketConst.SOCKET_CLOSE, SocketConst.SOCKET_CONNECT]) {
      App.MessageCenter.addListener(event, () => this.#run++);
    }
  }

  /** Adds modules; each does so itself when its code is loaded. */
  add(...entries: ModuleEntry[]): void {
    this.#entries.push(...entries);
  }

  /** Hands the game configuration to every configuration class, in order. */
  initConfig(tables: GameTables): void {
    this.#each(({ configs = [] }) => {
      for (const config of configs) config.initConfig(tables);
    });
  }

  /** Makes and registers the controllers. It comes after the configuration, since models may read it. */
  register(): void {
    this.#each((entry) => {
      if (!entry.controller || App.ControllerManager.isExists(ControllerConst[entry.name])) return;
      App.ControllerManager.register(ControllerConst[entry.name], new entry.controller());
    });
  }

  /**
   * Sends all start-up requests, the role's first, and waits for that and a while for the others: what is late still
   * arrives. Fails only without the role. A module that is refused, gets no reply or can't take it in is logged, so that
   * it locks nobody out. False when the connection was lost or a newer load has begun: then that one continues.
   */
  async load(): Promise<boolean> {
    const run = ++this.#run;
    const isCurrent = () => run === this.#run && App.Socket.isConnecting();
    const role = this.#entries.filter(isRole).map(loadModule);
    const others = this.#entries.filter((entry) => !isRole(entry)).map(loadModule);
    const patience = new Promise((end) => App.TimerManager.doTimer(PATIENCE, 1, end));
    try {
      await Promise.all([...role, Promise.race([Promise.all(others), patience])]);
    } catch (error) {
      if (isCurrent()) throw error;
    }
    return isCurrent();
  }

  #each(call: (entry: ModuleEntry) => void): void {
    for (const entry of this.#entries) {
      try {
        call(entry);
      } catch (error) {
        throw new Error(`${entry.name}: ${error}`, { cause: error });
      }
    }
  }
}

async function loadModule(entry: ModuleEntry): Promise<void> {
  const controller = entry.controller && App.ControllerManager.getController(ControllerConst[entry.name]);
  if (!controller) return;
  const loads = [...controller.loads].map(async ([functionId, text]) => {
    const answer = await byItself(() => controller.applyFunc(functionId));
    if (answer?.ok) {
      console.debug(text);
      return;
    }
    const failure = `${entry.name}: ${whyNot(answer)}`;
    if (isRole(entry)) throw new Error(failure, { cause: answer?.error });
    // With the connection all loads are lost; that is no news of this module.
    if (App.Socket.isConnecting()) console.warn(failure);
  });
  await Promise.all(loads);
}

function whyNot(answer: Answer | null): string {
  if (!answer || answer.lost) return 'no reply to its load request';
  return answer.error ? String(answer.error) : `refused with state ${answer.state}`;
}

function isRole({ name }: ModuleEntry): boolean {
  return name === 'Avatar';
}
