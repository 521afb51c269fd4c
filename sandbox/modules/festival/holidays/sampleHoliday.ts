import { type Look, wishOf } from '@sandbox/art/look';
import type { PictureWish } from '@sandbox/art/pictures';
import { eventState, runEvents, type SandboxEvent } from '@sandbox/events';
import { changed, initTable } from '@sandbox/growth';
import {
  type Answer,
  type Body,
  defineSandbox,
  type GuardedVisit,
  guarded,
  type Reply,
  type SandboxModule,
} from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { countPayment, countSpending } from '@sandbox/modules/offer/offers';
import type { ControllerName } from '@/framework/ids/ControllerConst';
import type { MessageName } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { HolidayKeys } from '@/game/module/festival/shared/holiday/HolidayRecord';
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

const PRICE = 30;

/** A table by its name, with those of its columns that are named otherwise than in `holidayTables`. */
type TableName = string | readonly [name: string, columns: Readonly<Record<string, string>>];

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
  /** It runs only in its own visits, until it is switched on. */
  waitsForSwitch?: boolean;
  /** The messages by what they do: `usualAnswers` has the usual ones. */
  answers: { readonly [Name in MessageName]?: HolidayAnswer };
  /** The record's `keys`, and what a player begins with besides `firstProgress`. */
  keys?: HolidayKeys;
  progress?: Body;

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
  const wire = Object.fromEntries(Object.entries(holiday.keys ?? {}).map(([said, field]) => [field, said]));
  const tell = (body: object = {}) => renamed(body, wire);
  const items = sampleItems(
    [
      [own.ticket, holiday.ticket[0], 9, holiday.ticket[1], `${name}期间可用来抽取奖励。`],
      [own.coin, holiday.coin[0], 6, holiday.coin[1], `可在${name}的商店兑换好物。`],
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
          waitsForSwitch,
        },
      }),
      ...Object.fromEntries(usual),
      ...holiday.tables,
      [initName]: initTable({ [key]: buttons, ...settings }),
      item_base: { ...items.rows, ...holiday.tables?.item_base },
      sandbox_product: {
        [own.product]: { id: own.product, name: `${name}至尊礼包`, price: PRICE, money: PRICE },
        ...holiday.tables?.sandbox_product,
      },
    },
    replies: { ...Object.fromEntries(answers), ...holiday.replies },
    paid: (productId, _state, player) => {
      const place = rows.packs.findIndex(({ type, price }) => type === 2 && price === productId);
      if (place < 0) return retold(countPayment(productId, player, { [id]: 'recharge' }), tell);
      const server = new HolidayServer(id, rows, player);
      const { body, pushes } = server.pack(place + 1, true);
      server.progress.recharge += PRICE * 10;
      return {
        ...pushes,
        ACTIVITY_REFRESH_PUSH: { id, ...tell({ ...body, recharge: server.progress.recharge }) },
      };
    },
    sees: (_request, _body, _state, player) => retold(countSpending(player, { [id]: 'consume' }), tell),
    newDay: (_state, player) => {
      const news = new HolidayServer(id, rows, player).nextDay(holiday.limits ?? {});
      const own = changed(eventState<Body>(player, id), holiday.daily ?? {});
      return { ACTIVITY_REFRESH_PUSH: { id, ...tell({ ...news, ...own }) } };
    },
    titles: { [art.title]: name, ...holiday.titles },
    pictures: {
      ...items.pictures,
      [art.background]: { kind: 'moonless', ...scene },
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

/** News of an event in the words of its server. */
function retold(pushes: Reply['pushes'], tell: (body: object) => Body): Reply['pushes'] {
  const news = [pushes?.ACTIVITY_REFRESH_PUSH ?? []].flat();
  return news.length ? { ACTIVITY_REFRESH_PUSH: news.map(tell) } : undefined;
}

/** Elsewhere the event is off, so that no icon leads to its main screen. */
function whileItRuns(visit: GuardedVisit<unknown>, main: ViewName): GuardedVisit<unknown> {
  const cause = visit.open[0] === main && { cause: 'its icon on the home screen, while the event runs' };
  return { given: () => {}, ...cause, ...visit };
}
