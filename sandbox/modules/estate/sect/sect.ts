/*
 * Answers the requests about sects from one `Career` per player, which also changes with a new day
 * and when somebody takes the leader's post. A `lid` of 0 means no sect, and a smaller `pos` means
 * a higher job. Requests that cost something or bring a reward put their changes into the callback
 * of `paying`. Entering goes through `entered`, whether by request or by an item from the bag,
 * while `leaderOf` works out anew who leads each time it is asked.
 */
import { fightReport } from '@sandbox/fights/fightReport';
import { changed, paying, REFUSED } from '@sandbox/growth';
import { canBeat, levelOf } from '@sandbox/levelOf';
import { type Answer, defineSandbox, type Opening, onlyKept, type Player, type Reply } from '@sandbox/module';
import { methodRecord } from '@sandbox/modules/growth/gong';
import { treasureBonus } from '@sandbox/modules/growth/lingbao/lingbao';
import { logged } from '@sandbox/modules/home/log';
import { mailTo } from '@sandbox/modules/social/mail';
import { privilegeOf } from '@sandbox/modules/welfare/cards';
import { beats, ownLook, type Person, person } from '@sandbox/people';
import { timeLeft } from '@sandbox/timeLeft';
import { EffectType } from '@/common/config/EffectType';
import { ItemIds } from '@/common/config/ItemIds';
import { LogType } from '@/common/log/LogType';
import { toPair, toPairList } from '@/framework/helpers/rewards';
import { SectJobType, SectTrainType } from '@/game/module/estate/sect/SectConst';
import { BUSY, GREETED, settings, TASKS_A_DAY, TASKS_DONE, tables, trainingWorth, worth } from './tables';
import { pictures, texts, titles } from './words';

const { LEADER, PROTECT, PUPIL1, PUPIL3 } = SectJobType;
/**
 * Rows are found by numbers from 1, as `lid` and `pos` count, so index 0 finds nothing.
 */
const { sects_base: sects, sects_level: grades, sects_position: jobs, sects_task: tasks } = tables;

/** The job that one enters with, below the ladder. */
const ENTRY = PUPIL3 + 1;
/** What the log says of a greeting, of who has joined, and of who leads. */
const HELLO = 502;
const JOINED = 504;
const LEADS = 505;
/** The sect whose post another player holds. */
const LED_BY_PLAYER = 2;

/**
 * Counts of the day are `am`, `nic`, `bic`, `exchanged`, `met` and `tasksToday`, which `newDay`
 * resets; the rest lasts longer.
 */
export interface Career {
  lid: number;
  pos: number;
  /**
   * Becomes 1 once the day's salary is drawn.
   */
  am: number;
  /**
   * `nic` marks the day's training alone and `bic` the one under the leader; paying can clear only
   * `bic`.
   */
  nic: number;
  bic: number;
  /**
   * How often each row of the shop was bought today, by its id.
   */
  exchanged: Record<number, number>;
  /** The meetings of the day, each with its kind and whom. */
  met: string[];
  /**
   * Is 0 while no task is under way.
   */
  taskId: number;
  /** How many tasks were begun today. */
  tasksToday: number;
  /** When the task and the two trainings end. */
  ends: { task: number; nv: number; bv: number };
  /** Who has taken the leader's post from the player. */
  usurper?: number;
  /** Whether a sect has ever welcomed him with a gift. */
  isWelcomed?: boolean;
}

/** Enters a sect, and tells the new place. */
const join = (career: Career, lid = 1) => changed(career, { lid, pos: ENTRY, usurper: undefined });

/**
 * Shapes a person as the client reads a leader, the same for the player himself and for others.
 */
const leaderVo = ({ aid, n, ge, ics, job }: Omit<Person, 'l'>) => ({ boss: aid, bn: n, ge, bcs: ics, job });

