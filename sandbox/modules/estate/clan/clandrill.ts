/*
 * Plays the clan arena against rivals that are calculated from a rank instead of being stored. The
 * drill holds the player's rank, formations, records and fight counters; a fight compares team
 * scores, spends a challenge, moves the rank and returns a fresh list of opponents around it.
 * Sweeping spends challenges for the winning reward without a battle. Loading the module also
 * registers the player's score in the standings.
 */
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { initTable, levels, numbered, paying, REFUSED, range } from '@sandbox/growth';
import { type Body, defineSandbox, type Opening, type Player, type Reply } from '@sandbox/module';
import { mailPrize } from '@sandbox/modules/social/mail';
import { standings } from '@sandbox/standings';
import { ItemIds } from '@/common/config/ItemIds';
import { RankIds } from '@/common/rank/RankIds';
import { getXPairs, toPairList } from '@/framework/helpers/rewards';
import { PVPViewType, TEAMS } from '@/game/module/estate/clan/drill/ClanarenaConst';
import type { BattleRecord, Formation, Opponent } from '@/game/module/estate/clan/drill/drillRecords';
import { drillScore, rivalClan, scoreOf } from './rivals';
import { clanOf, flourish, pupilOf, pupilRecord } from './state';

const { stone, FAIRYJADE: JADE, ClanPrestige: FAME } = ItemIds;
/**
 * Used for the table, the fight and the sweep alike, so the reward shown is the one given.
 */
const WIN = `${FAME}:20;${stone}:200`;
/**
 * Five free fights a day, at most five in one sweep, at most ten bought, each for 10 jade.
 */
const [FREE, QUICK, LIMIT, PRICE] = [5, 5, 10, 10];
/** What the ranks bring each day. */
const PRIZES = [
  { rank: '1-1', reward: `${JADE}:100;${FAME}:500` },
  { rank: '2-10', reward: `${JADE}:50;${FAME}:300` },
  { rank: '11-50', reward: `${FAME}:100` },
];
/** The disciples of robots have the ids after this one. */
const ROBOTS = 100;

/**
 * A smaller rank is better. The counters keep freeFight within FREE and usedPaidFight within
 * paidFight, as long as nobody spends more than remaining allows. The number of renewals only
 * chooses the row of DISTANCES.
 */
interface Drill extends Record<'freeFight' | 'paidFight' | 'usedPaidFight' | 'rank' | 'renewals', number> {
  /**
   * Lists of disciple uids by team number, counted from 1. Attacks use this one, not def.
   */
  fight: Formation;
  def: Formation;
  records: BattleRecord[];
}

/**
 * The teams follow from the rank alone, so the list, the check and the fight meet the same
 * disciples without storing them. Even ranks are robots. Rank 28, team 1, place 1 gives tid 100 +
 * 1 + 31 % 10 = 102 and score 900 - 560 + 30 = 370.
 */
function opponent(r: number): Opponent {
  const isNpc = r % 2 === 0;
  const team = (id: number) =>
    range(1, 2).map((place) => ({
      tid: (isNpc ? ROBOTS : 0) + 1 + ((r + id * 2 + place) % 10),
      score: 900 - r * 20 + id * 30,
      ...(place === 1 && !isNpc && { alias: '大师兄' }),
    }));
  const fs = Object.fromEntries(TEAMS.map((id) => [id, team(id)]));
  return {
    r,
    ...rivalClan(r),
    isNpc,
    exAttr: 0.08,
    ywtlv: 2,
    fs,
    scs: scoreOf(Object.values(fs).flat()),
  };
}

/** How far from the player's rank his opponents stand, by turns. */
const DISTANCES = [
  [-8, -4, -2, -1, 1],
  [-9, -6, -3, -1, 2],
];

/**
 * From rank 30 the first row gives 22, 26, 28, 29 and 31. Near the top, steps that would lead to
 * rank 0 or beyond are dropped, so rank 3 sees only 1, 2 and 4. The player's own entry comes last.
 */
function opponents({ rank, renewals }: Drill): Opponent[] {
  const others = DISTANCES[renewals % 2]!.map((step) => rank + step).filter((r) => r > 0);
  return [...others.map(opponent), { r: rank, isSelf: true }];
}

