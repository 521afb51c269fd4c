/*
 * Keeps the progress of a list of goals, pays their rewards and tells the client what has changed.
 * Goals with a request name are counted in `sees` as requests go by, while the cultivation goals
 * are compared with the player's current year when a reward is claimed. Claiming marks the record
 * as taken, which can bring a later goal into view, and the reply names it. The list of goals is
 * the source of the records, the quests and the table, joined by an id that is the place in the
 * list counted from 1.
 */
import { bagOf } from '@sandbox/Bag';
import { isNewcomer } from '@sandbox/levelOf';
import { defineSandbox, type Player, type Reply, type Row } from '@sandbox/module';
import { yearOf } from '@sandbox/modules/growth/cultivation';
import { advance, newProgress, type Progress, type Quest } from '@sandbox/quests';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { toPairList } from '@/framework/helpers/rewards';
import type { MessageName } from '@/framework/ids/ProtoType';
import { AchievementType, AchievementType2 } from '@/game/module/home/achievement/AchievementConfig';

/**
 * The answer for an id that is unknown, not reached or already rewarded.
 */
const NOT_REACHED = 403;

const { CULT, CAVE, EXP } = AchievementType;
const { PackView, Shop, FishingView, ArenaView, DanFangMainView, Depot, Sect } = ViewMapingIndex;

/** Name, goal, what the log says, how much it takes, the request that counts, and the rest of the row. */
type Goal = [name: string, task: string, des: string, complete: number, by: MessageName | '', columns: Row];

/**
 * Order is meaning here: `last` names the id of the goal before, and the great deeds have to
 * follow the first ten. A row put in the middle would shift the ids after it.
 */
const goals: Goal[] = [
  ['初窥门径', '修炼满十年', '初窥修行门径', 10, '', { type: CULT, type2: AchievementType2.XIULIAN }],
  ['百年苦修', '修炼满百年', '苦修百载', 100, '', { type: CULT, type2: AchievementType2.XIULIAN, last: 1 }],
  ['丹不离口', '服用十枚丹药', '尝遍百丹', 10, 'ITEM_BACKPACK_USE_REQ', { type: CULT, go: PackView }],
  ['井井有条', '整理两次行囊', '行囊井井有条', 2, 'ITEM_BACKPACKZL_REQ', { type: CULT, go: PackView }],
  ['采买有方', '在坊市购买三件物品', '坊市常客', 3, 'STORE_BUY_REQ', { type: CAVE, go: Shop }],
  ['轻装上路', '点选杂物，出售五件', '身无长物', 5, 'ITEM_BACKPACKSELL_REQ', { type: CAVE, go: PackView }],
  ['一竿风月', '钓起一尾鱼', '初识垂纶之趣', 1, 'FISHING_PULL_REQ', { type: EXP, go: FishingView }],
  [
    '烟波钓叟',
    '钓起二十尾鱼',
    '烟波深处一钓叟',
    20,
    'FISHING_PULL_REQ',
    { type: EXP, go: FishingView, last: 7 },
  ],
  ['初登剑台', '在论剑台挑战一次', '初登论剑台', 1, 'COMPETITIVE_MATCH_REQ', { type: EXP, go: ArenaView }],
  ['门派翘楚', '在门派晋升三次', '门派之中崭露头角', 3, 'SECTS_UPPOS_REQ', { type: EXP, go: Sect }],
  [
    '千年苦修',
    '修炼满一千年',
    '苦修千载',
    1000,
    '',
    { type: CULT, type2: AchievementType2.XIULIAN, last: 2 },
  ],
  [
    '与天同寿',
    '修炼满三千年',
    '寿与天齐',
    3000,
    '',
    { type: CULT, type2: AchievementType2.XIULIAN, last: 11 },
  ],
  [
    '丹香百里',
    '炼成一百颗丹药',
    '丹香飘出百里',
    100,
    'PRODUCT_ALCPRO_REQ',
    { type: CAVE, go: DanFangMainView },
  ],
  ['广厦千间', '在仓库扩建十次', '仓廪充实', 10, 'RESOURCE_UPLV_REQ', { type: CAVE, go: Depot }],
  [
    '剑台宿将',
    '在论剑台挑战一百次',
    '百战论剑台',
    100,
    'COMPETITIVE_MATCH_REQ',
    { type: EXP, go: ArenaView, last: 9 },
  ],
];
/**
 * Goals without a request get no quest, so the cultivation ones at 1, 2, 11 and 12 are not
 * counted.
 */
const quests: Record<number, Quest> = Object.fromEntries(
  goals.flatMap(([, , , count, by], index) => (by ? [[index + 1, { count, by }]] : [])),
);
/** The last ones take years. */
const FOR_VETERANS = 11;
/**
 * Item and amount are joined as text: id 3 gives `79001:600;1004:2`, and id 11 gives
 * `79000:220;1007:3`.
 */
const reward = (id: number) =>
  id < FOR_VETERANS ? `79001:${id * 200};100${(id % 5) + 1}:2` : `79000:${id * 20};1007:3`;
/**
 * Shared by the table and the titles, so that each goal's picture finds its name.
 */
const picture = (index: number) => `cj_fonts_cj${index + 1}_png`;

/** How often a small deed has to be done at most. */
const SMALL = 5;

interface State {
  records: Progress[];
  /** The year of the player's cultivation in which each was reached, by id. */
  years: Record<number, number>;
  /** When rewards were taken, by id. */
  fids: Record<number, number>;
}

