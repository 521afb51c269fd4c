/*
 * Plays the server's side of a timed contest in which a player earns points by hitting a boss and
 * by robbing invented rivals. Each player's state holds the run's two times, his points, his used
 * attempts and what each rival lost to him; rivals and guilds are fixed lists that no reply
 * changes. `plan` clears the state for a new run, `begin` and `end` follow as `beat` sees the
 * times pass, and `newDay` plans the next. Places are never stored: `board` works them out from
 * the state whenever a reply needs them.
 */
import { figureRow } from '@sandbox/art/figures/figureRow';
import { entries } from '@sandbox/art/look';
import { DEFEAT, fightReport } from '@sandbox/fights/fightReport';
import { initTable, numbered, REFUSED, range, USED_UP } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { lit, strong } from '@sandbox/markup';
import { type Change, defineSandbox, type Player } from '@sandbox/module';
import { mailPrize } from '@sandbox/modules/social/mail';
import { abroad, beats, ownPower, person, withPower } from '@sandbox/people';
import { pointsAt } from '@sandbox/standings';
import { hoursAhead, timeLeft } from '@sandbox/timeLeft';
import type { CrusadeLog } from '@/game/module/adventure/crusade/CrusadeConfig';
import { BossRankTab, SmallRankType } from '@/game/module/adventure/shared/bossModes';

const id = itemIds('adventure', 'Crusade');
/** The demon god's figure, record and group. */
const BOSS = id(1);
const RIVALS = 46;
const GUILDS = ['凌霄阁', '太虚盟', '万剑山庄', '听雪楼', '逍遥谷', '天机门', '碧落宫'];
const HOUR = 3600;
/** Milliseconds for which somebody who was robbed is safe. */
const SAFE = 30_000;
/** The points of a challenge that takes as much as the player has combat power; each further one hits harder. */
const POINTS = 400;
/**
 * The count starts at 1, so the five challenges of a run bring 430, 460, 490, 520 and 550 points,
 * 2450 together.
 */
const pointsOf = (challenge: number) => POINTS + 30 * challenge;
/** The blood of the demon god, who meets each challenge unhurt, in the same measure. */
const BLOOD = 5;

/**
 * The kinds of report. They are also the row keys of `crusade_log`, whose texts take the entries
 * of `fill` by position: name and points for a hit; robber, robbed and points for a robbery. A
 * change in the order of `fill` must be made in those texts too.
 */
const news = { hit: 1, rob: 2 };

/**
 * The replies count attempts and loot by the same values that go out in `crusade_init`, so a
 * change here reaches both sides at once.
 */
const settings = {
  openLv: 15,
  openDay: 1,
  chalengeTimes: 5,
  grabTimes: 5,
  grabRatio: 0.1,
  delayTime: 1,
  fightScene: 'jdms_img_field_jpg',
  bossSize: 1.2,
};

/** What is robbed of somebody with so many points. */
const lootOf = (points: number) => Math.ceil(points * settings.grabRatio);

interface State {
  /** When the run begins, 0 once it has; and when it ends, 0 where none is planned. */
  opensAt: number;
  closesAt: number;
  /**
   * His points in this run. A lost robbery takes a tenth of them away again, so they can fall.
   */
  pp: number;
  /**
   * Challenges of the boss made in this run, at most `chalengeTimes`.
   */
  ban: number;
  /**
   * Robberies tried in this run, won or lost, at most `grabTimes`.
   */
  aan: number;
  /** Until when each rival is safe. */
  safeUntil: Record<number, number>;
  /** The points that each has lost to the player. */
  lost: Record<number, number>;
  /**
   * His own hits and the robberies he won; a lost one leaves no entry.
   */
  log: CrusadeLog[];
}

/**
 * Builds new maps and a new list at each call. With one shared constant, the losses and reports of
 * one player would show up for the others.
 */
const fresh = (): State => ({
  ...{ opensAt: 0, closesAt: 0, pp: 0, ban: 0, aan: 0 },
  ...{ safeUntil: {}, lost: {}, log: [] },
});
/**
 * Rounds up, so that the last fraction of a second still counts as 1; a time that is past, or 0,
 * gives -1 and never 0.
 */
