/*
 * Lets chance encounters come to a sandbox player and settles the choice made in each. All
 * arrivals go through one function, which replaces the open encounters, restarts the pedlar's
 * clock and the count of decided ones, and moves the stories just used to the back of the queue.
 * The load reply and the pushes are built from the same state, with a pedlar whose time is up left
 * out. Settling an encounter removes it, counts towards the small mission and pays out according
 * to its type.
 */
import { bagOf } from '@sandbox/Bag';
import { paying, REFUSED } from '@sandbox/growth';
import { defineSandbox, type Opening } from '@sandbox/module';
import { endear } from '@sandbox/modules/social/lovers';
import { timeLeft } from '@sandbox/timeLeft';
import { ItemIds } from '@/common/config/ItemIds';
import { toPairList } from '@/framework/helpers/rewards';
import type { ChanceRow } from '@/game/module/growth/chance/ChanceConfig';
import { ChanceId, chanceType } from '@/game/module/growth/chance/ChanceConst';

const { stone, gold, vir, evi } = ItemIds;
/**
 * These ids are the keys of the encounters below, and the client sends them back as cid.
 */
const [RIDDLE, GAME, ALMS, PEDLAR, ERRAND] = [1, 2, 3, 1001, 4001];
const [TUNE, HERB, FUGITIVE] = [4, 5, 6];
const MISSION = 1;
const [VIRTUE, EVIL, GOODWILL] = [100, 50, 10];

/**
 * The meaning of reward depends on the type: a plain number for FEELING, a text with two amounts
 * for ZHANGMEN, and item pairs for the rest. Where key is given, it is the option that earns the
 * better outcome. The pedlar alone has a second price, cost1.
 */
const encounters: Record<number, ChanceRow & { nid: number }> = {
  [RIDDLE]: {
    ...{ nid: 9102, type: chanceType.FEELING, type2: chanceType.FEELING, reward: GOODWILL },
    ...{ key: 2, gender: 1 },
    ...{ picture: 'jy_img_scene1_jpg', name: 'jy_fonts_name1_png' },
    chat: '道友来得正好！{0}有一问参悟多年，始终不解：何物至柔，却能穿石？',
    ...{ option1: '是风', option2: '是水', option3: '是剑' },
    ...{ answer1: '风过无痕，怕是不对。', answer2: '上善若水！{0}受教了。', answer3: '剑乃至刚之物。' },
  },
  [GAME]: {
    ...{ nid: 103, type: chanceType.PLAY, type2: chanceType.PLAY, gender: 1 },
    ...{
      picture: 'jy_img_scene2_jpg',
      name: 'jy_fonts_name2_png',
      cost: `${stone}:100`,
      reward: `${stone}:200`,
    },
    chat: '来来来，与{0}赌一把大小，一百灵石一局！',
    ...{ option1: '押大', option2: '押小', answer1: '好手气，拿去！', answer2: '承让承让。' },
  },
  [ALMS]: {
    ...{
      nid: 101,
      type: chanceType.ZHANGMEN,
      type2: chanceType.ZHANGMEN,
      key: 1,
      reward: `ZXQI|${VIRTUE},${EVIL}`,
    },
    ...{ picture: 'jy_img_scene3_jpg', name: 'jy_fonts_name3_png' },
    chat: '山下村落遭了妖患，你可愿走一趟？',
    ...{ option1: '义不容辞', option2: '与我何干', answer1: '善。', answer2: '唉，道不同。' },
  },
  [TUNE]: {
    ...{ nid: 9101, type: chanceType.FEELING, type2: chanceType.FEELING, reward: GOODWILL },
    ...{ key: 3, gender: 1 },
    ...{ picture: 'jy_img_scene6_jpg', name: 'jy_fonts_name6_png' },
    chat: '{0}新谱一曲，总觉得末尾少了一声。道友听听，该添什么才好？',
    ...{ option1: '添一声松涛', option2: '添一声惊雷', option3: '什么也不添' },
    ...{
      answer1: '松涛太满，琴声便听不见了。',
      answer2: '哎呀，弦都惊断了一根。',
      answer3: '留白处自有余音……{0}明白了！',
    },
  },
  [HERB]: {
    ...{ nid: 9105, type: chanceType.FEELING, type2: chanceType.FEELING, reward: GOODWILL },
    ...{ key: 2, gender: 1 },
    ...{ picture: 'jy_img_scene7_jpg', name: 'jy_fonts_name7_png' },
    chat: '山下有人中了蛇毒。崖上三株草，{0}只来得及采一株，你说采哪株？',
    ...{ option1: '叶上带霜的', option2: '长在蛇窝旁的', option3: '花开得最艳的' },
    ...{
      answer1: '这是安神草，只能让他睡个好觉。',
      answer2: '相生相克，解药果然守在毒物旁！',
      answer3: '越艳的越毒，幸好先尝了一小口。',
    },
  },
  [FUGITIVE]: {
    ...{ nid: 104, type: chanceType.ZHANGMEN, type2: chanceType.ZHANGMEN },
    ...{ key: 1, reward: `ZXQI|${VIRTUE},${EVIL}` },
    ...{ picture: 'jy_img_scene8_jpg', name: 'jy_fonts_name8_png' },
    chat: '一只受伤的灵狐躲进了我的药篓，猎户循着血迹就到。道友，你看怎么办？',
    ...{ option1: '引开猎户', option2: '交给猎户' },
    ...{ answer1: '它回头看了你三次，才钻进林子里去。', answer2: '狐皮能换几两银子？唉。' },
  },
  [PEDLAR]: {
    ...{ nid: 104, type: ChanceId.PAID, cost: `${stone}:500`, cost1: `${gold}:20`, reward: '1004:3;1601:2' },
    ...{ picture: 'jy_img_scene4_jpg', name: 'jy_fonts_name4_png' },
    ...{ chat: '刚出炉的好东西，过时不候。', option1: '花{0}买下', answer1: '小友好眼力。' },
  },
  [ERRAND]: {
    ...{ nid: 101, type: ChanceId.GUIDE, missionid: MISSION, reward: `${stone}:2000;${gold}:10` },
    ...{ picture: 'jy_img_scene5_jpg', name: 'jy_fonts_name5_png' },
    ...{ chat: '修行不可闭门造车，去结一段机缘再来见我。', option1: '领取', answer1: '孺子可教。' },
  },
};

