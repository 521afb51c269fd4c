/*
 * Runs a ladder of places on which the player climbs by beating whoever stands higher. The others
 * are not stored: who holds a place and how strong he is follows from the place's number and the
 * player's own strength. A challenge first brings the free tries up to date, then uses one up,
 * decides the fight, moves the player and logs a note, and the reply is built from the state after
 * that. The best place ever reached opens the one-time rewards, while the present place decides
 * the daily letter.
 */
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { fightReport } from '@sandbox/fights/fightReport';
import { initTable, numbered, paying, REFUSED, range, USED_UP } from '@sandbox/growth';
import { levelOf, TOP_LEVEL } from '@sandbox/levelOf';
import { strong } from '@sandbox/markup';
import { defineSandbox, type Player } from '@sandbox/module';
import { renew, trade } from '@sandbox/modules/player/shop';
import { mailPrize } from '@sandbox/modules/social/mail';
import { beats, ownLook, ownPower, PEOPLE, person, powerOfRole } from '@sandbox/people';
import { shownOf } from '@sandbox/roleAttributes';
import { timeLeft } from '@sandbox/timeLeft';
import { AttrId } from '@/common/config/AttrId';
import { ItemIds } from '@/common/config/ItemIds';
import { toPairList } from '@/framework/helpers/rewards';
import {
  ArenaPlusTab,
  type LadderEntry,
  type LadderNote,
} from '@/game/module/contest/arenaplus/ArenaPlusConst';
import { MINUTE } from './matches/contestants';

const { LunDaoBi, gold, stone } = ItemIds;
/**
 * One free try comes back in this time, and tries adds up as many as have fallen due.
 */
const RECOVERY = 30 * MINUTE;
/**
 * The prices of the first, second and third purchase of a day; later ones cost as much as the
 * last. The table gets the same list joined by commas.
 */
const PRICES = [20, 40, 80];
const settings = {
  ...{ openLv: 20, refreshInterval: 60, noteMaxNum: 20 },
  ...{ freeTimesLimit: 5, buyTimes: 5, buyPrice: PRICES.join() },
};
/**
 * The ids count from 1 and are what state.ts remembers. The reward grows with the index: place 500
 * gives 20 gold and 200 LunDaoBi, place 1 gives 120 and 1200. The extra items come with the last
 * two tasks, those for the places 10 and 1.
 */
const tasks = numbered(
  [500, 200, 100, 50, 10, 1].map((complete, index) => ({
    id: index + 1,
    complete,
    task: `名次达到第 ${complete} 名`,
    reward: `${gold}:${20 * (index + 1)};${LunDaoBi}:${200 * (index + 1)};1003:${index + 1}${index > 3 ? ';1004:2;1005:1;1007:1' : ''}`,
  })),
);

/** What a place brings each day. */
const awards = [
  [1, 1, 900],
  [2, 3, 700],
  [4, 10, 500],
  [11, 100, 300],
  [101, 1000, 120],
].map(([startrk, endrk, coins = 0]) => ({
  ...{ startrk, endrk },
  items: `${LunDaoBi}:${coins};${stone}:${coins * 10}`,
}));

interface State {
  /**
   * The present place; a smaller number is higher. In a fight it can only fall or stay.
   */
  r: number;
  /**
   * The best place so far, which the tasks are measured by.
   */
  rm: number;
  /**
   * Free tries left, at most freeTimesLimit. Read it after tries has run, as it is not counted up
   * by a clock.
   */
  fn: number;
  /**
   * Bought tries left. They are kept apart from the free ones, so they neither stop nor delay the
   * recovery.
   */
  bn: number;
  /**
   * Purchases made today, which set the next price; newDay puts it back to 0.
   */
  hbn: number;
  /** When the next free try comes back. */
  tryAt: number;
  /**
   * Counts just the challenges to places ahead of the player that are not among the first three.
   */
  challenges: number;
  /**
   * The ids of the tasks whose reward has been taken.
   */
  ts: number[];
  ss: Record<number, number>;
  /**
   * The newest note comes first, and a fight cuts the list to noteMaxNum.
   */
  ns: LadderNote[];
}

