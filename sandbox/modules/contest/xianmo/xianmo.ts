/*
 * Plays the server's side of the battle for one player. `beat` drives the clock from closed to
 * preparing to fighting and back, lets the others act, and summons the boss near the end. Requests
 * that need a living player pass through `alive`, change the shared `Battle`, and answer with a
 * body plus whatever news the battle has queued. News is handed out once, by a reply or by a beat,
 * so whoever takes it must send it or mean to drop it. `begin` has to come before `enter`, because
 * leaving the closed phase replaces the battle.
 */
import { bagOf } from '@sandbox/Bag';
import { chance } from '@sandbox/chance';
import { fightReport } from '@sandbox/fights/fightReport';
import { NO_WAR, REFUSED } from '@sandbox/growth';
import { isNewcomer, levelOf } from '@sandbox/levelOf';
import { type Body, defineSandbox, type Player, type Reply } from '@sandbox/module';
import { mailPrize, mailTo } from '@sandbox/modules/social/mail';
import { ownLook } from '@sandbox/people';
import { hoursAhead, timeLeft } from '@sandbox/timeLeft';
import { FightScene } from '@/common/fight/FightReport';
import { toPairList } from '@/framework/helpers/rewards';
import { XianmoCamp, XianmoFightKind, XianmoPhase } from '@/game/module/contest/xianmo/XianmoConst';
import type { FightResult, XianmoBody } from '@/game/module/contest/xianmo/xianmoRecords';
import { Battle, type Fighter, isAlive, POINTS } from './Battle';
import {
  BOSS,
  groundAt,
  JUST_LEFT,
  settings,
  streakReward,
  strongholds,
  xianmoContent,
} from './xianmoContent';

type Pushes = NonNullable<Reply['pushes']>;

/**
 * With the player this makes 24. The battle deals out camps in turn, so country 1 starts with 12
 * of these and country 2 with 11.
 */
const OTHERS = 23;
/** In milliseconds: the two phases, the last part with the boss, and the wait of one who has quit. */
const PREPARING = 30_000;
const FIGHTING = 360_000;
/**
 * Compared with the time left, so in a fight of 360,000 the boss comes after 240,000. The boss
 * stage uses it as the whole length of its phase.
 */
const WITH_BOSS = 120_000;
/**
 * A new phase lifts this wait early, since `begin` sets `returnsAt` back to 0.
 */
const BARRED = 20_000;
/** Every so many beats the points grow again, somebody leaves or comes back, and somebody goes for the player. */
const GROWTH = 30;
/**
 * The calls alternate: at beat 20 somebody leaves, at beat 40 he is back.
 */
const COMING = 20;
const PEACE = 45;
/**
 * A blow takes from 80,000 to about 120,000, so the player needs between 8 and 12 of them.
 */
const BOSS_BLOOD = 900_000;

interface State {
  battle: Battle;
  s: number;
  /** When this phase ends, and when the player may enter again. */
  endsAt: number;
  /**
   * Zero means that he need not wait.
   */
  returnsAt: number;
  /**
   * Turning this off doesn't take him out of `battle.fighters`: his points stay, and `enter` finds
   * him again.
   */
  isInside: boolean;
  /**
   * Counted only while fighting with the player on the map, so time spent outside or preparing
   * delays nothing but itself.
   */
  beats: number;
  /** The rows of wins that the player has ended. */
  ended: number;
  /**
   * How the last battle ended. It stays until the next one begins, for those who load the state
   * from outside.
   */
  cls?: XianmoBody['cls'];
}

/**
 * Only the running phase shows a countdown. With five minutes of fighting left, `ecd` is 300,000
 * while `ocd` and `rcd` are 0; `pcd` runs independently of the phase.
 */
function clocks({ s, endsAt, returnsAt }: State): XianmoBody {
  const left = (phase: number) => (s === phase ? timeLeft(endsAt) : 0);
  const { closed, preparing, fighting } = XianmoPhase;
  return { s, ocd: left(closed), rcd: left(preparing), ecd: left(fighting), pcd: timeLeft(returnsAt) };
}