const challenges = ({ freeFight, paidFight, usedPaidFight }: Drill) => ({
  freeFight,
  paidFight,
  usedPaidFight,
});
/** What a step has changed of them. */
function changedChallenges(drill: Drill, step: () => void) {
  // Must be taken before the step runs. As challenges builds a new object, the step cannot change
  // it, and only counters that differ go to the client.
  const before: Record<string, number> = challenges(drill);
  step();
  return Object.fromEntries(
    Object.entries(challenges(drill)).filter(([key, count]) => before[key] !== count),
  );
}
/**
 * With all 5 free fights used, 2 bought and 1 of those spent, 5 + 2 - 5 - 1 leaves 1.
 */
const remaining = (drill: Drill) => FREE + drill.paidFight - drill.freeFight - drill.usedPaidFight;

/**
 * Free fights go first. With 4 of them used, spending 3 takes 1 free and 2 paid. The caller must
 * keep count within remaining, as nothing is checked here.
 */
function spend(drill: Drill, count: number): void {
  const free = Math.min(count, FREE - drill.freeFight);
  drill.freeFight += free;
  drill.usedPaidFight += count - free;
}

const saving =
  (key: 'fight' | 'def') =>
  ({ uids }: Body, drill: Drill) => {
    // Replaces the whole formation: d1,d9|d2|d3 becomes team 1 with d1 and d9, team 2 with d2 and
    // team 3 with d3.
    drill[key] = Object.fromEntries(
      String(uids)
        .split('|')
        .map((team, index) => [index + 1, team.split(',')]),
    );
    return { body: { [key]: drill[key] } };
  };

/** The higher score wins a bout, two bouts the fight. */
function battle(drill: Drill, player: Player, rank: number): BattleRecord {
  // Only works out the result; the request handler spends the challenge and applies p to the rank.
  const { fs, cn = '', clv, isNpc } = opponent(rank);
  const details = TEAMS.map((id) => {
    // A uid without a disciple is left out, and a team never set counts as empty.
    const ours = (drill.fight[id] ?? []).flatMap((uid) => pupilOf(player, uid) ?? []).map(pupilRecord);
    const theirs = fs?.[id] ?? [];
    const [cs, ds] = [scoreOf(ours), scoreOf(theirs)];
    // A draw goes to the player.
    return { cs, ds, ctid: ours.map(({ tid }) => tid), dtid: theirs.map(({ tid }) => tid), isWin: cs >= ds };
  });
  const isWin = details.filter((bout) => bout.isWin).length > 1;
  const { name, lv } = clanOf(player);
  return {
    isFighter: true,
    isWin,
    p: isWin ? drill.rank - rank : 0,
    acn: name,
    aclv: lv,
    dcn: cn,
    dclv: clv,
    isNpc,
    details,
  };
}

/**
 * Sample record in which the bouts agree with the result: 1900 stands against 1650, 1800 and 1950,
 * so two are won and the third is lost.
 */
const RECORD = {
  isFighter: false,
  isWin: true,
  p: 3,
  acn: '紫霄宫',
  aclv: 4,
  dcn: '栖霞宗',
  dclv: 3,
  details: TEAMS.map((id) => ({
    cs: 1900,
    ctid: [id, id + 3, id + 6],
    ds: 1500 + id * 150,
    dtid: [id + 1, id + 7],
    isWin: id < 3,
  })),
};

const RECORDS: BattleRecord[] = [
  RECORD,
  { ...RECORD, acn: '落霞宗', aclv: 2, p: 1 },
  { ...RECORD, isFighter: true, p: 2, acn: '栖霞宗', aclv: 3, dcn: '百花谷', dclv: 2 },
];

/** Another clan takes the player's rank. */
function overtake(drill: Drill): Reply['pushes'] {
  // The rank drops first, because the list in the push is built around the new one.
  drill.rank++;
  const record = { ...RECORD, p: 1 };
  drill.records.push(record);
  return { CLAN_ARENA_PUSH: { ur: [record] }, CLAN_ARENA_UPDATE: { list: opponents(drill) } };
}

/** The clan before the player's gives its rank to another. */
function replaceOpponent({ rank }: Drill): Reply['pushes'] {
  // Keeps the teams of the rank above but shows the clan details of another rival, whose fields
  // win as they are spread last. The drill itself is unchanged, so the next full list is
  // calculated as before.
  return { CLAN_ARENA_UPDATE: { modify: [{ ...opponent(rank - 1), ...rivalClan(rank + 2) }] } };
}

