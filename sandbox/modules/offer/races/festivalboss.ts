/*
 * Lets the player attack a festival boss a set number of times a day, some attacks free and some
 * paid. Each attack raises two running sums in the event's state: the number of attacks, which
 * opens the stage rewards, and the damage, by which the ranking board orders players. The fight
 * report is made for show after the sums are already settled. A new day clears the daily counts
 * and leaves the sums and claimed stages alone.
 */
import { bagOf } from '@sandbox/Bag';
import { eventState, runEvents } from '@sandbox/events';
import { fightReport } from '@sandbox/fights/fightReport';
import { giving } from '@sandbox/giving';
import { changed, REFUSED, SHORT } from '@sandbox/growth';
import { strong } from '@sandbox/markup';
import type { Player } from '@sandbox/module';
import { defineSandbox } from '@sandbox/module';
import { standings } from '@sandbox/standings';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { RankIds } from '@/common/rank/RankIds';
import { toPairList } from '@/framework/helpers/rewards';
import { claimTarget, PLACE_PRIZES, placesText, prize, tiersText } from './prizes';

const ID = ActivityIds.FestivalBossAct;
const STAGES = [2, 5, 10, 15, 25];
/**
 * Up to 3 free and 10 paid attacks a day, counted apart. The event's cost text is built from the
 * same values, so the client is told the limits that are enforced.
 */
const [FREE, PAID, PRICE] = [3, 10, '79000:50'];
const GROUP = 3;

const huntOf = (player: Player) =>
  eventState<{ t?: number; pt?: number; tt: number; d: number; got: number[] }>(player, ID);

// Reads the damage afresh whenever the board asks for it.
standings.set(RankIds.FestivalBoss, (player) => huntOf(player).d);

/** The festival's boss. The counts of attacks are absent until the first one. */
export default defineSandbox({
  tables: runEvents({
    [ID]: {
      atmp: {
        name: '节日首领',
        param: '1.8,50,0,0,0',
        cost: `0,${FREE},${PAID},${PRICE}`,
        reward: tiersText(STAGES),
        rank: placesText(),
      },
      icon: 'ogre red',
      state: { tt: 3, d: 86_400, got: [], bid: GROUP },
      ranking: { board: RankIds.FestivalBoss, prizes: PLACE_PRIZES },
    },
  }),
  replies: {
    FESTIVALBOSS_ACK_BOSS_REQ: ({ type }, _state, player) => {
      const hunt = huntOf(player);
      // Type 1 is a free attack and everything else a paid one. The key picks the daily count that
      // is checked and raised.
      const [key, most] = type === 1 ? (['t', FREE] as const) : (['pt', PAID] as const);
      const used = hunt[key] ?? 0;
      if (used >= most) return REFUSED;
      // Paying comes after the check of the limit, so a refused attack costs nothing. A free one
      // never reaches the bag.
      if (key === 'pt' && !bagOf(player).pay(toPairList(PRICE))) return SHORT;
      // Damage grows with the attacks of the same kind already made today: the first adds 28800,
      // the second 30170, the third 31540. The total of attacks starts at 3, so two more bring it
      // to 5 and reach the second stage.
      const news = changed(hunt, { [key]: used + 1, tt: hunt.tt + 1, d: hunt.d + 28_800 + used * 1370 });
      const fr = fightReport(player, { foe: { group: GROUP }, boss: true, rounds: 3 });
      return giving(player, prize(0), { ...news, fr });
    },
    FESTIVALBOSS_TOTAL_REWARD_REQ: ({ num }, _state, player) => {
      const { tt, got } = huntOf(player);
      // The stage is named by its number of attacks, one of STAGES, and measured against the total
      // over all days.
      return claimTarget(player, num, { targets: STAGES, reached: tt, taken: got }, () => ({ got }));
    },
  },
  newDay: (_state, player) => ({
    ACTIVITY_REFRESH_PUSH: { id: ID, ...changed(huntOf(player), { t: 0, pt: 0 }) },
  }),
  texts: {
    13034: '活动已结束',
    13170: '首领规则',
    13171: '1. 每日可免费挑战三次，之后可花费仙石继续挑战。\n2. 累计挑战可开启宝箱，伤害总量决定名次。',
    13172: `累计挑战：${strong('{0}')} 次`,
    13173: '<font color="0x4c773a">{0}</font>/{1}',
    13174: '<font color="0xbf4949">{0}</font>/{1}',
    13175: '免费挑战',
    13176: '挑战',
    13177: '跳过战斗',
    13179: '伤害排行',
    13180: '名次',
    13181: '道友',
    13182: '伤害',
    13183: `我的名次：${strong('{0}')}`,
    13184: '未上榜',
    13185: `我的伤害：${strong('{0}')}`,
    13186: '排名奖励',
    13187: '名次',
    13188: '奖励',
    13189: '第{0}名',
    13190: '{0}-{1}名',
    13191: '排名奖励在活动结束后送到信箱',
    13192: '阶段宝箱',
    13193: '累计挑战 {0} 次可领取',
    13194: '今日免费次数：{0}',
    13195: '今日免费次数已用完',
    13196: '领取',
    13197: '挑战所需的道具不足',
    13198: '今日挑战次数已用完',
    13199: '造成伤害 {0}',
    13200: '累计挑战次数不足',
    13201: '本次造成伤害 {0}',
    13203: '进度 <font color="0x4c773a">{0}</font>/{1}',
    13204: '进度 <font color="0xbf4949">{0}</font>/{1}',
    13206: '出手太快，稍候再试',
    13242: '剩余时间：{0}',
  },
  pictures: {
    jrsl_img_bg_png: { kind: 'banner', place: 'volcano', size: [624, 480] },
    jrsl_btn_rank_png: { kind: 'badge', icon: 'podium', tone: 'gold', text: '排行' },
    jrsl_btn_reward_png: { kind: 'badge', icon: 'present', tone: 'red', text: '奖励' },
  },
  visits: [
    ['FestivalBossMainView', ID],
    ['FestivalBossRankView'],
    ['FestivalBossRewardView'],
    ['FestivalBossStageView', 0],
  ],
});
