/*
 * Tells short tales as a graph of numbered nodes and keeps a player's place in it. nodesOf lays
 * the tales out as nodes, and pathFrom follows them up to a choice or the end. Beginning a tale
 * tells its opening at once. The answer to the choice brings one line and queues the rest in
 * `ahead`, which the beat then tells with pauses; after the ending a letter goes out. Tale 0 can
 * come back with a new day, the others follow one another as the player's level allows.
 */
import type { PlaceName } from '@sandbox/art/settings';
import { REFUSED } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { isNewcomer, levelOf } from '@sandbox/levelOf';
import { defineSandbox, type Player, type Reply } from '@sandbox/module';
import { satFor } from '@sandbox/modules/player/avatar';
import { mailTo } from '@sandbox/modules/social/mail';
import { person } from '@sandbox/people';
import { ItemIds } from '@/common/config/ItemIds';
import type { ItemPair } from '@/framework/helpers/rewards';
import { type StoryNode, StoryType } from '@/game/module/adventure/story/StoryConfig';

const END = -1;
/** How long a line is read, and how long what has ended stays before the next tale. */
const PACE = 1500;
const REST = 60_000;

/**
 * `player` is a kind of line here; functions below with a `player` parameter mean the person.
 */
const { npc, me, select, desc, player } = StoryType;
type Line = Pick<StoryNode, 'type' | 'text'> & Partial<StoryNode>;
const elder = (text: string, more?: Partial<StoryNode>): Line => ({
  type: npc,
  name: '青云长老',
  image: 'npc_head_m_45_png',
  text,
  ...more,
});
/** What the narrator says, and where that is, if the story comes to another place. */
const tells = (text: string, place?: string): Line => ({ type: desc, text, ...(place && { place }) });
const says = (text: string): Line => ({ type: me, text });
const companion = (text: string): Line => ({ type: player, text });

const places = {
  jq_img_houshan_jpg: 'pillars',
  jq_img_xingye_jpg: 'stars',
  jq_img_zhulin_jpg: 'grove',
  jq_img_hantan_jpg: 'tarn',
  jq_img_tianmen_jpg: 'palace',
} as const satisfies Record<string, PlaceName>;
const [HILLS, NIGHT, GROVE, POOL, HEAVEN] = Object.keys(places);

/** A tale with one choice: what leads to it, what is answered to each option, and how it ends. */
interface Tale {
  /** From this level on it is told. */
  level: number;
  opening: Line[];
  /**
   * The option texts are joined by '|' in the choice node, so none may contain that sign. `isOver`
   * ends the tale after the answer, without the ending and therefore without the letter.
   */
  options: [said: string, answer: Line[], isOver?: boolean][];
  ending: Line[];
  /** What the elder writes after the ending, and how many minutes of sitting his gift is worth. */
  letter: { title: string; content: string; minutes: number; gift: ItemPair };
}

/**
 * The place in this list is part of the node ids and of State.tale: 0 is the tale of the day, and
 * goOn moves from 1 upwards by one, so the levels have to rise from there.
 */