/** The player who leads the sect; 0 where its own leader does. */
function leaderOf({ lid, pos, usurper }: Career, player: Player) {
  // The player's own post goes first, since an old `usurper` stays stored after the player has won
  // the post back.
  if (lid && pos === LEADER) return leaderVo(ownLook(player));
  // Whoever took the post last goes before the sect's usual holder. With neither, the result is 0
  // and the sect's own leader stands.
  const other = usurper ?? (lid === LED_BY_PLAYER ? 39 : undefined);
  return other === undefined ? 0 : leaderVo(person(other));
}

const exchanges = ({ exchanged }: Career) => Object.entries(exchanged).map(([k, v]) => ({ k: Number(k), v }));

/** What a load tells: nothing of what doesn't run. */
function whole(career: Career, player: Player) {
  const { lid, pos, am, nic, bic, taskId, ends } = career;
  if (!lid) return { lid };
  // Trainings that have run out are left out. A task is told even when its time is up, because its
  // reward still has to be fetched.
  const cds = Object.entries({ nv: ends.nv, bv: ends.bv }).filter(([, end]) => timeLeft(end));
  return {
    ...{ lid, pos, am, nic, bic, sps: exchanges(career) },
    ...Object.fromEntries(cds.map(([key, end]) => [key, { cd: timeLeft(end) }])),
    ...(taskId ? { task: { id: taskId, cd: timeLeft(ends.task) } } : {}),
    scv: leaderOf(career, player),
  };
}

/** The news for who has just entered, and the line of his log. */
function entered(career: Career, player: Player, lid: number) {
  // Joining comes first: `leaderOf` below must see the new sect and the cleared usurper.
  const place = join(career, lid);
  const news = { lid: place.lid, pos: place.pos, scv: leaderOf(career, player) };
  // The letter comes once in a career. Quitting doesn't reset `isWelcomed`, so a second sect sends
  // none.
  const letter = career.isWelcomed ? undefined : welcome(player, lid);
  career.isWelcomed = true;
  return { news, log: { ...logged(player, LogType.SCHOOL, JOINED, sects[lid]?.name), ...letter } };
}

/** The leader of a player's first sect tells him how to rise there. */
function welcome(player: Player, lid: number): Reply['pushes'] {
  // `npc` lists the people of the sect with the leader first; parseInt stops at the comma, so
  // `16021,16022` gives 16021.
  const leader = player.tables.npc_base?.[Number.parseInt(sects[lid]?.npc ?? '', 10)]?.name;
  const content = `既入${sects[lid]?.name}，便是自家人。先去功德殿领一件差事，攒够贡献，便可在“职位”中晋升外门弟子；职位越高，俸禄越厚，藏经阁里能学的也越多。`;
  return mailTo(player, {
    title: '入门贺礼',
    cn: `${leader}来信{0}`,
    content,
    desc: content,
    r: [{ k: ItemIds.contribute, v: 60 }],
  });
}

/** Somebody becomes leader, in the place of the player if that was his. */
function usurp(career: Career, player: Player): Reply['pushes'] {
  if (!career.lid) return undefined;
  // The first usurper is person 7, the next 8, so each change of leader brings another face.
  career.usurper = (career.usurper ?? 6) + 1;
  const isBeaten = career.pos === LEADER;
  // The player must lose the post before `leaderOf` is asked, or it would still name him.
  if (isBeaten) career.pos = PROTECT;
  return {
    SECTS_COM_PUSH: leaderOf(career, player) || {},
    ...(isBeaten && { SECTS_PUSH: { pos: PROTECT } }),
  };
}

