/*
 * Builds the sandbox module of a festival in which a player picks one wish, draws for it and, on
 * drawing it, holds a blessing that earns items by the time held. The state kept under the event's
 * id ties the parts together: wish sets hidx, draw builds the pool from it and writes esn, fv and
 * since, and endHolding turns since into a letter. A holding ends when the player draws the wish
 * or when beat finds the hour used up. Packs, tasks and tiers go to the shared festival server by
 * way of answering.
 */
import type { Look } from '@sandbox/art/look';
import { eventState, runEvents } from '@sandbox/events';
import { REFUSED } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { type Body, defineSandbox, type Player, type Reply, type SandboxModule } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { counting, PRICE } from '@sandbox/modules/festival/festivals/counting';
import { firstProgress } from '@sandbox/modules/festival/festivals/FestivalServer';
import { festivalTables, festivalTemplate, write } from '@sandbox/modules/festival/festivals/festivalTables';
import { ownWin, winners } from '@sandbox/modules/lottery/draws';
import { mailTo } from '@sandbox/modules/social/mail';
import { ownLook, type Person } from '@sandbox/people';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import type { ItemPair } from '@/framework/helpers/rewards';
import { toPair } from '@/framework/helpers/rewards';
import { answering, sampleTabs, withTasks } from './taskServer';

/**
 * A wish is known by its place here: hidx 3 stands for '1010:3'. The cost text sends the list in
 * this same order, so moving an entry changes what a stored hidx means.
 */
const WISHES = ['1012:1', '1011:1', '1207:1', '1010:3', '1206:2', '1613:2'];
/**
 * Goes into the pool as the weight of the chosen wish and into param as its last value, so the
 * odds and what the client is told change together.
 */
const WISH_WEIGHT = 20;
/** How long the blessing is held at most, and for how many seconds of that its holder earns one of an item. */
const HOLDING = { seconds: 3600, each: 600, item: `${ItemIds.gold}:1` };
const MOST_RECORDS = 20;

interface Progress {
  /**
   * Place in WISHES, or -1 while nothing is wished for.
   */
  hidx: number;
  /** The draws since the last wish came true. */
  esn: number;
  rcos: object[];
  /** Who holds the blessing, and since when. */
  fv: Person | null;
  /**
   * Milliseconds since the epoch. It stays as it was when a holding ends, so fv alone tells
   * whether anyone holds the blessing.
   */
  since: number;
}

interface SampleEquinox {
  controller: 'VernalEquinox' | 'WomanAct';
  prefix: 'SPRINGEQUINOX' | 'GODDESSBLESS';
  name: string;
  icon: Look;
  ticket: readonly [name: string, look: Look];
  /** What the player finds at first. */
  first: Pick<Progress, 'hidx' | 'fv'>;
  texts: Record<number, string>;
  titles: Record<string, string>;
  pictures: SandboxModule['pictures'];
}

const heldFor = ({ since }: Pick<Progress, 'since'>) => Math.floor((Date.now() - since) / 1000);