const tales: Tale[] = [
  // One for each day, once those of the leaf are told.
  {
    level: 1,
    opening: [
      tells('暮色四合，青云长老独立山门前，似在等人。'),
      elder('{0}，后山的封印松动了，你可察觉？'),
      says('昨夜我确曾听见异响。'),
      companion('我也听见了，愿与道友同去。'),
    ],
    options: [
      ['这就动身', [elder('好！万事小心，不可逞强。')]],
      [
        '容我再准备一日',
        [elder('也罢，磨刀不误砍柴工。', { group: 1 }), tells('长老拂袖而去，山风渐起。')],
        true,
      ],
    ],
    ending: [
      tells('月上中天，你与同门御剑直抵后山，封印上已裂开一线。', HILLS),
      companion('我来守住阵眼，裂痕便交给道友！'),
      says('好，看我剑诀！'),
      tells('剑光落处，裂痕合拢，后山重归寂静。青云长老的谢礼，已寄往你的信箱。'),
    ],
    letter: {
      title: '后山谢礼',
      content: '封印已固，此番多亏道友。区区谢礼，还望笑纳。',
      minutes: 60,
      gift: { k: ItemIds.gold, v: 20 },
    },
  },
  // The leaf that lay in the player's hand when he woke.
  {
    level: 1,
    opening: [
      tells('天刚亮，山门前扫落叶的老人忽然停了帚。'),
      elder('{0}，把手摊开。'),
      says('长老怎知我掌中有一枚青叶？'),
      elder('昨夜钟响，满山只有你一人抬头。'),
    ],
    options: [
      ['长老也听见了？', [elder('六十年前听过一回。那天醒来，我手里也攥着一枚。')]],
      ['这叶子是什么？', [elder('问心叶。不认灵根，不认出身，只认听得见钟声的人。')]],
    ],
    ending: [
      elder('行囊里那册《引气诀》，今日便参悟了罢。'),
      elder('待你到了炼气五重，叶上会生出第一道叶脉，那时我再来寻你。'),
    ],
    letter: {
      title: '几枚丹药',
      content: '老夫当年入门时，也是从聚气丹吃起的。收好叶子，莫与人说。',
      minutes: 10,
      gift: { k: 1001, v: 2 },
    },
  },
  {
    level: 5,
    opening: [
      tells('夜里，掌中青叶微微发热，叶上多了一道金线。', NIGHT),
      says('长老，这叶脉弯弯曲曲，像是一条路。'),
      elder('正是后山的路。走到尽头，有一口沉在寒潭里的钟。'),
    ],
    options: [
      ['今夜便去看看', [elder('急什么？潭边的妖物，一口便能吞下一个炼气弟子。')]],
      ['钟怎会在水里？', [elder('三百年前，有人不愿它再响，连人带钟，一并沉了下去。')]],
    ],
    ending: [
      elder('历练之地已为你而开，先去磨一磨剑。'),
      elder('炼气十重时，叶子会问你一句话。想好了再答。'),
    ],
    letter: {
      title: '路上的干粮',
      content: '外出历练，最忌空着肚子。这些粮食够你走一程，莫要逞强。',
      minutes: 15,
      gift: { k: ItemIds.food, v: 200 },
    },
  },
  {
    level: 10,
    opening: [
      tells('你正入定，忽听青叶开口，声音竟与你自己一般无二。', GROVE),
      tells('“修仙、修道、修魔，三条路都到得了钟前。你走哪一条？”'),
    ],
    options: [
      ['我心中已有答案', [elder('那便去应它。这一问，旁人替你答不得。')]],
      ['三条路有何不同？', [elder('修道者守得稳，修仙者闪得快，修魔者攻得狠。三道相克，却无高下。')]],
    ],
    ending: [elder('行囊的“经脉”之中，有一页“道心”，便在那里立誓。'), elder('筑基之后，我陪你走一趟后山。')],
    letter: {
      title: '一壶茶',
      content: '道心既定，便是真正的修士了。择道之后，以此茶静心，道心自会精进。',
      minutes: 20,
      gift: { k: itemIds('growth', 'Turnjob')(1), v: 4 },
    },
  },
  {
    level: 15,
    opening: [
      tells('月上中天，叶上的金线连成一片，直指后山寒潭。', POOL),
      companion('我也看见那道光了，愿与道友同去。'),
      elder('潭底守钟的，正是当年沉钟之人。他不认得活人，只认得叶子。'),
    ],
    options: [
      [
        '举起青叶',
        [
          tells('青光一圈一圈漫过水面，直照到潭底那口钟上。'),
          tells('潭中人影怔了许久，向你一揖，让开了路。'),
        ],
      ],
      [
        '拔剑上前',
        [
          tells('水面无声裂开，潭中人影也缓缓抬起了剑。'),
          tells('第一剑，浪花凝作冰棱；第二剑，满潭月影碎成银鳞。'),
          says('第三剑，我接着！'),
          tells('剑尖停在眉心一寸之外。他忽然收手：“你手里……也有叶子？”'),
        ],
      ],
    ],
    ending: [
      tells('水落钟出。钟身刻满了名字，最末一行墨迹未干，正是你的。'),
      elder('名字下面还空着。待你结丹之日，来敲它一声。'),
    ],
    letter: {
      title: '潭边拾得',
      content: '你走之后，潭水退了三尺，露出这些东西。想来是守钟人留给你的。',
      minutes: 30,
      gift: { k: ItemIds.gold, v: 20 },
    },
  },
  {
    level: 21,
    opening: [
      tells('结丹那夜，你独自走到潭边。青叶离掌而起，轻轻贴上钟身。', POOL),
      elder('钟有九响，一境一响。第一响在你梦里，第二响在你筑基之夜。'),
      elder('这第三响，由你亲手来敲。'),
    ],
    options: [
      ['用力敲下去', [tells('钟声荡开，云海翻涌，群山的灯火一盏一盏亮了起来。')]],
      ['轻轻叩一声', [tells('声音极轻，却传得极远。群山的灯火一盏一盏亮了起来。')]],
    ],
    ending: [
      tells('云开一线。极高极远之处，竟有另一口钟，应了一声。', HEAVEN),
      says('天上……有人听见了！'),
      elder('那是飞升的前辈，在等后来的人。九响过后，天门自开。'),
      elder('还有六响，{0}。慢慢来，老夫也等着听。'),
    ],
    letter: {
      title: '第三响',
      content: '六十年了，老夫终于又听见钟声。余下六响，一境一响，飞升之日再与你共饮。',
      minutes: 60,
      gift: { k: ItemIds.gold, v: 50 },
    },
  },
];

