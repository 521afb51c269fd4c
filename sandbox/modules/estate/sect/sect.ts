import { fightReport } from '@sandbox/fights/fightReport';
import { paying, REFUSED } from '@sandbox/growth';
import { type Answer, defineSandbox, type Opening, type Player, type Reply } from '@sandbox/module';
import { logged } from '@sandbox/modules/home/log';
import { privilegeOf } from '@sandbox/modules/welfare/cards';
import { timeLeft } from '@sandbox/timeLeft';
import { EffectType } from '@/common/config/EffectType';
import { ItemIds } from '@/common/config/ItemIds';
import { LogType } from '@/common/log/LogType';
import { toPair, toPairList } from '@/framework/helpers/rewards';
import { SectJobType, SectTrainType } from '@/game/module/estate/sect/SectConst';
import { settings, tables } from './tables';
import { pictures, texts, titles } from './words';

const { LEADER, PROTECT, PUPIL3 } = SectJobType;
const { sects_base: sects, sects_level: grades, sects_position: jobs, sects_task: tasks } = tables;

export interface Career {
  lid: number;
  pos: number;
  am: number;
  nic: number;
  bic: number;
  exchanged: Record<number, number>;
  taskId: number;
  /** When the task and the two trainings end. */
  ends: { task: number; nv: number; bv: number };
}
const join = (career: Career, lid = 1) => Object.assign(career, { lid, pos: PUPIL3 });

function whole({ exchanged, taskId, ends, ...career }: Career, player: Player) {
  const { n, ge, ics } = player.stateOf<{ n: string; ge: number; ics: number[] }>('avatar');
  return {
    ...career,
    sps: Object.entries(exchanged).map(([k, v]) => ({ k: Number(k), v })),
    task: taskId && { id: taskId, cd: timeLeft(ends.task) },
    nv: { cd: timeLeft(ends.nv) },
    bv: { cd: timeLeft(ends.bv) },
    scv: career.pos === LEADER && { boss: player.aid, bn: n, ge, bcs: ics },
  };
}

/** Takes a cost, changes the career and tells all of it, with gains and whatever else `change` returns. */
function step(
  career: Career,
  player: Player,
  cost: string | false | undefined,
  change: () => object | undefined,
) {
  return paying(player, cost, () => ({ ...change(), ...whole(career, player) }));
}

/** A meeting with somebody, which the log tells of. */
function meeting(tid: number, cost = ''): Answer<Career> {
  return ({ npcId }, _career, player) => {
    const reply = paying(player, cost, () => ({}));
    if (reply.state) return reply;
    const { name } = player.tables.npc_base?.[Number(npcId)] ?? {};
    return { ...reply, pushes: { ...reply.pushes, ...logged(player, LogType.SCHOOL, tid, name) } };
  };
}

function teach(id: number, player: Player): Reply {
  const { skilltype2, magic } = tables.sects_skill[id]!;
  const { learned, mls, mfls } =
    player.stateOf<Record<'learned' | 'mls' | 'mfls', Record<number, number>>>('gong');
  [learned, mls, mfls][skilltype2 - 1]![magic] ??= 1;
  const methods = skilltype2 === 1 ? [{ id: magic, lv: learned[magic], attr: 10 }] : [];
  return { pushes: { METHOD_PUSH: { methods, mls, mfls } } };
}

const member = (...open: Opening) => ({ open, given: (career: Career) => void join(career) });

