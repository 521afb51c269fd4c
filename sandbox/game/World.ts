import { basename } from 'node:path';
import { bagOf } from '@sandbox/Bag';
import type { Attributes } from '@/framework/helpers/attributes';
import { toPairList } from '@/framework/helpers/rewards';
import { type Account, kindOf, playsDaily, RECLUSE, VETERAN } from '../account/Accounts';
import { eventsOf, keepEvents } from '../events';
import { isNewcomer } from '../levelOf';
import {
  type Answer,
  type Body,
  guarded,
  type Player,
  type Reply,
  type SandboxModule,
  type Tables,
} from '../module';
import { powerOf } from '../roleAttributes';
import { empower } from '../standings';

/** What no module answers. */
const UNKNOWN = 404;
const GOOD = 200;

/** Does something to a player, and returns the messages that tell him of it. */
export type News = (player: Player) => Reply['pushes'];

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
  /** The stage that each contest was brought to last. */
  readonly #stages = new Map<string, { name: string; enter: News }>();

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

  get players(): Player[] {
    return [...this.#players.values()];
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
      enteredAt: Date.now(),
      tables: this.tables,
      attributes: () => [...this.#modules.keys()].flatMap((name) => this.#attributesFrom(name, player)),
      stateOf: <State>(module: string) => {
        if (!states.has(module)) states.set(module, this.#modules.get(module)?.state?.(player));
        return states.get(module) as State;
      },
    };
    this.#players.set(key, player);
    for (const { supplies, firstSupplies = supplies } of this.#modules.values())
      if (supplies) bagOf(player).stock(toPairList(isNewcomer(player) ? firstSupplies : supplies));
    const kind = kindOf(account.name);
    if (kind === VETERAN || kind === RECLUSE) {
      for (const [name, module] of this.#modules) module.veteran?.(player.stateOf(name), player);
    }
    if (playsDaily(account.name)) {
      for (const [name, module] of this.#modules) module.yesterday?.(player.stateOf(name), player);
    }
    for (const { enter } of this.#stages.values()) enter(player);
    this.#given.get(account.name)?.(player);
    return player;
  }

  /**
   * Lets an account that hasn't played yet start where a module's visit, counted from 0, needs it. The module's events
   * run for it, and so do those that the visit's screens are opened with.
   */
  give(account: string, module: string, visit: number): void {
    const owner = this.#modules.get(module);
    const chosen = owner?.visits?.[visit];
    if (!owner || !chosen) return;
    const { open, within = [], given } = guarded(chosen);
    const named = [...open, ...within].filter((argument) => typeof argument === 'number');
    this.#given.set(account, (player) => {
      keepEvents(player, [...eventsOf(owner), ...named]);
      given?.(player.stateOf(module), player);
    });
  }

  stageOf(contest: string): string | undefined {
    return this.#stages.get(contest)?.name;
  }

  /** Brings a contest to a stage for the players to come, and returns what does it for one who is there. */
  chooseStage(contest: string, stage: string): News | undefined {
    for (const [name, { stages }] of this.#modules) {
      const change = Object.entries(stages?.[contest] ?? {}).find(([key]) => key === stage)?.[1];
      if (!change) continue;
      const enter: News = (player) => change(player.stateOf(name), player);
      this.#stages.set(contest, { name: stage, enter });
      return enter;
    }
    return undefined;
  }

  /** What a new day does to a player, module by module: several may push a message of one name. */
  newDay(): News[] {
    return [...this.#modules].flatMap(([name, { newDay }]) =>
      newDay ? (player: Player) => newDay(player.stateOf(name), player) : [],
    );
  }

  /** What a second that passes tells a player. */
  beat(player: Player): NonNullable<Reply['pushes']> {
    return this.#tell(({ beat }, name) => beat?.(player.stateOf(name), player));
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
    const before = this.#powerFrom(module, player);
    const reply = typeof answer === 'function' ? answer(body, player.stateOf(module), player) : answer;
    if (!reply || (reply.state ?? GOOD) !== GOOD) return reply;
    const gain = this.#powerFrom(module, player) - before;
    return {
      ...reply,
      pushes: together([reply.pushes, empower(player, gain), this.#witness(request, body, player)]),
    };
  }

  /** What the player gets for a product that is paid: messages by name. */
  deliver(productId: string, player: Player): NonNullable<Reply['pushes']> {
    return this.#tell(({ paid }, name) => paid?.(productId, player.stateOf(name), player));
  }

  #attributesFrom(name: string, player: Player): readonly Attributes[] {
    return this.#modules.get(name)?.attributes?.(player.stateOf(name), player) ?? [];
  }

  #powerFrom(name: string, player: Player): number {
    return this.#attributesFrom(name, player).reduce<number>(
      (power, each) => power + powerOf(player, each),
      0,
    );
  }

  #witness(request: string, body: Body, player: Player): NonNullable<Reply['pushes']> {
    return this.#tell(({ sees }, name) => sees?.(request, body, player.stateOf(name), player));
  }

  /** Tells every module of something, and gathers what they push for it. */
  #tell(call: (module: SandboxModule, name: string) => Reply['pushes']): NonNullable<Reply['pushes']> {
    return together([...this.#modules].map(([name, module]) => call(module, name)));
  }
}

/** Everybody's messages: none takes the place of another of its name, which tells something else. */
function together(told: readonly Reply['pushes'][]): NonNullable<Reply['pushes']> {
  const all: Record<string, object> = {};
  for (const [name, bodies] of told.flatMap((pushes) => Object.entries(pushes ?? {})))
    all[name] = name in all ? [all[name]!, bodies].flat() : bodies;
  return all;
}
