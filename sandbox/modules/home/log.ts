/*
 * Keeps a log of what has happened to a player, and a list of notices. A line stores only a type,
 * the id of a text and the values to fill in; the wording stands in the chat tables. Lines come
 * from the history set up at the start, from the requests that sees watches, and from callers of
 * logged, which stores the line and returns the push for it. Lines are kept from the oldest to the
 * newest, and the test for repeated entries relies on that.
 */
import { isNewcomer } from '@sandbox/levelOf';
import { defineSandbox, type Player } from '@sandbox/module';
import { LogType } from '@/common/log/LogType';
import type { MessageName } from '@/framework/ids/ProtoType';
import type { Notice } from '@/game/module/home/log/LogModel';

const HOUR = 3600;

interface Line {
  type: number;
  /**
   * Id of the text in the table that belongs to the type.
   */
  tid: number;
  /**
   * Values for {0}, {1} and so on in that text, in this order.
   */
  fills: unknown[];
  /** When, in seconds. */
  st: number;
}

interface State {
  notices: Notice[];
  lines: Line[];
}

/**
 * A line without its time, which is worked out when the state is set up.
 */
type Event = [type: number, tid: number, ...fills: unknown[]];

/** What has happened around a new player, a line each: the type, the id of its text and what that is filled with. */
const around: Event[] = [
  [LogType.JOURNAL, 801, '青云长老'],
  [LogType.LINGGEN, 201, '木'],
  [LogType.LINGGEN, 201, '火'],
  [LogType.LINGGEN, 201, '水'],
  [LogType.SMELTTREASURE, 901, '青云长老', '三昧真火'],
  [LogType.SMELTTREASURE, 901, '听雪散人', '启灵玉'],
  [LogType.SMELTTREASURE, 901, '问剑长歌', '太乙精金'],
  [LogType.EXPERIENCE, 602, '青竹林'],
];
/** What he finds in his cave. */
const found: Event = [LogType.CAVE, 305, '炼丹室'];

/** What somebody has done who has days behind him. */
const deeds: Event[] = [
  [LogType.DAILY, 701, '悟道丹', 3],
  [LogType.DAILY, 702, '灵草', 12],
  [LogType.EXPERIENCE, 601, '青竹林', '灵狐'],
  [LogType.SCHOOL, 502, '青云长老'],
  [LogType.SCHOOL, 501, '素心仙子'],
  [LogType.LOVER, 1101, '苏慕白'],
  [LogType.LOVER, 1101, '柳含烟'],
  [LogType.MAKELOVE, 1201, '柳含烟'],
  [LogType.STORE, 1001, '寒铁', 2],
  [LogType.STORE, 1003, '素心仙子', 260],
  [LogType.STORE, 1002, '铁手张', 880],
  [LogType.SOULOUTADV, 1301, '云梦泽'],
  [LogType.SOULOUTADV, 1301, '云梦泽'],
  [LogType.CAVE, 301, '书斋'],
  [LogType.CAVE, 302],
  [LogType.CAVE, 303, '灵木', 3],
];

/** What the diary says of what the player does; of the same again only after something else. */
const diary: Partial<Record<MessageName, string>> = {
  CULTIVATION_UPGRADE_BOUNDARY_REQ: '闭目凝神，冲击更高的境界',
  CULTIVATION_UPGRADE_BODY_REQ: '淬炼肉身，筋骨又强了几分',
  COMPETITIVE_MATCH_REQ: '登上论剑台，与人切磋一场',
  FISHING_ENTER_REQ: '寻得一处水域，抛竿垂钓',
  STORE_BUY_REQ: '在坊市添置了几样东西',
  TOWER_START_FIGHT_REQ: '登塔而上，与守塔者交手',
  DRAGON_FIGHT_REQ: '带足粮食，入山探寻秘境',
  PALACE_SEL_REQ: '提灯走进幽冥地宫',
  OUTBOARD_DRAW_REQ: '清点云游四海的收获',
  BOSS_FIELDATK_REQ: '在野外与妖首一战',
  WORLDBOSS_ATK_REQ: '与众道友合力讨伐世界妖王',
  LEGION_CONTRIBUTE_REQ: '为仙盟捐献物资',
  LEGION_BOSSFIGHT_REQ: '随仙盟众人伏魔',
  SECTS_TASKSTART_REQ: '领了一桩门派任务',
  WORLDTREE_PRAY_REQ: '在世界树下许了一个心愿',
  WORLDTREE_BLESSING_REQ: '在世界树下为道友赐福',
};
/**
 * Numbers the diary from 710 by the order of its keys: the first is 710, FISHING_ENTER_REQ is 713.
 * Both the table and the log ask here and so agree, but a key put in the middle shifts those after
 * it. A request that isn't in the diary gives 709, so that has to be tested separately.
 */
const diaryId = (request: string) => 710 + Object.keys(diary).indexOf(request);

/**
 * Typed by the keys of LogType, so a new type of log won't compile until it has a name here.
 */
const names: Record<keyof typeof LogType, string> = {
  DAILY: '日常',
  JOURNAL: '见闻',
  CAVE: '洞府',
  LINGGEN: '灵根',
  LOVER: '知己',
  MAKELOVE: '双修',
  SCHOOL: '门派',
  EXPERIENCE: '历练',
  STORE: '坊市',
  SMELTTREASURE: '炼宝',
  SOULOUTADV: '神游',
};

/**
 * Whole seconds, while Date.now counts in milliseconds.
 */
const now = () => Math.floor(Date.now() / 1000);

