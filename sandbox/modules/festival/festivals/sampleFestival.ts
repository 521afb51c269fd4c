/*
 * Turns the description of one festival into a complete sandbox module. It first derives item
 * numbers and tables, lets the dialect change them, and writes the template from the result, so
 * that the client's template and the server's rules come from the same tables. Requests then go to
 * a FestivalServer made afresh for the player, and its replies pass through the dialect's wording
 * on their way out. Payments, spending, fights and time online are left to counting, which gets
 * the same tables and wording.
 */
import { type Look, wishOf } from '@sandbox/art/look';
import type { PictureWish } from '@sandbox/art/pictures';
import { bagOf } from '@sandbox/Bag';
import { runEvents, runsFor } from '@sandbox/events';
import { itemIds } from '@sandbox/itemIds';
import {
  type Answer,
  type Body,
  defineSandbox,
  type GuardedVisit,
  type Player,
  type Reply,
} from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { HomeActEnterType } from '@/common/activity/ActEnterConfig';
import type { ControllerName } from '@/framework/ids/ControllerConst';
import type { MessageName } from '@/framework/ids/ProtoType';
import type { ViewName } from '@/framework/ids/ViewConst';
import type { FestivalRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { type Delicacy, delicacy, delicacyId } from '../delicacies';
import { counting, PRICE } from './counting';
import type { Dialect } from './dialects';
import { FestivalServer, firstProgress } from './FestivalServer';
import { CAP, festivalTables, festivalTemplate } from './festivalTables';

const BANNER = { kind: 'banner', size: [720, 272] } as const satisfies PictureWish;

/** The tabs behind the draw: their names, the titles of their banners, their pictograms, and their banners' numbers. */
const TABS = [
  { name: '任务', title: '佳节历练', icon: 'scroll-unfurled', banner: 2 },
  { name: '礼包', title: '佳节好礼', icon: 'present', banner: 1 },
  { name: '商店', title: '佳节集市', icon: 'shop', banner: 3 },
];

/** A festival as the sandbox plays it. */
export interface SampleFestival {
  /** What the client's record names. */
  controller: ControllerName;
  /**
   * Keys the event and its entrance, and is where the tasks of drawing jump to.
   */
  id: number;
  requests: FestivalRequests;
  /**
   * Without a name of their own, the totals and odds open the Duanwu views; false leaves the odds
   * out, while a missing value does not.
   */
  views: { main: ViewName; totals?: ViewName; odds?: ViewName | false };
  title: string;
  art: string;
  /**
   * Without it, no rules are written.
   */
  help?: number;
  targetText: number;

  /** What its title, the banner of its draw, and the tab of its draw read. */
  name: string;
  slogan: string;
  draw: string;
  /** Its colours, the pictogram of its icon and banner, and what is drawn from. */
  scene: Pick<PictureWish, 'tone' | 'place'>;
  emblem: string;
  hero: Look;
  /** What pays for a draw, and what the shop takes. */
  ticket: readonly [name: string, look: Look];
  coin: readonly [name: string, look: Look];
  delicacy: Delicacy;
  /** The pictures of the tabs carry their names. */
  hasNamedTabs?: boolean;
  /** How its server words things otherwise, and with which message it tells what is new. */
  dialect?: Dialect;
  /**
   * When missing, counting falls back to ACTIVITY_REFRESH_PUSH.
   */
  news?: MessageName;
  /** The texts and pictures that only it has. */
  texts?: Record<number, string>;
  pictures?: Record<string, PictureWish>;
}

/** All that a festival brings to the sandbox: its event, its items, its pictures, and the server behind it. */
export function sampleFestival(festival: SampleFestival) {
  const { id, requests, views, art, name, draw, ticket, coin, help, dialect = {} } = festival;
  // The numbers have fixed roles throughout: 1 is the ticket, 2 the coin, 3 the product of the
  // pack for money. Mixing them up would break prices, rewards and the clearing of tickets.
  const own = itemIds('festival', festival.controller);
  const best = delicacyId(festival.controller);
  const dish = delicacy(best, festival.delicacy, name);
  const usual = festivalTables(id, own(1), own(2), own(3), best);
  // Order matters: the dialect sees the usual tables and replaces whole ones, not single rows.
  // Draws given by it, even empty ones, take the place of the cap of 500.
  const tables = { ...usual, ...dialect.tables?.(usual), ...(dialect.draws ?? { cap: CAP }) };
  // Sees the final tables, so a dialect that renumbers its packs finds the new ids here.
  const tell = (body: Body) => dialect.body?.(body, tables) ?? body;
  const items = sampleItems(
    [
      [own(1), ticket[0], 9, ticket[1], `${name}期间可用来${draw}。`],
      [own(2), coin[0], 6, coin[1], `可在${name}的商店兑换好物。`],
      dish.good,
    ],
    `${name}:${id}`,
  );
  // The dialect's fields come last and win over the usual ones. The note pairs each tab with its
  // picture, as in 裹粽:nqdw_tab0_png, in the dialect's order: with 0, 2, 1, 3 the packs come before
  // the tasks.
  const atmp = {
    name,
    ...festivalTemplate(tables),
    note: (dialect.tabs ?? [0, 1, 2, 3])
      .map((tab) => `${[draw, ...TABS.map(({ name }) => name)][tab]}:${art}_tab${tab}_png`)
      .join(';'),
    banner: String([1, 2, 3].map((number) => `${art}_img_banner${number}_jpg`)),
    ...dialect.template?.(tables),
  };
  const entrance = { enter: id, group: 0, lv: 1, imm: 0, index: 1 };
  // These views are visited from within the main view, with the festival's id as their argument.
  const popup = (view: ViewName): GuardedVisit<unknown> => ({ open: [view, id], within: [views.main] });
  const serverOf = (player: Player) => new FestivalServer(id, tables, player);
  const answer =
    (reply: (server: FestivalServer, first: number, second: number) => Reply): Answer<unknown> =>
    (request, _state, player) => {
      // Reads the request by the order of its fields, not by their names, so one answer fits
      // requests that name them differently. A missing field counts as 0; for the shop, the first
      // is the goods and the second the count.
      const [first = 0, second = 0] = Object.values(request).map(Number);
      const said = reply(serverOf(player), first, second);
      // A reply without a body still gets an empty one, so the dialect has an object to reword.
      // Pushes and the rest pass unchanged.
      return { ...said, body: tell({ ...said.body }) };
    };

  // Where keys meet, the later spread wins: a festival's own texts and pictures replace the
  // generated ones.
  return defineSandbox({
    tables: {
      ...runEvents({
        [id]: { atmp, entrance, tell, state: (player) => ({ ...firstProgress(tables, player) }) },
      }),
      entries_enter: {
        [id]: { type: HomeActEnterType.one, img: `${art}_btn_home_png`, jump: id, index: id },
      },
      item_base: items.rows,
      avatar_special: dish.limits,
      sandbox_product: { [own(3)]: { id: own(3), name: `${name}至尊礼包`, price: PRICE, money: PRICE } },
    },
    replies: {
      [requests.draw[0]]: answer((server, count) => server.draw(count)),
      [requests.target[0]]: answer((server, total) => server.tier('targets', total)),
      [requests.recharge[0]]: answer((server, amount) => server.tier('recharge', amount)),
      [requests.consume[0]]: answer((server, amount) => server.tier('consume', amount)),
      [requests.task[0]]: answer((server, task) => server.task(task)),
      [requests.pack[0]]: answer((server, pack) => server.pack(pack)),
      [requests.shop[0]]: answer((server, goods, count) => server.shop(goods, count)),
    },
    ...counting({ id, tables, tell, message: festival.news }),
    // Claims come before the clearing, so tickets are used up only once claimAll is through. Coins
    // stay, since the rules promise that the shop remains open for a while.
    yesterday: (_state, player) => {
      if (!runsFor(player, id)) return;
      serverOf(player).claimAll();
      bagOf(player).useUp((itemId) => itemId === own(1));
    },
    texts: {
      ...(help && {
        [help]: [
          `1. ${name}期间，每次${draw}消耗一份${ticket[0]}，不足时以仙石代替。`,
          `2. 累计${draw}达到一定次数，可领取额外奖励。`,
          `3. 完成任务或购买礼包，可获得${ticket[0]}。`,
          `4. 活动结束后商店仍会开放一段时间，请及时用掉${coin[0]}。`,
        ].join('\n'),
      }),
      [festival.targetText]: `累计${draw} <font color="0x833f03">{0}</font> 次`,
      ...festival.texts,
    },
    titles: { [festival.title]: name },
    pictures: { ...items.pictures, ...picturesOf(festival), ...festival.pictures },
    visits: [
      ...[1, 2, 3, 4].map((tab): [ViewName, number] => [views.main, tab]),
      popup(views.totals ?? 'DuanWuTotalView'),
      ...(views.odds === false ? [] : [popup(views.odds ?? 'DuanWuRewardView')]),
    ],
  });
}

function picturesOf({ art, name, slogan, draw, scene, emblem, hero, hasNamedTabs }: SampleFestival) {
  // The banner without a number belongs to the draw and shows the slogan; the numbered ones follow
  // below.
  const pictures: Record<string, PictureWish> = {
    [`${art}_btn_home_png`]: { kind: 'badge', icon: emblem, tone: scene.tone, text: name },
    [`${art}_img_bg_jpg`]: { kind: 'backdrop', ...scene },
    [`${art}_img_hero_png`]: { kind: 'hero', ...wishOf(hero) },
    [`${art}_img_banner_jpg`]: { ...BANNER, ...scene, icon: emblem, text: slogan },
  };
  for (const { title, banner } of TABS) {
    pictures[`${art}_img_banner${banner}_jpg`] = { ...BANNER, ...scene, icon: emblem, text: title };
  }
  // The draw is put in front, so places 0 to 3 match the tab numbers in the template's note.
  // Reordering TABS would give tabs the wrong names and pictures.
  for (const [place, tab] of [{ name: draw, icon: 'sparkles' }, ...TABS].entries()) {
    pictures[`${art}_tab${place}_png`] = hasNamedTabs
      ? { kind: 'word', text: tab.name, size: [96, 44] }
      : { kind: 'item', icon: tab.icon, tone: 'paper', size: [40, 40] };
  }
  return pictures;
}