/** How long the pedlar stays. */
const STAY = 600_000;

/** What also has encounters come. */
const BRINGING = ['CHILD_ADVENTURE_REQ', 'MISSION_CHAPTER_REWARD_REQ'];
/** They bring one of these, and a new day brings two. */
const STORIES = [RIDDLE, GAME, TUNE, ALMS, HERB, FUGITIVE];

interface Chances {
  open: number[];
  /** Until when the pedlar is there. */
  leavesAt: number;
  /**
   * Encounters settled since the last offer. It is the progress of the mission and also what
   * unlocks the errand's reward.
   */
  decided: number;
  /** The stories in the order in which they come: whichever has come goes to the end. */
  stories: number[];
  /** How often something has brought one. */
  brought: number;
}

/**
 * Only the pedlar runs out of time. His id stays in open after that, so code that asks who is
 * present has to come through here and not read open directly.
 */
const isHere = ({ open, leavesAt }: Chances, id: number) =>
  open.includes(id) && (id !== PEDLAR || timeLeft(leavesAt) > 0);

const missionsOf = ({ decided }: Chances) => [{ id: MISSION, p: decided, f: Math.min(1, decided), g: 0 }];
/**
 * The value -1 stands for an encounter without a time limit; the pedlar gets his remaining time
 * instead.
 */
const news = (state: Chances) => ({
  cvs: state.open
    .filter((id) => isHere(state, id))
    .map((id) => ({ id, nid: encounters[id]?.nid, cd: id === PEDLAR ? timeLeft(state.leavesAt) : -1 })),
  mvos: missionsOf(state),
});
/**
 * Replaces whatever was open, so unsettled encounters are dropped and not added to. An empty list
 * clears them all.
 */
function offer(state: Chances, open = [RIDDLE, GAME, ALMS, PEDLAR, ERRAND]) {
  // Comparing false with true as 0 and 1 puts the stories being opened last, and as the sort is
  // stable the others keep their order: [1, 2, 4, 3, 5, 6] with 1 and 2 opened becomes [4, 3, 5,
  // 6, 1, 2]. toSorted makes a copy, which matters because fresh states share the STORIES array.
  const stories = state.stories.toSorted((one, other) => +open.includes(one) - +open.includes(other));
  return {
    CHANCE_PUSH: news(Object.assign(state, { open, stories, leavesAt: Date.now() + STAY, decided: 0 })),
  };
}

