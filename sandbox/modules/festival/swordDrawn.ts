/*
 * Defines an event of draws, targets, tasks, tiers and a shop, nearly all of it answered by the
 * shared FestivalServer. Each reply turns its request's fields into numbers and hands them to a
 * server made for that player and request. Drawing alone adds something of its own: it records a
 * win and sends the record along. What counting returns is built from the same tables as the
 * server, so both work on one set of tasks.
 */
import { entries } from '@sandbox/art/look';
import { runEvents } from '@sandbox/events';
import { itemIds } from '@sandbox/itemIds';
import type { Opening, Player } from '@sandbox/module';
import { defineSandbox } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { ownWin } from '@sandbox/modules/lottery/draws';
import { person } from '@sandbox/people';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ItemPair } from '@/framework/helpers/rewards';
import { counting } from './festivals/counting';
import { FestivalServer, firstProgress } from './festivals/FestivalServer';
import { festivalTables, festivalTemplate } from './festivals/festivalTables';

const ID = ActivityIds.SwordDrawnAct;
const own = itemIds('festival', 'SwordDrawnAct');
/**
 * own(1) and own(2) get their rows from items below; own(3) has none there.
 */
const tables = festivalTables(ID, own(1), own(2), own(3));
const items = sampleItems(
  [
    [own(1), '玄铁剑胚', 9, 'jian ink', '可用来铸剑。'],
    [own(2), '剑芒', 6, 'crystal-shine blue', '可在铸剑商店兑换好物。'],
  ],
  `神剑出鞘:${ID}`,
);
const serverOf = (player: Player) => new FestivalServer(ID, tables, player);
/**
 * Three wins to begin with, each of one item, under the names of persons 0 to 2.
 */
const rds = [1011, 1207, 1010].map((k, index) => ({ name: person(index).n, ob: { k, v: 1 } }));
/**
 * The main view, opened first by each of the other visits.
 */
const within = ['SwordDrawnActMainView'] satisfies Opening;

export default defineSandbox({
  tables: {
    ...runEvents({
      [ID]: {
        icon: 'anvil-impact orange',
        atmp: { name: '神剑出鞘', ...festivalTemplate(tables) },
        state: { ...firstProgress(tables), rds },
      },
    }),
    item_base: items.rows,
  },
  supplies: `${own(1)}:5`,
  ...counting({ id: ID, tables }),
  replies: {
    SWORD_DRAW_REQ: ({ num }, _state, player) => {
      const reply = serverOf(player).draw(Number(num));
      // A reply without a body or without ob gives undefined here and goes back as it is. Of a
      // draw of several items, the first alone becomes a win.
      const [ob] = (reply.body as { ob?: ItemPair[] } | undefined)?.ob ?? [];
      return ob ? { ...reply, body: { ...reply.body, uprds: [ownWin(player, ID, ob)] } } : reply;
    },
    // A field the request leaves out becomes NaN, here and in the replies below, and reaches the
    // server as such.
    SWORD_GETTARGET_REQ: ({ num }, _state, player) => serverOf(player).tier('targets', Number(num)),
    SWORD_MISSIONREWARD_REQ: ({ id }, _state, player) => serverOf(player).task(Number(id)),
    SWORD_RECHARGEREWARD_REQ: ({ tag }, _state, player) => serverOf(player).tier('recharge', Number(tag)),
    SWORD_CONSUMEREWARD_REQ: ({ tag }, _state, player) => serverOf(player).tier('consume', Number(tag)),
    SWORD_SHOP_REQ: ({ id, count }, _state, player) => serverOf(player).shop(Number(id), Number(count)),
  },
  texts: {
    11943: '兑换之物直接放入行囊',
    12222: '活动可兑 <font color="{0}">{1}</font>/{2}',
    12223: '今日可兑 <font color="{0}">{1}</font>/{2}',
    12224: '可兑 <font color="{0}">{1}</font>/{2}',
    12660: '铸剑考验',
    12661: '剩余 {0}',
    12663: '累计铸剑',
    12664: '完成考验，可得玄铁剑胚',
    12665: '铸剑一次',
    12666: '铸剑十次',
    12667: '考验',
    12668: '累充',
    12669: '累消',
    12670: '<font color="0x8fd0b6">{0}</font>/{1}',
    12671: '<font color="0xee9a82">{0}</font>/{1}',
    12673: '铸剑商店',
    12674: '活动期间累计，每档可领一次',
  },
  titles: { sjcq_fonts_title_png: '神剑出鞘' },
  pictures: {
    ...items.pictures,
    sjcq_img_bg_jpg: { kind: 'backdrop', place: 'crater' },
    sjcq_img_hero_png: { kind: 'hero', icon: 'sword-altar', tone: 'orange' },
    ...entries({
      sjcq_btn_kaoyan_png: ['考验', 'scroll-unfurled amber'],
      sjcq_btn_shop_png: ['商店', 'shop jade'],
    }),
  },
  visits: [
    within,
    { open: ['SwordDrawnActTaskView'], within },
    { open: ['SwordDrawnActPreviewRewardView'], within },
    { open: ['SwordDrawnActShopView'], within },
  ],
});