function picture(state: State, { aid }: Player): XianmoBody {
  return { ...clocks(state), ...state.battle.picture, ...state.battle.standingsOf(aid) };
}

function begin(state: State, s: number, length: number): Pushes {
  // Must be tested before `s` is overwritten. Out of the closed phase comes a fresh battle; from
  // preparing to fighting the same fighters go on, with the player among them if he has entered.
  if (!state.s) Object.assign(state, { battle: new Battle(OTHERS), beats: 0, ended: 0, cls: undefined });
  Object.assign(state, { s, endsAt: Date.now() + length, returnsAt: 0 });
  for (const fighter of state.battle.fighters) {
    fighter.revivesAt = 0;
    // Nobody has fought yet.
    if (s === XianmoPhase.preparing) fighter.points = 0;
  }
  return { FAIRYWAR_PUSH: clocks(state) };
}

const fight = (state: State) => begin(state, XianmoPhase.fighting, FIGHTING);

function end(state: State, player: Player, endsAt = hoursAhead(0.5)): Pushes {
  const { camps, ranking } = state.battle;
  const ss = ranking.slice(0, 3).map(({ r, cvo, xmjf }) => ({ r, vo: cvo, s: xmjf }));
  // A draw goes to the immortals. This takes the first of `camps` to be theirs, so it depends on
  // the order of `XianmoCamp`.
  state.cls = { v: camps[0]!.p >= camps[1]!.p ? XianmoCamp.immortal : XianmoCamp.demon, ss };
  // Read before `isInside` is cleared below. Who is outside at the end gets neither the result nor
  // the letters.
  const cls = state.isInside ? state.cls : undefined;
  const letters = cls ? prizes(state, player, cls.v === XianmoCamp.immortal) : [];
  Object.assign(state, { s: XianmoPhase.closed, endsAt, isInside: false });
  return { FAIRYWAR_PUSH: { ...clocks(state), cls }, MAIL_PUSH: letters };
}

/** The letters for the player's place and for how his camp has fared. */
function prizes({ battle }: State, player: Player, hasWon: boolean) {
  const title = '仙魔战场';
  const places = Object.values(player.tables.battle_totalrank ?? {});
  const [content, reward] = hasWon
    ? ['仙阵得胜，奖励随信奉上。', settings.winReward]
    : ['仙阵惜败，薄礼随信奉上。', settings.loseReward];
  // A letter that doesn't come about adds nothing to the list, so the other still goes out.
  return [
    mailPrize(player, title, battle.standingsOf(player.aid).r, places),
    mailTo(player, { title, cn: '执事长老来信{0}', content, r: toPairList(reward) }),
  ].flatMap((letter) => letter?.MAIL_PUSH ?? []);
}

function summonBoss({ battle }: State): void {
  // The record stays after the blood has run out. That keeps `beat` from summoning a second boss
  // and leaves the strongholds unscored until a new battle.
  battle.bs = { id: BOSS, c: XianmoCamp.demon, hp: BOSS_BLOOD, thp: BOSS_BLOOD };
  battle.tell('FAIRYWAR_CREATEBOSS_PUSH', { bs: battle.bs });
}

/** The player is one of the immortals. */
function enter(state: State, player: Player): Fighter {
  const vo = { ...ownLook(player), alias: `S${player.server}` };
  state.isInside = true;
  // Who returns keeps his fighter with its points, wounds and place; a newcomer joins with full
  // blood and no points.
  return state.battle.find(player.aid) ?? state.battle.join(vo, XianmoCamp.immortal);
}