const secondsTo = (time: number) => (time > Date.now() ? Math.ceil((time - Date.now()) / 1000) : -1);
/**
 * Asks the clock and not a flag, so requests are taken from the very moment of `opensAt`, even
 * before `beat` has called `begin`. An `opensAt` of 0 counts as begun, and a `closesAt` of 0 as
 * over, so the two zeros together mean that no run is on.
 */
const isOn = ({ opensAt, closesAt }: State) => opensAt <= Date.now() && Date.now() < closesAt;
const nameOf = (player: Player) => player.stateOf<{ n: string }>('avatar').n;

/** Whom the others begin with: those before him are stronger than most who may enter, and nobody could rob them. */
const FIRST = 25;
const rivals = range(0, RIVALS - 1).map((index) => ({
  id: index + 1,
  vo: abroad(person(FIRST + index)),
  n: index % 4 === 3 ? '' : GUILDS[index % GUILDS.length],
  p: pointsAt(RIVALS - index, 95),
}));
/**
 * Their points are fixed: nothing that the player does moves a guild.
 */
const guilds = GUILDS.map((n, index) => ({ r: index + 1, n, p: pointsAt(8 - index, 2600) }));
const others = range(0, 11).map((index) =>
  index % 3
    ? { lid: news.hit, fill: [rivals[index]!.vo.n, pointsOf((index % settings.chalengeTimes) + 1)] }
    : { lid: news.rob, fill: [rivals[index]!.vo.n, rivals[index + 5]!.vo.n, lootOf(rivals[index + 5]!.p)] },
);

/** All who have points, by them. */
function board({ pp, lost }: State, player: Player) {
  // Without points he has no row, and so no place. His id is 0, while the rivals count from 1;
  // `standing` finds him by that, and `targets` leaves him out by it.
  const own = pp
    ? [{ id: 0, vo: { aid: player.aid, n: nameOf(player), alias: `S${player.server}` }, n: '', p: pp }]
    : [];
  // Losses are taken off copies, since the rivals are the same objects for every player. He stands
  // last before the sort, which keeps the order of equals, so on a tie the rival is placed ahead
  // of him.
  return [...rivals.map((rival) => ({ ...rival, p: rival.p - (lost[rival.id] ?? 0) })), ...own]
    .sort((one, other) => other.p - one.p)
    .map((row, index) => ({ ...row, r: index + 1 }));
}

/**
 * `s` is 1 during a run, 0 before one and -1 when none is planned. Of the two countdowns at most
 * one runs, and the other is -1: ten minutes ahead of a run this gives s 0, ocd 600, ccd -1.
 */
function times(state: State) {
  const ocd = secondsTo(state.opensAt);
  return { s: isOn(state) ? 1 : ocd > 0 ? 0 : -1, ocd, ccd: isOn(state) ? secondsTo(state.closesAt) : -1 };
}

/**
 * A place of 0 means unplaced. His guild is given his own points and, as soon as he has some, the
 * place after the seven fixed guilds, the 8th, whatever their points are.
 */
function standing(state: State, player: Player) {
  const places = board(state, player);
  const { pp, ban, aan } = state;
  const pr = places.find((row) => row.id === 0)?.r ?? 0;
  return { pp, pr, lp: pp, lr: pp ? guilds.length + 1 : 0, ban, aan, mps: places.slice(0, 10), mss: guilds };
}

/**
 * The eight best rivals, with the places that they have on the whole board: if he is third
 * himself, the list reads 1, 2, 4 and so on. Robbing goes by this list too, so a rival who has
 * dropped out of it can't be picked.
 */
function targets(state: State, player: Player) {
  return board(state, player)
    .filter((row) => row.id > 0)
    .slice(0, 8)
    .map((row) => ({ ...row, vo: withPower(row.vo, player), pcd: timeLeft(state.safeUntil[row.id] ?? 0) }));
}

/** A new run that begins in so many seconds. */
function plan(wait: number): Change<State> {
  // Changes the state in place, since the caller keeps that object. `fresh()` wipes points,
  // attempts, losses and reports of the run before, so whoever still owes prizes must work them
  // out ahead of this call.
  return (state, player) => {
    const opensAt = Date.now() + wait * 1000;
    Object.assign(state, fresh(), { opensAt, closesAt: opensAt + HOUR * 1000 });
    return { CRUSADE_PUSH: { ...times(state), ...standing(state, player) } };
  };
}