/** Each line leads to the one below it, the last one to what is named. */
const linked = (lines: readonly Line[], first: number, next: number): StoryNode[] =>
  lines.map((line, place) => {
    const id = first + place;
    return { ...line, id, next: place < lines.length - 1 ? id + 1 : next };
  });

/**
 * A hundred ids belong to a tale: tale 0 starts at 1, tale 2 at 201. More than 100 nodes would run
 * into the next tale.
 */
const firstOf = (tale: number) => tale * 100 + 1;
/** The tale of the pool. */
const LAKE = tales.findIndex(({ opening }) => opening[0]?.image === POOL);

/**
 * Ids run through the opening, the choice, the answers one option after another, then the ending.
 * In tale 0 the opening takes 1 to 4, the choice is 5, the answers are 6 and 7 to 8, and the
 * ending is 9 to 12. Node 5 leads to '6,7', node 6 on to 9, and node 8 to END because that option
 * is over.
 */
function nodesOf({ opening, options, ending }: Tale, tale: number): StoryNode[] {
  const choice = firstOf(tale) + opening.length;
  const answers = options.map(([, answer], option) => {
    const before = options.slice(0, option).flatMap(([, lines]) => lines);
    return { answer, first: choice + 1 + before.length };
  });
  const last = choice + 1 + options.flatMap(([, answer]) => answer).length;
  return [
    ...linked(opening, firstOf(tale), choice),
    {
      id: choice,
      type: select,
      text: options.map(([said]) => said).join('|'),
      next: answers.map(({ first }) => first).join(),
    },
    ...answers.flatMap(({ answer, first }, option) =>
      linked(answer, first, options[option]![2] ? END : last),
    ),
    ...linked(ending, last, END),
  ];
}

const nodes = new Map(tales.flatMap(nodesOf).map((node) => [Number(node.id), node]));
/** The letters by the last lines of their tales. */
const letters = new Map(tales.map((tale, index) => [Number(nodesOf(tale, index).at(-1)!.id), tale.letter]));

interface State {
  /**
   * The last node told: a choice waiting for its answer, a line while more is ahead, or END when
   * the tale is over.
   */
  nid: number;
  records: number[];
  /** The tale that was begun last; the one of each day is 0. */
  tale: number;
  /** What is still to be told, and when the next line comes. */
  ahead: number[];
  tellsAt: number;
}

/** The nodes from one on, up to a choice or the end. */
function pathFrom(first: number): number[] {
  const path = [first];
  // A choice stops the walk because its `next` is a list. From 1 this gives 1 to 5; from 6 it
  // gives 6, 9, 10, 11, 12 and END, which is in the path though it has no node.
  for (let node = nodes.get(first); node && node.type !== select; node = nodes.get(path.at(-1)!))
    path.push(Number(node.next));
  return path;
}

function tell(state: State, path: readonly number[]): void {
  state.nid = path.at(-1)!;
  state.records.push(...path.filter((nid) => nid !== END));
}

function begin(tale: number): State {
  const state: State = { nid: END, records: [], tale, ahead: [], tellsAt: 0 };
  tell(state, pathFrom(firstOf(tale)));
  return state;
}

