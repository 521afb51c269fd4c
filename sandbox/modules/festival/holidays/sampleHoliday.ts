import { type Look, wishOf } from '@sandbox/art/look';
import type { PictureWish } from '@sandbox/art/pictures';
import { eventState, runEvents, runsFor, type SandboxEvent } from '@sandbox/events';
import { changed, initTable } from '@sandbox/growth';
import {
  type Answer,
  type Body,
  defineSandbox,
  type GuardedVisit,
  guarded,
  type Player,
  type Reply,
  type SandboxModule,
} from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { countPayment, countSpending } from '@sandbox/offers';
import type { ControllerName } from '@/framework/ids/ControllerConst';
import type { MessageName } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { HolidayKeys } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { type Delicacy, delicacy } from '../delicacies';
import { type DailyLimits, firstProgress, HolidayServer } from './HolidayServer';
import {
  DRAW_PRICE,
  type HolidayTables,
  holidayItems,
  holidayTables,
  ofTheRun,
  RUN,
  renamed,
} from './holidayTables';
import { type Missions, missionNews, renewMissions } from './missions';

const PRICE = 30;

/** A table by its name, with those of its columns that are named otherwise than in `holidayTables`. */
type TableName = string | readonly [name: string, columns: Readonly<Record<string, string>>];

type Amount = 'recharge' | 'consume';

/** Answers a request with what the server of the holiday does. */
export type HolidayAnswer = (server: HolidayServer, request: Body) => Reply;

/** A holiday as the sandbox plays it. Besides, it may say all that any file of the sandbox says. */
export interface SampleHoliday extends Omit<SandboxModule, 'state' | 'paid' | 'newDay'> {
  controller: ControllerName;
  id: number;
  main: ViewName;
  /** Its pages with the names and pictograms of their buttons, and the popups to visit. */
  tabs: readonly (readonly [view: ViewName, name: string, icon: string])[];
  popups?: readonly ViewName[];
  /** The setting that names the buttons, and what stands between name and icon. */
  buttons?: { key?: string; separator?: string };

  /** The table of its settings and what stands there, and the usual tables that it has. */
  init: readonly [table: string, settings: Record<string, string | number>];
  usual: { readonly [Role in keyof HolidayTables]?: TableName };
  days?: number;
  ranking?: SandboxEvent['ranking'];
  parting?: SandboxEvent['parting'];
  /** It runs only in its own visits, until it is switched on. */
  waitsForSwitch?: boolean;
  /** The messages by what they do: `usualAnswers` has the usual ones. */
  answers: { readonly [Name in MessageName]?: HolidayAnswer };
  /** The record's `keys`, and what a player begins with besides `firstProgress`. */
  keys?: HolidayKeys;
  progress?: Body;

  /** Missions that count what the player does, and the keys of the sums of each day. */
  missions?: Missions;
  daySums?: Readonly<Record<Amount, string>>;

  /** What besides begins anew each day, and its offers where they aren't the usual ones. */
  daily?: Body;
  limits?: DailyLimits;

  /** What its title and its banner read, its colours, and the pictogram of its icon and banner. */
  name: string;
  slogan: string;
  scene: Pick<PictureWish, 'tone' | 'place'>;
  emblem: string;
  /** The names of its pictures. The hero is what is drawn from. */
  art: { title: string; background: string; banner: string; hero?: readonly [name: string, look: Look] };
  ticket: readonly [name: string, look: Look];
  coin: readonly [name: string, look: Look];
  delicacy: Delicacy;
}

/** The server's usual answers, for `answers`. */
export const usualAnswers = {
  signIn: ((server, { day }) => server.signIn(Number(day))) satisfies HolidayAnswer,
  catchUp: ((server, { day }) => server.catchUp(Number(day))) satisfies HolidayAnswer,
  task: ((server, { id }) => server.task(Number(id))) satisfies HolidayAnswer,
  pack: ((server, { id }) => server.pack(Number(id))) satisfies HolidayAnswer,
  shop: ((server, { id, count, n }) => server.shop(Number(id), Number(count ?? n))) satisfies HolidayAnswer,
  total: ((server, { id }) => server.total(Number(id))) satisfies HolidayAnswer,
  draw:
    (ticket: number, certainIn?: number): HolidayAnswer =>
    (server, { num, n, type, t }) =>
      server.draw(Number(num ?? n), Number(type ?? t) === 1 ? `${ticket}:1` : DRAW_PRICE, certainIn),
};