/** Letters to who has points: for his place, and for that of his guild. */
function prizes(state: State, player: Player) {
  const { pr, lr } = standing(state, player);
  const isMember = player.stateOf<{ guild?: object }>('legion').guild !== undefined;
  const letters = [
    pr ? mailPrize(player, '讨伐魔神', pr, Object.values(OWN_PRIZES)) : {},
    lr && isMember ? mailPrize(player, '讨伐魔神仙盟榜', lr, Object.values(GUILD_PRIZES)) : {},
  ];
  // Both letters go under one `MAIL_PUSH`, as a list. Spread as two objects, the second would
  // replace the first.
  return { MAIL_PUSH: letters.flatMap((letter) => letter?.MAIL_PUSH ?? []) };
}

/** The run that was planned begins, and everybody hears of it. */
const begin: Change<State> = (state, player) => {
  // Zero keeps `beat` from announcing the beginning again every second.
  state.opensAt = 0;
  return { CRUSADE_PUSH: { ...times(state), ...standing(state, player) } };
};

/** The run ends; the next one is a day away. */
const end: Change<State> = (state, player) => {
  const letters = prizes(state, player);
  // With `closesAt` at 0, neither `beat` nor `newDay` sends the prizes a second time. The points
  // stay as they are until the next `plan`.
  state.opensAt = state.closesAt = 0;
  return { CRUSADE_PUSH: { ...times(state), ocd: 24 * HOUR }, ...letters };
};

/**
 * `plan` has to come first, as it would wipe what is set here. The slice is a list of his own, so
 * later reports don't get into the shared `others`.
 */
const given = (state: State, player: Player) => {
  plan(0)(state, player);
  Object.assign(state, { pp: 1260, log: others.slice(0, 3), safeUntil: { 2: Date.now() + SAFE } });
};

/**
 * Two tiers at a time share their items, and each pair drops the first one left; counts fall from
 * 12 by 2. Places 4 to 10 are index 3, so the personal prizes there are 1009:6;1205:6;1303:6.
 */
const rewards = (items: string[]) =>
  numbered(
    ['1,1', '2,2', '3,3', '4,10', '11,30', '31,100'].map((rank, index) => ({
      rank,
      reward: items
        .slice(Math.floor(index / 2))
        .map((item) => `${item}:${12 - index * 2}`)
        .join(';'),
    })),
  );

const OWN_PRIZES = rewards(['1011', '1009', '1205', '1303']);
const GUILD_PRIZES = rewards(['1008', '1007', '1204', '1302']);

