/*
 * Rewards three kinds of progress: what the player's guild reaches, which realm levels the player
 * reaches, and how many pet chapters are beaten. Guild and level progress is worked out from other
 * state; it is written into the event when the event is told and again in beat, which pushes it if
 * it differs from what was last stored. The replies check a claim against that progress and add it
 * to the list of those taken. Chapters keep their own counter and go strictly in order.
 */
import { eventState, runEvents, runsFor } from '@sandbox/events';
import { fightReport } from '@sandbox/fights/fightReport';
import { giving } from '@sandbox/giving';
import { changed, REFUSED, range } from '@sandbox/growth';
import { LEVELS_OF_A_REALM, levelOf, TOP_LEVEL } from '@sandbox/levelOf';
import type { Player } from '@sandbox/module';
import { defineSandbox, onlyKept } from '@sandbox/module';
import { alone } from '@sandbox/modules/common/common-npcs';
import { placeOn } from '@sandbox/modules/common/rank';
import type { GuildState } from '@sandbox/modules/social/legion/legion';
import { guildLevels } from '@sandbox/modules/social/legion/tables';
import { FOR_GOOD } from '@sandbox/modules/welfare/eventGift';
import { EntryId } from '@/common/activity/ActEnterConfig';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { RankIds } from '@/common/rank/RankIds';
import { toPairList } from '@/framework/helpers/rewards';
import { meetsTag } from '@/game/module/offer/milestone/milestones';
import { LegionJob } from '@/game/module/social/legion/LegionConst';
import { banner, claimTarget, prize, tierList } from './prizes';

const { QUNXIANGJACT, REALM_AWD, PETCHAPTER } = ActivityIds;
/** Halfway through the first realm, and the first level of each further one. */
const LEVELS = [
  5,
  ...range(1, TOP_LEVEL / LEVELS_OF_A_REALM - 1).map((realm) => realm * LEVELS_OF_A_REALM + 1),
];
/**
 * The chapter counter cannot pass this, because no entry exists beyond it.
 */
const CHAPTERS = 10;

const GUILD_LEVEL = 3;
/**
 * The ids 1 to 4 match the keys that guildProgress returns, so both must be changed together.
 * Tiers 2 and 4 carry 1 in l, and they are the two for which guildProgress asks for the leader.
 */
const guildTiers = [1, GUILD_LEVEL, 1, '1-3'].map((tag, index) => ({
  id: index + 1,
  tag,
  r: toPairList(prize(index)),
  l: index % 2 ? 1 : 2,
}));
/** Who keeps the chapters, by turns. */
const GUARDS = ['fox', 'boar', 'wolf', 'eagle', 'lion'] as const;
/**
 * Chapters 5 and 10 are marked high. The five guards repeat, so chapter 6 is kept by the fox
 * again.
 */
const chapters = Array.from({ length: CHAPTERS }, (_, index) => ({
  id: index + 1,
  high: index % 5 === 4,
  r: toPairList(prize(index)).reverse(),
  gid: alone(GUARDS[index % GUARDS.length]!),
}));

/** How far the player's guild is with each tier. Two of the rewards are for its leader alone. */
function guildProgress(player: Player): Record<number, number> {
  const { guild } = player.stateOf<GuildState>('legion');
  // Without a guild there is no progress at all, and the first tier, which asks just for
  // membership, is missing too.
  if (!guild) return {};
  const { card, members, me } = guild;
  const leads = me.j === LegionJob.Leader;
  // Tier 2 stops at 3, so a guild of level 5 still shows 3 and causes no further news. Tier 3 is 1
  // when the members fill the places that the guild's level allows. Members who do not lead get 0
  // for tiers 2 and 4.
  return {
    1: 1,
    2: leads ? Math.min(card.lv, GUILD_LEVEL) : 0,
    3: Number(members.length >= guildLevels[card.lv]!.number),
    4: leads ? placeOn(RankIds.LEAGUE, player) : 0,
  };
}

const gatheringOf = (player: Player) =>
  eventState<{ alGet: number[]; mis: Record<number, number> }>(player, QUNXIANGJACT);

const realmOf = (player: Player) => eventState<{ lv: number; alGet: number[] }>(player, REALM_AWD);