function beginAnew(state: State, tale: number): Reply['pushes'] {
  // Refills the given object, so the caller's state changes; the records and the queue of the
  // former tale are gone.
  const { records } = Object.assign(state, begin(tale));
  return { STORY_PUSH: records.map((nid, place) => (place ? { nid } : { nid, replace: 1 })) };
}

/**
 * An empty queue isn't enough, as it is empty too while a choice waits.
 */
const isOver = ({ nid, ahead }: State) => nid === END && !ahead.length;

/** The tale of the leaf goes on with the player's realm, a while after its last part. */
function goOn(state: State, player: Player): Reply['pushes'] {
  // This is 0 for the tale of the day and undefined after the last one, and both stop at the next
  // line.
  const next = state.tale && tales[state.tale + 1];
  if (!next || !isOver(state) || Date.now() < state.tellsAt || levelOf(player) < next.level) return undefined;
  return beginAnew(state, state.tale + 1);
}

/**
 * The exp is reckoned when the letter is written, from the player as he is then; the gift is fixed
 * by the tale.
 */
const write = (player: Player, { title, content, minutes, gift }: Tale['letter']) =>
  mailTo(player, {
    title,
    cn: '青云长老来信{0}',
    content,
    desc: content,
    r: [{ k: ItemIds.exp, v: satFor(minutes, player) }, gift],
  });

/** Short tales with a choice each. What follows that comes line by line. */
export default defineSandbox<State>({
  // A newcomer's true becomes 1, the first tale of the leaf; others start with 0.
  state: (player) => begin(Number(isNewcomer(player))),
  newDay: (state) => {
    // The tale of the day gives way even unanswered, but one of the leaf is not cut short: daily
    // tales wait until the last of those is over.
    const isTold = !state.tale || (state.tale === tales.length - 1 && isOver(state));
    return isTold ? beginAnew(state, 0) : undefined;
  },
  beat: (state, player) => {
    // This is the array in the state, so the splice below shortens the queue itself.
    const { ahead } = state;
    if (!ahead.length) return goOn(state, player);
    if (Date.now() < state.tellsAt) return undefined;
    // The end comes with the last line.
    const told = ahead.splice(0, ahead[1] === END ? 2 : 1);
    // After the last line the longer rest keeps goOn from starting the next tale at once.
    state.tellsAt = Date.now() + (ahead.length ? PACE : REST);
    tell(state, told);
    // The line comes first even when END is told with it: 12 and END find the letter of tale 0.
    const letter = letters.get(told[0]!);
    return { STORY_PUSH: told.map((nid) => ({ nid })), ...(letter && write(player, letter)) };
  },
  replies: {
    STORY_LOAD_REQ: (_request, { nid, records }) => ({ body: { nid, records, spv: { fv: person(4) } } }),
    STORY_OPEN_REQ: {},
    STORY_SELECT_REQ: ({ index }, state) => {
      const node = nodes.get(state.nid);
      // The index counts from 0: with '6,7' index 1 leads to 7. Away from a choice, or with an
      // index beyond the options, this is falsy and the request is refused, so a choice can't be
      // answered twice.
      const next = node?.type === select && String(node.next).split(',')[Number(index)];
      if (!next) return REFUSED;
      // For 7 the path is 7, 8, END: 7 is the reply now, 8 and END wait for the beat.
      const [nid = END, ...ahead] = pathFrom(Number(next));
      tell(state, [nid]);
      Object.assign(state, { ahead, tellsAt: Date.now() + PACE });
      return { body: { nid } };
    },
  },
  tables: { story_base: Object.fromEntries([...nodes].map(([id, node]) => [id, { ...node }])) },
  titles: { jq_fonts_title_png: '仙途轶事' },
  pictures: {
    jq_img_bg_jpg: { kind: 'backdrop', place: 'stairs' },
    ...Object.fromEntries(
      Object.entries(places).map(([name, place]) => [name, { kind: 'backdrop', place }] as const),
    ),
    jq_img_juqing_png: { kind: 'skill', icon: 'scroll-unfurled', tone: 'gold' },
    jq_img_biaoji_png: { kind: 'coin', icon: 'yin-yang', tone: 'gold' },
  },
  visits: [
    ['StoryView'],
    { open: ['StoryView'], given: (state) => tell(state, pathFrom(6)) },
    { open: ['StoryView'], given: (state) => Object.assign(state, begin(LAKE)) },
  ],
});
