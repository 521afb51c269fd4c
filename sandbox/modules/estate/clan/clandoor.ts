/*
 * Runs the clan's two timed errands, door tasks and travels, on one Door state per player. A job
 * is stored with its absolute end time, which told turns into el for the client; isOver decides
 * when the reward may be collected, and collecting removes the job so that it pays once. Disciples
 * and clan experience belong to the shared clan state and are changed through teach and prosper.
 * Loading the module also adds the door's record to clanParts.
 */
import { bagOf } from '@sandbox/Bag';
import { initTable, levels, numbered, paying, REFUSED, range } from '@sandbox/growth';
import { type Body, defineSandbox, type Opening, type Player, type Reply } from '@sandbox/module';
import { Until } from '@sandbox/Told';
import { timeLeft } from '@sandbox/timeLeft';
import { ItemIds } from '@/common/config/ItemIds';
import { type ItemPair, sumListItem, toPairList } from '@/framework/helpers/rewards';
import { clanOf, clanParts, flourish, left, prosper, pupilNews, pupilOf, teach, withClan } from './state';
import { CHARM, FORCE, Goods, TRICK, tables } from './tables';

const MINUTE = 60_000;
/** The client's clock may be a little ahead. */
const LENIENCE = 2000;
const { stone, wood, FAIRYJADE: JADE, ClanPrestige: FAME } = ItemIds;
/**
 * Prices of a task refresh, indexed by the number of refreshes already made today: nothing, then
 * 10, then 20 jade. The same list is written into clan_init, so the shown and the charged price
 * agree.
 */
const prices = [0, 10, 20].map((v) => ({ k: JADE, v }));

/** Name, difficulty, minutes, the fewest and the most disciples, conditions. */
const TASKS = [
  ['采买药材', 1, 1, '1,2', '1:1,1'],
  ['清剿山匪', 2, 2, '2,3', `1:1,2;4:${FORCE},300`],
  ['赴宴论道', 3, 5, '2,4', `2:2,4;3:1,3;4:${CHARM},320`],
  ['镇压妖王', 4, 90, '3,5', `1:3,4;4:${TRICK},560`],
] as const;
/**
 * Cost and rewards grow with difficulty alone. Difficulty 3, for example, costs 9 power and brings
 * 900 stone, 60 prestige, 60 clan experience and 90 for each disciple.
 */
const tasks = numbered(
  TASKS.map(([name, difficulty, time, number, condition]) => ({
    name,
    difficulty,
    time,
    number,
    condition,
    desc: `山下有人来请：${name}，望仙门遣弟子相助。`,
    rewardshow: `${stone}:${difficulty * 300};${FAME}:${difficulty * 20}`,
    consume: `${Goods.power}:${difficulty * 3}`,
    clanexp: difficulty * 20,
    pupilexp: difficulty * 30,
  })),
);
const PLACES = ['青石镇', '火树林', '翠风岭'];
/**
 * The shown reward must match what depart puts into rm: destination 2 takes 4 minutes and finds
 * 200 stone twice and 10 wood twice, which is the 400 and 20 written here. Change both together.
 */
const travels = levels(1, 3, (id) => ({
  id,
  name: PLACES[id - 1],
  time: id * 2,
  showreward: `${stone}:${id * 200};${wood}:${id * 10}`,
  unlock: Number(id < 3),
}));

interface Job {
  /**
   * Row in the task or travel table. Several tasks can share one, so requests about tasks go by
   * uid instead.
   */
  id: number;
  /** When it ends; 0 before it starts. */
  end: number;
  /**
   * Set once the hurt request has been handled, and also when a task is hurried. It is passed on
   * to the client and decides nothing here.
   */
  h: boolean;
}