/** A meeting with somebody, which the log tells of. The first of a day brings contribution, as each gift does. */
function meeting(tid: number, worth: number, cost = ''): Answer<Career> {
  return ({ npcId }, { met }, player) => {
    // Checked before the meeting is noted, else no meeting would count as the first. The kind and
    // the person make the key, so the first talk with each person pays. A second greeting is
    // turned away, while a second talk goes on without a reward.
    const isRewarded = Boolean(cost) || !met.includes(`${tid} ${npcId}`);
    if (!isRewarded && tid === HELLO) return { state: GREETED };
    met.push(`${tid} ${npcId}`);
    const reply = paying(player, cost, () =>
      isRewarded ? { ob: [{ k: ItemIds.contribute, v: worth }] } : {},
    );
    // A refused payment leaves no line in the log.
    if (reply.state) return reply;
    const { name } = player.tables.npc_base?.[Number(npcId)] ?? {};
    return { ...reply, pushes: { ...reply.pushes, ...logged(player, LogType.SCHOOL, tid, name) } };
  };
}

function teach(id: number, player: Player): Reply {
  const { skilltype2, magic } = tables.sects_skill[id]!;
  const { learned, mls, mfls } =
    player.stateOf<Record<'learned' | 'mls' | 'mfls', Record<number, number>>>('gong');
  // `skilltype2` of 1, 2 or 3 picks the record, which belongs to the state of `gong` and is
  // changed in place. `??=` keeps the level of what is already known, so a second lesson doesn't
  // throw it back to 1.
  [learned, mls, mfls][skilltype2 - 1]![magic] ??= 1;
  const methods = skilltype2 === 1 ? [methodRecord(learned, magic)] : [];
  return { pushes: { METHOD_PUSH: { methods, mls, mfls } } };
}

/**
 * Puts the player into the first sect before a view is opened; `void` keeps the result of `join`
 * from being returned.
 */
const member = (...open: Opening) => ({ open, given: (career: Career) => void join(career) });

