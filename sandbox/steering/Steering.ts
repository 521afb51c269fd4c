/*
 * Serves the `/sandbox` page and turns query strings into changes of the running game. `handle`
 * finds a command by the path, the command checks its values and passes a change to `game.tell`,
 * and the text that it returns becomes the reply. A command that returns nothing has changed
 * nothing, and is answered with status 400. The next midnight is kept between calls, so that each
 * day is begun once however the clock is moved.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { resourceKeys } from '@/game/module/player/avatar/resourceKeys';
import { bagOf } from '../Bag';
import type { Content } from '../content';
import { eventSwitches, switchEvent } from '../events';
import type { GameServer } from '../game/GameServer';
import type { SandboxPart } from '../server';
import { givable, steeringPage } from './page';
import { moveClock } from './time';

/**
 * Values come straight from the query: any of them may be missing, and of a repeated name the last
 * one stays.
 */
type Values = Partial<Record<string, string>>;

const HOUR = 3_600_000;
/** The client takes no longer leap for a sleep. */
const MOST_HOURS = 24 * 30;
const MOST_ITEMS = 1e9;
/** More of anything but a resource would fill thousands of grids. */
const MOST_IN_BAG = 99_999;

/**
 * The page `/sandbox`, and what its switches do: `/sandbox/event?id=1012&on=1`, `stage?contest=…&stage=…`,
 * `give?item=1001&count=5&account=yunke` and `clock?hours=24`.
 */
export class Steering implements SandboxPart {
  /** Each answers with what it has done, or with nothing when its values are of no use. */
  readonly #commands = new Map<string, (values: Values) => Promise<string | undefined>>([
    ['/sandbox/event', (values) => this.#switchEvent(values)],
    ['/sandbox/stage', (values) => this.#chooseStage(values)],
    ['/sandbox/give', (values) => this.#give(values)],
    ['/sandbox/clock', (values) => this.#moveClock(values)],
  ]);

  /** When the next day begins. */
  readonly #midnight = new Date();

  constructor(
    private readonly content: Promise<Content>,
    private readonly game: GameServer,
  ) {
    // Hour 24 rolls over to 00:00 of the following day in local time.
    this.#midnight.setHours(24, 0, 0, 0);
  }

  async handle(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    const { pathname, searchParams } = new URL(request.url ?? '/', 'http://localhost');
    if (pathname === '/sandbox' || pathname === '/sandbox/') {
      const page = steeringPage(await this.content, await this.game.world);
      response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' }).end(page);
      return true;
    }
    // The path must match exactly: `/sandbox/event/` with a slash at its end is left to others.
    const command = this.#commands.get(pathname);
    if (!command) return false;
    await this.content;
    const done = await command(Object.fromEntries(searchParams));
    response.writeHead(done ? 200 : 400, { 'Content-Type': 'text/plain; charset=utf-8' });
    response.end(done ?? `Nothing was done for ${JSON.stringify(Object.fromEntries(searchParams))}.`);
    return true;
  }

  /** Brings the players the days that have begun since the last call. */
  async beginDays(): Promise<void> {
    const changes = (await this.game.world).newDay();
    while (this.#midnight.getTime() <= Date.now()) {
      // The date moves on before anything is awaited, so an overlapping call doesn't begin the
      // same day again. If 48 hours are skipped, the loop runs twice and the changes are told once
      // for each day.
      this.#midnight.setDate(this.#midnight.getDate() + 1);
      for (const change of changes) await this.game.tell(change);
    }
  }

  async #switchEvent({ id, on }: Values): Promise<string | undefined> {
    // A missing id becomes NaN, which equals no known id.
    const event = eventSwitches().find((known) => known.id === Number(id));
    if (!event) return undefined;
    await this.game.tell(switchEvent(event.id, on === '1'));
    return `${event.name} is ${on === '1' ? 'on' : 'off'}.`;
  }

  async #chooseStage({ contest = '', stage = '' }: Values): Promise<string | undefined> {
    const enter = (await this.game.world).chooseStage(contest, stage);
    if (!enter) return undefined;
    await this.game.tell(enter);
    return `${contest}: ${stage}`;
  }

  async #give({ item = '', count = '1', account }: Values): Promise<string | undefined> {
    // The page sends an item as its whole list entry, such as `1001 name`, of which `parseInt`
    // keeps 1001. The count goes through `Number`, so `5x` becomes NaN and is refused below
    // instead of being read as 5.
    const [k, v] = [Number.parseInt(item, 10), Number(count)];
    const row = givable((await this.content).tables)[k];
    const most = k in resourceKeys ? MOST_ITEMS : MOST_IN_BAG;
    if (!row || !Number.isInteger(v) || v < 1 || v > most) return undefined;
    let players = 0;
    // Counts the players as the change is applied to them; with nobody to reach, the answer speaks
    // of 0 players.
    await this.game.tell((player) => {
      players++;
      return bagOf(player).give([{ k, v }]).news();
    }, account);
    return `${row.name} × ${v} given to ${players} ${players === 1 ? 'player' : 'players'}.`;
  }

  /** Answers with the milliseconds by which the clock is ahead. */
  async #moveClock(values: Values): Promise<string | undefined> {
    const hours = Number(values.hours);
    // Written as a negation so that NaN is refused too, as each comparison with it is false.
    if (!(hours > 0 && hours <= MOST_HOURS)) return undefined;
    // The clock has to move first, because `beginDays` compares midnight with `Date.now()`.
    const ahead = moveClock(hours * HOUR);
    await this.beginDays();
    return String(ahead);
  }
}