/** Who holds a place, by his number among the people. The first three always show, so they hold no other one. */
const numberAt = (r: number) => (r <= PEOPLE ? r - 1 : r - PEOPLE + 2);
const holder = (r: number) => person(numberAt(r));

/** The first three are known from all boards, and as strong as there. */
const LEADERS = 3;

/** Who stands higher is stronger: his attack and defence are to the player's own as their combat powers are. */
function entry(r: number, state: State, player: Player): LadderEntry {
  // The player's own place carries no attack or defence, so the zeros are not his real values.
  if (r === state.r) return { r, aid: player.aid, fvo: ownLook(player), atk: 0, def: 0 };
  // The logarithm keeps the gap small over long distances. From place 128, place 1 gets 1 +
  // ln(128) / 25, about 1.19, and place 133 gets just under 1. Both places must be at least 1.
  const share = 1 + Math.log(state.r / r) / 25;
  const level = Math.round(levelOf(player) * share);
  const known = holder(r);
  const isLeader = r <= LEADERS;
  // A leader keeps his known level. Others get the player's level times the share, so a player of
  // level 50 at place 128 would see about level 60 near the top, held between 1 and TOP_LEVEL.
  const fvo = isLeader ? known : { ...known, l: Math.min(TOP_LEVEL, Math.max(1, level)) };
  const times = isLeader ? powerOfRole(known.aid, player) / ownPower(player) : share;
  const [atk, def] = [AttrId.GONGJI, AttrId.FANGYU].map((id) => Math.round(shownOf(player, id) * times));
  return { r, aid: fvo.aid, fvo, atk: atk!, def: def! };
}

/** The first three, three who are a good way ahead, the player and two behind him. */
function views(state: State, player: Player): LadderEntry[] {
  const { r } = state;
  // Rounding up keeps these places at 1 or more. From 128 they are 77, 96 and 116.
  const ahead = [0.6, 0.75, 0.9].map((share) => Math.ceil(r * share));
  // Near the top the places coincide, and the Set drops the doubles: at place 1 only 1, 2, 3 and 6
  // remain. The sort is needed because a player among the first three would otherwise stand out of
  // order.
  return [...new Set([1, 2, 3, ...ahead, r, r + 1, r + 5])]
    .sort((one, other) => one - other)
    .map((place) => entry(place, state, player));
}

function tries(state: State) {
  const most = settings.freeTimesLimit;
  // Moves tryAt on by whole steps rather than to the present, so a part of a step already waited
  // is kept. With 2 tries and tryAt 70 minutes ago, three come back and the count is full. When it
  // is full, tryAt stands still and is out of date until the next free try is used.
  for (; state.fn < most && state.tryAt <= Date.now(); state.tryAt += RECOVERY) state.fn++;
  const { fn, bn, hbn, tryAt } = state;
  return { fn, bn, hbn, fnCd: fn < most ? timeLeft(tryAt) : 0 };
}

function note(index: number, how: Omit<LadderNote, 'n' | 'ge' | 'ics'>): LadderNote {
  const { n, ge, ics } = person(index);
  return { n, ge, ics, ...how };
}

