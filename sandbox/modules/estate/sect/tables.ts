import { personRow } from '@sandbox/art/figures/figureRow';
import { byId, initTable, levels, range } from '@sandbox/growth';
import npcs from '@sandbox/modules/common/common-npcs';
import { lessons } from '@sandbox/modules/growth/gong';
import { ItemIds } from '@/common/config/ItemIds';

const { stone, prestige, contribute, gold } = ItemIds;

/** A sect of each grade: its leader, teacher, smith and alchemist with their looks. The first has those whom all know. */
const sects: [name: string, motto: string, people: string][] = [
  ['青云门', '立派于青云山巅，以剑入道', ''],
  ['百花谷', '四季花开不败，弟子多通药理', '花无涯:nan90 海棠仙子:nv11 石三郎:nan23 采药翁:nan50'],
  ['血煞宗', '行事不问正邪，只论强弱', '血河老祖:nan95 红绡:nv23 屠铁匠:nan18 毒叟:nan70'],
  ['太虚观', '观中一卷真经，传了三千年', '太虚真人:nan105 妙音道姑:nv13 火工道人:nan17 抱朴子:nan85'],
  ['万魔殿', '魔道诸宗之首，号令八荒', '九幽魔尊:nan12 夜罗刹:nv12 锻骨翁:nan100 鬼医:nan20'],
  ['凌霄仙宫', '高居九天之上，非飞升者不得入', '凌霄帝君:nan15 瑶光元君:nv16 天工星官:nan9 司药仙翁:nan120'],
];
const wayOf = (sect: number) => ([3, 5].includes(sect) ? 'evil' : 'virtue');
const known = Object.values(npcs.tables?.npc_base ?? {});
const peopleOf = (grade: number) =>
  range(1, 4).map((place) => (grade > 1 ? 16_000 + grade * 10 : 100) + place);

/** The people of all sects but the first, each with a face and a figure of his own. */
const others = sects.slice(1).flatMap(([sectnmae, , people], index) =>
  people.split(' ').map((one, place) => {
    const [name, look] = one.split(':');
    const id = peopleOf(index + 2)[place]!;
    const level = Number(known[place]?.level) + 15 * (index + 1);
    const desc = `{0}修为，入${sectnmae}已有{1}载。`;
    const image = `npc_head_${look}_png`;
    return {
      row: { ...known[place], id, name, level, desc, sectnmae, image, model: id },
      figure: personRow(`npc_${look}`),
    };
  }),
);

const jobs = ['掌门', '护法', '供奉', '亲传弟子', '内门弟子', '外门弟子', '杂役'];
/** What the holder of each pays to rise. The first costs a task, the higher ones days. */
const dues = [0, 20_000, 12_000, 8000, 4000, 1500, 300];

export const settings = {
  talkNPC: '1,2,3,4',
  pkNPC: '2,3,4',
  helloNPC: '1,2',
  skillNPC: 2,
  salaryNPC: 3,
  openPos: 5,
  salary: stone,
  normalPrice: `${stone}:200`,
  masterPrice: `${gold}:20`,
  taskTime: 20,
  masterTime: 120,
  normalTime: 60,
  normalExTime: 90,
};

/** How many hundredths of the next breakthrough's cost a training alone, and one under the leader, bring. */
export const trainingWorth = { nv: 30, bv: 60 } as const;

/** The contribution that the first talk and the first greeting of a day bring, and each bout won. */
export const worth = { talk: 2, hello: 5, pk: 10 } as const;

/** How many tasks a day has. */
export const TASKS_A_DAY = 5;

/** The server's tips for a task while another runs, for one too many and for a second greeting on a day. */
export const BUSY = 2161;
export const GREETED = 2162;
export const TASKS_DONE = 2163;
const withIds = <Row extends object>(rows: readonly Row[]) =>
  levels(1, rows.length, (id) => ({ id, ...rows[id - 1]! }));

/** The lowest job that trains alone. */
export const trainingJob = jobs[settings.openPos - 1];

export const tables = {
  tips_tips: {
    [BUSY]: { value: '已有任务在身，须待其完成' },
    [GREETED]: { value: '今日已请过安了，明日再来' },
    [TASKS_DONE]: { value: '今日的门派任务已做完，明日再来' },
  },
  sects_init: initTable(settings),
  npc_base: byId(others.map(({ row }) => row)),
  skin_skin: Object.fromEntries(others.map(({ row, figure }) => [row.id, figure])),
  sects_base: withIds(
    sects.map(([name, motto], index) => ({
      name,
      desc: `${motto}。门下弟子炼丹、炼器各有<font color="0x4c773a">${'一二三四五'[index]}成</font>助益。`,
      npc: peopleOf(index + 1).join(),
      type: index + 1,
      alchemy: index + 1,
      melting: index + 1,
      skilltype: 1,
      [wayOf(index + 1)]: 10,
    })),
  ),
  sects_level: withIds(
    // There is one sect of each grade, so the player reads which it is, and its way, before he joins.
    sects.map(([name], index) => ({
      name: `${wayOf(index + 1) === 'evil' ? '邪道' : '正道'}${name}`,
      icon: `mp_img_grade${index + 1}_png`,
      alchemy: [1, 10, 25, 40, 55, 60][index]!,
      out: `${prestige}:${100 * (index + 1)}`,
    })),
  ),
  sects_position: levels(1, jobs.length, (job) => ({
    name: jobs[job - 1],
    up: job + 1,
    condition: `${contribute}:${dues[job - 1]}`,
    reward: range(1, 6)
      .map((grade) => `${grade}:${((8 - job) * grade) ** 2 * 50}`)
      .join(';'),
    add: (8 - job) * 10,
  })),
  sects_task: withIds(
    [
      ['清扫山门', '三千级石阶，落叶须扫净。'],
      ['照看药园', '按时浇灌，莫让灵兔偷了嘴。'],
      ['巡视后山', '近来常有妖兽出没。'],
      ['护送灵矿', '矿车沉重，山道难行。'],
      ['镇守魔窟', '封印松动，须有高人坐镇。'],
    ].map(([name, desc], index) => ({
      name,
      desc: `${desc}需${settings.taskTime}秒`,
      condition: 1 + index * 10,
      reward: `${contribute}:${300 * (index + 1)};${prestige}:${60 * (index + 1)}`,
    })),
  ),
  sects_shop: withIds(
    [1001, 1002, 1004, 1005, 1201, 1202, 1203, 1301, 1101, 1102, 1103, 1104].map((item, index) => ({
      type: Math.floor(index / 4) + 1,
      reward: `${item}:1`,
      dedicate: `${contribute}:${20 + (index % 4) * 30}${index % 2 ? `;${stone}:100` : ''}`,
      num: (index % 4) * 2,
    })),
  ),
  sects_skill: withIds(
    lessons.map(([skilltype2, magic, type]) => ({ skilltype: 1, skilltype2, magic, type })),
  ),
  chat_school: {
    501: { content: '<font color="0x833f03">{0}</font>与你论道片刻，颇有所得' },
    502: { content: '你向<font color="0x833f03">{0}</font>请安，对方颔首而笑' },
    503: { content: '<font color="0x833f03">{0}</font>收下了你的礼物' },
    504: { content: '你拜入<font color="0x833f03">{0}</font>门下' },
    505: { content: '你胜过前任，执掌了<font color="0x833f03">{0}</font>' },
  },
};