/** Encounters come with a new day, and to who ends a chapter of the main quest or sends the spirit child on a journey. */
export default defineSandbox<Chances>({
  state: () => ({ open: [], leavesAt: 0, decided: 0, stories: STORIES, brought: 0 }),
  veteran: (state) => void offer(state),
  // Leaves the queue at [2, 4, 3, 5, 6, 1] when it started fresh, so the next two stories in line
  // are GAME and TUNE.
  yesterday: (state) => void offer(state, [RIDDLE]),
  // The two stories are picked from the front of the queue before offer reorders it, so three days
  // in a row go through all six.
  newDay: (state) => offer(state, [...state.stories.slice(0, 2), PEDLAR, ERRAND]),
  // Acts only when nothing is visible, judged by news so that a pedlar who has left does not block
  // it. The counter moves only when something is brought: the first, fourth and seventh time bring
  // the pedlar too.
  sees: (request, _body, state) =>
    BRINGING.includes(request) && !news(state).cvs.length
      ? offer(state, [state.stories[0]!, ...(state.brought++ % 3 ? [] : [PEDLAR])])
      : undefined,
  stages: { 奇缘: { 降临: (state) => offer(state), 散去: (state) => offer(state, []) } },
  replies: {
    CHANCE_LOAD_REQ: (_request, state) => ({ body: news(state) }),
    CHANCE_GET_REQ: ({ cid, key }, state, player) => {
      const row = encounters[Number(cid)];
      // The errand stays shut until another encounter of the same offer has been decided.
      if (!row || !isHere(state, Number(cid)) || (cid === ERRAND && !state.decided)) return REFUSED;
      // Option 1 wins the game. The stake of 100 is paid either way, so a win of 200 leaves 100
      // more and a loss 100 less.
      const isLost = cid === GAME && key !== 1;
      // The pedlar takes stones by default and gold for option 2. Encounters without a cost pass
      // an empty text, meaning free.
      const reply = paying(player, (cid === PEDLAR && key === 2 ? row.cost1 : row.cost) ?? '', () => {
        // Whichever option was chosen, the encounter is used up and counted, so a wrong answer
        // cannot be tried again.
        state.open = state.open.filter((id) => id !== cid);
        state.decided++;
        const { type } = row;
        // The matching option gives 100 of one currency, any other option 50 of the other. This
        // goes straight into the bag, since the row's reward text is not a list of items.
        if (type === chanceType.ZHANGMEN)
          bagOf(player).give([key === row.key ? { k: vir, v: VIRTUE } : { k: evi, v: EVIL }]);
        // FEELING and ZHANGMEN are left out because their reward cannot be read as item pairs.
        const hasItems = !isLost && type !== chanceType.ZHANGMEN && type !== chanceType.FEELING;
        const ob = hasItems ? toPairList(String(row.reward ?? '')) : [];
        return { ob, play: cid === GAME ? key : 0, mvos: missionsOf(state) };
      });
      // Goodwill comes only with the right answer to a FEELING encounter; its pushes join those
      // already in the reply.
      if (row.type !== chanceType.FEELING || key !== row.key) return reply;
      return { ...reply, pushes: { ...reply.pushes, ...endear(player, row.nid, GOODWILL) } };
    },
  },
  tables: {
    chance_base: Object.fromEntries(Object.entries(encounters).map(([id, row]) => [id, { ...row }])),
    chance_gender: { 1: { male: '在下', female: '小女子' } },
    chance_mission: { [MISSION]: { count: 1, describe: '了结一段奇缘' } },
  },
  texts: {
    3043: '上一页',
    3044: '下一页',
    3141: '行囊已满，请先整理',
    6048: '每日子时，或完成一章主线，自有机缘',
    6049: '获得{0}×{1}',
    6050: '{0} / {1}',
    6052: '{0}对你的好感增加了{1}',
    6053: '机缘擦肩而过',
    6054: '你输掉了{0}×{1}',
    6075: '{0}不足',
    6120: '{0}不足，是否前往充值？',
    6141: '你与{0}结下善缘',
    6142: '灵根经验增加了{0}',
    6143: '{0}增加了{1}',
    6160: '{0} 后离去',
    6162: '已获得',
    9162: '{0}<font color="0x4c773a">（{1}/{2}）</font>',
    9164: '尚未达成',
    9165: '{0}<font color="0xbf4949">（{1}/{2}）</font>',
    9166: '未完成',
  },
  pictures: {
    'jy_img_scene*_jpg': {
      kind: 'banner',
      size: [592, 300],
      place: ['spring', 'town', 'mountains', 'forest', 'heaven', 'night', 'summer', 'winter'],
      icon: 'waterfall rolling-dices village tripod scroll-unfurled guqin herbs-bundle fox'.split(' '),
    },
    'jy_fonts_name*_png': {
      kind: 'title',
      text: '溪畔问道 市井赌局 掌门相托 云游药商 长老指点 月下琴音 崖上采药 灵狐避难'.split(' '),
    },
    jy_img_none_png: { kind: 'hero', icon: 'ruyi', tone: 'green' },
  },
  visits: [
    ...[RIDDLE, PEDLAR, ERRAND, TUNE, HERB, FUGITIVE].map((id) => ({
      open: ['ChanceView'] satisfies Opening,
      // The game is opened next to each of these encounters except the pedlar, who is shown alone.
      given: (state: Chances) =>
        void offer(
          state,
          [id, GAME].filter((one) => one === id || id !== PEDLAR),
        ),
    })),
    ['ChanceView'],
  ],
});
