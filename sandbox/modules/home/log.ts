import { defineSandbox } from '@sandbox/module';
import { LogType } from '@/common/log/LogType';
import type { Notice } from '@/game/module/home/log/LogModel';

const HOUR = 3600;

interface State {
  notices: Notice[];
}

/** What has happened, a line each: the type, the id of its text and what that is filled with. */
const happened: [type: number, tid: number, ...fills: unknown[]][] = [
  [LogType.DAILY, 701, '聚气丹', 3],
  [LogType.DAILY, 702, '灵草', 12],
  [LogType.JOURNAL, 801, '青云长老'],
  [LogType.LINGGEN, 201, '木'],
  [LogType.LINGGEN, 201, '火'],
  [LogType.LINGGEN, 201, '水'],
  [LogType.SMELTTREASURE, 901, '青云长老', '真火'],
  [LogType.SMELTTREASURE, 901, '听雪散人', '器灵'],
  [LogType.SMELTTREASURE, 901, '问剑长歌', '神金'],
  [LogType.CAVE, 301, '灵田'],
  [LogType.EXPERIENCE, 601, '青竹林', '灵狐'],
  [LogType.SCHOOL, 502, '青云长老'],
  [LogType.SCHOOL, 501, '素心仙子'],
  [LogType.LOVER, 1101, '苏慕白'],
  [LogType.LOVER, 1101, '柳含烟'],
  [LogType.MAKELOVE, 1201, '柳含烟'],
  [LogType.STORE, 1001, '寒铁', 2],
  [LogType.SOULOUTADV, 1301, '云梦泽'],
  [LogType.SOULOUTADV, 1301, '云梦泽'],
];

const names: Record<keyof typeof LogType, string> = {
  DAILY: '日常',
  JOURNAL: '见闻',
  CAVE: '洞府',
  LINGGEN: '灵根',
  LOVER: '道侣',
  MAKELOVE: '双修',
  SCHOOL: '门派',
  EXPERIENCE: '历练',
  STORE: '楼阁',
  SMELTTREASURE: '炼宝',
  SOULOUTADV: '神游',
};

/** What has happened to the player, and notices to all. */
export default defineSandbox<State>({
  state: () => ({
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
  replies: {
    CHAT_LOAD_REQ: ({ t }, { notices }) => {
      const now = Math.floor(Date.now() / 1000);
      const lines = happened
        .filter(([type]) => type === Number(t))
        .map(([, tid, ...fills], index) => ({ tid, fills, st: now - (9 - index) * HOUR }));
      return { body: { t: { [Number(t)]: lines }, notices } };
    },
    DEL_NOTICE_RED_DOT_REQ: ({ nid }, { notices }) => {
      const notice = notices.find(({ id }) => id === Number(nid));
      if (!notice) return { state: 404 };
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
    chat_cave: { 301: { content: '洞府中的<font color="0x4c773a">{0}</font>已经长成' } },
    chat_daily: {
      701: { content: '服下<font color="0x833f03">{0}</font> {1} 枚，修为精进', content2: '服下{0}' },
      702: { content: '采得<font color="0x4c773a">{0}</font> {1} 株' },
    },
    chat_experience: { 601: { content: '在<font color="0x833f03">{0}</font>击退了{1}' } },
    chat_fugue: { 1301: { content: '元神自<font color="0x833f03">{0}</font>带回一份收获' } },
    chat_journal: { 801: { content: '<font color="0x833f03">{0}</font>闭关而出，山中钟声九响' } },
    chat_store: { 1001: { content: '从楼阁购入<font color="0x833f03">{0}</font> {1} 件' } },
  },
  texts: { 13972: '公告', 13973: '返回', 13974: '查看全文' },
  visits: [['LogNoticesView']],
});