/** The career in a sect. Tasks take seconds, and every fight is won. */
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
    taskId: 0,
    ends: { task: 0, nv: 0, bv: 0 },
  }),
  veteran: (career) => void Object.assign(join(career, 4), { pos: SectJobType.CONSECRATE }),
  newDay: (career, player) => ({
    SECTS_PUSH: whole(Object.assign(career, { am: 0, nic: 0, bic: 0, exchanged: {} }), player),
  }),
  sees: (request, { useId }, career, player) => {
    const { effecttype, param } = player.tables.item_base?.[Number(useId)] ?? {};
    if (request !== 'ITEM_BACKPACK_USE_REQ' || effecttype !== EffectType.SECTJION) return undefined;
    return { SECTS_PUSH: whole(join(career, Number(param)), player) };
  },
  replies: {
    SECTS_LOAD_REQ: (_request, career, player) => ({ body: whole(career, player) }),
    SECTS_JOIN_REQ: ({ lv }, career, player) =>
      career.lid || !grades[Number(lv)] ? REFUSED : { body: whole(join(career, Number(lv)), player) },
    SECTS_QUIT_REQ: (_request, career, player) => {
      const { k, v } = toPair(grades[career.lid]?.out);
      const cost = `${k}:${Math.round(v * (1 - privilegeOf(player, 'monPres', 'forePres')))}`;
      return step(
        career,
        player,
        career.lid > 0 && cost,
        () => void Object.assign(career, { lid: 0, pos: 0, taskId: 0 }),
      );
    },
    SECTS_TALK_REQ: meeting(501),
    SECTS_HELLO_REQ: meeting(502),
    SECTS_GIFT_REQ: meeting(503, `${ItemIds.Gift}:1`),
    SECTS_PK_REQ: ({ npcId }, _career, player) =>
      paying(player, '', () => ({
        rst: fightReport(player, { foe: { npc: Number(npcId) } }),
        ob: [{ k: ItemIds.contribute, v: 10 }],
      })),
    SECTS_SKILL_REQ: ({ id }, { pos }, player) =>
      pos <= (tables.sects_skill[Number(id)]?.type ?? 0) ? teach(Number(id), player) : REFUSED,
    SECTS_SHOP_REQ: ({ id }, career, player) => {
      const goods = tables.sects_shop[Number(id)];
      const count = career.exchanged[Number(id)] ?? 0;
      return step(career, player, goods && (!goods.num || count < goods.num) && goods.dedicate, () => {
        career.exchanged[Number(id)] = count + 1;
        return { ob: toPairList(goods?.reward) };
      });
    },
    SECTS_UPPOS_REQ: ({ pos }, career, player) =>
      step(
        career,
        player,
        pos === career.pos - 1 && pos !== LEADER && jobs[career.pos]?.condition,
        () => void career.pos--,
      ),
    SECTS_UPBOSS_REQ: (_request, career, player) =>
      step(career, player, career.pos === PROTECT && jobs[PROTECT]?.condition, () => {
        career.pos = LEADER;
        const npc = Number.parseInt(sects[career.lid]?.npc ?? '', 10);
        return { rst: fightReport(player, { foe: { npc } }), ob: [{ k: ItemIds.prestige, v: 500 }] };
      }),
    SECTS_SALARY_REQ: (_request, career, player) =>
      step(career, player, !career.am && '', () => {
        career.am = 1;
        const salary = toPairList(jobs[career.pos]?.reward)[career.lid - 1]?.v ?? 0;
        const factor = 1 + privilegeOf(player, 'monSalary', 'foreSalary');
        return { ob: [{ k: settings.salary, v: Math.round(salary * factor) }] };
      }),
    SECTS_TASKSTART_REQ: ({ id }, career, player) =>
      step(career, player, !career.taskId && '', () => {
        career.taskId = Number(id);
        career.ends.task = Date.now() + settings.taskTime * 1000;
        return undefined;
      }),
    SECTS_TASKCALC_REQ: (_request, career, player) =>
      step(career, player, '', () => {
        const add = jobs[career.pos]?.add ?? 0;
        const ob = toPairList(tasks[career.taskId]?.reward).map(({ k, v }) => ({ k, v: v + add }));
        career.taskId = 0;
        return { ob };
      }),
    SECTS_CUL_REQ: ({ type }, career, player) => {
      const isNormal = type === SectTrainType.normal;
      const alone = career.pos === LEADER ? settings.normalExTime : settings.normalTime;
      return step(career, player, isNormal ? !career.nic && settings.normalPrice : !career.bic && '', () => {
        career[isNormal ? 'nic' : 'bic'] = 1;
        career.ends[isNormal ? 'nv' : 'bv'] = Date.now() + (isNormal ? alone : settings.masterTime) * 1000;
        return undefined;
      });
    },
    SECTS_CULBUY_REQ: (_request, career, player) =>
      step(career, player, career.bic > 0 && settings.masterPrice, () => void career.bic--),
  },
  visits: [
    member('Sect'),
    ['SectSelect'],
    member('SectHallView'),
    member('SectNpcView', 102),
    ...(['SectDetail', 'SectJob', 'SectSalary', 'SectChallenge', 'SectBetray'] as const).map((view) =>
      member(view),
    ),
    ...(['SectTask', 'SectTrain', 'SectTrainAlert', 'SectSkill', 'SectExchange'] as const).map((view) =>
      member(view),
    ),
  ],
});