/** A fight of the player's against another: what all see of it, and what it comes to for him. */
function duel(state: State, player: Player, attacker: Fighter, defender: Fighter) {
  // Comes first because it changes both fighters: the standings below already include the points
  // of this fight, and `winner.k` already counts this win.
  const { winner, loser, endedKills, body } = state.battle.clash(attacker, defender);
  const won = winner.aid === player.aid;
  const standings = state.battle.standingsOf(player.aid);
  const kob = won && [1, 2, 5, 10].includes(winner.k) ? streakReward(winner.k) : '';
  // The order of the tests matters: `ended` goes up only when the player has won against somebody
  // with wins in a row. The first, third and fifth time pay, the third with `1008:3`.
  const eob = won && endedKills && [1, 3, 5].includes(++state.ended) ? `1008:${state.ended}` : '';
  const result: FightResult = {
    ...{
      wid: winner.aid,
      fid: loser.aid,
      np: won ? POINTS.won : POINTS.lost,
      p: standings.jf,
      r: standings.r,
    },
    ...{ hk: won ? winner.k : 0, ek: state.ended, kob, eob },
  };
  bagOf(player).give([...toPairList(kob), ...toPairList(eob)]);
  return { won, body, result, after: { ...standings, buffs: [won ? 1 : 2] } };
}

/** The nearest foe comes for the player, who can get away by walking on. */
function hunt(state: State, player: Player, me: Fighter): void {
  const { battle } = state;
  const foe = battle.foeOf(me);
  if (!foe) return;
  // Keeps the very object, not its coordinates. Moves replace `p` and don't alter it, so the
  // comparison below notices even a step back to the same cell.
  const { p } = me;
  battle.pursue(foe, me);
  // Set after `pursue`, which clears `next`. `act` calls it once the foe's walk is over, unless a
  // fight in between has interrupted him.
  foe.next = () => {
    if (me.p !== p || !isAlive(me) || !state.isInside) return;
    const { body, result, after } = duel(state, player, foe, me);
    battle.tell('FAIRYWAR_ATK_PUSH', body);
    battle.tell('FAIRYWAR_RST_PUSH', { ...after, def: result });
    battle.tell('ITEM_UPDATE_PUSH', bagOf(player).news().ITEM_UPDATE_PUSH);
  };
}

/** What the player can do only while he is on the map and alive. A deed that gives no body is refused. */
const alive =
  (deed: (request: Body, me: Fighter, state: State, player: Player) => XianmoBody | undefined) =>
  (request: Body, state: State, player: Player): Reply => {
    const me = state.isInside ? state.battle.find(player.aid) : undefined;
    const body = me && isAlive(me) ? deed(request, me, state, player) : undefined;
    // An empty object counts as success. After a refusal the queued news stays for the next beat.
    return body ? { body, pushes: state.battle.takeNews() } : REFUSED;
  };

/**
 * Gives undefined for an unknown id, one who has left, a dead man or one of his own camp, the
 * player himself included.
 */
function livingFoe({ battle }: State, me: Fighter, aid: unknown): Fighter | undefined {
  const foe = battle.find(aid);
  return foe && foe.country !== me.country && isAlive(foe) ? foe : undefined;
}

const inside = (state: State, player: Player) => {
  fight(state);
  return enter(state, player);
};

const over = (state: State, player: Player) => {
  // The points have to be there before `end` ranks the players, and he must be inside to get a
  // result.
  inside(state, player).points = 180;
  end(state, player);
};

const gains = { kob: streakReward(2), kobTxt: '2连胜奖励', eob: '1008:1', eobTxt: '第1次终结奖励' };