interface Door {
  /**
   * Here uid names the task itself, ds lists the disciples sent, the captain first, and s says
   * that the task was finished early for jade.
   */
  tasks: (Job & { uid: string; ds: string[]; s: boolean })[];
  /**
   * Here uid is the travelling disciple and s the time of departure. The finds in rm are fixed at
   * departure and paid out on return.
   */
  travels: (Job & { uid: string; s: number; nids: number[]; rm: Record<number, ItemPair[]> })[];
  /**
   * Counts the tasks made so far and does not fall when one is removed, so no uid is given twice.
   */
  made: number;
  /**
   * Refreshes made today, used as the index into prices.
   */
  r: number;
  /** When the next task comes, and the next power. */
  nextTask: number;
  nextPower: number;
}

/**
 * A job with end 0 has not started and is not over, whatever s holds. The comparison with true is
 * strict because s is a time for travels, and a plain truth test would finish each of them at
 * once. A job with 1.5 seconds left already counts as over.
 */
const isOver = ({ end, s }: { end: number; s: unknown }) =>
  end > 0 && (s === true || timeLeft(end) <= LENIENCE);
/**
 * Takes out the stored end and passes every other field on, so a field added to Job reaches the
 * client too.
 */
const told = ({ end, ...job }: Job) => ({ ...job, el: new Until(end, timeLeft) });
const doorRecord = (door: Door) => ({
  ts: door.tasks.map(told),
  trs: door.travels.map(told),
  r: door.r,
  tcd: left(door.nextTask),
  rcd: left(door.nextPower),
});

/**
 * Deals the tasks in turn. The uid is built before made++ runs: the first call gives t1 with id 1,
 * the fifth t5 with id 1 + 4 % 4 = 1 again. Returning the door allows the nested calls in state.
 */
function addTask(door: Door): Door {
  door.tasks.push({
    uid: `t${door.made + 1}`,
    id: 1 + (door.made++ % TASKS.length),
    ds: [],
    end: 0,
    h: false,
    s: false,
  });
  return door;
}

/** A reply about one task. */
const aboutTask =
  (answer: (task: Door['tasks'][number], door: Door, player: Player, request: Body) => Reply) =>
  (request: Body, door: Door, player: Player) => {
    // An unknown uid is refused here, so the handlers below can rely on a task that is on the
    // door's list.
    const task = door.tasks.find(({ uid }) => uid === request.taskUid);
    return task ? answer(task, door, player, request) : REFUSED;
  };

function depart(door: Door, id: number, uid: string, ago = 0): void {
  const time = travels[id]?.time ?? 0;
  // Note 1 is the departure, then notes 3 and 2 alternate, one a minute: a journey of 2 minutes
  // gives 1, 3, 2.
  const nids = range(0, time).map((note) => (note ? 2 + (note % 2) : 1));
  // Keys are the places in nids counted from 1, hence note + 1, as the departure in place 1 brings
  // nothing. For 2 minutes that is 200 stone under 2 and 10 wood under 3.
  const rm = Object.fromEntries(
    range(1, time).map((note) => [note + 1, [{ k: note % 2 ? stone : wood, v: note % 2 ? 200 : 10 }]]),
  );
  // A start in the past lets a visit show a journey under way: destination 1 takes 2 minutes, so
  // with 3 minutes gone it has been over for one.
  const s = Date.now() - ago;
  door.travels.push({ id, uid, s, end: s + time * MINUTE, h: false, nids, rm });
}

/** A visit while one task runs and one is done, one disciple travels and one is back. */
const busy = (...open: Opening) => ({
  open,
  // Relies on state having made three tasks. The clan is set up first, since the jobs refer to its
  // disciples by uid.
  given: (door: Door, player: Player) => {
    flourish(clanOf(player));
    Object.assign(door.tasks[0]!, { ds: ['d9'], end: Date.now() + 9 * MINUTE });
    Object.assign(door.tasks[2]!, { ds: ['d5'], end: Date.now(), h: true });
    depart(door, 1, 'd3', 3 * MINUTE);
    depart(door, 2, 'd4', 1.2 * MINUTE);
  },
});

// The state is looked up when the function is called, not while the module loads.
clanParts.push((player) => doorRecord(player.stateOf<Door>('clandoor')));

