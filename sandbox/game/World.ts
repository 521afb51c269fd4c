import { basename } from 'node:path';
import { bagOf } from '@sandbox/Bag';
import { toPairList } from '@/framework/helpers/rewards';
import type { Account } from '../account/Accounts';
import type { Answer, Body, Player, Reply, SandboxModule, Tables } from '../module';

/** What no module answers. */
const UNKNOWN = 404;
const GOOD = 200;

interface Owned {
  module: string;
  answer: Answer<unknown>;
}

/** What the modules answer, and what they remember of each player while the sandbox runs. */
export class World {
  readonly #modules = new Map<string, SandboxModule>();
  readonly #answers = new Map<string, Owned>();
  readonly #players = new Map<string, Player>();
  /** What new players of an account are brought to first. */
  readonly #given = new Map<string, (player: Player) => void>();

  /** Takes the modules by the paths of their files. A request that two of them answer is an error. */
  constructor(
    modules: Readonly<Record<string, SandboxModule>>,
    private readonly tables: Tables = {},
  ) {
    for (const [file, module] of Object.entries(modules)) {
      const name = basename(file, '.ts');
      this.#modules.set(name, module);
      for (const [request, answer] of Object.entries(module.replies ?? {})) {
        const other = this.#answers.get(request)?.module;
        if (other) throw new Error(`${request} is answered in ${other} and in ${name}`);
        this.#answers.set(request, { module: name, answer });
      }
    }
  }

  /** The account's player on a server; a new one starts with what each module gives. */
  player(account: Account, server: number): Player {
    const key = `${account.uid}/${server}`;
    const known = this.#players.get(key);
    if (known) return known;

    const states = new Map<string, unknown>();
    const player: Player = {
      account,
      server,
      aid: 100_001 + this.#players.size,
      tables: this.tables,
      stateOf: <State>(module: string) => {
        if (!states.has(module)) states.set(module, this.#modules.get(module)?.state?.(player));
        return states.get(module) as State;
      },
    };
    this.#players.set(key, player);
    for (const { supplies } of this.#modules.values())
      if (supplies) bagOf(player).stock(toPairList(supplies));
    this.#given.get(account.name)?.(player);
    return player;
  }

  /** Lets an account that hasn't played yet start where a module's visit, counted from 0, needs it. */
  give(account: string, module: string, visit: number): void {
    const chosen = this.#modules.get(module)?.visits?.[visit];
    if (!chosen || Array.isArray(chosen)) return;
    this.#given.set(account, (player) => chosen.given?.(player.stateOf(module), player));
  }

  /** The reply to a player's request; nothing when it gets none. */
  answer(request: string, body: Body, player: Player): Reply | undefined {
    const owned = this.#answers.get(request);
    if (!owned) {
      const message = `no module answers ${request}`;
      console.warn(message);
      return { state: UNKNOWN, body: { message } };
    }
    const { answer, module } = owned;
    const reply = typeof answer === 'function' ? answer(body, player.stateOf(module), player) : answer;
    if (!reply || (reply.state ?? GOOD) !== GOOD) return reply;
    return { ...reply, pushes: { ...reply.pushes, ...this.#witness(request, body, player) } };
  }

  /** What the player gets for a product that is paid: messages by name. */
  deliver(productId: string, player: Player): NonNullable<Reply['pushes']> {
    return this.#tell(({ paid }, name) => paid?.(productId, player.stateOf(name), player));
  }

  #witness(request: string, body: Body, player: Player): NonNullable<Reply['pushes']> {
    return this.#tell(({ sees }, name) => sees?.(request, body, player.stateOf(name), player));
  }

  /** Tells every module of something, and gathers what they push for it. */
  #tell(call: (module: SandboxModule, name: string) => Reply['pushes']): NonNullable<Reply['pushes']> {
    return Object.assign({}, ...[...this.#modules].map(([name, module]) => call(module, name)));
  }
}
