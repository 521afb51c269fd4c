import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { initTable, levels, pairsText, paying, REFUSED, range } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { standings } from '@sandbox/standings';
import { ItemIds } from '@/common/config/ItemIds';
import { RankIds } from '@/common/rank/RankIds';

const grades = ['废品', '凡品', '下品', '中品', '上品', '极品', '地品', '天品', '仙品', '混沌'];
const TOP = grades.length;
const CYCLE = 20_000;
const rootCost = (lv: number) => 200 * lv;
const poolCost = (lv: number) => pairsText({ [ItemIds.wood]: 300, [ItemIds.iron]: 200 }, lv);
const capacity = (lv: number) => 60_000 * lv;

interface State {
  pl: number;
  rl: Record<number, number>;
  isAuto: boolean;
}

standings.set(RankIds.CBLingGen, (player) => {
  const { rl } = player.stateOf<State>('spiritroot');
  return range(1, 5).reduce((sum, root) => sum + (rl[root] ?? 1), 0);
});

const grown = (state: State) => void Object.assign(state, { pl: 8, rl: { 1: 8, 2: 7, 3: 8, 4: 6, 5: 7 } });

/** Five spirit roots, and a pool that fills every twenty seconds. */
export default defineSandbox<State>({
  state: () => ({ pl: 1, rl: {}, isAuto: false }),
  veteran: grown,
  yesterday: grown,
  newDay: () => ({ ROOT_PUSH: { cd: CYCLE } }),
  replies: {
    ROOT_LOAD_REQ: (_request, state) => ({ body: { ...state, cd: CYCLE } }),
    ROOT_POOL_UPGRADE_REQ: (_request, state, player) =>
      paying(player, state.pl < TOP && poolCost(state.pl), () => ({ pl: ++state.pl })),
    ROOT_UPGRADE_REQ: ({ id }, { rl }, player) => {
      const lv = rl[Number(id)] ?? 1;
      if (lv >= TOP) return REFUSED;
      return paying(player, `${ItemIds.Spirit}:${rootCost(lv)}`, () => ({
        rl: Object.assign(rl, { [Number(id)]: lv + 1 }),
      }));
    },
    ROOT_MANA_REQ: (_request, { pl }, player) => {
      const bag = bagOf(player);
      const num = Math.min(25 * pl, capacity(pl) - bag.count(ItemIds.Spirit));
      if (num <= 0) return { state: 259, body: { cd: CYCLE } };
      return { body: { num, cd: CYCLE }, pushes: bag.give([{ k: ItemIds.Spirit, v: num }]).news() };
    },
    ROOT_AUTO_REQ: (_request, state) => {
      state.isAuto = !state.isAuto;
      return { body: { isAuto: state.isAuto } };
    },
  },
  tables: {
    root_init: initTable({ produce: ItemIds.Spirit, productionTime: CYCLE / 1000 }),
    root_pool: levels(1, TOP, (lv) => ({
      cost: poolCost(lv),
      capacity: capacity(lv),
      minexp: 20 * lv,
      maxexp: 30 * lv,
    })),
    root_root: levels(1, TOP, (lv) => ({ name: grades[lv - 1], addition: 2 * lv, cost: rootCost(lv) })),
    chat_linggen: { 201: { content: '静坐吐纳，<font color="0x4c773a">{0}</font>灵根隐隐生辉' } },
  },
  texts: {
    3346: '开通月卡或终身卡后可自动升级灵根，是否前往？',
    6024: '聚灵池 {0}级',
    6025: '产量 {0} / {1}秒',
    6026: '储量 {0}/{1}',
    6027: '消耗 {0}',
    6028: '以及 {0}',
    6029: '升级灵池',
    6031: '需灵气 {0}',
    6032: '是否升级聚灵池？产量与储量都将提升。',
    6033: '{0} <font color="0xbf4949">{1}</font>/{2}',
    6034: '{0} <font color="0x4c773a">{1}</font>/{2}',
    6035: '{0}灵根',
    6040: '材料不足，灵木与玄铁可在洞府仓库派人采集',
    6041: '灵气不足，且待聚灵池聚集',
    6128: '灵根已至圆满',
    6130: '已满级',
    6131: '{0}',
    9095: '点击灵根即可升级，同系功法随之增强',
    10631: '功法正在自动升级，灵气将优先用于灵根，是否开启？',
  },
  titles: { lg_fonts_title_png: '灵根' },
  pictures: {
    lg_img_bg_jpg: { kind: 'backdrop', tone: 'green', place: 'forest' },
    lg_img_pool_png: { kind: 'hero', icon: 'lotus', tone: 'mint' },
    'lg_img_root*_png': {
      kind: 'skill',
      icon: ['metal-bar', 'oak-leaf', 'water-drop', 'flame', 'mountains'],
      tone: ['gold', 'green', 'blue', 'red', 'bronze'],
    },
    ...entries({ lg_btn_jiasu_png: ['加速', 'sands-of-time amber'] }),
  },
  visits: [['SpiritRoot'], ['SpiritRootTip']],
});