/** The career in a sect. Tasks take seconds. */
export default defineSandbox<Career>({
  tables,
  texts,
  titles,
  pictures,
  state: () => ({
    lid: 0,
    pos: 0,
    am: 0,
    nic: 0,
    bic: 0,
    exchanged: {},
    met: [],
    taskId: 0,
    tasksToday: 0,
    ends: { task: 0, nv: 0, bv: 0 },
  }),
  // `join` sets the entry job, so the higher one has to be written after it.
  veteran: (career) => {
    join(career, 4);
    career.pos = SectJobType.CONSECRATE;
  },
  // Who has played for long is in a sect, and has risen there.
  yesterday: (career) => {
    if (!career.lid) Object.assign(career, join(career, 4), { pos: PUPIL1, isWelcomed: true });
  },
  unsent: onlyKept('SectModel.sn', 'SectModel.cbn'),
  stages: { 门派: { 太平无事: () => undefined, 掌门易主: usurp } },
  // A task or training under way runs on over the change of day, as `taskId` and `ends` aren't
  // touched.
  newDay: (career) => {
    Object.assign(career, { exchanged: {}, met: [], tasksToday: 0 });
    return { SECTS_PUSH: { ...changed(career, { am: 0, nic: 0, bic: 0 }), sps: [] } };
  },
  // Looks at the use of an item from the bag: one with the joining effect names its sect in
  // `param`.
  sees: (request, { useId }, career, player) => {
    const { effecttype, param } = player.tables.item_base?.[Number(useId)] ?? {};
    if (request !== 'ITEM_BACKPACK_USE_REQ' || effecttype !== EffectType.SECTJION) return undefined;
    const { news, log } = entered(career, player, Number(param));
    return { SECTS_PUSH: news, ...log };
  },
  replies: {
    SECTS_LOAD_REQ: (_request, career, player) => ({ body: whole(career, player) }),
    SECTS_JOIN_REQ: ({ lv }, career, player) => {
      // Refuses who already has a sect, and a number that has no grade.
      if (career.lid || !grades[Number(lv)]) return REFUSED;
      const { news, log } = entered(career, player, Number(lv));
      return { body: news, pushes: log };
    },
    SECTS_QUIT_REQ: (_request, career, player) => {
      const { k, v } = toPair(grades[career.lid]?.out);
      // The privilege is a fraction: 0.1 lowers the 300 prestige for leaving the third sect to
      // 270.
      const cost = `${k}:${Math.round(v * (1 - privilegeOf(player, 'monPres', 'forePres')))}`;
      return paying(player, career.lid > 0 && cost, () => {
        // The marks of the day stay, so leaving and joining again brings no second salary and no
        // further tasks.
        Object.assign(career, { taskId: 0, ends: { task: 0, nv: 0, bv: 0 }, usurper: undefined });
        return { ...changed(career, { lid: 0, pos: 0 }), task: 0, nv: 0, bv: 0, scv: 0 };
      });
    },
    SECTS_TALK_REQ: meeting(501, worth.talk),
    SECTS_HELLO_REQ: meeting(HELLO, worth.hello),
    SECTS_GIFT_REQ: meeting(503, 20, `${ItemIds.Gift}:1`),
    SECTS_PK_REQ: ({ npcId: npc }, _career, player) => {
      // Decided once, so that the report and the reward agree.
      const won = canBeat(player, npc);
      return paying(player, '', () => ({
        rst: fightReport(player, { foe: { npc }, won }),
        ob: won ? [{ k: ItemIds.contribute, v: worth.pk }] : [],
      }));
    },
    // `type` is the lowest job that may learn the lesson: with 5, jobs 1 to 5 may and 6 and 7 may
    // not.
    SECTS_SKILL_REQ: ({ id }, { pos }, player) =>
      pos <= (tables.sects_skill[Number(id)]?.type ?? 0) ? teach(Number(id), player) : REFUSED,
    SECTS_SHOP_REQ: ({ id }, career, player) => {
      const goods = tables.sects_shop[Number(id)];
      const count = career.exchanged[Number(id)] ?? 0;
      // A `num` of 0 sets no limit; with 2, the third purchase of a day gets no price.
      return paying(player, goods && (!goods.num || count < goods.num) && goods.dedicate, () => {
        career.exchanged[Number(id)] = count + 1;
        return { sps: exchanges(career), ob: toPairList(goods?.reward) };
      });
    },
    SECTS_UPPOS_REQ: ({ pos }, career, player) => {
      const next = career.pos - 1;
      // One can rise only a single step at a time, and the leader's post only by a challenge.
      if (pos !== next || next === LEADER) return REFUSED;
      // The price stands in the row of the job one leaves: from job 7 to 6 it is 300 contribution.
      return paying(player, jobs[career.pos]?.condition, () => changed(career, { pos: next }));
    },
    // Who isn't as strong as the leader loses, which costs nothing.
    SECTS_UPBOSS_REQ: (_request, career, player) => {
      if (career.pos !== PROTECT) return REFUSED;
      const rival = leaderOf(career, player);
      const npc = Number.parseInt(sects[career.lid]?.npc ?? '', 10);
      // A player who leads is measured by `beats`, the sect's own leader by level, where an equal
      // level wins. If that level is unknown, the comparison with NaN is false and the challenge
      // is lost.
      const won = rival
        ? beats(player, rival.boss)
        : levelOf(player) >= Number(player.tables.npc_base?.[npc]?.level);
      const foe = rival ? { aid: rival.boss, n: rival.bn, ge: rival.ge } : { npc };
      const reply = paying(player, won ? jobs[PROTECT]?.condition : '', () => {
        const rst = fightReport(player, { foe, won });
        if (!won) return { rst };
        return { ...changed(career, { pos: LEADER }), rst, ob: [{ k: ItemIds.prestige, v: 500 }] };
      });
      // Nobody else hears of a lost bout, nor of a won one whose price couldn't be paid.
      if (reply.state || !won) return reply;
      // All members hear who leads them now.
      const log = logged(player, LogType.SCHOOL, LEADS, sects[career.lid]?.name);
      return { ...reply, pushes: { ...reply.pushes, SECTS_COM_PUSH: leaderVo(ownLook(player)), ...log } };
    },
    SECTS_SALARY_REQ: (_request, career, player) =>
      paying(player, !career.am && '', () => {
        // The reward has one pair per grade, so `lid - 1` picks the player's. Job 7 in the second
        // sect gets 200, or 220 with a privilege of 0.1.
        const salary = toPairList(jobs[career.pos]?.reward)[career.lid - 1]?.v ?? 0;
        const factor = 1 + privilegeOf(player, 'monSalary', 'foreSalary');
        return {
          ...changed(career, { am: 1 }),
          ob: [{ k: settings.salary, v: Math.round(salary * factor) }],
        };
      }),
    SECTS_TASKSTART_REQ: ({ id }, career, player) => {
      if (career.taskId) return { state: BUSY };
      if (career.tasksToday >= TASKS_A_DAY) return { state: TASKS_DONE };
      return paying(player, '', () => {
        career.taskId = Number(id);
        // Counts at the start, so a task given up by leaving the sect is used up as well.
        career.tasksToday++;
        career.ends.task = Date.now() + settings.taskTime * 1000;
        return { task: { id: career.taskId, cd: timeLeft(career.ends.task) } };
      });
    },
    SECTS_TASKCALC_REQ: (_request, career, player) =>
      paying(player, career.taskId > 0 && '', () => {
        // The bonus goes onto each kind of reward: in job 7 it is 10 before treasures, so the
        // first task brings 310 contribution and 70 prestige.
        const add = (jobs[career.pos]?.add ?? 0) + treasureBonus(player, 'sa');
        const ob = toPairList(tasks[career.taskId]?.reward).map(({ k, v }) => ({ k, v: v + add }));
        // Cleared only after the reward was looked up by this id.
        career.taskId = 0;
        return { task: 0, ob };
      }),
    SECTS_CUL_REQ: ({ type }, career, player) => {
      const [count, time] =
        type === SectTrainType.normal ? (['nic', 'nv'] as const) : (['bic', 'bv'] as const);
      // The leader trains longer alone, 90 seconds instead of 60.
      const alone = career.pos === LEADER ? settings.normalExTime : settings.normalTime;
      const seconds = time === 'nv' ? alone : settings.masterTime;
      return paying(player, !career[count] && (time === 'nv' ? settings.normalPrice : ''), () => {
        career[count] = 1;
        career.ends[time] = Date.now() + seconds * 1000;
        const breakthrough = Number(player.tables.cultivation_boundary?.[levelOf(player)]?.reqexp ?? 0);
        // The reward comes at the start; the stored end only feeds the countdown. Of a
        // breakthrough that costs 1001, training alone brings 300.3, rounded up to 301.
        const ob = [{ k: ItemIds.exp, v: Math.ceil((breakthrough * trainingWorth[time]) / 100) }];
        return { [count]: 1, [time]: { cd: seconds * 1000 }, ob };
      });
    },
    // Sells no training itself but clears the mark of the day, so it needs one already done.
    SECTS_CULBUY_REQ: (_request, career, player) =>
      paying(player, career.bic > 0 && settings.masterPrice, () => changed(career, { bic: 0 })),
  },
  visits: [
    member('Sect'),
    { open: ['SectSelect'], given: (career) => void Object.assign(career, { lid: 0, pos: 0 }) },
    member('SectHallView'),
    { ...member('SectNpcView', 102), cause: 'the jump from a method to who teaches it in the sect' },
    ...(['SectDetail', 'SectJob', 'SectSalary', 'SectChallenge', 'SectBetray'] as const).map((view) =>
      member(view),
    ),
    { open: ['SectDetail'], given: (career) => void join(career, LED_BY_PLAYER) },
    ...(['SectTask', 'SectTrain', 'SectTrainAlert', 'SectSkill'] as const).map((view) => member(view)),
    {
      open: ['SectExchange'],
      // Row 2 of the shop allows two purchases a day, so the view opens with that row used up.
      given: (career) => {
        join(career);
        career.exchanged = { 2: 2 };
      },
    },
  ],
});
