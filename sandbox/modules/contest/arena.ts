/*
 * Keeps each player's arena for a day: fights that move a score, eggs and flowers thrown at three
 * stars, boxes opened by the number of throws, and extra fights for gold. The handlers under
 * `replies` share one `State`; they check their limits first, then change it and answer with the
 * changed parts. `newDay` pays out by rank and clears the daily counters, while score and fight
 * records live on. `settings`, `tributes` and `news` feed both the handlers and the tables, so the
 * limits shown and those enforced come from one place.
 */
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { chance } from '@sandbox/chance';
import { fightReport } from '@sandbox/fights/fightReport';
import { initTable, REFUSED, SHORT, USED_UP } from '@sandbox/growth';
import { isNewcomer } from '@sandbox/levelOf';
import { defineSandbox } from '@sandbox/module';
import { leadersOf, placeOn } from '@sandbox/modules/common/rank';
import { mailPrize } from '@sandbox/modules/social/mail';
import { beats, matchFor, person } from '@sandbox/people';
import { standings } from '@sandbox/standings';
import { midnight, now, secondsLeft } from '@sandbox/timeLeft';
import { ItemIds } from '@/common/config/ItemIds';
import type { LogRecord } from '@/common/log/LogScroller';
import { RewardTipsType } from '@/common/popup/reward/RewardTipsType';
import { RankIds } from '@/common/rank/RankIds';
import { type ItemPair, type Numeric, toPair, toPairList } from '@/framework/helpers/rewards';
import type { ArenaRecord, StarPlayer } from '@/game/module/contest/arena/ArenaModel';

/** The turns of `matchFor` in which fights come: one in three opponents is stronger, but none of the first three. */
const TURNS = [4, 5, 6, 3, 7, 8, 2, 9, 1];

/** Seconds from the call for an opponent until a fighter has recovered: few, so that one can play on after the replay. */
const INJURY = 10;

/**
 * The keys `eggsEvery` and `flowersEvery` are put together at run time from the names of the
 * counters in `State`, so renaming either side breaks the limit on throws. `eggs` and `flowers`
 * are the points a star loses or gains by one throw. In `ranking`, '|' parts the rows and the
 * first comma parts places from reward, so a reward itself may hold no comma.
 */
const settings = {
  challengeNum: 5,
  buyNum: 5,
  buyMoney: `${ItemIds.gold}:20`,
  eggsEvery: 3,
  flowersEvery: 3,
  eggs: 5,
  flowers: 10,
  ranking: [
    '1-1,1011:1;1205:5;1620:5',
    '2-2,1009:3;1205:3;1620:4',
    '3-3,1009:2;1205:2;1620:3',
    '4-10,1008:3;1204:5;1620:2',
    '11-30,1007:2;1203:5;1620:1',
    '31-100,1003:5;1202:10;1620:1',
  ].join('|'),
};

/** Each of the three stars takes one egg and one flower a day, so six are the most. */
const tributes: Record<number, string> = {
  1: '1003:5;1301:10',
  2: '1007:1;1203:5',
  4: '1009:1;1204:3;1303:5',
  6: '1011:1;1205:3',
};

/**
 * These numbers serve both as the `tid` of a message and as the key of its text in
 * `competitive_text`, so a new kind needs a row there too.
 */
const news = {
  won: 1,
  streak: 2,
  first: 3,
  egg: 11,
  flower: 12,
};

/**
 * `ct` counts eggs and flowers together and opens the boxes; `rewards` marks the boxes already
 * taken, by the throws they need. `injuredUntil` is a moment, not a duration.
 */
interface State {
  cn: number;
  buy: number;
  eggs: number;
  flowers: number;
  ct: number;
  score: number;
  injuredUntil: number;
  records: ArenaRecord[];
  starList: StarPlayer[];
  rewards: Record<number, boolean>;
}

const untilTomorrow = () => secondsLeft(midnight() / 1000);
/**
 * The fills go into {0}, {1} of the text in this order, so for `news.won` the winner comes first.
 */
