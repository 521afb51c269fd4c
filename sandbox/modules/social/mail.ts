/*
 * Keeps a player's mailbox, newest letter first, and lets other modules put letters into it.
 * `mails` makes up the first contents, and `mailTo` adds to them at run time; `mailPrize` finds
 * the prize for a place and sends it through `mailTo`. The replies page through the box, mark
 * letters as read, hand out what is attached and delete. Expired letters leave at the daily turn.
 * Read (`o`) and claimed (`get`) are separate marks, and deleting the read letters depends on
 * both.
 */
import { bagOf } from '@sandbox/Bag';
import { isNewcomer } from '@sandbox/levelOf';
import { defineSandbox, type Player, type Reply } from '@sandbox/module';
import { toPairList } from '@/framework/helpers/rewards';
import type { Mail } from '@/game/module/social/mail/Mail';

const NO_SUCH = 404;
const PAGE = 10;
const DAY = 86_400_000;
const KEPT = 30 * DAY;

/**
 * A letter without attachments never waits, whether it has been read or not.
 */
const waits = ({ r, get }: Mail) => Boolean(r?.length) && !get;

/** Two pages of mails, a day apart; the last one has expired. A beginner's first letter is another one. */
function mails(isNew = false): Mail[] {
  const kinds: Partial<Mail>[] = [
    isNew
      ? { mid: 1, r: toPairList('79000:100;79001:5000;1001:10') }
      : { mid: 4, r: toPairList('79000:100;79001:5000;1620:2') },
    {
      title: '山门修葺已毕',
      content: '诸位道友：\n山门已修葺一新，劳各位久候。\n<font color="0x833f03">薄礼一份</font>，还请笑纳。',
      desc: '山门已修葺一新，劳各位久候。\n薄礼一份',
      cn: '执事长老来信{0}',
      r: toPairList('1603:3'),
    },
    { mid: 3, rc: ['青莲散人'] },
    ...Array.from({ length: 9 }, (_, day) => ({
      mid: 2,
      // The arena's board still has him about there.
      rc: [58 + Math.ceil(day / 3)],
      r: toPairList('1003:5;1202:10;1620:1'),
      o: 1,
      get: 1,
    })),
    { mid: 2, rc: [64], r: toPairList('1601:2'), st: Date.now() - 31 * DAY },
  ];
  // The spread comes last so that a kind can override the defaults. The thirteenth does so with
  // `st`: 31 days old instead of 12, hence past the 30 days that letters are kept.
  return kinds.map((kind, index) => ({
    id: index + 1,
    mid: 0,
    st: Date.now() - index * DAY,
    ...kind,
  }));
}

/** Puts a letter into a player's mailbox; for `pushes`. */
export function mailTo(player: Player, letter: Partial<Mail>): Reply['pushes'] {
  const { box } = player.stateOf<{ box: Mail[] }>('mail');
  // One above the highest id still in the box; the 0 makes an empty box start at 1.
  const id = Math.max(0, ...box.map((mail) => Number(mail.id))) + 1;
  const mail = { id, mid: 0, st: Date.now(), ...letter };
  // In front, because paging and `yesterday` take the first letter for the newest.
  box.unshift(mail);
  return { MAIL_PUSH: { m: [mail] } };
}

/** Sends what a place in a contest has won, if there is a prize for it; each row names its places. For `pushes`. */
export function mailPrize(
  player: Player,
  contest: string,
  place: number,
  rows: Iterable<Readonly<Record<string, unknown>>>,
): Reply['pushes'] {
  const row = [...rows].find(({ rank }) => {
    // A row may name one place or a span. "4-10" gives 4 and 10, so place 7 fits; "3" gives 3 for
    // both ends. The first row that fits wins.
    const [first = 0, last = first] = (String(rank).match(/\d+/g) ?? []).map(Number);
    return place >= first && place <= last;
  });
  if (!row) return {};
  const content = `道友在${contest}中位列第${place}名。\n奖励随信奉上。`;
  return mailTo(player, {
    title: contest,
    cn: '执事长老来信{0}',
    content,
    r: toPairList(String(row.reward)),
  });
}