/** Door tasks and travels. Both take minutes. */
export default defineSandbox<Door>({
  // The three tasks are t1 to t3 with ids 1 to 3, which the visits at the end name directly.
  state: () => {
    const soon = Date.now() + MINUTE;
    return addTask(
      addTask(addTask({ tasks: [], travels: [], made: 0, r: 0, nextTask: soon, nextPower: soon })),
    );
  },
  // Only the refresh count starts anew; running tasks and travels go on over midnight.
  newDay: (door) => ({ CLAN_PUSH: { c: { r: Object.assign(door, { r: 0 }).r } } }),
  tables: {
    clan_init: initTable({
      powerResume: 1,
      refreshMoney: prices.map(({ k, v }) => `${k}:${v}`).join(';'),
      taskMax: 6,
      timeMoney: 5,
    }),
    clan_task: tasks,
    clan_task_condition: numbered(
      ['{0}名弟子达到{1}', '{0}名{1}以上的弟子', '{0}名{1}型弟子', '{0}合计达到{1}'].map((desc) => ({
        desc,
      })),
    ),
    clan_travel: travels,
    clan_note: numbered([
      { type: 0, desc: '{0}辞别师尊，启程前往{1}。' },
      { type: 1, desc: '{0}在{1}救下一位老者，获赠{2}。' },
      { type: 1, desc: '{0}在{1}寻得一处遗藏，得到{2}。' },
    ]),
  },
  replies: {
    CLAN_SEND_TASK_REQ: aboutTask((task, _door, player, { uids }) =>
      paying(player, !task.end && tasks[task.id]?.consume, () => {
        // A non-zero end marks the task as sent, and the check before payment then refuses to send
        // it twice.
        const end = Date.now() + tasks[task.id]!.time * MINUTE;
        const { uid, ds } = Object.assign(task, { ds: String(uids).split(','), end });
        return { ut: { uid, ds, el: timeLeft(end) } };
      }),
    ),
    CLAN_TASKSPEED_REQ: aboutTask((task, _door, player) =>
      paying(player, [{ k: JADE, v: 5 * Math.ceil(timeLeft(task.end) / (60 * MINUTE)) }], () => {
        // Each begun hour costs 5 jade, so 90 minutes cost 10. The end stays as it was; it is s
        // that makes isOver accept the task.
        const { uid, s, h } = Object.assign(task, { s: true, h: true });
        return { ut: { uid, s, h } };
      }),
    ),
    CLAN_TASKHURT_REQ: aboutTask((task, _door, player) => {
      // The easiest task harms nobody; in the others the first disciple on the list bears the
      // wound, and his hp does not fall below 1.
      const captain = task.id > 1 ? pupilOf(player, task.ds[0]) : undefined;
      if (captain) captain.hp = Math.max(1, captain.hp - 20);
      const { uid, h } = Object.assign(task, { h: true });
      return { body: { ut: { uid, h }, ud: captain && pupilNews(captain) } };
    }),
    CLAN_TASK_REWARD_REQ: aboutTask((task, door, player) =>
      paying(player, isOver(task) && '', () => {
        const { rewardshow, clanexp, pupilexp } = tasks[task.id]!;
        // A uid that no longer leads to a disciple is skipped, and the rest still get their
        // experience.
        const sent = task.ds.flatMap((uid) => pupilOf(player, uid) ?? []);
        for (const pupil of sent) teach(pupil, pupilexp);
        door.tasks = door.tasks.filter((one) => one !== task);
        return {
          ob: toPairList(rewardshow),
          uds: sent.map(pupilNews),
          c: prosper(clanOf(player), clanexp),
        };
      }),
    ),
    CLAN_REMOVETASK_REQ: aboutTask((task, door) => {
      // The power paid for sending is not returned.
      door.tasks = door.tasks.filter((one) => one !== task);
      return { body: {} };
    }),
    CLAN_ADDTASK_REQ: (_request, door) => {
      if (timeLeft(door.nextTask) > LENIENCE) return REFUSED;
      // The next minute counts from this request, not from the time the task was due.
      door.nextTask = Date.now() + MINUTE;
      return { body: { c: { ts: addTask(door).tasks.map(told), tcd: MINUTE } } };
    },
    CLAN_REFRESHTASK_REQ: (_request, door, player) =>
      paying(player, [prices[door.r] ?? prices[2]!], () => {
        // Raised only after the price was taken from the old count, so the first refresh of the
        // day is free. From the third on the price stays at 20.
        door.r++;
        return { c: { ts: addTask(door).tasks.map(told), r: door.r } };
      }),
    CLAN_RECOVER_REQ: (_request, door, player) => {
      if (timeLeft(door.nextPower) > LENIENCE) return REFUSED;
      door.nextPower = Date.now() + MINUTE;
      const pushes = bagOf(player).give([{ k: Goods.power, v: 1 }]);
      return { body: { c: { rcd: MINUTE } }, pushes: pushes.news() };
    },
    CLAN_SEND_TRAVEL_REQ: ({ id, uid }, door, player) => {
      const pupil = pupilOf(player, uid);
      // A disciple travels once until clan.ts sets canTravel again on a new day, and a destination
      // takes one traveller at a time.
      if (!pupil?.canTravel || door.travels.some((travel) => travel.id === id)) return REFUSED;
      pupil.canTravel = false;
      depart(door, Number(id), pupil.uid);
      // The last entry is the journey just added, because depart appends.
      return { body: { utr: told(door.travels.at(-1)!), ud: pupilNews(pupil) } };
    },
    CLAN_TRAVELHURT_REQ: ({ id }, door, player) => {
      const travel = door.travels.find((one) => one.id === id);
      // Unlike a task, a journey must be over before its wound is reported. Destination 1 does no
      // harm.
      if (!travel || !isOver(travel)) return REFUSED;
      travel.h = true;
      const traveller = travel.id > 1 ? pupilOf(player, travel.uid) : undefined;
      if (traveller) traveller.hp = Math.max(1, traveller.hp - 20);
      return { body: { utr: { id, h: true }, ud: traveller && pupilNews(traveller) } };
    },
    CLAN_TRAVEL_REWARD_REQ: ({ id }, door, player) => {
      const travel = door.travels.find((one) => one.id === id);
      const pupil = pupilOf(player, travel?.uid);
      return paying(player, travel !== undefined && isOver(travel) && '', () => {
        door.travels = door.travels.filter((one) => one !== travel);
        // Experience depends on the clan's level, not on the destination, and the level is read
        // before prosper adds to the clan.
        const { clanexp, pupilexp } = tables.clan_clanlv[clanOf(player).lv]!;
        if (pupil) teach(pupil, pupilexp);
        return {
          ob: sumListItem(Object.values(travel?.rm ?? {}).flat()),
          ud: pupil && pupilNews(pupil),
          c: prosper(clanOf(player), clanexp),
        };
      });
    },
  },
  texts: {
    192: '领取',

    1260: '派遣',
    1491: '武力',
    1492: '智谋',
    1493: '魅力',
    1494: '均衡',
    7035: '{0}/{1}',
    7152: '刷新',
    9259: '进入',
    12458: '解锁',
    12539: '云游',
    12540: '山门',
    12541: '弟子由此下山：办事、云游，或护送镖车。<br/>归来之后，记得领取所得。',
    12542: '请选择云游的弟子',
    12543: '宗门经验 +{0}',
    12544: '弟子修为 +{0}',
    12545: '云游见闻',
    12546: '云游用时',
    12580: '出发',
    12584: '宗门任务',
    12586: '弟子云游',
    12585:
      '派出符合条件的弟子，消耗灵果即可开始；灵果每分钟恢复一枚。<br/>每分钟来一桩新任务，越难的耗时越久，奖励越多。<br/>任务中弟子可能受伤。',
    12587: '每名弟子每日可云游一次。<br/>途中每隔一段时间便有见闻，所得在归来后领取。',
    12588: '遣弟子下山办事，换取灵石与声望',
    12589: '弟子独自远游，沿途或有奇遇',
    12590: '放弃后任务将会消失，确定放弃？',
    12591: '立即完成',
    12592: '（简单）',
    12593: '（普通）',
    12594: '（困难）',
    12595: '（凶险）',
    12597: '领取',
    12608: '排在首位的弟子为队长',
    12609: '任务条件',
    12610: '派遣弟子',
    12611: '一键选择',
    12612: '派遣',
    12613: '<font color="0x4c773a">（{0}/{1}）</font>',
    12614: '<font color="0xbf4949">（{0}/{1}）</font>',
    12615: '选择弟子',
    12616: '至少需要{0}名弟子',
    12617: '没有符合条件的弟子',
    12618: '用时 {0}',
    12619: '灵果每{0}分钟恢复一枚',
    12620: '{0} 后有新任务',
    12621: '免费一次',
    12622: '凡品',
    12623: '良品',
    12624: '上品',
    12625: '极品',
    12626: '武力',
    12627: '智谋',
    12628: '魅力',
    12637: '任务已满',
    12638: '任务已足，暂不再来',
    12639: '尚未满足任务条件',
    12694: '是否花费{0}仙玉立即完成？',
    12790: '护送镖车得厚赏，也可拦截别家',
  },
  titles: {
    zm_fonts_title_sm_png: '山门',
    zm_fonts_title_rw_png: '宗门任务',
    zm_fonts_title_yy_png: '弟子云游',
  },
  pictures: {
    zm_img_smbg_jpg: { kind: 'backdrop', place: 'stairs' },
    zm_img_xjxx_png: {
      kind: 'banner',
      place: 'town',
      icon: 'brush-scroll',
      text: '宗门任务',
      size: [672, 320],
    },
    zm_img_yysj_png: { kind: 'banner', place: 'sea', icon: 'hiking', text: '弟子云游', size: [672, 320] },
    zm_img_zmhs_png: {
      kind: 'banner',
      place: 'desert',
      icon: 'covered-cart',
      text: '宗门护送',
      size: [672, 320],
    },
    zm_img_rwbanner_png: { kind: 'banner', place: 'town', icon: 'brush-scroll', text: '下山济世' },
    'zjm_img_biaoqian*_png': {
      kind: 'seal',
      icon: ['herbs-bundle', 'crossed-sabres', 'teapot', 'ogre'],
      tone: ['green', 'blue', 'purple', 'red'],
    },
    'zm_img_yy*_png': {
      kind: 'banner',
      place: ['town', 'autumn', 'forest'],
      icon: ['village', 'oak', 'bamboo'],
      size: [600, 300],
    },
    'zm_fonts_yy*_png': { kind: 'tag', text: PLACES, size: [150, 52] },
    zm_img_yybx_png: { kind: 'chest' },
    zm_mc_yy1: { motion: 'rising', tone: 'paper', size: [597, 330] },
    zm_mc_yy2: { motion: 'rising', tone: 'orange', size: [477, 215] },
    zm_mc_yy3: { motion: 'rising', tone: 'green', size: [597, 330] },
    zm_mc_cuifl2: { motion: 'rising', tone: 'mint', size: [597, 330] },
    yysz_mc_yyz: { motion: 'bob', icon: 'hiking', tone: 'paper', size: [110, 110] },
    yysz_mc_yyjs: { motion: 'bob', icon: 'flying-flag', tone: 'gold', size: [110, 110] },
  },
  visits: [
    busy('ClanDoorView'),
    busy('ClanDoorTaskView'),
    withClan('ClanDoorTaskSendView', { uid: 't3', id: 3 }),
    withClan('ClanDoorTaskWaiveView', 't1'),
    busy('ClanDoorTravelView'),
    withClan('ClanDoorTravelSendView', 1),
    busy('ClanDoorTravelSendView', 1),
    busy('ClanDoorTravelSendView', 2),
  ],
});
