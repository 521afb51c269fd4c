import { EffectType } from '@/common/config/EffectType';
import type { Table } from '@/framework/config/Table';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { ProductConfig, type RecipeRow } from '../ProductConfig';
import { BuildId, Furnace, LianDanQi } from '../ProductConst';

/** All that alchemy and forging differ in. */
export interface CraftKind {
  /** One of `Furnace`. */
  stove: number;
  building: number;
  recipes: Table<RecipeRow>;
  /** One of `EffectType`: what the items do that teach a recipe. */
  teaching: number;
  /** The experience that reaches a level; nothing above the top. */
  expFor(level: number): number | undefined;
  /** The level and experience that the bag has been told of; they are newer than those of the load. */
  pushed: 'danfangLevel' | 'frgs';
  /** The largest amount of one run. */
  most: number;
  /** The keys of the settings: a year's experience, the ways to research, an anniversary's bonus. */
  settings: { exp: string; price: string; success: string };
  /** What soul treasures add to a year's experience, and the column of a sect's bonus. */
  treasureBonus: 'alc' | 'frg';
  sectBonus: 'alchemy' | 'melting';
  /** How the picture of a level ends. */
  levelImage: string;
  requests: {
    run: RequestTaking<[itemId: number | undefined, amount: number, stoveId: number]>;
    option: RequestTaking<[option: number]>;
    research: RequestTaking<[recipeId: number]>;
    settle: RequestTaking<[timer: number]>;
  };
  timers: { run: number; year: number };
  researchView: number;
  texts: Readonly<Record<CraftText, number>>;
}

/** The texts of alchemy and of forging, by what they say. */
const TEXTS = {
  stoveNotOwned: [13009, 13041],
  busy: [9029, 13087],
  unskilled: [13011, 13042],
  short: [9025, 13088],
  risky: [13010, 13081],
  start: [9061, 13078],
  succeeded: [13003, 13085],
  failed: [13004, 13086],
  tabLocked: [9128, 9129],
  noStoves: [9068, 9069],
  noBestStove: [9030, 9044],
  getAStove: [9066, 9067],
  levelRow: [9065, 9071],
  yearlyGain: [13013, 13044],
  sect: [13014, 13045],
  noSect: [13015, 13046],
} as const;

type CraftText = keyof typeof TEXTS;

const textsOf = (column: 0 | 1) =>
  Object.fromEntries(Object.entries(TEXTS).map(([name, ids]) => [name, ids[column]])) as Record<
    CraftText,
    number
  >;

export const ALCHEMY: CraftKind = {
  stove: Furnace.MEDICINESTOVE,
  building: BuildId.DAN,
  recipes: ProductConfig.alchemy,
  teaching: EffectType.DANYAO,
  expFor: (level) => ProductConfig.alclv.get(level)?.alchemyexp,
  pushed: 'danfangLevel',
  most: 10,
  settings: { exp: 'alcExp', price: 'alcPrice', success: 'alcSuccess' },
  treasureBonus: 'alc',
  sectBonus: 'alchemy',
  levelImage: 'p_png',
  requests: {
    run: ProtoType.PRODUCT_ALCPRO_REQ,
    option: ProtoType.PRODUCT_ALCPROOPT_REQ,
    research: ProtoType.PRODUCT_ALCSTART_REQ,
    settle: ProtoType.PRODUCT_ALCPRU_REQ,
  },
  timers: { run: LianDanQi.liandan, year: LianDanQi.liandanZY },
  researchView: ViewConst.XiuLianDanShuView,
  texts: textsOf(0),
};

export const FORGING: CraftKind = {
  stove: Furnace.HEATER,
  building: BuildId.FORGE,
  recipes: ProductConfig.forge,
  teaching: EffectType.ADEVICE,
  expFor: (level) => ProductConfig.frglv.get(level)?.forgeexp,
  pushed: 'frgs',
  most: 1,
  settings: { exp: 'forExp', price: 'forPrice', success: 'forSuccess' },
  treasureBonus: 'frg',
  sectBonus: 'melting',
  levelImage: 'j_png',
  requests: {
    run: ProtoType.PRODUCT_FRGPRO_REQ,
    option: ProtoType.PRODUCT_FRGPROOPT_REQ,
    research: ProtoType.PRODUCT_FRGSTART_REQ,
    settle: ProtoType.PRODUCT_FRGPRU_REQ,
  },
  timers: { run: LianDanQi.lianqi, year: LianDanQi.lianqiZY },
  researchView: ViewConst.XiuLianQiShuView,
  texts: textsOf(1),
};
