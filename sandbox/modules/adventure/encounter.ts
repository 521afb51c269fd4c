/*
 * Deals out small encounters in which the player picks one of several choices, each with its own
 * ending, reward, price or fight. The state holds the waiting encounters and a count of all dealt
 * so far, from which the next key and story follow. An answer looks up story and choice, takes the
 * price, removes the encounter and gives the reward; a dungeon fight adds a new one through sees.
 * The tables are derived from the same stories, so the order of stories and choices decides the
 * ids on both sides.
 */
import { bagOf } from '@sandbox/Bag';
import { fightReport } from '@sandbox/fights/fightReport';
import { numbered, REFUSED, SHORT } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { alone, type MonsterName } from '@sandbox/modules/common/common-npcs';
import { ItemIds } from '@/common/config/ItemIds';
import { toPairList } from '@/framework/helpers/rewards';
import type { Encounter } from '@/game/module/adventure/encounter/EncounterModel';

const ALMS = `${ItemIds.stone}:50`;

/** What the player can do: the kind and the label of the button, how it ends, and what that brings or costs. */
interface Choice {
  /**
   * A number, a bar and the label. In the stories below, 2 goes with a price, 4 with a foe and 1
   * with neither; {0} in a label stands where a price is named.
   */
  option: string;
  story: string;
  gains?: string;
  price?: string;
  foe?: MonsterName;
}

/**
 * An encounter refers to its story by position, counted from 1, so moving an entry changes what a
 * waiting encounter shows and which ending belongs to it.
 */
const stories: { name: string; npcname: string; image: string; chat: string; choices: Choice[] }[] = [
  {
    name: '路遇老者',
    npcname: '赶路老者',
    image: 'npc_head_m_60_png',
    chat: '小友留步。老朽赶了三天的路，囊中羞涩，可否周济一二？',
    choices: [
      {
        option: '2|赠他{0}',
        story: '老者收下{0}，哈哈一笑，塞给你一只丹瓶便不见了。',
        gains: '1007:1',
        price: ALMS,
      },
      { option: '1|陪他说说话', story: '你听他絮叨半日，临别得了几株草药。', gains: '1104:3' },
      { option: '1|不予理会', story: '你径自走开。回头望时，路旁已空无一人。' },
    ],
  },
  {
    name: '林中妖狐',
    npcname: '妖狐',
    image: `npc_beast_${alone('fox')}_png`,
    chat: '这星辰砂是我捡来的，凭什么还你？',
    choices: [{ option: '4|拔剑', story: '妖狐不敌，丢下所窃之物遁走。', gains: '1204:2', foe: 'fox' }],
  },
  {
    name: '山道塌方',
    npcname: '采药少女',
    image: 'npc_head_f_14_png',
    chat: '山道塌了，我的药篓滚下坡去。你肯替我拾回来么？',
    choices: [
      { option: '1|下坡去拾', story: '药篓失而复得，她分了你一把新采的月见花。', gains: '1103:3' },
      { option: '1|劝她早些回家', story: '她望了望天色，点点头走了。' },
    ],
  },
  {
    name: '断桥',
    npcname: '赶路书生',
    image: 'npc_head_m_32_png',
    chat: '桥断了，天黑前我须赶到对岸。道友可能渡我一程？',
    choices: [
      { option: '1|御剑送他过河', story: '他连声道谢，以随身的符纸相赠。', gains: '1302:2' },
      { option: '1|指他绕路而行', story: '他背起书箱，沿河去了。' },
    ],
  },
  {
    name: '松下残局',
    npcname: '松下棋客',
    image: 'npc_head_m_40_png',
    chat: '这一局僵了三日。你来替我落一子，如何？',
    choices: [
      { option: '1|落子天元', story: '棋客抚掌大笑，以丹药相谢。', gains: '1004:2' },
      {
        option: '1|观棋不语',
        story: '他独自沉吟，不再抬头。你看出几分道理，拾得一枚丹药。',
        gains: '1005:1',
      },
    ],
  },
  {
    name: '古战场',
    npcname: '白骨将',
    image: `npc_beast_${alone('skeleton')}_png`,
    chat: '三百年了，终于有人来试我的剑。',
    choices: [
      { option: '4|拔剑', story: '白骨散落一地，其中一块寒铁犹带剑气。', gains: '1203:3', foe: 'skeleton' },
      { option: '1|躬身退去', story: '身后剑鸣渐远，终不可闻。' },
    ],
  },
  {
    name: '迷路道童',
    npcname: '小道童',
    image: 'npc_head_boy_1_png',
    chat: '师父让我来采茯苓，可我连来时的路都忘了……',
    choices: [
      { option: '1|送他回山', story: '道童的师父亲自出迎，回赠茯苓数枚。', gains: '1105:2' },
      {
        option: '2|给他{0}作盘缠',
        story: '道童收下{0}，临走塞给你几张清心符。',
        gains: '1301:5',
        price: ALMS,
      },
    ],
  },
  {
    name: '夜雨茶棚',
    npcname: '茶棚老板娘',
    image: 'npc_head_f_19_png',
    chat: '雨大，进来喝碗热茶罢。本店不收银钱，只收故事。',
    choices: [
      { option: '1|讲一段历练', story: '她听得入神，临别包了几粒丹药给你。', gains: '1002:3' },
      { option: '1|喝完便走', story: '茶汤入腹，一身寒气尽消。' },
    ],
  },
];
/**
 * Joins the digits instead of adding: story 3 with choice 2 gives 32. This stays unique as long as
 * no story has ten choices or more.
 */