/** The battle of immortals and demons: the player is on a map with two dozen others. */
export default defineSandbox<State>({
  ...xianmoContent,
  // Home shows it whatever the level, so who begins isn't told of the next one.
  state: (player) => ({
    battle: new Battle(OTHERS),
    endsAt: isNewcomer(player) ? 0 : hoursAhead(3),
    ...{ s: XianmoPhase.closed, returnsAt: 0, isInside: false, beats: 0, ended: 0 },
  }),
  // Thirty minutes of fighting, already under way. The player hasn't joined, so the others stand
  // still until he enters.
  veteran: (state) => void begin(state, XianmoPhase.fighting, 5 * FIGHTING),
  stages: {
    仙魔战场: {
      休战: (state, player) => end(state, player),
      预告: (state, player) => end(state, player, Date.now() + 60_000),
      集结: (state) => begin(state, XianmoPhase.preparing, PREPARING),
      开战: fight,
      守护神: (state) => {
        const phase = begin(state, XianmoPhase.fighting, WITH_BOSS);
        summonBoss(state);
        // The phase and the boss travel together; `begin` may have made a new battle, so the boss
        // is summoned after it.
        return { ...phase, ...state.battle.takeNews() };
      },
    },
  },
  replies: {
    FAIRYWAR_LOADSTATE_REQ: (_request, state, player) => ({
      body: state.isInside ? picture(state, player) : { ...clocks(state), cls: state.cls },
    }),
    FAIRYWAR_ENTER_REQ: (_request, state, player) => {
      if (!state.s) return NO_WAR;
      if (timeLeft(state.returnsAt)) return JUST_LEFT;
      enter(state, player);
      return { body: picture(state, player) };
    },
    FAIRYWAR_QUIT_REQ: (_request, state, { aid }) => {
      const me = state.battle.find(aid);
      // Frees the point he was gathering, which would otherwise stay taken.
      if (me) state.battle.interrupt(me);
      Object.assign(state, { isInside: false, returnsAt: Date.now() + BARRED });
      return { body: { qs: [aid], pcd: BARRED } };
    },
    FAIRYWAR_LOAKRANK_REQ: (_request, { battle: { ranking } }, { aid }) => {
      const own = ranking.find(({ cvo }) => cvo.aid === aid);
      return { body: { as: ranking, me: own && { r: own.r, xmjf: own.xmjf } } };
    },
    FAIRYWAR_LOADCOUNTRYRANK_REQ: (_request, { battle }) => ({ body: { cvo: battle.camps } }),
    FAIRYWAR_MOVE_REQ: alive(({ x, y }, me, { battle }) => {
      const p = { x: Number(x), y: Number(y) };
      if (!groundAt(p)) return undefined;
      battle.interrupt(me);
      // Where he is going counts at once as where he is. A new object also tells a hunter that he
      // has got away.
      me.p = p;
      return { p };
    }),
    FAIRYWAR_FOLLOWUP_REQ: alive(({ target }, me, state) => {
      const foe = livingFoe(state, me, target);
      if (foe) state.battle.pursue(me, foe);
      return foe && {};
    }),
    FAIRYWAR_STARTCOLLECTION_REQ: alive(({ id }, me, { battle }) =>
      battle.startGathering(me, Number(id)) ? {} : undefined,
    ),
    FAIRYWAR_COLLECTION_REQ: alive(({ id }, me, { battle }) =>
      battle.finishGathering(me, Number(id)) ? battle.standingsOf(me.aid) : undefined,
    ),
    FAIRYWAR_ATKPVP_REQ: alive(({ target, x, y, tx, ty }, me, state, player) => {
      const foe = livingFoe(state, me, target);
      if (!foe) return undefined;
      // The client's view of both places replaces the server's, which puts a walker at the end of
      // his way at once. It must happen before the fight, since that sends the loser home.
      me.p = { x: Number(x), y: Number(y) };
      foe.p = { x: Number(tx), y: Number(ty) };
      const { won, body, result, after } = duel(state, player, me, foe);
      const rst = fightReport(player, {
        foe: foe.vo,
        won,
        ground: 'wilds_volcano',
      });
      state.battle.tell('FAIRYWAR_ATK_PUSH', { ...body, rst, res: result });
      state.battle.tell('FAIRYWAR_RST_PUSH', after);
      state.battle.tell('ITEM_UPDATE_PUSH', bagOf(player).news().ITEM_UPDATE_PUSH);
      return {};
    }),
    FAIRYWAR_ATKBOSS_REQ: alive((_request, me, { battle }, player) => {
      const { bs } = battle;
      if (!bs?.hp) return undefined;
      // Never more than is left: with 50,000 remaining the blow takes 50,000 and the blood ends at
      // exactly 0, after which further attacks are refused.
      const dmg = Math.min(bs.hp, 80_000 + chance(40_000));
      const before = bs.hp;
      bs.hp -= dmg;
      me.points += POINTS.boss;
      const standings = battle.standingsOf(me.aid);
      battle.tell('FAIRYWAR_ATK_PUSH', {
        atk: { bt: XianmoFightKind.boss, i: me.aid },
        rst: fightReport(player, {
          foe: { group: BOSS },
          blood: [bs.thp, before, bs.hp],
          scene: FightScene.campBattle,
          ground: 'wilds_volcano',
        }),
        res: { dmg, np: POINTS.boss, p: standings.jf, r: standings.r },
      });
      battle.tell('FAIRYWAR_RST_PUSH', { ...standings, bs });
      return {};
    }),
  },
  beat: (state, player) => {
    // Who began as a newcomer hears of it once he may go there.
    if (!state.endsAt && levelOf(player) >= settings.openLv) {
      state.endsAt = hoursAhead(0.25);
      return { FAIRYWAR_PUSH: clocks(state) };
    }
    // `endsAt` of 0 means that nothing is scheduled, as for a newcomer below the level, and not
    // that the phase is over.
    if (state.endsAt && !timeLeft(state.endsAt)) {
      if (state.s === XianmoPhase.fighting) return end(state, player);
      // Preparing leads to fighting, closed leads to preparing.
      return state.s ? fight(state) : begin(state, XianmoPhase.preparing, PREPARING);
    }
    const { battle } = state;
    const me = battle.find(player.aid);
    if (!state.s || !me) return undefined;
    const isFighting = state.s === XianmoPhase.fighting;
    // Goes on while the player is outside, provided he has joined, so he comes back to a battle
    // that has moved on.
    battle.act(me, isFighting);
    if (isFighting && !battle.bs) battle.hold();
    if (!state.isInside) {
      // Who comes back loads what has happened.
      battle.takeNews();
      return undefined;
    }
    // While the camps gather, just the strolling is sent; growth, hunts and the boss wait for the
    // fighting.
    if (!isFighting) return battle.takeNews();
    if (++state.beats % GROWTH === 0) battle.grow();
    if (state.beats % COMING === 0) battle.comeOrGo(me);
    if (state.beats % PEACE === 0 && isAlive(me)) hunt(state, player, me);
    if (!battle.bs && timeLeft(state.endsAt) <= WITH_BOSS) summonBoss(state);
    // Told last, so that the standings include what this beat has scored.
    battle.tell('FAIRYWAR_POINT_REFRESH_PUSH', { avo: battle.avo, ...battle.standingsOf(me.aid) });
    return battle.takeNews();
  },
  visits: [
    { open: ['XianmoMainView'], given: inside },
    {
      open: ['XianmoMainView'],
      given: (state, player) => {
        const me = inside(state, player);
        Object.assign(me, { p: strongholds[5], k: 3 });
        // Shows the first stronghold partly drawn to the immortals, whose side is the positive
        // one.
        state.battle.avo[0]!.c = 30;
      },
    },
    {
      open: ['XianmoMainView'],
      given: (state, player) => {
        const me = inside(state, player);
        me.p = { x: 18, y: 19 };
        summonBoss(state);
        state.battle.startGathering(me, 6);
        // Dropped, because the view loads the whole picture, with the boss and the gathering in
        // it.
        state.battle.takeNews();
      },
    },
    { open: ['XianmoRankView'], given: over },
    ['XianmoRewardView'],
    { open: ['XianmoPlotView', XianmoCamp.immortal], cause: 'entering while the camps gather' },
    {
      open: ['XianmoResultView', { isSucceed: true, txt: '你击败了S2.醉卧渡江，战功 +30', ...gains }],
      cause: 'the end of a fight on the map',
    },
    { open: ['XianmoFinalView'], given: over, cause: 'FAIRYWAR_PUSH at the end of the battle' },
    { open: ['XianmoFirstThreeView'], given: over },
  ],
});