const line = (tid: number, ...fills: Numeric[]): LogRecord => ({ tid, fills });

const leaders = leadersOf(RankIds.ARENA);
/**
 * Builds new objects at each call, because throws change the score and the marks of a star in
 * place; shared ones would carry one player's throws over to another.
 */
const stars = (): StarPlayer[] =>
  leaders.map(({ aid, n, ge, ics, points }) => {
    return { aid, name: n, gender: ge, icons: ics as number[], score: points };
  });

/**
 * Built once on loading, and needs at least three leaders. Later fights and throws aren't added
 * here; their messages go out in their own replies.
 */
const before = [
  line(news.streak, person(0).n, '九'),
  line(news.won, person(2).n, person(1).n),
  line(news.first, leaders[0]!.n),
  line(news.won, person(5).n, person(4).n),
  line(news.won, person(8).n, person(14).n),
  line(news.streak, person(11).n, '五'),
  line(news.won, person(21).n, person(9).n),
  line(news.won, person(13).n, person(26).n),
  line(news.streak, person(24).n, '七'),
  line(news.won, person(3).n, person(17).n),
  line(news.won, person(10).n, person(28).n),
  line(news.streak, person(16).n, '三'),
  line(news.won, person(30).n, person(12).n),
  line(news.egg, person(6).n, leaders[1]!.n),
  line(news.flower, person(7).n, leaders[0]!.n),
  line(news.flower, person(18).n, leaders[2]!.n),
  line(news.egg, person(22).n, leaders[0]!.n),
  line(news.flower, person(31).n, leaders[1]!.n),
];

// Reads the score at each call, so a fight counts for the ranking without a further step.
standings.set(RankIds.ARENA, (player) => player.stateOf<State>('arena').score);