/** The spring equinox or the goddess's blessing, with its server. */
export function sampleEquinox({
  controller,
  prefix,
  name,
  icon,
  ticket,
  first,
  texts,
  titles,
  pictures,
}: SampleEquinox) {
  const id = ActivityIds[controller];
  const own = itemIds('festival', controller);
  const tables = festivalTables(id, own(1), ItemIds.prestige, own(2));
  // The first part of the pool is left out, as draw puts the player's own wish there.
  const [, others = {}] = tables.pool;
  const { more, desc, reward } = festivalTemplate(tables);
  const items = sampleItems([[own(1), ticket[0], 9, ticket[1], `${name}期间可用来祈愿。`]], `${name}:${id}`);
  const tabs = sampleTabs('nszf', { 祈愿: 'sparkles', 礼包: 'present', 任务: 'scroll-unfurled' });
  const serve = answering(id, tables);
  const main = `${controller}MainView` as const;
  const counts = counting({ id, tables, tell: withTasks });

  function wish({ idx }: Body, _state: unknown, player: Player): Reply {
    // Refuses -1, NaN and places past the end alike, since none of them finds an entry.
    if (!WISHES[Number(idx)]) return REFUSED;
    eventState<Progress>(player, id).hidx = Number(idx);
    return { body: { hidx: Number(idx) } };
  }

  /** Whoever draws his wish holds the blessing. */
  function draw(request: Body, state: unknown, player: Player): Reply {
    const count = Number(request.num);
    const progress = eventState<Progress>(player, id);
    const wished = WISHES[progress.hidx];
    const pool = [wished ? { [wished]: WISH_WEIGHT } : {}, others];
    // The pool depends on the player's wish, so a server with its own tables is made for this
    // draw; the shared serve would draw from the unchanged pool.
    const reply = answering(id, { ...tables, pool })((server) => server.draw(count))(request, state, player);
    if (reply.state) return reply;
    // Only the item id is compared, so the amount doesn't matter.
    const won = (reply.body.ob as ItemPair[]).find(({ k }) => k === toPair(wished).k);
    progress.esn = won ? 0 : progress.esn + count;
    if (!won) return { ...reply, body: { ...reply.body, esn: progress.esn } };
    ownWin(player, id, won);
    // Must come before since and fv are overwritten, as the letter for an earlier holding is
    // reckoned from both.
    const earned = endHolding(player);
    const news = { rcos: progress.rcos.slice(-MOST_RECORDS), fv: ownLook(player) };
    Object.assign(progress, news, { since: Date.now() });
    return { body: { ...reply.body, ...news, esn: 0, time: 0 }, pushes: { ...reply.pushes, ...earned } };
  }

  /** The blessing is taken from its holder. What the player has earned with it comes by letter. */
  function endHolding(player: Player): Reply['pushes'] {
    const progress = eventState<Progress>(player, id);
    // Whole steps only: 1300 seconds give floor(1300 / 600) = 2, and the cap of 3600 keeps v at 6
    // or less.
    const v = Math.floor(Math.min(heldFor(progress), HOLDING.seconds) / HOLDING.each);
    const isOwn = progress.fv?.aid === player.aid;
    // Clearing fv also keeps a later beat from sending the same letter twice, for isOwn is then
    // false.
    progress.fv = null;
    if (!isOwn || !v) return undefined;
    const content = '道友受福已毕，所得奖励随信奉上。';
    return mailTo(player, {
      title: name,
      cn: '执事长老来信{0}',
      content,
      r: [{ k: toPair(HOLDING.item).k, v }],
    });
  }

  return defineSandbox({
    tables: {
      ...runEvents({
        [id]: {
          icon,
          atmp: {
            name,
            note: tabs.note,
            more,
            desc,
            reward,
            cost: `${WISHES.join(';')}|${write(Object.entries(others), ';')}`,
            param: String([...tables.prices, 0, 0, 0, 0, 0, 0, 0, ...Object.values(HOLDING), WISH_WEIGHT]),
          },
          // A function, so that since is reckoned when the state is made; 1,300,000 ms back means
          // a holding of about 21 minutes.
          state: () => ({
            ...firstProgress(tables),
            ...first,
            esn: 12,
            rcos: winners(),
            since: Date.now() - 1_300_000,
          }),
          tell: ({ since, ...state }) => ({ ...withTasks(state), time: heldFor({ since: Number(since) }) }),
        },
      }),
      item_base: items.rows,
      sandbox_product: { [own(2)]: { id: own(2), name: `${name}至尊礼包`, price: PRICE, money: PRICE } },
    },
    supplies: `${own(1)}:5`,
    ...counts,
    // Takes the place of the beat spread in from counts, so it has to call that one itself.
    beat: (state, player) => ({
      ...counts.beat(state, player),
      ...(heldFor(eventState<Progress>(player, id)) >= HOLDING.seconds && endHolding(player)),
    }),
    replies: {
      [`${prefix}_WISH_REQ`]: wish,
      [`${prefix}_LOTTERY_REQ`]: draw,
      [`${prefix}_BUYGIFT_REQ`]: serve((server, pack) => server.pack(Number(pack.id))),
      [`${prefix}_MISSIONREWARD_REQ`]: serve((server, task) => server.task(Number(task.id))),
      [`${prefix}_RECHARGEREWARD_REQ`]: serve((server, { tag }) => server.tier('recharge', Number(tag))),
      [`${prefix}_CONSUMEREWARD_REQ`]: serve((server, { tag }) => server.tier('consume', Number(tag))),
    },
    texts: { ...TEXTS, ...texts },
    titles,
    pictures: { ...items.pictures, ...tabs.pictures, ...PICTURES, ...pictures },
    visits: [
      [main],
      [main, 2],
      [main, 3],
      { open: [`${controller}WishView`], within: [main] },
      { open: [`${controller}RewardView`], within: [main] },
    ],
  });
}

const TEXTS = {
  12021: '许愿成功',
  12026: '可领取',
  12028: '心愿奖励',
  12029: '其他奖励',
  12030: '选择心愿',
  12031: '许愿',
  12032: '更换心愿',
  12033: '只有许下的心愿会出现在奖池中，可随时更换',
  12034: '祈愿值',
  12036: '概率 <font color="0xffd76a">{0}</font>',
  12037: '当前受福之人',
  12038: '抽中心愿即可受福',
  12039: '已受福 {0}',
  12040: '祈愿{0}次',
  12050: '抽中心愿的道友将获得赐福，受福越久，所得越多',
};

const PICTURES: SandboxModule['pictures'] = {
  nszf_img_lotus_png: { kind: 'hero', icon: 'lotus', tone: 'pink' },
  nszf_img_wish_png: { kind: 'tag', tone: 'rose', text: '心愿' },
  nszf_bar_yellow_png: { kind: 'bar', tone: 'gold', size: [16, 40] },
  yh_bar_b_png: { kind: 'bar', tone: 'gray', size: [16, 40] },
};