const endingId = (story: number, choice: number) => Number(`${story}${choice}`);

/** The encounter that comes after so many others: the stories take turns. */
const after = (met: number): Encounter => ({ k: met + 1, v: 1 + (met % stories.length) });
/**
 * The first encounters in turn: meet(2) gives keys 1 and 2 with stories 1 and 2. With eight
 * stories, key 9 comes back to story 1.
 */
const meet = (count: number) => Array.from({ length: count }, (_, met) => after(met));

/** Two encounters wait at first, and each run through the dungeon brings another. */
export default defineSandbox<{ ads: Encounter[]; met: number }>({
  // met must equal the number already dealt, or the next key would repeat one or leave a gap.
  state: () => ({ ads: meet(2), met: 2 }),
  replies: {
    ADVEANTURE_LOAD_REQ: (_request, { ads }) => ({ body: { ads } }),
    ADVEANTURE_OPT_REQ: ({ uid, opt }, state, player) => {
      // An unknown uid gives story 0, which finds no entry in stories, so the request ends in the
      // refusal below.
      const story = state.ads.find(({ k }) => k === uid)?.v ?? 0;
      const choice = stories[story - 1]?.choices[Number(opt) - 1];
      const bag = bagOf(player);
      if (!choice) return REFUSED;
      const [ob, cob] = [toPairList(choice.gains), toPairList(choice.price)];
      // Paying comes before the encounter is removed: a player who is short keeps it and can
      // choose again.
      if (!bag.pay(cob)) return SHORT;
      state.ads = state.ads.filter(({ k }) => k !== uid);
      // The report is only there to be shown; the reward below is given whatever it contains.
      const rst = choice.foe
        ? fightReport(player, { foe: { group: alone(choice.foe) }, ground: 'wilds_forest' })
        : undefined;
      const end = endingId(story, Number(opt));
      return { body: { ad: uid, end, ob, cob, rst }, pushes: bag.give(ob).news() };
    },
  },
  sees: (request, _body, state) => {
    // Only a dungeon fight counts, and nothing is added while three or more are waiting.
    if (request !== 'DRAGON_FIGHT_REQ' || state.ads.length > 2) return undefined;
    // after takes the old count and the increment follows: with met at 2, key 3 is dealt and met
    // becomes 3.
    state.ads.push(after(state.met++));
    return { ADVEANTURE_PUSH: { ads: state.ads } };
  },
  tables: {
    adventure_adventure: numbered(
      stories.map(({ choices, ...story }) => ({
        ...story,
        ...Object.fromEntries(
          choices.flatMap(({ option, price = 0 }, index) => [
            [`option${index + 1}`, option],
            [`event${index + 1}`, price],
          ]),
        ),
      })),
    ),
    adventure_ending: Object.fromEntries(
      stories.flatMap(({ choices }, index) =>
        choices.map(({ story }, choice) => [endingId(index + 1, choice + 1), { story }]),
      ),
    ),
  },
  texts: {
    3045: '机缘未至',
    3046: '多去秘境走走，或有奇遇',
    3135: '确定',
    3251: '机缘',
    3253: '获得 {0} × {1}',
    3255: '一无所获',
  },
  pictures: { qy_img_kong_png: { kind: 'banner', size: [540, 200], place: 'dusk', icon: 'falling-leaf' } },
  visits: [
    { open: ['Encounter'], given: (state) => void Object.assign(state, { ads: meet(6), met: 6 }) },
    ['EncounterEmpty'],
  ],
});