/** The arena: somebody to fight, stars to throw things at, and boxes for doing so. */
export default defineSandbox<State>({
  // Sample records run from 163 points won (index 23) to 69 lost (index 9), and leave the score at
  // 1200. There are nine, as many as `TURNS` has, so newcomers and others alike begin with the
  // first turn.
  state: (player): State => ({
    ...{ cn: 0, buy: 0, eggs: 0, flowers: 0, ct: 0, rewards: {}, score: 1200, injuredUntil: 0 },
    records: (isNewcomer(player) ? [] : [4, 23, 9, 12, 6, 17, 30, 2, 21]).map((index) => ({
      cp: person(index),
      s: index > 10 ? 140 + index : -60 - index,
      suc: index > 10,
    })),
    starList: stars(),
  }),
  newDay: (state, player) => {
    // '4-10,1008:3;1204:5;1620:2' becomes rank '4-10' with reward '1008:3;1204:5;1620:2'.
    const prizes = settings.ranking.split('|').map((row) => {
      const [rank, reward] = row.split(',');
      return { rank, reward };
    });
    const letter = mailPrize(player, '论剑台', placeOn(RankIds.ARENA, player), prizes);
    // Without the marks `e` and `f` each star can be thrown at again; the star's score stays as
    // the throws have left it.
    const starList = state.starList.map(({ e: _egg, f: _flower, ...star }) => star);
    const fresh = { cn: 0, buy: 0, eggs: 0, flowers: 0, ct: 0, rewards: {}, starList };
    // Changes the state in place and leaves out `score`, `injuredUntil` and `records`, which
    // outlast the day.
    Object.assign(state, fresh);
    return { COMPETITIVE_UPDATE_RES: { ...fresh, cd: untilTomorrow() }, ...letter };
  },
  replies: {
    // The client gets the seconds that remain instead of the stored moment, so `injuredUntil` is
    // taken out of what is spread into the body.
    COMPETITIVE_LOAD_REQ: (_request, { injuredUntil, ...state }) => ({
      body: { ...state, msgs: before, cd: untilTomorrow(), injury: secondsLeft(injuredUntil) },
    }),
    COMPETITIVE_MATCH_REQ: (_request, state, player) => {
      // With two fights bought, the seventh still passes (6 < 7) and the eighth doesn't.
      if (state.cn >= settings.challengeNum + state.buy) return USED_UP;
      if (state.injuredUntil > now()) return REFUSED;
      // The number of records picks the turn: 12 records give `TURNS[3]`, which is 3. As the
      // records outlast the day, the cycle goes on where it stopped. The new record must therefore
      // be pushed only after this.
      const opponent = matchFor(player, TURNS[state.records.length % TURNS.length]!);
      const isWon = beats(player, opponent.aid);
      // `s` carries its sign, so that the same addition to the score serves victory and defeat.
      const record = { cp: opponent, s: isWon ? 140 + chance(20) : -60 - chance(20), suc: isWon };
      state.cn++;
      state.score += record.s;
      state.injuredUntil = now() + INJURY;
      state.records.push(record);
      const names = [player.stateOf<{ n: string }>('avatar').n, opponent.n];
      // The text names the winner first, hence the reversal after a defeat.
      const msgs = [line(news.won, ...(isWon ? names : names.reverse()))];
      const { cn, score } = state;
      // `records` holds just the new fight here, while the load reply sends the whole list. The
      // replay is told the result, which is already settled and counted.
      return {
        body: {
          cn,
          score,
          injury: INJURY,
          msgs,
          records: record,
          rst: fightReport(player, { foe: opponent, won: isWon, ground: 'paving_autumn' }),
        },
      };
    },
    COMPETITIVE_CONTRIBUTE_REQ: ({ taid, isEgg }, state, player) => {
      const target = state.starList.find(({ aid }) => aid === taid);
      // One choice gives both the day's counter and the mark on the star, so that the two can't
      // drift apart.
      const [thrown, mark] = isEgg ? (['eggs', 'e'] as const) : (['flowers', 'f'] as const);
      // The mark allows one egg and one flower for each star until `newDay` takes it off.
      if (!target || target[mark]) return REFUSED;
      if (state[thrown] >= settings[`${thrown}Every`]) return USED_UP;
      state[thrown]++;
      state.ct++;
      target[mark] = true;
      // An egg costs the star 5 points and a flower brings 10. This touches the player's own list,
      // not `leaders`.
      target.score += isEgg ? -settings.eggs : settings.flowers;
      const { n } = player.stateOf<{ n: string }>('avatar');
      const msgs = [line(isEgg ? news.egg : news.flower, n, target.name)];
      return { body: { [thrown]: state[thrown], ct: state.ct, starList: state.starList, msgs } };
    },
    COMPETITIVE_CLAIM_REWARD_REQ: ({ id }, state, player) => {
      // The id is the number of throws a box needs, not its row in `competitive_tribute`: the
      // third row has `num` 4, so 4 is asked for.
      const tribute = Number(id);
      const ob: ItemPair[] = toPairList(tributes[tribute]);
      // An empty reward, a box already opened and too few throws are all refused before anything
      // changes.
      if (!ob.length || state.rewards[tribute] || state.ct < tribute) return REFUSED;
      state.rewards[tribute] = true;
      return { body: { ob, rewards: state.rewards }, pushes: bagOf(player).give(ob).news() };
    },
    COMPETITIVE_BUY_REQ: (_request, state, player) => {
      const bag = bagOf(player);
      // Comes before the payment, so that nobody pays for a fight beyond the limit.
      if (state.buy >= settings.buyNum) return USED_UP;
      if (!bag.pay([toPair(settings.buyMoney)])) return SHORT;
      // Counts up only once the price is paid, and sends the new number.
      return { body: { buy: ++state.buy }, pushes: bag.news() };
    },
  },
  tables: {
    competitive_init: initTable(settings),
    tips_help: {
      3: {
        value: `每日可挑战${settings.challengeNum}次，用尽后还可购买${settings.buyNum}次；挑战之后须调息${INJURY}秒。<br/>得胜则积分上升，落败则下降，名次依积分而定。<br/>在风云人物中为人送鲜花、扔鸡蛋，积满次数可开宝箱。<br/>每日子时按名次发放奖励，前百名皆有所得。`,
      },
    },
    competitive_tribute: Object.fromEntries(
      Object.entries(tributes).map(([num, reward], index) => [index + 1, { num: Number(num), reward }]),
    ),
    competitive_text: Object.fromEntries(
      [
        [news.won, 1, '<font color="0x4c773a">{0}</font> 战胜 <font color="0x4c773a">{1}</font>'],
        [news.streak, 1, '<font color="0x4c773a">{0}</font> 连胜{1}场，声名大噪'],
        [news.first, 1, '<font color="0x4c773a">{0}</font> 登上榜首'],
        [
          news.egg,
          2,
          '<font color="0x4c773a">{0}</font> 向 <font color="0x833f03">{1}</font> 扔了一枚臭鸡蛋',
        ],
        [news.flower, 2, '<font color="0x4c773a">{0}</font> 为 <font color="0x833f03">{1}</font> 献上鲜花'],
      ].map(([tid, type, content]) => [tid, { type, content }]),
    ),
  },
  texts: {
    9053: '暂无',
    9118: '奖励一览',
    9169: '论剑惜败，对手战力更高，提升战力后再战',
    9170: '论剑得胜，积分 +{0}',
    9171: '调息中',
    9172: '开始挑战',
    9176: '今日的鸡蛋已经扔完',
    9177: '今日的鲜花已经送完',
    9178: '战报',
    9179: '还没有与人交过手',
    9180: '论剑榜',
    9181: '未上榜',
    9182: '排名奖励',
    9183: '剩余挑战 <font size="30" b="1" color="{0}">{1}</font>',
    9184: '恢复尚需 {0}',
    9185: '{0} 后重置',
    9186: '积分 {0}',
    9187: '扔鸡蛋',
    9188: '送鲜花',
    9189: '鸡蛋 <font color="0x4c773a">{0}</font> 枚',
    9190: '鲜花 <font color="0x4c773a">{0}</font> 朵',
    9191: '{0}',
    9192: '积分 <font color="0x833f03">{0}</font>',
    9193: '名次',
    9194: '道友',
    9195: '积分',
    9196: '奖励',
    9197: '我的名次：<font color="0x833f03">{0}</font>',
    9198: '我的积分：<font color="0x833f03">{0}</font>',
    9199: '每日子时按名次发放奖励',
    9201: '花费 <font color="0x833f03">{0}</font> 仙石再得一次挑战？<br/>今日还可购买 <font color="0x4c773a">{1}</font> 次',
    9203: '贡献达到 {0}',
    9204: '今日可购买的次数已经用完',
    9205: '<font color="{0}">{1}</font>',
    9209: '第{0}名',
  },
  titles: {
    jjc_fonts_title_png: '论剑台',
    jjc_fonts_fengyun_png: '风云人物',
    jjc_fonts_duijue_png: '对决',
  },
  pictures: {
    jjc_img_beijing_jpg: { kind: 'backdrop', place: 'stairs', tone: 'amber' },
    ...entries({
      jjc_btn_zhanbao_png: ['战报', 'tied-scroll paper'],
      jjc_btn_fengyun_png: ['风云人物', 'jade-crown jade'],
      jjc_btn_paihang_png: ['排行榜', 'podium gold'],
    }),
    jjc_img_bg_jpg: { kind: 'paving', place: 'autumn', size: [720, 799] },
    jjc_fonts_duijue_png: { kind: 'word', size: [150, 80], tone: 'red' },
  },
  visits: [
    ['ArenaView'],
    ['ArenaPlayerView'],
    ['ArenaRecordView'],
    ['ArenaRankView'],
    ['ArenaRewardShowView'],
    ['ArenaRewardTips', { num: 6, reward: [{ k: 1007, v: 1 }] }, RewardTipsType.arena],
  ],
});