function field(drill: Drill): void {
  const teams = { 1: ['d1', 'd9'], 2: ['d2', 'd5'], 3: ['d3', 'd4'] };
  // The records are copied because fights push onto them, and RECORDS would otherwise grow. Both
  // formations share one object, which works because saving replaces a formation and does not edit
  // it.
  Object.assign(drill, { fight: teams, def: teams, records: [...RECORDS] });
}

const fielded = (...open: Opening) => ({
  open,
  given: (drill: Drill, player: Player) => {
    flourish(clanOf(player));
    field(drill);
  },
});

// A player without a founded clan scores 0.
standings.set(RankIds.clanPVP, (player) =>
  clanOf(player).lv ? drillScore(player.stateOf<Drill>('clandrill').rank) + 1 : 0,
);

/** The drill. The player begins at rank 30. */
export default defineSandbox<Drill>({
  state: () => ({
    ...{ freeFight: 0, paidFight: 0, usedPaidFight: 0, rank: 30, renewals: 0 },
    ...{ fight: {}, def: {}, records: [] },
  }),
  veteran: field,
  // Bought fights lapse with the day: paidFight and usedPaidFight must return to 0 together, or
  // remaining would be wrong. The prize by mail needs a founded clan; rank 30 falls under 11-50
  // and brings 100 prestige.
  newDay: (drill, player) => ({
    CLAN_ARENA_PUSH: challenges(Object.assign(drill, { freeFight: 0, paidFight: 0, usedPaidFight: 0 })),
    ...(clanOf(player).lv && mailPrize(player, '演武场', drill.rank, PRIZES)),
  }),
  stages: { 宗门演武: { 太平无事: () => undefined, 遭人挑战: overtake, 对手易主: replaceOpponent } },
  tables: {
    clanarena_init: initTable({
      freeNum: FREE,
      numLimit: LIMIT,
      numCost: `${JADE}:${PRICE}`,
      quickFight: QUICK,
      winReward: WIN,
      rankReward: PRIZES.map(({ rank, reward }) => `${rank},${reward}`).join('|'),
    }),
    clanarena_robot: numbered([{ id: 1, score1: 900, score2: 800, score3: 700, section: '1,100' }]),
    clanarena_robotpupil: levels(ROBOTS + 1, ROBOTS + 10, (id) => ({ tid: id - ROBOTS })),
  },
  replies: {
    CLAN_ARENA_LOAD_REQ: (_request, drill) => {
      // Rank and renewals stay out of the reply; the client learns its rank from its own entry in
      // the list.
      const { rank: _rank, renewals: _renewals, ...told } = drill;
      return { body: { ...told, list: opponents(drill) } };
    },
    CLAN_ARENA_REFRESH_REQ: (_request, drill) => {
      // Counted before the list is built, so the other row of distances applies.
      drill.renewals++;
      return { body: { cd: 10, list: opponents(drill) } };
    },
    CLAN_ARENA_CHECK_REQ: ({ rank }) => ({ body: { enemy: opponent(Number(rank)) } }),
    CLAN_ARENA_FIGHT_POSTION_REQ: saving('fight'),
    CLAN_ARENA_DEF_POSTION_REQ: saving('def'),
    CLAN_ARENA_FIGHT_REQ: ({ rank }, drill, player) => {
      if (!remaining(drill)) return REFUSED;
      const record = battle(drill, player, Number(rank));
      const { isWin, p = 0, details = [] } = record;
      // A win adds 2 jade for each rank gained, so going from 30 to 28 brings 4. A defeat still
      // brings 5 prestige.
      const [ob, pr] = isWin ? [WIN, `${JADE}:${p * 2}`] : [`${FAME}:5`, ''];
      const used = changedChallenges(drill, () => spend(drill, 1));
      // Has to come before the reply, whose list is built from the new rank. When the rank stays
      // the same, no list is sent.
      drill.rank -= p;
      drill.records.push(record);
      const fs = details.map((bout) => ({ v: bout.isWin }));
      return {
        body: { ...used, isWin, p, ob, pr, fs, list: p ? opponents(drill) : undefined, ur: [record] },
        pushes: bagOf(player)
          .give([...toPairList(ob), ...toPairList(pr)])
          .news(),
      };
    },
    CLAN_ARENA_SWEEP_REQ: ({ isOne }, drill, player) => {
      // With 2 challenges left, a quick sweep makes 2 and pays the winning reward twice, 40
      // prestige and 400 stone. Rank and records are untouched.
      const count = Math.min(remaining(drill), isOne ? 1 : QUICK);
      return paying(player, count > 0 && '', () => {
        const used = changedChallenges(drill, () => spend(drill, count));
        return { ...used, ob: getXPairs(toPairList(WIN), count) };
      });
    },
    // The limit covers the whole day's purchases: after 7, another 3 cost 30 jade, while 4 would
    // exceed ten and are refused.
    CLAN_ARENA_BUY_FIGHT_REQ: ({ num }, drill, player) =>
      paying(player, drill.paidFight + Number(num) <= LIMIT && `${JADE}:${PRICE * Number(num)}`, () => {
        drill.paidFight += Number(num);
        return { paidFight: drill.paidFight };
      }),
  },
  texts: {
    859: '名次<font color="0x4c773a">上升{0}</font>',
    860: '名次<font color="0xbf4949">下降{0}</font>',
    861: '扫荡',
    862: '剩余次数 {0}/{1}',
    863: '扫荡一次',
    864: '连续扫荡',
    865: '完成',
    869: '扫荡',
    870: '扫荡消耗挑战次数，直接得到获胜的奖励。',
    871: '挑战成功',
    872: '挑战失败',
    873: '防守失败',
    874: '防守成功',
    875: '名次不变',
    876: '名次升至第{0}名',
    1261: '购买',
    1263: '确定',
    1278: '选择弟子',
    1293: '获得奖励',
    1501: '第{0}队',
    1506: '挑战',
    1507: '防守阵容',
    1508: '对手已更换，请重新选择',
    1509: '对手有变，请重新挑战',
    1513: '带伤',
    1514: '剩余次数 {0}/{1}',
    1517: '{0}的弟子不能上阵',
    1518: '队伍已满',
    1519: '每队至少要有一名弟子',
    1522: '名次新高',
    1523: '升至第{0}名，前进{1}名',
    12599: '演武场',
    12601: '换一批',
    12602: '换一批 {0}',
    12600:
      '每日可比试五次，用尽后还可购买。<br/>三队弟子逐队比试，胜两队者获胜并取得对方的名次。<br/>名次在己方之下的宗门可以扫荡。<br/>每日子时按名次发放奖励，前五十名皆有所得。',
    12603: '评分 {0}',
    12604: '空位',
    12606: '上阵弟子',
    12607: '{0}-{1}',
    12629: '宗门',
    12630: '评分',
    12631: '每日按名次发放奖励',
    12632: '战报',
    12980: '加成 {0}%',
  },
  titles: { zm_fonts_title_ywc_png: '演武场' },
  pictures: {
    zm_img_ywcbg_jpg: { kind: 'backdrop', place: 'battlefield' },
    zm_img_ywcbanner_png: { kind: 'banner', tone: 'orange', icon: 'crossed-swords', text: '以武会友' },
    zm_img_bmpm_png: { kind: 'selection', size: [672, 108] },
    gf_img_xxct_png: { kind: 'row' },
    zm_font_sheng_png: { kind: 'seal', icon: 'laurels-trophy', tone: 'gold' },
    zm_font_bai_png: { kind: 'seal', icon: 'broken-shield', tone: 'gray' },
    ...entries({
      zm_btn_zb_png: ['战报', 'tied-scroll paper'],
      zm_btn_fs_png: ['防守', 'beast-shield blue'],
    }),
  },
  visits: [
    fielded('ClanDrillView'),
    fielded('ClanDrillChangeView', PVPViewType.Attack, opponent(28)),
    fielded('ClanDrillChangeView', PVPViewType.Defend),
    {
      ...fielded('ClanDrillSelectView', PVPViewType.Defend, 1),
      within: ['ClanDrillChangeView', PVPViewType.Defend],
    },
    fielded('ClanDrillAddView'),
    fielded('ClanDrillSweepView', 3, '栖霞宗', 2, '伏魔殿', 1),
    {
      open: ['ClanDrillResultView'],
      cause: 'the reply to an attack',
      // Builds on the usual setting and then lays the fields of a fight reply over the drill: one
      // bout won and two lost, hence the defeat and its 5 prestige.
      given: (drill, player) => {
        fielded('ClanDrillView').given(drill, player);
        Object.assign(drill, { isWin: false, ob: `${FAME}:5`, fs: [{ v: true }, {}, {}] });
      },
    },
    fielded('ClanDrillRecordView'),
    fielded('ClanDrillRecordDetailView', RECORD),
    fielded('ClanDrillRankView'),
    fielded('ClanDrillRankView', 1),
  ],
});