/** All that a holiday brings to the sandbox: its event, tables, items and pictures, and the server behind it. */
export function sampleHoliday(holiday: SampleHoliday) {
  const { id, main, tabs, popups = [], name, art, scene, emblem, days = 7, waitsForSwitch } = holiday;
  const { key = 'icon', separator = ':' } = holiday.buttons ?? {};
  const [initName, settings] = holiday.init;
  const mostDraws = Number(settings.totalTimes ?? Number.POSITIVE_INFINITY);
  const own = holidayItems(holiday.controller);
  const rows = holidayTables(own, days);
  const dish = delicacy(own.best, holiday.delicacy, name);
  const wire = Object.fromEntries(Object.entries(holiday.keys ?? {}).map(([said, field]) => [field, said]));
  const tell = (body: object = {}) => renamed(body, wire);
  const items = sampleItems(
    [
      [own.ticket, holiday.ticket[0], 9, holiday.ticket[1], `${name}期间可用来抽取奖励。`],
      [own.coin, holiday.coin[0], 6, holiday.coin[1], `可在${name}的商店兑换好物。`],
      dish.good,
    ],
    `${name}:${id}`,
  );
  const iconOf = (place: number) => `hd_tab${id}_${place}_png`;
  const buttons = tabs.map(([, words], place) => words + separator + iconOf(place)).join(';');
  const usual = Object.entries(holiday.usual).map(([role, table]) => {
    const [tableName, columns] = typeof table === 'string' ? [table] : table;
    return [tableName, ofTheRun(rows[role as keyof HolidayTables], columns)];
  });
  const answers = Object.entries(holiday.answers).map(([message, answer]): [string, Answer<unknown>] => [
    message,
    (request, _state, player) => {
      const server = new HolidayServer(id, rows, player, mostDraws);
      const said = answer(server, request);
      return { ...said, body: tell(said.body) };
    },
  ]);
  const state = { parVer: RUN, ...firstProgress, ...holiday.progress };

  /** Lets an amount grow, and tells what is new if it does. */
  const counted = (player: Player, amount: Amount, grow: () => unknown): Body => {
    const progress = eventState<typeof firstProgress & Body>(player, id);
    const before = progress[amount];
    grow();
    const more = progress[amount] - before;
    const key = holiday.daySums?.[amount];
    if (!more) return {};
    if (!key) return { [amount]: progress[amount] };
    const sums = progress[key] as Record<number, number>;
    sums[progress.ad] = (sums[progress.ad] ?? 0) + more;
    return { [amount]: progress[amount], [key]: sums };
  };

  return defineSandbox({
    ...holiday,
    tables: {
      ...runEvents({
        [id]: {
          atmp: { name },
          icon: `${emblem} ${scene.tone ?? 'gold'}`,
          // A player finds it on its third day.
          seconds: (days - 2) * 86_400,
          state,
          tell,
          ranking: holiday.ranking,
          parting: holiday.parting,
          waitsForSwitch,
        },
      }),
      ...Object.fromEntries(usual),
      ...holiday.tables,
      [initName]: initTable({ [key]: buttons, ...settings }),
      item_base: { ...items.rows, ...holiday.tables?.item_base },
      avatar_special: dish.limits,
      sandbox_product: {
        [own.product]: { id: own.product, name: `${name}至尊礼包`, price: PRICE, money: PRICE },
        ...holiday.tables?.sandbox_product,
      },
    },
    replies: { ...Object.fromEntries(answers), ...holiday.replies },
    paid: (productId, _state, player) => {
      const server = new HolidayServer(id, rows, player);
      const place = rows.packs.findIndex(({ type, price }) => type === 2 && price === productId);
      const { body, pushes } = place < 0 ? {} : server.pack(place + 1, true);
      const amount = counted(player, 'recharge', () => {
        if (place < 0) countPayment(productId, player, { [id]: 'recharge' });
        else server.progress.recharge += PRICE * 10;
      });
      const news = { ...body, ...amount, ...missionNews(holiday.missions, server.progress) };
      return { ...pushes, ...told(id, tell(news)) };
    },
    sees: (request, body, _state, player) => {
      const spent = counted(player, 'consume', () => countSpending(player, { [id]: 'consume' }));
      const { progress } = new HolidayServer(id, rows, player);
      const deeds = runsFor(player, id) ? missionNews(holiday.missions, progress, request, body) : {};
      return told(id, tell({ ...spent, ...deeds }));
    },
    newDay: (_state, player) => {
      const server = new HolidayServer(id, rows, player);
      const news = server.nextDay(holiday.limits ?? {});
      const own = changed(eventState<Body>(player, id), holiday.daily ?? {});
      const missions = holiday.missions && renewMissions(holiday.missions, server.progress);
      return told(id, tell({ ...news, ...own, ...missions }));
    },
    titles: { [art.title]: name, ...holiday.titles },
    pictures: {
      ...items.pictures,
      [art.background]: { kind: 'backdrop', ...scene },
      [art.banner]: { kind: 'banner', size: [720, 272], ...scene, icon: emblem, text: holiday.slogan },
      ...(art.hero && { [art.hero[0]]: { kind: 'hero', ...wishOf(art.hero[1]) } }),
      ...Object.fromEntries(
        tabs.map(([, , icon], place) => [
          iconOf(place),
          { kind: 'item', icon, tone: 'paper', size: [40, 40] },
        ]),
      ),
      ...holiday.pictures,
    },
    visits: [
      ...tabs.map(([view]): [ViewName, number] => [main, ViewConst[view]]),
      ...popups.map((view) => ({ open: [view, id] as [ViewName, number], within: [main] as [ViewName] })),
      ...(holiday.visits ?? []),
    ].map((visit) => (waitsForSwitch ? whileItRuns(guarded(visit), main) : visit)),
  });
}

/** The message with the news of an event, if there are any. */
function told(id: number, news: Body): Reply['pushes'] {
  return Object.keys(news).length ? { ACTIVITY_REFRESH_PUSH: { id, ...news } } : undefined;
}

/** Elsewhere the event is off, so that no icon leads to its main screen. */
function whileItRuns(visit: GuardedVisit<unknown>, main: ViewName): GuardedVisit<unknown> {
  const cause = visit.open[0] === main && { cause: 'its icon on the home screen, while the event runs' };
  return { given: () => {}, ...cause, ...visit };
}