/** Great deeds are told of once the reward of the small one before them is taken. */
function isTold({ id }: Progress, { records }: State): boolean {
  // A goal without `last` matches no record and has nothing before it.
  const before = records.find((record) => record.id === goals[id - 1]![5].last);
  // The first ten are told in any case, even those with `last`. Number 15 follows 9 and stays
  // hidden until that reward is taken, while 13 and 14 have nothing to wait for.
  return id < FOR_VETERANS || !before || Boolean(before.g);
}

/** Only those that are reached tell when. */
const achs = (records: readonly Progress[], years: State['years']) =>
  records.map(({ id, p, g }) => ({ i: id, p, w: g, a: false, ...(years[id] && { f: years[id] }) }));

/** Takes the reward of what is reached, as often as it is due. */
function claim(id: unknown, state: State, player: Player, times = 1): Reply {
  const { records, years, fids } = state;
  const record = records.find((entry) => entry.id === id);
  // A record with `g` set has been rewarded, so a second claim ends here.
  if (!record || record.g) return { state: NOT_REACHED };
  const [, , , complete, , { type2 }] = goals[record.id - 1]!;
  // The year is read at the moment of the claim, because no request marks these goals as reached;
  // the others rely on the flag set by counting.
  const isReached = type2 === AchievementType2.XIULIAN ? yearOf(player) >= complete : record.f;
  if (!isReached) return { state: NOT_REACHED };
  // Has to come before `next` is worked out: `isTold` reads this mark, and without it a following
  // great deed would stay hidden.
  record.g = 1;
  // Cultivation goals have no year on record; the one they ask for is also the one in which they
  // were reached, such as 100.
  const reachedAt = years[record.id] ?? complete;
  fids[record.id] = reachedAt;
  // Doubling applies to each item: id 3 with two times gives 1200 and 4.
  const ob = toPairList(reward(record.id)).map(({ k, v }) => ({ k, v: v * times }));
  const next = records.filter((one) => goals[one.id - 1]![5].last === record.id && isTold(one, state));
  const body = { achs: achs(next, years), fids: { [record.id]: reachedAt }, ob };
  return { body, pushes: bagOf(player).give(ob).news() };
}

/** Achievements that count what the player does. */
export default defineSandbox<State>({
  state: (player) => {
    const records = goals.map((_, index) => newProgress(index + 1));
    const years: State['years'] = {};
    // A newcomer runs through an empty list here, which leaves the records as they were made.
    for (const record of isNewcomer(player) ? [] : records) {
      // Whoever has played before did the small deeds long ago, and is on his way to the great ones.
      const { count = 0 } = quests[record.id] ?? {};
      // A count of up to 5 is complete, a larger one stands at 60 percent: 10 becomes 6 and 100
      // becomes 60.
      record.p = count > SMALL ? Math.floor(count * 0.6) : count;
      // The first check keeps goals without a quest open, as their 0 of 0 would pass for complete.
      record.f = Number(count > 0 && record.p === count);
      // Places the deed halfway through the player's cultivation, rounded up.
      if (record.f) years[record.id] = Math.ceil(yearOf(player) / 2);
    }
    return { records, years, fids: {} };
  },
  yesterday: (state, player) => {
    // Tries each goal; those not reached are turned down inside `claim` and stay as they are.
    for (const { id } of state.records) claim(id, state, player);
  },
  replies: {
    ACHIEVE_LOAD_REQ: (_request, state) => {
      const told = state.records.filter((record) => isTold(record, state));
      return { body: { achs: achs(told, state.years), fids: state.fids } };
    },
    ACHIEVE_REWARD_REQ: ({ id }, state, player) => claim(id, state, player),
    // Who has watched the advert to its end gets everything twice.
    ACHIEVE_ADVERTISE_REWARD_REQ: ({ id, ad }, state, player) => claim(id, state, player, ad ? 2 : 1),
  },
  sees: (request, body, state, player) => {
    const moved = advance(quests, state.records, request, body);
    // The year must be noted before `achs` builds the push, which takes it from here.
    for (const { id, f } of moved) if (f) state.years[id] = yearOf(player);
    // Progress of a hidden great deed is kept but not pushed.
    const told = moved.filter((record) => isTold(record, state));
    return told.length ? { ACHIEVE_PUSH: { achs: achs(told, state.years) } } : undefined;
  },
  tables: {
    achieve_achieve: Object.fromEntries(
      goals.map(([name, task, des, complete, , columns], index) => [
        index + 1,
        {
          id: index + 1,
          name,
          task,
          des,
          complete,
          display: 1,
          type2: 9,
          reward1: reward(index + 1),
          img: picture(index),
          ...columns,
        },
      ]),
    ),
  },
  texts: {
    303: '洞府',
    304: '历练',
    305: '{0}',
    306: '{0}/{1}',
    307: '领取',
    310: '<font color="0x833f03">第 {0} 年</font>　{1}',
    311: '问道录',
    12404: '观影领取',
  },
  pictures: {
    fs_img_bg_jpg: { kind: 'backdrop', place: 'pillars', tone: 'purple' },
    fs_btn_rz_png: { icon: 'brush-scroll', tone: 'paper' },
    'cj_fonts_cj*_png': { kind: 'feat' },
  },
  titles: {
    fs_fonts_cjzl_png: '成就之路',
    ...Object.fromEntries(goals.map(([name], index) => [picture(index), name])),
  },
  visits: [
    ['FlyUpBuild'],
    {
      open: ['FlyUpLog'],
      given: ({ records, years }) => {
        // These are ids 3 to 7, with years from 360 to 840, enough to fill the log.
        for (const record of records.slice(2, 7)) {
          record.p = 20;
          years[record.id] = record.id * 120;
        }
      },
    },
  ],
});