/** The ladder: of three challenges the third is lost. The first three lose only to who has more combat power. */
export default defineSandbox<State>({
  // Read from the last one up, the notes tell how the player got here: up 21 to place 166, up 46
  // to 120, then down 8 to 128. So rm is 120, better than r. The first task is already taken, and
  // the one for place 200 can be claimed at once.
  state: () => ({
    ...{
      r: 128,
      rm: 120,
      fn: 4,
      bn: 0,
      hbn: 0,
      tryAt: Date.now() + RECOVERY,
      challenges: 0,
      ts: [1],
      ss: {},
    },
    ns: [
      note(19, { ia: false, iw: true, r: 128, rc: -8 }),
      note(33, { ia: false, iw: false, r: 120, rc: 0 }),
      note(8, { ia: true, iw: false, r: 120, rc: 0 }),
      note(52, { ia: true, iw: true, r: 120, rc: 46 }),
      note(27, { ia: false, iw: false, r: 166, rc: 0 }),
      note(14, { ia: true, iw: true, r: 166, rc: 21 }),
    ],
  }),
  // The letter goes by the place held at this moment, not by the best one: at 128 it falls into
  // 101-1000 and brings 120 LunDaoBi. Below openLv there is no letter, but the tries and purchases
  // are still renewed.
  newDay: (state, player) => ({
    ARENA_PUSH: { ...tries(Object.assign(state, { hbn: 0 })), ss: renew(state.ss) },
    ...(levelOf(player) >= settings.openLv &&
      mailPrize(
        player,
        '斗法天梯',
        state.r,
        awards.map(({ startrk, endrk, items }) => ({ rank: `${startrk}-${endrk}`, reward: items })),
      )),
  }),
  replies: {
    ARENA_LOAD_REQ: (_request, state) => {
      const { r, rm, ts, ss, ns } = state;
      return { body: { r, rm, ts, ss, ns, ...tries(state) } };
    },
    ARENA_LOADVIEW_REQ: (_request, state, player) => ({ body: { r: state.r, views: views(state, player) } }),
    ARENA_LOADRANKVIEW_REQ: (_request, state, player) => ({
      body: { pres: range(1, 20).map((place) => entry(place, state, player)) },
    }),
    ARENA_REFRESHNUM_REQ: (_request, state) => ({ body: tries(state) }),
    ARENA_FIGHT_REQ: ({ tr, taid }, state, player) => {
      const place = Number(tr);
      // Must come before the check for tries, since it first adds those that have come back.
      const { fn, bn } = tries(state);
      // The comparison is written so that a place that is no number is refused too. The aid must
      // be that of the place's holder, so a request that mixes up place and person fails.
      if (!(place > 0) || place === state.r || holder(place).aid !== taid) return REFUSED;
      if (fn + bn <= 0) return USED_UP;
      return paying(player, '', () => {
        // Free tries go first. The old count is compared before it is lowered: leaving a full
        // count starts the clock, while a lower one leaves the running clock alone.
        if (!fn) state.bn--;
        else if (state.fn-- === settings.freeTimesLimit) state.tryAt = Date.now() + RECOVERY;
        // The order of the cases matters, as the counter goes up just in the last one. Someone
        // lower is beaten without a count; of those ahead, counts 1 and 2 are won and 3 is lost.
        const won =
          place <= LEADERS ? beats(player, holder(place).aid) : place > state.r || ++state.challenges % 3 > 0;
        // A win over someone lower moves nobody. Beating place 77 from 128 gives 51, and the next
        // line brings the player to 77.
        const rc = won ? Math.max(0, state.r - place) : 0;
        state.r -= rc;
        state.rm = Math.min(state.rm, state.r);
        // The note is made after the move, so its r is the new place, while the opponent is still
        // found by the place he was challenged at.
        const addVo = note(numberAt(place), { ia: true, iw: won, r: state.r, rc });
        state.ns = [addVo, ...state.ns].slice(0, settings.noteMaxNum);
        return {
          ...{ r: state.r, rm: state.rm, views: views(state, player), addVo, ...tries(state) },
          rst: fightReport(player, { foe: holder(place), won }),
          ob: toPairList(`${LunDaoBi}:${won ? 40 : 10}`),
        };
      });
    },
    ARENA_BUY_REQ: (_request, state, player) =>
      paying(
        player,
        state.hbn < settings.buyTimes && `${gold}:${PRICES[state.hbn] ?? PRICES.at(-1)}`,
        () => ({
          hbn: ++state.hbn,
          bn: ++state.bn,
        }),
      ),
    ARENA_REWARD_REQ: ({ rid }, state, player) => {
      const task = tasks[Number(rid)];
      // The best place must be at least as good as the task's, and a task already taken is
      // refused.
      if (!task || state.rm > task.complete || state.ts.includes(task.id)) return REFUSED;
      state.ts.push(task.id);
      return paying(player, '', () => ({ ts: state.ts, ob: toPairList(task.reward) }));
    },
    ARENA_STORE_REQ: ({ gid, itemNum }, state, player) => {
      const reply = trade(gid, itemNum, state.ss, bagOf(player));
      // The purchases from the state are put in last, so they win over whatever the trade's own
      // body has under that name.
      return { ...reply, body: { ...reply.body, ss: state.ss } };
    },
  },
  tables: {
    arena_init: initTable(settings),
    arena_task: tasks,
    arena_award: numbered(awards),
    arena_shop: numbered([
      { id: 3, label: 1 },
      { id: 2, label: 2 },
      { id: 1, label: 1 },
    ]),
    arena_des: numbered([
      { id: 1, des: '对方护体真气浑厚，<font color="0xbf4949">取胜极难</font>。' },
      { id: 2, des: '对方修为远在你之上，<font color="0xbf4949">此战凶多吉少</font>。', parameter1: 2 },
      { id: 3, des: `你二人${strong('旗鼓相当')}，胜负难料。`, parameter1: 0.8, parameter2: 1.25 },
      { id: 4, des: '对方攻势平平，<font color="0x4c773a">胜算颇大</font>。' },
      { id: 5, des: '对方略逊一筹，<font color="0x4c773a">胜算不小</font>。', parameter1: 2 },
      { id: 6, des: '深浅难测，不妨一试。' },
    ]),
  },
  texts: {
    861: '扫荡',
    10204: '名次奖励：',
    10205: '{0} 后恢复一次',
    10206: '挑战次数：{0}',
    10207: `花费 ${strong('{0}')} 仙石购买一次挑战？`,
    10208: '今日还可购买 <font color="{0}">{1}/{2}</font> 次',
    10209: '仙石不足，是否前往充值？',
    10212: '奖励',
    10215: '名次 {0}',
    10216: '名次不变',
    10217: '<font color="0xbf4949">下降 {0} 名</font>',
    10218: '<font color="0x4c773a">上升 {0} 名</font>',
    10219: '斗法天梯',
    10229: '放弃',
    10230: '挑战',
    10235: '成就',
    10236: '战报',
    10261: '这是你自己',
  },
  titles: { txzz_fonts_tianti_png: '斗法天梯' },
  pictures: {
    ...entries({ txzz_btn_shangdian_png: ['商店', 'copper-coins cyan'] }),
    txzz_img_tianti_jpg: { tone: 'cyan', place: 'mountains' },
    txzz_fonts_jgcg_png: { kind: 'word', text: '进攻成功', tone: 'gold', size: [140, 48] },
    txzz_fonts_jgsb_png: { kind: 'word', text: '进攻失败', tone: 'gray', size: [140, 48] },
    txzz_fonts_fscg_png: { kind: 'word', text: '防守成功', tone: 'jade', size: [140, 48] },
    txzz_fonts_fssb_png: { kind: 'word', text: '防守失败', tone: 'gray', size: [140, 48] },
  },
  visits: [
    ['ArenaPlusView'],
    ['ArenaPlusDetailView', { r: 77, aid: holder(77).aid, fvo: holder(77), atk: 519, def: 52 }],
    ['ArenaPlusOtherView', ArenaPlusTab.rank],
    ['ArenaPlusOtherView', ArenaPlusTab.achievement],
    ['ArenaPlusOtherView', ArenaPlusTab.log],
  ],
});