/** Enters something that has happened in the player's log, and tells him: the type of the log, the text, its values. */
export function logged(player: Player, type: number, tid: number, ...fills: unknown[]) {
  // Tests have servers without a log.
  player.stateOf<State | undefined>('log')?.lines.push({ type, tid, fills, st: now() });
  // The push is only returned: it reaches the client if the caller passes it on, as sees does.
  return { CHAT_PUSH: { cpvs: [{ ups: [type], tid, fills, st: now() }] } };
}

/** What has happened to the player, and notices to all. */
export default defineSandbox<State>({
  // Spaces the history an hour apart, the oldest first. The 8 common lines and 16 deeds make 24,
  // so the last lies one hour back; a new player has 9, from 24 to 16 hours ago. With more than 24
  // lines, the later ones would be dated now or in the future.
  state: (player) => ({
    lines: [...around, ...(isNewcomer(player) ? [found] : deeds)].map(([type, tid, ...fills], index) => ({
      type,
      tid,
      fills,
      st: now() - (24 - index) * HOUR,
    })),
    notices: [
      {
        id: 1,
        showOrder: 2,
        title: '论剑台开启',
        context:
          '诸位道友：<br/>论剑台今日重开，<font color="0x833f03">每日可挑战五次</font>。<br/>榜上有名者，按名次得赏。',
      },
      {
        id: 2,
        showOrder: 1,
        title: '山门修葺',
        context: `山门将于子时修葺，约需一个时辰。<br/>${'其间不得出入，望道友周知。<br/>'.repeat(20)}`,
      },
      { id: 3, isRead: 1, showOrder: 9, title: '春日赏花', context: '桃林花开，可往一观。' },
    ],
  }),
  sees: (request, { useId, useNum }, { lines }, player) => {
    const item = player.tables.item_base?.[Number(useId)];
    // Comes before the test for repeats, so each use of an item gets a line, even of the same item
    // twice running. If the item isn't in the table, its name is left undefined.
    if (request === 'ITEM_BACKPACK_USE_REQ') return logged(player, LogType.DAILY, 703, item?.name, useNum);
    // Compares with the latest line of the daily type alone. Two fishing trips in a row leave one
    // line with 713; after an item is used, which enters 703, the next trip is written down again.
    // Lines of other types in between make no difference.
    const isNew = lines.findLast(({ type }) => type === LogType.DAILY)?.tid !== diaryId(request);
    return request in diary && isNew ? logged(player, LogType.DAILY, diaryId(request)) : undefined;
  },
  newDay: ({ notices }) => {
    // Goes by the length, which gives a free id as long as notices are numbered without gaps and
    // none is removed: after the first three comes 4. It serves as the order too.
    const id = notices.length + 1;
    const context = '诸位道友：<br/>子时已过，日课与各处挑战次数已重新开始。';
    notices.push({ id, showOrder: id, title: '晨钟已响', context });
    return { CHAT_NOTCIE_PUSH: { notices } };
  },
  replies: {
    CHAT_LOAD_REQ: ({ t }, { lines, notices }) => {
      // The type is taken off the lines because the reply already files them under it. Their order
      // stays, and a type without lines gives an empty list.
      const log = lines.filter(({ type }) => type === Number(t)).map(({ type: _, ...line }) => line);
      return { body: { t: { [Number(t)]: log }, notices } };
    },
    DEL_NOTICE_RED_DOT_REQ: ({ nid }, { notices }) => {
      const notice = notices.find(({ id }) => id === Number(nid));
      if (!notice) return { state: 404 };
      // Changes the notice in the state itself, so later loads and the push of a new day show it
      // as read. Marking it twice does no harm.
      notice.isRead = 1;
      return {};
    },
  },
  tables: {
    chat_base: Object.fromEntries(
      Object.entries(LogType).map(([name, type]) => [
        type,
        { recordcount: 50, describe: names[name as keyof typeof LogType] },
      ]),
    ),
    chat_cave: {
      301: { content: '<font color="0x4c773a">{0}</font>落成，洞府又添一景' },
      302: { content: '新来了一名仆役，正等着派活' },
      303: { content: '<font color="0x4c773a">{0}</font>仓房扩建至{1}级' },
      304: { content: '粮食见底，仆役歇了工。在<font color="0x833f03">仓库</font>多派些人手种粮吧' },
      305: { content: '前人留下的<font color="0x4c773a">{0}</font>尚能生火' },
    },
    chat_daily: {
      701: { content: '服下<font color="0x833f03">{0}</font> {1} 枚，修为精进', content2: '服下{0}' },
      702: { content: '采得<font color="0x4c773a">{0}</font> {1} 株' },
      703: { content: '用去<font color="0x833f03">{0}</font> {1} 件' },
      ...Object.fromEntries(
        Object.entries(diary).map(([request, content]) => [diaryId(request), { content }]),
      ),
    },
    chat_experience: {
      601: { content: '在<font color="0x833f03">{0}</font>击退了{1}' },
      602: { content: '听说<font color="0x833f03">{0}</font>近来有妖兽出没' },
      603: { content: '元神自<font color="0x833f03">{0}</font>归来，满载而还' },
      604: { content: '走出<font color="0x833f03">{0}</font>，此行圆满' },
      605: { content: '在<font color="0x833f03">{0}</font>不敌{1}，败退而归' },
    },
    chat_fugue: { 1301: { content: '元神自<font color="0x833f03">{0}</font>带回一份收获' } },
    chat_journal: { 801: { content: '<font color="0x833f03">{0}</font>闭关而出，山中钟声九响' } },
    chat_store: { 1001: { content: '从坊市购入<font color="0x833f03">{0}</font> {1} 件' } },
  },
  texts: { 13972: '公告', 13973: '返回', 13974: '查看全文' },
  visits: [['LogNoticesView']],
});
