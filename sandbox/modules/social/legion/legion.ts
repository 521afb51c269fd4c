/*
 * Plays the server's side of guilds for one player: joining, founding, managing, donations,
 * missions, group cultivation and boss raids. A member's request passes through `member`, where an
 * offer checks it and names a deal; the deal's deed then runs inside `paying`, and the reply
 * carries whatever changed. Lasting facts sit in the state and its Guild, daily ones in `today`,
 * which a new day replaces whole. Besides the requests, `beat` lets time pass and pushes the same
 * kind of changes, so both rely on the two Told objects to know what the client has heard.
 */
import { bagOf } from '@sandbox/Bag';
import { fightReport } from '@sandbox/fights/fightReport';
import { paying, REFUSED, range } from '@sandbox/growth';
import type { Body, Change, GuardedVisit, Opening, Player, Reply } from '@sandbox/module';
import { defineSandbox } from '@sandbox/module';
import { renew, trade } from '@sandbox/modules/player/shop';
import { say } from '@sandbox/modules/social/chat';
import { withPower } from '@sandbox/people';
import { standings } from '@sandbox/standings';
import { Told, Until } from '@sandbox/Told';
import { now, secondsLeft } from '@sandbox/timeLeft';
import { ChannelType } from '@/common/config/ChannelType';
import { ItemIds } from '@/common/config/ItemIds';
import { awardOf } from '@/common/rank/awards';
import { RankIds } from '@/common/rank/RankIds';
import { initAwards, initAwards2 } from '@/framework/helpers/awards';
import { type Cost, gainsToPairs, getXPairs, toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import {
  GatheringState,
  LegionAnswer,
  LegionJob,
  LegMissionState,
} from '@/game/module/social/legion/LegionConst';
import type { Member } from '@/game/module/social/legion/members';
import { asMember, Guild, sampleMember } from './Guild';
import { sampleGuild } from './guilds';
import { demons, donations, guildLevels, missions, payOf, settings, skills, tables } from './tables';
import { pictures, texts, titles } from './words';

const { Leader, SecLeader, Elder, Elite, Normal } = LegionJob;
const { closed, running, over } = GatheringState;

/**
 * Their indexes run from 0 to 23, their ids from 101 to 124.
 */
const GUILDS = 24;
const RECRUIT_PAUSE = 300;
const RECRUITS_TOO_SOON = 1075;
/** Seconds after which a guild admits who has applied. */
const ADMISSION = 20;

/**
 * Each redraw moves the window of four by two, round the six missions: turn 0 gives 1 to 4, turn 1
 * gives 3 to 6, turn 2 gives 5, 6, 1 and 2.
 */
const drawMissions = (turn: number) =>
  range(0, 3).map((index) => ({
    id: ((index + turn * 2) % 6) + 1,
    state: LegMissionState.none as number,
    ends: 0,
  }));

/**
 * A function and not a constant, since the lists, counts and missions in it are changed in place
 * and must not be shared between days or players.
 */
const newDay = () => ({
  ...{ dr: false, act: 0, ars: [] as number[], dns: {} as Record<number, number> },
  ...{ bn: settings.monsterTimes, bb: 0, bj: false, bmg: false, bmrg: false },
  ...{ cmed: false, cmg: false, trn: 0, tasks: drawMissions(0) },
});

export interface GuildState {
  /**
   * Absent while he is in no guild; `member` then refuses, and `beat` looks at his applications
   * instead.
   */
  guild?: Guild;
  /** What he knows of himself, and of his guild. */
  told: Told;
  /**
   * Kept apart from his own part because the guild's record is compared by itself and sent nested,
   * as `leg`.
   */
  toldGuild: Told;
  /** No guild takes him in without approval. */
  mustWait?: boolean;
  /** The guilds that have his application, and when the first of them admits him. */
  applied: number[];
  /**
   * Means something only while `applied` has an entry: the first application sets it, further ones
   * leave it.
   */
  admittedAt: number;
  /**
   * The shop's counts. They stay outside `today` because a new day passes them through `renew` and
   * doesn't simply empty them.
   */
  ens: Record<number, number>;
  /**
   * The level reached of each skill by its id; a skill without an entry is at level 0.
   */
  sks: Record<number, number>;
  today: ReturnType<typeof newDay>;
}

// Who has no guild stands at 0.
standings.set(RankIds.LEAGUE, (player) => player.stateOf<GuildState>('legion').guild?.card.lv ?? 0);

type Mission = GuildState['today']['tasks'][number];
const missionOf = ({ id, state, ends }: Mission) => ({ id, state, cd: new Until(ends, secondsLeft) });

/** In place of all missions. */
const onlyMission = (task: Mission) => ({ tasks: undefined, task: missionOf(task) });

/** What a member is told of himself. */
function ownPart({ ens, sks, today }: GuildState, { my, me, applicants, recruitsAt }: Guild) {
  const { j: mj, mc } = me;
  const icd = new Until(recruitsAt, secondsLeft);
  // The missions come after the spread of `today`, to replace the raw ones: the client gets a
  // countdown in place of the moment at which each ends.
  return { ...today, tasks: today.tasks.map(missionOf), ens, sks, my, mj, mc, an: applicants.length, icd };
}

/** All that a player is told at the login, and when he becomes a member. */
function report(state: GuildState) {
  const { guild, ens, sks, told, toldGuild } = state;
  // Shop counts and skills belong to the player and outlast his membership, so they are told
  // without a guild too.
  if (!guild) return { ens, sks };
  return { ...told.all(ownPart(state, guild)), leg: toldGuild.all(guild.leg) };
}

/** What has changed for a member since he was last told. */
function news(state: GuildState) {
  const { guild, told, toldGuild } = state;
  if (!guild) return {};
  const leg = toldGuild.news(guild.leg);
  // The blood counts only beside its boss.
  if ('bid' in leg || 'trps' in leg) Object.assign(leg, { bid: guild.bid, trps: guild.leg.trps });
  // An unchanged guild adds no `leg` at all, not even an empty one. `beat` counts the keys of this
  // result to decide whether there is anything to push.
  return { ...told.news(ownPart(state, guild)), ...(Object.keys(leg).length && { leg }) };
}

/** What a request costs, gives and changes, and what its reply says besides the report. */
interface Deal {
  /**
   * Left out, it counts as an empty price.
   */
  cost?: string;
  gives?: Cost;
  /**
   * Runs before the news and the body are made, so both show its effect. The fields given to
   * `setting`, though, are worked out earlier, with the offer.
   */
  does?(): unknown;
  /**
   * A function, so that it reads the state after the deed. Its fields win over those of the news,
   * which is how `onlyMission` blanks the list of missions.
   */
  body?(): object;
}

/** The reply to what only members ask; false refuses. */
function member(offer: (guild: Guild, request: Body, state: GuildState, player: Player) => Deal | false) {
  return (request: Body, state: GuildState, player: Player): Reply => {
    // The offer runs before anything is paid, so it should only check and describe. The boss fight
    // is the exception: it strikes here, but has no cost.
    const deal = state.guild && offer(state.guild, request, state, player);
    if (!deal) return REFUSED;
    return paying(player, deal.cost ?? '', () => {
      deal.does?.();
      return { ...news(state), ...deal.body?.(), ...(deal.gives && { ob: gainsToPairs(deal.gives) }) };
    });
  };
}

/** Sets fields, as a deed. */
const setting =
  <Target extends object>(target: Target, fields: Partial<Target>) =>
  () =>
    Object.assign(target, fields);
/** Who opens the cultivation is the first to sit down. */
function joinGathering(guild: Guild, { today }: GuildState): void {
  // This flag bars a second joining today and is needed later for the reward.
  today.cmed = true;
  guild.gathered = [...guild.gathered, guild.me];
}
/**
 * Prices are listed by turn, so '10;20;30' gives '30' at turn 2 and undefined at turn 3. Callers
 * take undefined as the day's limit and refuse.
 */
const priceAt = (prices: string, turn: number) => prices.split(';')[turn];
/**
 * The place in the list also picks the person, so nobody comes twice within one call, but two
 * calls begin with the same people.
 */
const others = (...jobs: number[]) => jobs.map((job, index) => sampleMember(index, job));

/** Members with the combat power that each has now. */
const armed = (members: readonly Member[], player: Player) =>
  members.map((one) => ({ ...one, avo: withPower(one.avo, player) }));

/** Makes the player the leader of a guild with some members. */
export function lead(state: GuildState, player: Player): Guild {
  // Its id lies below 101, where those of the sample guilds begin. An existing guild is kept as it
  // is, even one in which he isn't the leader.
  const card = { id: 1, n: '问道天宫', lv: 2, fid: 3, na: 1 };
  state.guild ??= new Guild(
    card,
    asMember(player, Leader),
    others(SecLeader, Elder, Elite, Elite, ...range(1, 7).map(() => Normal)),
  );
  return state.guild;
}

/** Makes him a member of another guild, whose leader has long been away. */
function join(index: number, state: GuildState, player: Player): void {
  // The leader and the member count are taken off the card because the Guild reckons both from its
  // members.
  const { lava, ms, ...card } = sampleGuild(index);
  // The usual first member, but with the identity of the leader that the list of guilds shows, and
  // four days away.
  const leader = { ...sampleMember(0, Leader), aid: lava.aid, avo: lava, cd: 4 * 86_400 };
  // Counting starts at 5 because the leader and three others with a rank are there already. With
  // `ms` 9 that makes five normal members, so nine others, and the player comes on top.
  const rest = others(SecLeader, Elder, Elite, ...range(5, ms).map(() => Normal));
  state.guild = new Guild(card, asMember(player, Normal), [leader, ...rest]);
  state.applied = [];
}

function apply(index: number, state: GuildState, player: Player): Reply {
  // An index outside 1 to 23 is refused, and so is anyone who has a guild.
  if (state.guild || index < 1 || index >= GUILDS) return REFUSED;
  const { id, na } = sampleGuild(index);
  // Guilds with an even index have `na` 0 and take him at once, unless `mustWait` holds him back.
  if (!na && !state.mustWait) {
    join(index, state, player);
    return { body: report(state) };
  }
  // Only the first application starts the wait; later ones neither restart nor lengthen it.
  if (!state.applied.length) state.admittedAt = now() + ADMISSION;
  state.applied.push(id);
  return { body: { lid: id } };
}

/** Time passes in the player's guild, or in the one that has his application. */
const beat: Change<GuildState> = (state, player) => {
  const { guild, applied, admittedAt } = state;
  const [first] = applied;
  // The oldest application wins, once its wait is over. `join` then empties the list, so this
  // happens once, and the new guild's own time starts with the next beat.
  if (!guild && first !== undefined && !secondsLeft(admittedAt)) {
    join(first - sampleGuild(0).id, state, player);
    return { LEGION_PUSH: report(state) };
  }
  guild?.live(player);
  // A zero means that no impeachment is running. `depose` sets it back to zero, so the change of
  // leader is pushed a single time.
  if (guild?.deposedAt && !secondsLeft(guild.deposedAt)) {
    guild.depose();
    return { LEGION_ALL_PUSH: { ...news(state), cjs: 1 } };
  }
  const body = news(state);
  // Without changes nothing is pushed.
  return Object.keys(body).length ? { LEGION_PUSH: body } : undefined;
};

function raid(state: GuildState, player: Player): void {
  const guild = lead(state, player);
  guild.openRaid(player);
  // The player stands first in a guild made by `lead`, followed by the second leader and the
  // elder.
  const [me, one, other] = guild.members;
  // Blows by three members fill the ranking and the records. The player's own take about 55% of a
  // boss's blood each, so his three get the raid past the first boss.
  for (const member of [one, me, other, me, me]) guild.strike(player, member);
  // Striking the guild directly doesn't mark the day as a request would, and the boss reward asks
  // for this flag.
  state.today.bj = true;
}

/** A stage of the guild's gatherings, for those who have a guild. */
const stage = (change: (guild: Guild, player: Player) => unknown) => (state: GuildState, player: Player) => {
  // Nobody without a guild gets a push; `newDay` counts on this undefined.
  if (!state.guild) return undefined;
  // The change has to come before the news, which would otherwise find nothing new.
  change(state.guild, player);
  return { LEGION_PUSH: news(state) };
};

/**
 * `lead` runs before the view opens, so there is a guild to show.
 */
const inGuild = (...open: Opening): GuardedVisit<GuildState> => ({ open, given: lead });
const inRaid = (...open: Opening): GuardedVisit<GuildState> => ({ open, given: raid });

/** The guild: others to join, one to found, people who apply, and all that members do. */
export default defineSandbox<GuildState>({
  tables,
  texts,
  titles,
  pictures,
  state: () => ({
    ...{ told: new Told(), toldGuild: new Told(), applied: [], admittedAt: 0 },
    ...{ ens: {}, sks: {}, today: newDay() },
  }),
  // Only the row of the level reached counts; lower ones aren't added. A skill at level 3 gives
  // the attributes of its third row alone.
  attributes: ({ sks }) => skills.flatMap(({ skillid, lv, attr }) => (sks[skillid] === lv ? [attr] : [])),
  veteran: lead,
  // Whoever plays daily is in one.
  yesterday: (state, player) => {
    // Index 2 is a guild of level 5, high enough for the skill levels set below to go with it.
    if (!state.guild) join(2, state, player);
    const { guild, sks, today } = state;
    for (const task of today.tasks) task.state = LegMissionState.got;
    guild!.applicants = [];
    // A step or two are left until the guild has to rise.
    Object.assign(sks, { 1: 3, 2: 3, 3: 3, 4: 2, 5: 2 });
  },
  newDay: (state, player) => {
    // Replaced before the stage below runs, so that its news already has the fresh counters.
    state.today = newDay();
    const begun = stage((guild) =>
      Object.assign(guild, { raidEnds: 0, gatheringEnds: 0, gathered: [], bid: 1, dealt: new Map() }),
    )(state, player);
    // The renewed shop counts come last and so win over those in the news. Without a guild they
    // are all that is pushed.
    return { LEGION_PUSH: { ...begun?.LEGION_PUSH, ens: renew(state.ens) } };
  },
  stages: {
    仙盟: {
      安稳: () => undefined,
      逐出: (state) => {
        // Only the membership goes; skills, shop counts and what he did today remain.
        delete state.guild;
        return { LEGION_PUSH: { out: true } };
      },
    },
    仙盟伏魔: {
      未开: stage((guild) => Object.assign(guild, { raidEnds: 0, bid: 1 })),
      开启: stage((guild, player) => guild.openRaid(player)),
      结束: stage((guild) => Object.assign(guild, { raidEnds: guild.raidEnds && now() })),
    },
    仙盟共修: {
      未开: stage((guild) => Object.assign(guild, { gatheringEnds: 0, gathered: [] })),
      开启: stage((guild) => guild.gather()),
      结束: stage((guild) => Object.assign(guild, { gatheringEnds: now() })),
    },
  },
  beat,
  replies: {
    LEGION_LOAD_REQ: (_request, state) => ({ body: report(state) }),
    LEGION_LOADLIST_REQ: ({ page, size }, { applied }) => {
      // `ay` is 1 for a guild that has his application. Its leader is left out of the row.
      const all = range(0, GUILDS - 1)
        .map(sampleGuild)
        .map(({ lava: _, ...guild }) => ({ ...guild, ay: Number(applied.includes(guild.id)) }));
      const [cp, length] = [Number(page), Number(size)];
      // Pages count from 1: page 2 of size 10 holds places 10 to 19, and 24 guilds make 3 pages.
      return { body: { cp, ap: Math.ceil(GUILDS / length), ll: all.slice((cp - 1) * length, cp * length) } };
    },
    // Turns the id back into an index, so 103 becomes 2.
    LEGION_APPLYJOIN_REQ: ({ lid }, state, player) => apply(Number(lid) - sampleGuild(0).id, state, player),
    // Index 2 needs no approval, so this joins at once unless he must wait; then it is an
    // application like others.
    LEGION_QUICKJOIN_REQ: (_request, state, player) => apply(2, state, player),
    // With a guild already, `false` stands in place of the price.
    LEGION_CREATE_REQ: ({ name, fid, enounce }, state, player) =>
      paying(player, !state.guild && settings.foundCost, () => {
        // No others are passed, so the founder begins alone, as the leader.
        state.guild = new Guild(
          { id: 2, n: String(name), lv: 1, fid: Number(fid), na: 1 },
          asMember(player, Leader),
        );
        state.guild.nt = String(enounce);
        // Otherwise an old application would still be waiting, and would admit him somewhere once
        // he quits this guild.
        state.applied = [];
        return report(state);
      }),
    LEGION_QUIT_REQ: member((_guild, _request, state) => ({ does: setting(state, { guild: undefined }) })),

    LEGION_RECRUIT_REQ: (_request, { guild }) => {
      if (!guild) return REFUSED;
      // Too early, the answer still carries the seconds left, so that the countdown can be shown
      // right.
      if (secondsLeft(guild.recruitsAt))
        return { state: RECRUITS_TOO_SOON, body: { icd: secondsLeft(guild.recruitsAt) } };
      guild.recruitsAt = now() + RECRUIT_PAUSE;
      // The same message goes to the player himself and to others.
      const pushes = say(ChannelType.world, {
        svo: { tid: 1701, fills: [guild.card.n], lid: guild.card.id },
      });
      return { body: { icd: RECRUIT_PAUSE }, pushes, toOthers: pushes };
    },
    LEGION_APPLYLIST_REQ: member((guild, _request, _state, player) => ({
      // `armed` returns copies, so the powers shown don't get into the stored members.
      body: () => ({ list: armed(guild.applicants, player) }),
    })),
    LEGION_DEALAPPLY_REQ: member((guild, { aid, type }) => ({
      does: () => {
        // Admission has to come before the removal below, which would leave nobody to find. Any
        // other answer only removes the applicant.
        if (type === LegionAnswer.yes)
          guild.members.push(...guild.applicants.filter((one) => one.aid === aid));
        guild.applicants = guild.applicants.filter((one) => one.aid !== aid);
      },
    })),
    LEGION_APPROVE_REQ: member(({ card }, { type }) => ({
      does: setting(card, { na: Number(type === LegionAnswer.yes) }),
    })),
    LEGION_MEMBERLIST_REQ: member((guild, _request, _state, player) => ({
      body: () => ({ list: armed(guild.members, player) }),
    })),
    LEGION_CHANGE_JOB_REQ: member(({ members, me }, { aid, job }) => {
      // A lower number is a higher rank. One can change only those ranked below oneself, which
      // also rules out oneself and equals.
      const chosen = members.find((one) => one.aid === aid);
      if (!chosen || chosen.j <= me.j) return false;
      return {
        does: () => {
          chosen.j = Number(job);
          // A guild has one leader, so handing over the post makes the old one a normal member.
          if (job === Leader) me.j = Normal;
        },
      };
    }),
    LEGION_KICK_REQ: member((guild, { aid }) => ({
      does: setting(guild, { members: guild.members.filter((one) => one.aid !== aid) }),
    })),
    LEGION_IMPEACH_REQ: member((guild) => ({
      does: setting(guild, { deposedAt: now() + settings.impeachTime * 60 }),
    })),
    LEGION_RENAME_REQ: member(({ card }, { name }) => ({
      cost: settings.leagueRename,
      does: setting(card, { n: String(name) }),
    })),
    LEGION_UPDATENOTICE_REQ: member((guild, { notice }) => ({
      does: setting(guild, { nt: String(notice) }),
    })),
    LEGION_UPDATEFLAG_REQ: member(({ card }, { fid }) => ({ does: setting(card, { fid: Number(fid) }) })),
    LEGION_LVUP_REQ: member((guild) => {
      // The price of a rise stands in the row of the next level; past the last row there is none,
      // and the rise is refused. What is left over stays: 60 less a need of 50 leaves 10.
      const need = guildLevels[guild.card.lv + 1]?.exp;
      if (!need || guild.e < need) return false;
      return {
        does: () => {
          guild.e -= need;
          guild.card.lv++;
        },
      };
    }),

    LEGION_DAYREWARD_REQ: member(
      ({ me }, _request, { today }) =>
        !today.dr && { gives: `${ItemIds.LegionGold}:${payOf(me.j)}`, does: setting(today, { dr: true }) },
    ),
    // Not wrapped in `member`, so it asks for no guild. The counts are added to the trade's own
    // reply.
    LEGION_SHOP_REQ: ({ id, num }, { ens }, player) => {
      const reply = trade(id, num, ens, bagOf(player));
      return { ...reply, body: { ...reply.body, ens } };
    },
    LEGION_SKILLUP_REQ: member(({ card }, { id }, { sks }) => {
      // Levels are taken one by one: at level 2 only the row of level 3 fits, and after the last
      // no row does. The guild's own level must also have reached `unlock`.
      const next = skills.find(({ skillid, lv }) => skillid === id && lv === (sks[skillid] ?? 0) + 1);
      return (
        next !== undefined &&
        next.unlock <= card.lv && { cost: next.cost, does: setting(sks, { [next.skillid]: next.lv }) }
      );
    }),
    LEGION_CONTRIBUTE_REQ: member((guild, { id }, { today }) => {
      // Kinds are numbered from 1, the list from 0.
      const kind = donations[Number(id) - 1];
      const turn = today.dns[Number(id)] ?? 0;
      const price = kind && priceAt(kind.cost, turn);
      if (!price) return false;
      // Each second donation of a kind in a day gives double: turns 1, 3 and so on, counted from
      // 0.
      const factor = turn % 2 ? 2 : 1;
      return {
        cost: `${kind.costtype}:${price}`,
        gives: getXPairs(toPairList(kind.reward), factor),
        // The client gets 2 for a doubled gift and 0, not 1, for a plain one.
        body: () => ({ crit: factor > 1 ? factor : 0 }),
        does: () => {
          // The count picks the price and the factor of the next donation. The activity added
          // below isn't doubled, and goes alike to his day, the guild and his own contribution.
          today.dns[kind.id] = turn + 1;
          today.act += kind.active;
          guild.e += kind.active;
          guild.me.mc += kind.active;
        },
      };
    }),
    LEGION_ACTREWARD_REQ: member((_guild, { score }, { today }) => {
      const tier = initAwards2(settings.donateReward).find(({ value }) => value === score);
      // The score must name a tier exactly. Activity is only compared, not spent, so one total can
      // open several tiers, each once a day.
      if (!tier || today.act < tier.value || today.ars.includes(tier.value)) return false;
      return { gives: tier.items, does: () => today.ars.push(tier.value) };
    }),

    LEGION_TASKSTART_REQ: member((_guild, { id }, { today }) => {
      const task = today.tasks.find((one) => one.id === id);
      // An unknown id gives undefined here, and is refused like a mission begun before.
      if (task?.state !== LegMissionState.none) return false;
      return {
        does: setting(task, { state: LegMissionState.run, ends: now() + missions[task.id]!.time }),
        body: () => onlyMission(task),
      };
    }),
    LEGION_TASKREWARD_REQ: member((_guild, { id }, { today }) => {
      const task = today.tasks.find((one) => one.id === id);
      // One second of grace, so a client whose countdown ends slightly early isn't refused.
      // Finishing missions for a price sets `ends` to 0, which passes here as well.
      if (task?.state !== LegMissionState.run || secondsLeft(task.ends) > 1) return false;
      return {
        gives: missions[task.id]!.reward,
        does: setting(task, { state: LegMissionState.got }),
        body: () => onlyMission(task),
      };
    }),
    LEGION_TASKREFRESH_REQ: member((_guild, _request, { today }) => {
      // The first redraw costs the first price, and draws turn 1. All four missions are replaced,
      // running ones too.
      const cost = priceAt(settings.missionBuy, today.trn);
      return (
        cost !== undefined && {
          cost,
          does: setting(today, { trn: today.trn + 1, tasks: drawMissions(today.trn + 1) }),
        }
      );
    }),
    LEGION_TASKFINISH_REQ: member((_guild, _request, { today }) => ({
      cost: settings.quickMission,
      does: setting(today, { tasks: today.tasks.map((task) => ({ ...task, ends: 0 })) }),
    })),

    LEGION_CULOPEN_REQ: member(
      (guild, _request, state) =>
        guild.cs === closed && {
          does: () => {
            // Must come before joining, since it empties the list in which the player then sits
            // down. A new day closes the cultivation again, so it can't be reopened after its end
            // today.
            guild.gather();
            joinGathering(guild, state);
          },
        },
    ),
    LEGION_CULJOIN_REQ: member(
      (guild, _request, state) =>
        guild.cs === running && !state.today.cmed && { does: () => joinGathering(guild, state) },
    ),
    LEGION_CULREWARD_REQ: member(
      (guild, _request, { today }) =>
        guild.cs === over &&
        today.cmed &&
        !today.cmg && { gives: guild.gatheringReward, does: setting(today, { cmg: true }) },
    ),

    LEGION_BOSSOPEN_REQ: member(
      (guild, _request, _state, player) => guild.bs === closed && { does: () => guild.openRaid(player) },
    ),
    LEGION_BOSSFIGHT_REQ: member((guild, _request, { today }, player) => {
      if (guild.bs !== running || !today.bn) return false;
      // Read before the strike, because a kill moves `bid` on to the next boss and the report
      // would show the wrong foe.
      const { npcid: group } = demons[guild.bid - 1]!;
      // Struck already in the offer, as the report needs its result; the checks above must
      // therefore stay before it.
      const [most, before, left] = guild.strike(player);
      // No blood left means that he has won.
      const rst = fightReport(player, { foe: { group }, won: !left, blood: [most, before, left] });
      return {
        does: setting(today, { bn: today.bn - 1, bj: true }),
        body: () => ({ rst }),
        gives: `${ItemIds.LegionGold}:30`,
      };
    }),
    LEGION_BOSSBUY_REQ: member((_guild, _request, { today }) => {
      // Each purchase adds one fight and moves on to the next price.
      const cost = priceAt(settings.monsterBuy, today.bb);
      return cost !== undefined && { cost, does: setting(today, { bb: today.bb + 1, bn: today.bn + 1 }) };
    }),
    LEGION_BOSSREWARD_REQ: member((guild, _request, { today }) => {
      // The last boss beaten: the current one if its blood is 0, else the one before. At `bid` 3
      // with blood left that is the second, at index 1; at `bid` 1 there is none. Before a raid
      // the blood may be 0 too, so `bj` is asked as well.
      const killed = demons[guild.bid - (guild.blood ? 2 : 1)];
      return (
        killed !== undefined &&
        today.bj &&
        !today.bmg && { gives: killed.reward, does: setting(today, { bmg: true }) }
      );
    }),
    LEGION_BOSSRANK_REQ: member((guild) => ({ body: () => ({ vos: guild.damages }) })),
    LEGION_BOSSRANKREWARD_REQ: member((guild, _request, { today }) => {
      // Who has dealt nothing has rank 0. The award waits for the raid's end, when the ranks no
      // longer change.
      const award = awardOf(initAwards(settings.monsterRank), guild.my.r);
      return (
        award !== undefined &&
        guild.bs === over &&
        !today.bmrg && { gives: award, does: setting(today, { bmrg: true }) }
      );
    }),
    LEGION_LOADBOSSRED_REQ: member((guild) => ({ body: () => ({ brvs: guild.notes }) })),
  },
  visits: [
    {
      ...inGuild('HomeBottom', ViewConst.HomeBase),
      idle: { BottomButton0: 'the home screen is shown already' },
    },
    inGuild('LegionHall'),
    {
      open: ['LegionJoinList', 104],
      given: (state) => {
        delete state.guild;
        // Makes even open guilds take an application, so that the list stays in use and isn't left
        // by joining at once.
        state.mustWait = true;
      },
    },
    { open: ['LegionCreate'], given: (state) => void delete state.guild },
    ['LegionFlag', 2],
    inGuild('LegionManagerView'),
    inGuild('LegionApply'),
    inGuild('LegionSet'),
    inGuild('LegionRename'),
    inGuild('LegionMember'),
    { open: ['LegionMember'], given: (state, player) => join(2, state, player) },
    inGuild('LegionAppoint', sampleMember(5), others(SecLeader, Elder)),
    inGuild('LegionView'),
    inGuild('LegionListView'),
    inRaid('LegionDemonsView'),
    inRaid('LegionDemonsRank'),
    inRaid('LegionDemonsAward'),
    inRaid('LegionDemonsRecord'),
    {
      open: ['LegionGongXiuView'],
      given: (state, player) => {
        const guild = lead(state, player);
        guild.gather();
        // Leaves out the player, who can still join, and the last two members, who come one by one
        // as the seconds pass.
        guild.gathered = guild.members.slice(1, -2);
      },
    },
    inGuild('LegionGongXiuAwardView'),
    inGuild('LegionMissionView'),
    inGuild('LegionDonateView'),
    inGuild('LegionSkillView'),
  ],
});
