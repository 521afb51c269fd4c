import { defineSandbox, type Player } from '@sandbox/module';
import { satFor } from '@sandbox/modules/player/avatar';
import { mailTo } from '@sandbox/modules/social/mail';
import { person } from '@sandbox/people';
import { ItemIds } from '@/common/config/ItemIds';
import { type StoryNode, StoryType } from '@/game/module/adventure/story/StoryConfig';

const REFUSED = 400;
const END = -1;
/** The end that is thanked for. */
const SEALED = 12;
/** How long a line is read. */
const PACE = 1500;

const { npc, me, select, desc, player } = StoryType;
const elder = { type: npc, name: '青云长老', image: 'npc_head_m_45_png' };

const nodes: StoryNode[] = [
  { id: 1, type: desc, text: '暮色四合，青云长老独立山门前，似在等人。', next: 2 },
  { id: 2, ...elder, text: '{0}，后山的封印松动了，你可察觉？', next: 3 },
  { id: 3, type: me, text: '昨夜我确曾听见异响。', next: 4 },
  { id: 4, type: player, text: '我也听见了，愿与道友同去。', next: 5 },
  { id: 5, type: select, text: '这就动身|容我再准备一日', next: '6,7' },
  { id: 6, ...elder, text: '好！万事小心，不可逞强。', next: 9 },
  { id: 7, ...elder, group: 1, text: '也罢，磨刀不误砍柴工。', next: 8 },
  { id: 8, type: desc, text: '长老拂袖而去，山风渐起。', next: END },
  { id: 9, type: desc, text: '月上中天，你与同门御剑直抵后山，封印上已裂开一线。', next: 10 },
  { id: 10, type: player, text: '我来守住阵眼，裂痕便交给道友！', next: 11 },
  { id: 11, type: me, text: '好，看我剑诀！', next: 12 },
  {
    id: 12,
    type: desc,
    text: '剑光落处，裂痕合拢，后山重归寂静。青云长老的谢礼，已寄往你的信箱。',
    next: END,
  },
];

interface State {
  nid: number;
  records: number[];
  /** What is still to be told, and when the next line comes. */
  ahead: number[];
  tellsAt: number;
}

/** The nodes from one on, up to a choice or the end. */
function pathFrom(first: number): number[] {
  const path = [first];
  for (let node = nodes[first - 1]; node && node.type !== select; node = nodes[path.at(-1)! - 1])
    path.push(Number(node.next));
  return path;
}

function tell(state: State, path: readonly number[]): void {
  state.nid = path.at(-1)!;
  state.records.push(...path.filter((nid) => nid !== END));
}

function begin(): State {
  const state: State = { nid: END, records: [], ahead: [], tellsAt: 0 };
  tell(state, pathFrom(1));
  return state;
}

const thank = (player: Player) =>
  mailTo(player, {
    title: '后山谢礼',
    cn: '青云长老来信{0}',
    content: '封印已固，此番多亏道友。区区谢礼，还望笑纳。',
    desc: '封印已固，此番多亏道友。',
    r: [
      { k: ItemIds.exp, v: satFor(60, player) },
      { k: ItemIds.gold, v: 20 },
    ],
  });

/** One short story with a choice. What follows that comes line by line. */
export default defineSandbox<State>({
  state: begin,
  newDay: (state) => {
    const { records } = Object.assign(state, begin());
    return { STORY_PUSH: records.map((nid, place) => (place ? { nid } : { nid, replace: 1 })) };
  },
  beat: (state, player) => {
    const { ahead } = state;
    if (!ahead.length || Date.now() < state.tellsAt) return undefined;
    state.tellsAt = Date.now() + PACE;
    // The end comes with the last line.
    const told = ahead.splice(0, ahead[1] === END ? 2 : 1);
    tell(state, told);
    return { STORY_PUSH: told.map((nid) => ({ nid })), ...(told.includes(SEALED) && thank(player)) };
  },
  replies: {
    STORY_LOAD_REQ: (_request, { nid, records }) => ({ body: { nid, records, spv: { fv: person(4) } } }),
    STORY_OPEN_REQ: {},
    STORY_SELECT_REQ: ({ index }, state) => {
      const node = nodes[state.nid - 1];
      const next = node?.type === select && String(node.next).split(',')[Number(index)];
      if (!next) return { state: REFUSED };
      const [nid = END, ...ahead] = pathFrom(Number(next));
      tell(state, [nid]);
      Object.assign(state, { ahead, tellsAt: Date.now() + PACE });
      return { body: { nid } };
    },
  },
  tables: { story_base: Object.fromEntries(nodes.map((node) => [node.id, { ...node }])) },
  titles: { jq_fonts_title_png: '仙途轶事' },
  pictures: {
    jq_img_juqing_png: { kind: 'skill', icon: 'scroll-unfurled', tone: 'gold' },
    jq_img_biaoji_png: { kind: 'coin', icon: 'yin-yang', tone: 'gold' },
  },
  visits: [['StoryView'], { open: ['StoryView'], given: (state) => tell(state, pathFrom(6)) }],
});
