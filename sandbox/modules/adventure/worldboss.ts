/*
 * Runs a boss fight that lives wholly in one player's state, against seven rivals whose blows are
 * made up here. `stage` lays a period over the state, and `beat` carries it on: it opens a period
 * that is due, lets a rival strike on every third watched beat, and closes the period with
 * letters. The player's own blows come in through `attack`. Both sorts pass through `wound`, the
 * one place where blood, shield and `kn` change during a fight. `report` turns the state into what
 * is told, and `prizes` takes its places from there, so lists and letters agree.
 */
import { figureRow } from '@sandbox/art/figures/figureRow';
import { entries } from '@sandbox/art/look';
import { fightReport } from '@sandbox/fights/fightReport';
import { initTable, numbered, paying, REFUSED, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { lit } from '@sandbox/markup';
import { type Change, defineSandbox, type Player, type Reply } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { mailPrize, mailTo } from '@sandbox/modules/social/mail';
import { matchFor, ownPower, powerOfRole } from '@sandbox/people';
import { Told, Until } from '@sandbox/Told';
import { timeLeft } from '@sandbox/timeLeft';
import { FightScene } from '@/common/fight/FightReport';
import { toPairList } from '@/framework/helpers/rewards';
import { SmallRankType } from '@/game/module/adventure/shared/bossModes';
import { BossHit, type BossHitKind } from '@/game/module/adventure/worldboss/WorldBossConst';

const id = itemIds('adventure', 'WorldBoss');
/** The boss's figure, record and group. */
const BOSS = id(1);
const [SWIFT, MIGHTY] = [id(2), id(3)];
const items = sampleItems([
  [SWIFT, '疾攻符', 5, 'talisman+lightning-trio cyan', '对世界妖王发动一次快速攻击。'],
  [MIGHTY, '破军符', 8, 'talisman+jian orange', '对世界妖王发动一次全力一击。'],
]);

const HOUR = 3_600_000;
/** How long a player waits for the boss at first. */
const FIRST_WAIT = 600_000;
const BARS = 10;
/** The blood of a bar, in combat powers of the player whose boss it is. */
const BAR = 8;
/** How many others fight him, one of them stronger than the player. */
const RIVALS = 7;
/** The shields by the bars that are left. */
const SHIELDS: Readonly<Record<number, number>> = { 8: 1000, 4: 2000 };
const GUILDS = ['凌霄阁', '太虚盟', '万剑山庄', '听雪楼'];
const LAST_BLOW = '1010:1;1206:1';
const DEFEAT = '1007:2;1204:3;1303:1';

/** `might` is the part of the player's combat power that he deals as damage. */
const attacks = {
  [BossHit.NORMAL]: {
    key: 'atCd',
    pause: 20_000,
    might: 0.6,
    shield: 500,
    cost: '',
    ob: '1002:2;1202:1',
  },
  [BossHit.QUICK]: {
    key: 'qkCd',
    pause: 5000,
    might: 0.4,
    shield: 500,
    cost: `${SWIFT}:1`,
    ob: '1002:2',
  },
  [BossHit.TRI]: {
    key: 'muCd',
    pause: 10_000,
    might: 1,
    shield: 2000,
    cost: `${MIGHTY}:1`,
    ob: '1004:2',
  },
};

/** How the others strike in turn. */
const BLOWS = [BossHit.NORMAL, BossHit.QUICK, BossHit.NORMAL, BossHit.TRI];

/** The bars that are left, and those that the player has taken himself: the rivals have taken the rest. */
function fresh(player: Player, left = 0, own = 0) {
  const bar = BAR * ownPower(player);
  // The rivals share the bars that are neither left nor the player's, with weights from 7 down to
  // 1 by place. The weights sum to RIVALS * (RIVALS + 1) / 2 = 28, and the 2 in `d` makes up for
  // the missing half. For a power of 1000 and 9.65 bars left, 0.35 bars are 2800 damage: the first
  // rival gets 700, the last 100.
  const share = ((BARS - left - own) * bar) / (RIVALS * (RIVALS + 1));
  // The objects in here are new at each call, since `stage` lays the result over a state whose
  // rivals `beat` then changes in place. An `endsAt` of 0 means that no period is open and no
  // letters are owed.
  return {
    told: new Told(),
    endsAt: 0,
    /** When the boss comes by himself. */
    comesAt: Date.now() + FIRST_WAIT,
    bar,
    b: Math.ceil(left * bar),
    s: 0,
    kn: '',
    pd: Math.ceil(own * bar),
    rivals: range(1, RIVALS).map((place) => {
      const { aid, n } = matchFor(player, place + 2);
      return { aid, n, d: Math.ceil(2 * share * (RIVALS + 1 - place)) };
    }),
    readyAt: { atCd: 0, qkCd: 0, muCd: 0 } as Record<string, number>,
    /** The player is on the boss's screen. */
    watches: false,
    beats: 0,
  };
}
type State = ReturnType<typeof fresh>;
/** He comes for who looks for him, once the last period has been paid for. */
const isDue = (state: State) => state.watches && !state.endsAt && !timeLeft(state.comesAt);
/**
 * A dead boss ends the period early, while `endsAt` still lies ahead, so both are asked. `beat`
 * knows an end that has yet to be settled by an `endsAt` that is set although this is false.
 */
const isOn = ({ endsAt, b }: State) => b > 0 && timeLeft(endsAt) > 0;
const nameOf = (player: Player) => player.stateOf<{ n: string }>('avatar').n;

/** The rivals and who has done some damage himself, with his place. */
function ranked(rivals: { n: string; d: number }[], n: string, d: number) {
  // Kept in a variable because `indexOf` finds it by identity: a rival of the same name or damage
  // is not mistaken for the player.
  const own = { n, d };
  // The spread copies the list before the sort. `report` gives rivals to guilds and `beat` picks
  // the striker by index, which sorting in place would shuffle. In a tie the player stands behind
  // the rivals, as he is added last and the sort is stable.
  const board = [...rivals, ...(d ? [own] : [])].sort((one, other) => other.d - one.d);
  // Without damage `own` is not on the board, so `indexOf` gives -1 and the place becomes 0.
  return {
    rows: board.map((row, index) => ({ n: row.n, d: row.d, r: index + 1 })),
    place: board.indexOf(own) + 1,
  };
}

function report(state: State, player: Player) {
  const { bar, b, s, kn, pd, rivals, readyAt } = state;
  const guild = player.stateOf<{ guild?: { card: { n: string } } }>('legion').guild?.card;
  // Nobody else's damage counts for the player's guild, so it equals his own. Without a guild it
  // is 0, and `ranked` leaves the row out.
  const ld = guild ? pd : 0;
  // Rivals belong to guilds by index: the first guild gets the damage of rivals 0 and 4, the last
  // that of rival 3 alone.
  const guilds = GUILDS.map((n, index) => ({
    n,
    d: rivals.reduce((sum, { d }, place) => sum + (place % GUILDS.length === index ? d : 0), 0),
  }));
  const { rows: per, place: pr } = ranked(rivals, nameOf(player), pd);
  const { rows: leg, place: lr } = ranked(guilds, guild?.n ?? '', ld);
  // `gid` stays set after a kill, as `kn` is then filled; when time runs out with blood left, it
  // falls to 0. The keys of `readyAt` go out as fields under their own names and must match each
  // `key` in `attacks`.
  return {
    ...{ gid: isOn(state) || kn ? BOSS : 0, b, bx: BARS, bxs: bar, s, kn, pd, ld },
    ...{ per, pr, leg, lr },
    cd: isOn(state) ? new Until(state.endsAt, timeLeft) : -1,
    ncd: new Until(state.comesAt, timeLeft),
    ...Object.fromEntries(Object.entries(readyAt).map(([key, time]) => [key, new Until(time, timeLeft)])),
  };
}
const news = (state: State, player: Player) => state.told.news(report(state, player));

/** A shield is worn down first; another rises where the boss comes to its bar. */
function wound(state: State, name: string, damage: number, shield: number): void {
  // While a shield stands no blood is lost, not even to the blow that breaks it: with 300 left and
  // a blow of 500, the shield drops to 0 and the surplus is gone.
  if (state.s) {
    state.s = Math.max(0, state.s - shield);
    return;
  }
  // A started bar counts as whole. With bars of 8000, a blow that takes the blood from 64100 to
  // 63900 leads from 9 bars to 8 and raises a shield of 1000. Comparing with the count before
  // keeps a broken shield from rising again within the same bar.
  const before = Math.ceil(state.b / state.bar);
  state.b = Math.max(0, state.b - damage);
  const bars = Math.ceil(state.b / state.bar);
  if (bars < before) state.s = SHIELDS[bars] ?? 0;
  // Happens at most once in a period, since `attack` and `beat` both ask `isOn` first, which is
  // false from here on.
  if (!state.b) state.kn = name;
}

function attack(kind: BossHitKind, state: State, player: Player): Reply {
  const { key, pause, might, shield, cost, ob } = attacks[kind];
  const damage = Math.ceil(ownPower(player) * might);
  // A little early is in time: the two clocks differ.
  if (!isOn(state) || timeLeft(state.readyAt[key] ?? 0) > 500) return REFUSED;
  const name = nameOf(player);
  // The changes to the state all stand inside the callback, which ties the blow to its payment;
  // the news is made after them and so tells the new values.
  const reply = paying(player, cost, () => {
    const before = state.b;
    wound(state, name, damage, shield);
    // Counted in full even when a shield took the blow or the boss had less blood left, so the
    // damages on the board may add up to more than he lost. The rivals' are counted the same way
    // in `beat`.
    state.pd += damage;
    state.readyAt[key] = Date.now() + pause;
    // `blood` holds the full amount, the blood before the blow and that after it. The last is 0
    // only when the boss has fallen. Against a shield the report still shows a loss, but stops at
    // 1: with 400 before and a damage of 600 it is max(1, min(400, -200)) = 1.
    const wish = {
      foe: { group: BOSS },
      blood: [BARS * state.bar, before, state.b && Math.max(1, Math.min(state.b, before - damage))] as const,
      scene: FightScene.worldBoss,
    };
    const rst = kind === BossHit.NORMAL ? fightReport(player, wish) : undefined;
    return { ...news(state, player), hd: damage, d: state.pd, rst, ob: toPairList(ob) };
  });
  // A reply without a body has no blow in it, so nobody may be told of a hit.
  if (!reply.body) return reply;
  const hit = { WORLDBOSS_HIT_PUSH: { hits: [{ name, d: damage, t: kind }] } };
  return { ...reply, pushes: { ...reply.pushes, ...hit }, pushesFirst: true, toOthers: hit };
}

/** Letters to a player who has fought: for his place, for that of his guild, and for his part in the defeat. */
function prizes(state: State, player: Player): Reply['pushes'] {
  const { pd, pr, lr, kn } = report(state, player);
  // Who dealt no damage gets no letter at all, whatever became of the boss.
  if (!pd) return {};
  const deed = (title: string, content: string, reward: string) =>
    mailTo(player, { title, cn: '执事长老来信{0}', content, r: toPairList(reward) });
  const letters = [
    mailPrize(player, '世界妖王', pr, Object.values(PLAYER_PRIZES)),
    mailPrize(player, '世界妖王仙盟榜', lr, Object.values(GUILD_PRIZES)),
    kn ? deed('妖王伏诛', '妖王伏诛，道友出力不小，薄礼随信奉上。', DEFEAT) : {},
    kn === nameOf(player) ? deed('最后一击', '道友给予妖王最后一击，奖励随信奉上。', LAST_BLOW) : {},
  ];
  // Each letter comes under the same key, and merging the objects would keep the last alone, so
  // their lists are joined. Those that do not apply are empty objects and add nothing.
  return { MAIL_PUSH: letters.flatMap((letter) => letter?.MAIL_PUSH ?? []) };
}

function stage(left: number, own: number, change: (next: State) => Partial<State>): Change<State> {
  return (state, player) => {
    const next = fresh(player, left, own);
    // Later sources win: `next` wipes the old period, `watches` survives because the player may be
    // on the screen right now, and `change` has the last word.
    Object.assign(state, next, { watches: state.watches }, change(next));
    return { WORLDBOSS_PUSH: news(state, player) };
  };
}
/**
 * A function, since the stages are built once at load while the clock must be read when a period
 * starts. Both times count from the start: an hour of fighting, then an hour of rest.
 */
const anHour = () => ({ endsAt: Date.now() + HOUR, comesAt: Date.now() + 2 * HOUR });
/**
 * The rivals begin with 0.35 bars taken. With all ten left their share would be 0, and the list
 * would open with no damage in it.
 */
const running = stage(BARS - 0.35, 0, anHour);
/**
 * This is the bar of the 2000 shield, with a quarter of it worn: three ordinary attacks or a
 * single `MIGHTY` one break the 1500.
 */
const shielded = stage(4, 1.3, () => ({ ...anHour(), s: 1500 }));
/**
 * `endsAt` stays 0 from `fresh`, so `beat` sends no letters for this end.
 */
const killed = stage(0, 1.3, ({ rivals }) => ({ comesAt: Date.now() + HOUR, kn: rivals[0]!.n }));

/**
 * The first rank gets 8 of the item and 4 of 1205, and each further one 2 and 1 fewer, down to 2
 * and 1 for the fourth. A fifth rank would come to 0.
 */
const rewards = (item: number) =>
  numbered(
    ['1,1', '2,3', '4,10', '11,50'].map((rank, index) => ({
      rank,
      reward: `${item}:${8 - index * 2};1205:${4 - index}`,
    })),
  );
const PLAYER_PRIZES = rewards(1008);
const GUILD_PRIZES = rewards(1007);

/** The world boss. Each player has one of his own, whom others of his strength fight while he watches. */
export default defineSandbox<State>({
  // No blood and no killer, so `gid` is 0 until the first period; the rivals already share all ten
  // bars on the board.
  state: (player) => fresh(player),
  supplies: `${SWIFT}:20;${MIGHTY}:5`,
  stages: { 世界妖王: { 休战: stage(0, 0, () => ({})), 开战: running, 护盾: shielded, 已击杀: killed } },
  beat: (state, player) => {
    if (isDue(state)) return running(state, player);
    // Those who have left hear of his end too: the list of modes goes by what they were told.
    if (state.endsAt && !isOn(state)) {
      // Set back before the letters are made, so that they go out once and `isDue` can open the
      // next period. Both ends arrive here: the time is up, or a blow of either side took the last
      // blood.
      state.endsAt = 0;
      return { WORLDBOSS_PUSH: news(state, player), ...prizes(state, player) };
    }
    // The tests before it cut the count off, so it rises only while the player watches a running
    // fight.
    if (!state.watches || !isOn(state) || ++state.beats % 3) return undefined;
    // A whole number after the test above, and 1 at the first blow, so the second rival opens with
    // a quick attack. Seven rivals and four blows share no divisor: a pairing returns only after
    // 28 turns.
    const turn = state.beats / 3;
    const [rival, t] = [state.rivals[turn % RIVALS]!, BLOWS[turn % BLOWS.length]!];
    const hit = { name: rival.n, d: Math.ceil(powerOfRole(rival.aid, player) * attacks[t].might), t };
    rival.d += hit.d;
    // Rivals wear a shield down by just 20, so one of 2000 would take them 100 blows; breaking it
    // is mostly up to the player.
    wound(state, hit.name, hit.d, 20);
    return { WORLDBOSS_HIT_PUSH: { hits: [hit] }, WORLDBOSS_PUSH: news(state, player) };
  },
  replies: {
    WORLDBOSS_LOAD_REQ: (_request, state, player) => {
      // Stops the rivals' blows until WORLDBOSS_WIN_REQ comes with an `st` of 1.
      state.watches = false;
      return { body: state.told.all(report(state, player)) };
    },
    WORLDBOSS_WIN_REQ: ({ st }, state, player) => {
      state.watches = st === 1;
      // `isDue` asks for `watches`, which therefore has to be set first. The body is made before
      // `running` lays a new period over the state, so the opening itself reaches the player by
      // the push.
      return { body: news(state, player), pushes: isDue(state) ? running(state, player) : undefined };
    },
    WORLDBOSS_ATK_REQ: (_request, state, player) => attack(BossHit.NORMAL, state, player),
    WORLDBOSS_QUICKATK_REQ: (_request, state, player) => attack(BossHit.QUICK, state, player),
    WORLDBOSS_MULTATK_REQ: (_request, state, player) => attack(BossHit.TRI, state, player),
  },
  tables: {
    worldboss_init: initTable({
      unlock: 8,
      severDate: 1,
      fightScene: 'zd_bg_wilds_volcano_jpg',
      bossSize: 1,
      bossShowSize: 1.4,
      hpNum: BARS,
      shieldRound: '8,4',
      shieldValue: '2000,1000',
      shieldAttack: '500,2000',
      quickAtkCost: attacks[BossHit.QUICK].cost,
      trebleAtkCost: attacks[BossHit.TRI].cost,
      bulletMax: 8,
      killReward: LAST_BLOW,
      defeatsReward: DEFEAT,
    }),
    worldboss_clanrankreward: PLAYER_PRIZES,
    worldboss_rankreward: GUILD_PRIZES,
    item_base: items.rows,
    skin_skin: { [BOSS]: figureRow('gw_yaowang', 280) },
    npc_monster: {
      [BOSS]: { id: BOSS, name: '焚天妖龙', model: BOSS, level: 60, racetye: 3, hptransform: 9000 },
    },
    npc_group: { [BOSS]: { pos3: BOSS } },
  },
  texts: {
    10309: `仙盟伤害：${lit('{0}')}`,
    10310: `我的伤害：${lit('{0}')}`,
    10314: `${lit('{0}')} 造成 {1} 伤害`,
    10315: `${lit('{0}')} 发动了快速攻击`,
    10316: `${lit('{0}')} 给予了最后一击`,
    10317: '本管 {0}%　共余 {1} 管',
    10318: '护盾 {0}',
    10319: '距离结束 {0}',
    10321: '，削减护盾 {0}',
    10322: `${lit('{0}')} 使出了全力一击`,
    10324: '一番激战，伤其气血 {0}',
    10325: '持有月卡或终身卡，方可自动攻击',
    10326: '再想想',
    10327: '前往查看',
    10339: '是否消耗 {0} 发动快速攻击？',
    10342: '最后一击',
    10343: '击败奖励',
    10389:
      '妖王每两个小时现世一次，每次一个小时；现世期间，全服道友合力讨伐。<br/>普通攻击每二十秒一次，快速攻击与全力一击各需一枚灵符。<br/>护盾升起时须先破盾，全力一击破盾最快。<br/>结束后按个人与仙盟的伤害名次发放奖励；击杀妖王，出手者另有一份。',
    10390: '自动挑战',
    10408: '世界妖王现世，速来合力讨伐！',
    10409: '自动快攻会持续消耗疾攻符，是否开启？',
    10415: '本次造成伤害 {0}',
    10419: '快速攻击造成伤害 {0}',
    10420: '全力一击造成伤害 {0}',
    10424: '自动快攻',
    10425: '是否消耗 {0} 使出全力一击？',
    12897: '击杀妖王的道友独得',
    12898: '妖王伏诛，参战道友皆可获得',
  },
  titles: { sjboss_fonts_title_png: '世界妖王' },
  pictures: {
    ...items.pictures,
    ...entries({ sjboss_btn_guize_png: ['说明', 'open-book paper'] }),
    sjboss_img_bg_jpg: { kind: 'backdrop', tone: 'red', place: 'crater' },
    sjboss_img_head_png: { kind: 'skill', icon: 'dragon-head', tone: 'red' },
    sjboss_img_light_png: { kind: 'shine', tone: 'orange' },
    sjboss_img_cd_png: { kind: 'item', icon: 'sands-of-time', tone: 'paper' },
    sjboss_fonts_cgjs_png: { kind: 'word', text: '妖王伏诛', tone: 'gold', size: [400, 120] },
    sjboss_fonts_cgtz_png: { kind: 'word', text: '妖王未现', tone: 'paper', size: [400, 120] },
    sjboss_mc_bgtx: { motion: 'rising', tone: 'orange', size: [400, 400] },
    sjboss_mc_bgtx_bottom: { motion: 'ripples', tone: 'red', size: [400, 400] },
    sjboss_mc_huoyan: { motion: 'bob', icon: 'flame', tone: 'orange', size: [100, 100] },
    gw_yaowang: { icon: 'spiked-dragon-head', tone: 'red', size: [280, 280] },
  },
  visits: [
    { open: ['WorldBossView'], given: running },
    { open: ['WorldBossView'], given: shielded },
    { open: ['WorldBossView'], given: killed },
    { open: ['WorldBossRankView'], given: shielded },
    ['WorldBossRewardView', SmallRankType.WorldBoss],
    { open: ['WorldBossOpenView'], cause: 'the home screen opens while the boss is there' },
    {
      open: ['WorldBossResultView', { total: 52_300, ob: toPairList('1002:2;1202:1') }],
      cause: 'nothing: a battle ends in the common result',
    },
  ],
});