/** The mailbox. As a real server would, it deletes a single mail whatever that still holds. */
export default defineSandbox({
  // Who begins just now has won nothing yet.
  state: (player) => ({ box: mails(isNewcomer(player)).slice(0, isNewcomer(player) ? 2 : undefined) }),
  // Only the newest letter came since.
  yesterday: ({ box }) => {
    for (const mail of box.slice(1)) Object.assign(mail, { o: 1, ...(mail.r && { get: 1 }) });
  },
  // Age alone decides here: an expired letter goes even if its attachments are unclaimed. The
  // client is told the ids, or nothing when none has expired.
  newDay: (state) => {
    const old = state.box.filter(({ st }) => st < Date.now() - KEPT);
    state.box = state.box.filter((mail) => !old.includes(mail));
    return old.length ? { MAIL_SYSTEMDEL_PUSH: { ids: old.map(({ id }) => id) } } : undefined;
  },
  replies: {
    // `count` is how many letters the client has already. With 13 in the box, 0 brings the first
    // ten and 10 the last three; `t` tells it when to stop.
    MAIL_LOAD_REQ: ({ count }, { box }) => ({
      body: { m: box.slice(Number(count), Number(count) + PAGE), t: box.length },
    }),
    MAIL_READ_REQ: ({ mid }, { box }) => {
      for (const mail of box) if (mail.id === mid) mail.o = 1;
      return {};
    },
    MAIL_GETITEM_REQ: ({ mid }, { box }, player) => {
      // Without a `mid` this claims from the whole box, with one from that letter alone. Claimed
      // letters are left out, so asking twice gives nothing twice.
      const claimed = box.filter((mail) => waits(mail) && (mid === undefined || mail.id === mid));
      if (!claimed.length) return { state: NO_SUCH };
      for (const mail of claimed) mail.get = 1;
      // Pairs aren't merged: an item that came with two letters is listed twice.
      const ob = claimed.flatMap(({ r = [] }) => r);
      return { body: { ids: claimed.map(({ id }) => id), ob }, pushes: bagOf(player).give(ob).news() };
    },
    MAIL_DELETE_REQ: ({ mid }, state) => {
      // An empty `mid` clears the read letters but keeps those unread or with something to claim.
      // Any other `mid` removes just that letter.
      state.box = state.box.filter((mail) => (mid === '' ? !mail.o || waits(mail) : mail.id !== mid));
      return {};
    },
  },
  tables: {
    mail_init: { mailTime: { value: String(KEPT) } },
    mail_base: {
      1: {
        title: '初入仙途',
        content:
          '道友初入仙途，掌门特备薄礼，愿你道心坚定，早证长生。聚气丹在行囊中服下，战力当场便增。不知先做什么，就看“主线”。',
        sendname: '掌门来信',
      },
      2: {
        title: '论剑奖励',
        content: '你在论剑台位列第 <font color="0x833f03">{0}</font> 名，奖励随信奉上。',
        sendname: '论剑台来信',
      },
      3: { title: '故人来访', content: '{0}曾到洞府拜访，见你闭关，留书而去。', sendname: '守山童子来信' },
      4: {
        title: '长老来书',
        content:
          '道友归来，特备薄礼相赠。几日不见，行囊里又攒下不少：先看“养成”中亮着红点的，材料已够，即刻可升；再去通天塔与论剑台一试身手。“主线”上都替你记着。',
        sendname: '执事长老来信',
      },
    },
  },
  texts: {
    319: '书信保留 30 天',
    9001: '书信：',
    9002: '领取',
    9003: '删除',
    9052: '书信已删除',
    9055: '暂无书信',
    9056: '删除已读',
    9057: '一键领取',
    9058: '随信附赠',
    9059: '领取',
  },
  titles: { yj_fonts_feige_png: '信箱' },
  pictures: {
    yj_img_feige_jpg: { kind: 'backdrop', place: 'pillars' },
    yj_img_banner_png: { kind: 'banner', icon: 'dove', tone: 'cyan', text: '云中锦书', size: [672, 170] },
    yj_img_weidu_png: { kind: 'row' },
    yj_img_yidu_png: { kind: 'row' },
    yj_img_sealed_png: { kind: 'skill', icon: 'envelope', tone: 'amber' },
    yj_img_open_png: { kind: 'skill', icon: 'scroll-unfurled', tone: 'gray' },
    yj_img_fujian_png: { kind: 'item', icon: 'present', tone: 'red' },
  },
  visits: [
    ['Mail'],
    ['MailContent', mails()[1]],
    {
      open: ['MailItemTps', { k: 1001, v: 10 }],
      cause: 'nothing: rewards of mails open the common item tip',
    },
  ],
});