/** Rewards for what a guild and a player reach, and the chapters of the pets. */
export default defineSandbox({
  tables: runEvents({
    [QUNXIANGJACT]: {
      atmp: { name: '群仙共聚' },
      icon: 'three-friends jade',
      entrance: { enter: EntryId.OPENSERVICE, index: 15 },
      state: { cfs: guildTiers, alGet: [] },
      // Object.assign writes into the state and returns that same object, so what the client was
      // told is also what beat compares with later.
      tell: (state, player) => Object.assign(state, { mis: guildProgress(player) }),
    },
    [REALM_AWD]: {
      atmp: { name: '境界奖励', order: 1 },
      // A quest leads there, so it never ends.
      seconds: FOR_GOOD,
      state: { tgs: tierList(LEVELS), alGet: [] },
      tell: (state, player) => Object.assign(state, { lv: levelOf(player) }),
    },
    [PETCHAPTER]: {
      atmp: { name: '灵宠试炼' },
      icon: 'paw-print amber',
      entrance: { enter: EntryId.OPENSERVICE, index: 16 },
      state: { cfs: chapters, cpId: 2 },
    },
  }),
  yesterday: (_state, player) => {
    // Marks every level already reached as taken, so a player who begins partway finds the next
    // reward at the next level of the list.
    realmOf(player).alGet = LEVELS.filter((level) => level <= levelOf(player));
  },
  beat: (_state, player) => {
    const [realm, lv, gathering] = [realmOf(player), levelOf(player), gatheringOf(player)];
    const news: object[] = [];
    if (lv !== realm.lv) news.push({ id: REALM_AWD, ...changed(realm, { lv }) });
    // When the event does not run, the stored progress stands in for the new one, the comparison
    // below finds them equal, and nothing is sent.
    const mis = runsFor(player, QUNXIANGJACT) ? guildProgress(player) : gathering.mis;
    // Compared as text because guildProgress builds a new object each time, which would never be
    // equal by reference. Leaving a guild changes the text as well and is therefore sent.
    if (JSON.stringify(mis) !== JSON.stringify(gathering.mis))
      news.push({ id: QUNXIANGJACT, ...changed(gathering, { mis }) });
    return news.length ? { ACTIVITY_REFRESH_PUSH: news } : undefined;
  },
  unsent: onlyKept('PetChapterAct.state.day', 'PetChapterAct.state.m'),
  replies: {
    ACT_LEGIONCOLLECT_REQ: ({ mid }, _state, player) => {
      const { alGet, mis } = gatheringOf(player);
      const tier = guildTiers.find(({ id }) => id === mid);
      // Tiers do not build on one another: the fourth may be met while the second is not. A tier
      // that is met thus counts as reached up to its own id, and one that is not met as 0, below
      // every target.
      const reached = tier && meetsTag(mid, tier.tag, mis[mid]) ? mid : 0;
      return claimTarget(player, mid, { targets: [1, 2, 3, 4], reached, taken: alGet }, () => ({ alGet }));
    },
    ACT_AVALV_AWARD_REQ: ({ tag }, _state, player) => {
      const { alGet } = realmOf(player);
      // Takes the level of this moment and not the stored one, so a claim need not wait for the
      // next beat.
      return claimTarget(player, tag, { targets: LEVELS, reached: levelOf(player), taken: alGet }, () => ({
        alGet,
      }));
    },
    ACT_PETCHATPER_REQ: ({ id }, _state, player) => {
      const path = eventState<{ cpId: number }>(player, PETCHAPTER);
      // The counter holds the last chapter beaten, and as an index from 0 it points to the one
      // after it: 2 leads to chapter 3. After chapter 10 there is no entry and the request is
      // refused, as it is for a chapter out of turn.
      const chapter = chapters[path.cpId];
      if (!chapter || chapter.id !== id) return REFUSED;
      // The step forward does not depend on the report made next. The reward uses the same index
      // as the chapter's list entry, so chapter 3 gives prize(2).
      path.cpId = chapter.id;
      const rst = fightReport(player, { foe: { group: chapter.gid }, ground: 'wilds_spring' });
      return giving(player, prize(chapter.id - 1), { cpId: chapter.id, rst });
    },
  },
  texts: {
    1683: '第{0}关',
    3320: '领取',
    3330: '境界达到{0}',
    10010: '1. 开服期间，仙盟每达成一个目标，即可领取一份奖励。\n2. 标有“盟主”的奖励只有盟主可领。',
    10360: '创建或加入仙盟',
    10361: '仙盟升至{0}级',
    10362: '仙盟成员满员',
    10363: '仙盟位列第 {0} 名',
    10364: '{0}天后结算',
    10365: '与盟友同心协力，共领开服好礼',
  },
  pictures: {
    kfhd_img_qxgj_png: banner('three-friends jade', '群仙共聚'),
    jjjl_img_banner_png: banner('meditation blue', '步步登仙'),
    lcsl_img_banner_png: banner('paw-print amber', '灵宠试炼'),
    kfhd_img_mzzs_png: { kind: 'tag', text: '盟主' },
    kfhd_img_qyfl_png: { kind: 'tag', text: '全员', tone: 'jade' },
    lcsl_img_djgq_png: { kind: 'frame', tone: 'orange' },
    lcsl_img_gjgq_png: { kind: 'frame', tone: 'blue' },
  },
  visits: [
    { open: ['QunxianActView', QUNXIANGJACT], within: ['OpenServiceAct', QUNXIANGJACT] },
    { open: ['RealmAwdAct', REALM_AWD], within: ['ActivityMain', REALM_AWD] },
    { open: ['PetChapterActView', PETCHAPTER], within: ['OpenServiceAct', PETCHAPTER] },
  ],
});
