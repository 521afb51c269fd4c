import { about } from '@sandbox/chance';
import type { Player } from '@sandbox/module';
import { ownLook, ownPower, person, powerOfRole } from '@sandbox/people';
import { Until } from '@sandbox/Told';
import { now, secondsLeft } from '@sandbox/timeLeft';
import { AttrId } from '@/common/config/AttrId';
import { GatheringState, LegionJob } from '@/game/module/social/legion/LegionConst';
import type { Member } from '@/game/module/social/legion/members';
import { banquet, demons, settings } from './tables';

const { closed, running, over } = GatheringState;

/** Seconds that a raid and a group cultivation last: few, so that one can play to their ends. */
const RAID = 600;
const GATHERING = 60;
/** So shortly before its end a raid is made longer for who has missed it. */
const LAST = 5;
/** Another of the members fights at this second of each minute. */
const TURN = 30;
/** The part of a boss's blood that the player takes in a fight. */
const SHARE = 0.55;
/** What another member's blow is worth beside his, by their combat powers. The strongest leave him something to fight. */
const forceOf = ({ aid }: Member, player: Player) =>
  aid === player.aid ? 1 : Math.min(powerOfRole(aid, player) / ownPower(player), 0.6 + (aid % 17) / 50);

/** One of the hundred other players in a job. Two of three are away. */
export function sampleMember(index: number, j: number = LegionJob.Normal): Member {
  const avo = person(index);
  return { aid: avo.aid, avo, j, mc: 900 - index * 9, cd: (index % 3) * index * 400, t: index };
}

/** The player as a member. */
export function asMember(player: Player, j: number): Member {
  return { aid: player.aid, avo: ownLook(player), j, mc: 20, cd: 0, t: 100 };
}

/** A guild on the server, as one of its members sees it. */
export class Guild {
  e = 60;
  nt = settings.defaultEnounce;
  members: Member[];
  applicants: Member[] = [40, 41, 42].map((index) => sampleMember(index));
  recruitsAt = 0;
  deposedAt = 0;

  gathered: Member[] = [];
  gatheringEnds = 0;

  raidEnds = 0;
  bid = 1;
  blood = 0;
  /** What each has dealt in the raid. */
  dealt = new Map<Member, number>();
  notes: { tid: number; fills: unknown[]; st: number }[] = [];

  constructor(
    readonly card: { id: number; n: string; lv: number; fid: number; na: number },
    readonly me: Member,
    others: readonly Member[] = [],
  ) {
    this.members = [me, ...others];
  }

  get cs(): number {
    return stateUntil(this.gatheringEnds);
  }

  get bs(): number {
    return stateUntil(this.raidEnds);
  }

  /** The guild's record. */
  get leg() {
    const { e, nt, cs, bs, bid, members } = this;
    return {
      ...this.card,
      ...{ e, nt, ms: members.length, lava: members.find(({ j }) => j === LegionJob.Leader)?.avo },
      ...{ cs, cCd: new Until(this.gatheringEnds, secondsLeft), cMbs: this.gathered },
      ...{ bs, bCd: new Until(this.raidEnds, secondsLeft), bid },
      trps: bs === closed ? undefined : { 3: this.blood },
      ipsCd: new Until(this.deposedAt, secondsLeft),
    };
  }

  /** The raid's ranking. */
  get damages() {
    if (this.bs === closed) return [];
    return [...this.dealt]
      .map(([{ avo }, h]) => ({ n: avo.n, h }))
      .sort((one, other) => other.h - one.h)
      .map((row, index) => ({ ...row, r: index + 1 }));
  }

  get my() {
    return { r: this.damages.find(({ n }) => n === this.me.avo.n)?.r ?? 0, h: this.dealt.get(this.me) ?? 0 };
  }

  get gatheringReward(): string | undefined {
    return banquet[Math.min(2, Math.floor(this.gathered.length / 5))]?.reward;
  }

  gather(): void {
    this.gatheringEnds = now() + GATHERING;
    this.gathered = [];
  }

  /** A second passes: one more of the others comes to the cultivation, and now and then one fights in the raid. */
  live(player: Player): void {
    const others = this.members.filter((member) => member !== this.me);
    const late = others.find((member) => !this.gathered.includes(member));
    if (late && this.cs === running) this.gathered = [...this.gathered, late];
    // Who may not open the raid himself finds that the second leader does, at the next full minute.
    const isMinute = Math.floor(now()) % 60 === 0;
    const isLed = this.me.j > LegionJob.SecLeader;
    if (isMinute && this.bs === closed && isLed) this.openRaid(player);
    // It waits for who hasn't fought yet, as its last boss does: a new member would have no other until the next day.
    const isAwaited = isLed && !this.dealt.has(this.me);
    const isLast = this.bs === running && secondsLeft(this.raidEnds) < LAST;
    if (isLast && isAwaited) this.raidEnds += RAID;
    const fighter = others[Math.floor(now() / 60) % others.length];
    const isSpared = isAwaited && this.bid === demons.length;
    const isTurn = Math.floor(now()) % 60 === TURN;
    if (fighter && isTurn && this.bs === running && !isSpared) this.strike(player, fighter);
  }

  /** The leader has been impeached, and his time is over: the next in rank leads now. */
  depose(): void {
    const leader = this.members.find(({ j }) => j === LegionJob.Leader);
    const heir = this.members.filter((member) => member !== leader).sort((one, other) => one.j - other.j)[0];
    if (leader) leader.j = LegionJob.Normal;
    if (heir) heir.j = LegionJob.Leader;
    this.deposedAt = 0;
  }

  openRaid(player: Player): void {
    this.raidEnds = now() + RAID;
    this.dealt.clear();
    this.notes = [];
    this.#meet(1, player);
  }

  /**
   * Wounds the boss by about what the fighter has in combat power. Returns the most blood that he has, and what he had
   * before and has now, all in this measure.
   */
  strike(player: Player, fighter = this.me): [most: number, before: number, after: number] {
    const { name } = demons[this.bid - 1]!;
    const full = bloodOf(this.bid, player);
    const point = full * (SHARE / ownPower(player));
    const told = (blood: number) => Math.ceil(blood / point);
    const [most, before] = [told(full), told(this.blood)];
    this.blood = Math.max(0, this.blood - about(full * SHARE * forceOf(fighter, player)));
    const after = told(this.blood);
    const dealt = before - after;
    this.dealt.set(fighter, (this.dealt.get(fighter) ?? 0) + dealt);
    this.notes.unshift({ tid: this.blood ? 1 : 2, fills: [fighter.avo.n, name, dealt], st: now() });
    if (after) return [most, before, after];
    if (this.bid < demons.length) this.#meet(this.bid + 1, player);
    else this.raidEnds = now();
    return [most, before, 0];
  }

  #meet(bid: number, player: Player): void {
    this.bid = bid;
    this.blood = bloodOf(bid, player);
  }
}

function stateUntil(end: number): number {
  return !end ? closed : end > now() ? running : over;
}

/** The blood of all his units, as the client reckons it. */
function bloodOf(bid: number, { tables }: Player): number {
  const units = Object.values(tables.npc_group?.[demons[bid - 1]!.npcid] ?? {});
  const each = Number(tables.avatar_attribute?.[AttrId.QIXUE]?.value ?? 1);
  return units.reduce<number>(
    (sum, id) => sum + each * Number(tables.npc_monster?.[String(id)]?.hptransform ?? 0),
    0,
  );
}