/** The demon god, and rivals of three servers to rob. */
export default defineSandbox<State>({
  state: () => ({ ...fresh(), opensAt: hoursAhead(1), closesAt: hoursAhead(2) }),
  veteran: (state, player) => void plan(0)(state, player),
  stages: { 讨伐魔神: { 休战: end, 预告: plan(600), 开战: plan(0) } },
  newDay: (state, player) => {
    // A run that is still planned or going on is left alone.
    if (timeLeft(state.closesAt)) return undefined;
    // The day may have begun before the end of the last run was noticed.
    const letters = state.closesAt ? prizes(state, player) : {};
    // The prizes were worked out above, before `plan` clears the points that they depend on.
    return { ...plan(HOUR)(state, player), ...letters };
  },
  beat: (state, player) => {
    // The end is looked at first: if both times have passed unnoticed, the run closes without
    // being announced as begun.
    if (state.closesAt && !timeLeft(state.closesAt)) return end(state, player);
    return state.opensAt && !timeLeft(state.opensAt) ? begin(state, player) : undefined;
  },
  replies: {
    CRUSADE_LOADST_REQ: (_request, state, player) => ({
      body: {
        ...times(state),
        ...(isOn(state) && { bs: BOSS, ...standing(state, player), robs: targets(state, player) }),
      },
    }),
    CRUSADE_LOAD_REQ: (_request, state, player) => ({
      body: {
        ...{ bs: BOSS, sid: player.server, sn: `S${player.server}` },
        ...times(state),
        ...standing(state, player),
      },
      pushes: { CRUSADE_PUSH: isOn(state) ? others.slice(0, 2).map((lg) => ({ lg })) : [] },
    }),
    CRUSADE_FIGHTBOSS_REQ: (_request, state, player) => {
      if (!isOn(state)) return REFUSED;
      if (state.ban >= settings.chalengeTimes) return USED_UP;
      // Counts the attempt before the points are worked out, so the first challenge is number 1.
      const pc = pointsOf(++state.ban);
      const lg = { lid: news.hit, fill: [nameOf(player), pc] };
      state.pp += pc;
      state.log.push(lg);
      const power = ownPower(player);
      // With a power of 100,000 the first challenge does 107,500 damage out of 500,000 blood. Even
      // the fifth does only 1.375 times his power, so the boss never falls.
      const [dmg, full] = [Math.ceil((power * pc) / POINTS), power * BLOOD];
      const rst = fightReport(player, {
        foe: { group: BOSS },
        boss: true,
        blood: [full, full, full - dmg],
      });
      const pushes = { CRUSADE_PUSH: { lg } };
      return {
        body: { ...standing(state, player), rst, pc, dmg },
        pushes,
        toOthers: pushes,
      };
    },
    CRUSADE_LOADROB_REQ: (_request, state, player) =>
      isOn(state) ? { body: { robs: targets(state, player) } } : REFUSED,
    CRUSADE_ROBAVA_REQ: ({ target }, state, player) => {
      const listed = targets(state, player);
      const rival = listed.find((row) => row.id === target);
      // A missing or protected rival is refused before the attempts are looked at, and costs none.
      if (!isOn(state) || !rival || rival.pcd) return REFUSED;
      if (state.aan >= settings.grabTimes) return USED_UP;
      // Who is stronger defends his points, and robs the robber.
      const won = beats(player, rival.vo.aid);
      const pc = won ? lootOf(rival.p) : 0;
      state.aan++;
      state.pp += pc;
      // A rival is protected after a lost attempt as well, for the same 30 seconds.
      state.safeUntil[rival.id] = Date.now() + SAFE;
      state.lost[rival.id] = (state.lost[rival.id] ?? 0) + pc;
      if (won) state.log.push({ lid: news.rob, fill: [nameOf(player), rival.vo.n, pc] });
      const rst = fightReport(player, { foe: rival.vo, won });
      // He is seen to have lost them at once, and loses his place with the next list.
      const robs = listed.map((row) => (row === rival ? { ...row, p: row.p - pc } : row));
      // Taken before a loser's own points are cut: the reply still shows the old total, and the
      // push below brings the new one.
      const body = { ...standing(state, player), rst, pc, robs, uc: { k: rival.id, v: SAFE } };
      if (won) return { body };
      // Rounded up like any loot: with 430 points he loses 43 and keeps 387. With none he loses
      // nothing.
      state.pp -= lootOf(state.pp);
      const { pp, pr } = standing(state, player);
      return { body, pushes: { CRUSADE_ROB_PUSH: { pp, pr } } };
    },
    CRUSADE_LOADRANK_REQ: ({ type, page, size }, state, player) => {
      const rows: object[] = type === BossRankTab.ALL ? guilds : board(state, player);
      // Pages count from 1: page 2 of size 10 holds the rows with index 10 to 19.
      const [cp, count] = [Number(page), Number(size)];
      return {
        body: {
          rs: rows.slice((cp - 1) * count, cp * count),
          cp,
          ap: Math.ceil(rows.length / count),
          me: { p: state.pp },
        },
      };
    },
    CRUSADE_LOADLOG_REQ: ({ type }, { log }) => ({
      body: { lgs: type === BossRankTab.ALL ? [...others, ...log] : log },
    }),
    CRUSADE_EXIT_REQ: { body: {} },
  },
  tables: {
    crusade_init: initTable(settings),
    crusade_personalreward: OWN_PRIZES,
    crusade_legreward: GUILD_PRIZES,
    crusade_log: {
      [news.hit]: {
        describe1: `${lit('{0}')} 重创魔神，积分 +{1}`,
        describe2: `${strong('{0}')} 挑战魔神，获得 {1} 积分`,
      },
      [news.rob]: {
        describe1: `${lit('{0}')} 抢走 {1} 的 {2} 积分`,
        describe2: `${strong('{0}')} 击败 ${strong('{1}')}，夺得 {2} 积分`,
      },
    },
    skin_skin: { [BOSS]: figureRow('gw_moshen', 280) },
    npc_monster: {
      [BOSS]: { id: BOSS, name: '噬天魔神', model: BOSS, level: 60, racetye: 3, hptransform: 9000 },
    },
    npc_group: { [BOSS]: { pos3: BOSS } },
  },
  texts: {
    928: '仙盟：{0}',
    10307: '我的名次：未上榜',
    10308: '仙盟名次：未上榜',
    10311: `我的名次：${lit('{0}')}`,
    10312: `仙盟名次：${lit('{0}')}`,
    10313: '{0}',
    10323: '距离开启 {0}',
    10328: '伤害排行',
    10329: '个人榜',
    10330: '仙盟榜',
    10332: '道友',
    10333: '伤害',
    10338: '按个人伤害名次发放，奖励寄往信箱',
    10412: '个人奖励',
    10413: '仙盟奖励',
    10414: '特殊奖励',
    10417: '虚位以待',
    10423: '按仙盟伤害名次发放，盟中道友皆可获得',
    10510: '仙盟',
    10569: '活动尚未开启',
    10624: '活动结束后按名次发放，奖励寄往信箱',
    10723: `我的积分：${strong('{0}')}`,
    10726: '积分',
    11757: `仙盟名次：${strong('{0}')}`,
    11758: `仙盟积分：${strong('{0}')}`,
    11759: '仙盟积分为盟中道友积分之和',
    11760: '挑战魔神、抢夺他人皆可获得积分',
    11761: '抢夺积分',
    11762: '抢夺',
    11763: '{0} 积分',
    11764: '战胜对方，可夺得其一成积分',
    11765: '可得',
    11766: '魔神负伤退去，受创 {0}',
    11767: '获得积分：{0}',
    11768: '当前名次：{0}',
    11771: '保护中 {0} 秒',
    11774:
      '魔神降临一个小时，其间可挑战魔神五次，伤害越高积分越多。每战三个回合，魔神便负伤退去，再来时气血已复。<br/>还可抢夺其他道友五次：得胜夺其积分一成，落败则失去自己的一成。<br/>活动结束后，按个人与仙盟的名次发放奖励。',
    11775: `战力：${strong('{0}')}`,
    11776: '我的战报',
    11777: '全部战报',
    11782: '个人排行',
    11783: '仙盟排行',
    11784: `我的积分：${lit('{0}')}`,
    11785: `仙盟积分：${lit('{0}')}`,
    11786: '战报',
    12357: DEFEAT,
    12893: `仙盟名次：${strong('{0}')}`,
    12894: `仙盟伤害：${strong('{0}')}`,
    12895: `我的名次：${strong('{0}')}`,
    12896: `我的伤害：${strong('{0}')}`,
    12977: '个人',
    12978: '仙盟',
    13231: '距离结束 {0}',
    13264: '<font color="0xee9a82">次数已用完</font>',
    13265: '剩余 <font color="0x4fdd67">{0}</font> 次',
  },
  titles: { jdms_fonts_title_png: '讨伐魔神' },
  pictures: {
    ...entries({
      hd_btn_jdms_png: ['讨伐魔神', 'horned-brow purple'],
      jdms_btn_jiangli_png: ['奖励', 'present red'],
      jdms_btn_paihang_png: ['排行', 'podium gold'],
      jdms_btn_zhanbao_png: ['战报', 'tied-scroll paper'],
    }),
    crusadeEff: { motion: 'rising', tone: 'purple', size: [560, 560] },
    jdms_img_bg_jpg: { kind: 'backdrop', tone: 'blue', place: 'night' },
    jdms_img_field_jpg: { kind: 'wilds', place: 'volcano' },
    gw_moshen: { icon: 'oni', tone: 'purple', size: [280, 280] },
  },
  visits: [
    { open: ['CrusadeView'], given },
    { open: ['CrusadeFightForView'], given },
    { open: ['CrusadeRankView'], given },
    { open: ['CrusadeLogView'], given },
    {
      open: [
        'CrusadeWinView',
        { hurt: '魔神负伤退去，受创 53.06万', score: '获得积分：1260', lastRank: '当前名次：34' },
      ],
      given,
      cause: 'the demon god leaves while the player watches',
    },
    ['WorldBossRewardView', SmallRankType.Crusade],
  ],
});
