/** Screens whose ids the server and stored settings know: consecutive from 1114, so their order is fixed. */
const FIXED = [
  'CelebrateMainView',
  'CelebrateLoginView',
  'CelebrateDrawView',
  'CelebrateDrawGiftView',
  'CelebrateDrawRankView',
  'CelebrateDrawShowView',
  'CelebrateTaskView',
  'CelebrateShopView',
  'CelebrateGameView',
  'SpiritualBodyMainView',
  'SpiritualBodyView',
  'SpiritualBodyPreviewView',
  'SpringtideMainView',
  'SpringtideLoginView',
  'SpringtideTaskView',
  'SpringtideGiftView',
  'SpringtideGameView',
  'SpringtideShopView',
  'SpringtideDrawView',
  'SpringtideDrawRewardView',
  'SpringtideDrawTotalView',
  'GodMainView',
  'GodGodView',
  'GodSpiritView',
  'GodLvView',
  'GodSkillView',
  'GodGetView',
  'GodAttrView',
  'RankGodTabView',
  'RankGodView',
  'MiracleMainView',
  'MiracleDetailView',
  'MiracleBoxView',
  'MiracleBuffView',
  'MiracleMerchantView',
  'MiracleShopView',
  'MiracleStateView',
  'SummerFairMainView',
  'SummerFairDrawView',
  'SummerFairRatioView',
  'SummerFairTotalView',
  'SummerFairGiftView',
  'SummerFairTaskView',
  'SummerFairShopView',
  'ThreeYearMainView',
  'ThreeYearLoginView',
  'ThreeYearDrawView',
  'ThreeYearDrawSelectView',
  'ThreeYearDrawRatioView',
  'ThreeYearDrawGiftView',
  'ThreeYearShopView',
  'ThreeYearTaskView',
  'ThreeYearRatioView',
  'ThreeYearBagView',
  'ThreeYearGameView',
] as const;

/** All other screens, by module. Their ids count up from 1 and may change with every build. */
const FREE = [
  // common
  'CommonTipView',
  // avatar
  'PlotView',
  // home
  'HomeBase',
  'HomeHead',
  'HomeBottom',
  // items
  'ItemDetail',
  'WeaponDetailView',
  'ShopBuy',
  // maps and contests that a lost connection ends
  'WarfareMapView',
  'SVDiffcultySelectView',
  'SVDragonView',
  'SVMonsterView',
  'FourView',
  'FourMapView',
  'TreasureMapView',
  'LightLampView',
  'FourTipsView',
  'FillVacancyView',
  'BaGuaView',
  'TreasureMapOdView',
  'ImmmatchView',
  'ImmmatchPrelimView',
  'ImmmatchElimView',
  'ImmmatchZhanqu',
  'ImmmatchTask',
  'ImmmatchRankView',
  'ImmmatchRankRewView',
  'ImmmatchPrelimPop',
  'ImmmatchPrelimTipsView',
  'NewCityWarMainView',
  'NewCityWarView',
  'NewCityWarEndView',
  'NewCityWarAddTimeView',
  'NewCityWarOreView',
  'NewCityWarRankView',
  'NewCityWarRecordView',
  'NewCityWarAddProView',
  'NewCityWarRewardView',
  'NewCityWarTaskView',
  'NewCityWarBuyView',
] as const;

export type ViewName = (typeof FIXED)[number] | (typeof FREE)[number];

/** The ids of all screens by name. */
export const ViewConst = Object.fromEntries([
  ...FREE.map((name, index) => [name, index + 1]),
  ...FIXED.map((name, index) => [name, index + 1114]),
]) as Readonly<Record<ViewName, number>>;

const names = new Map(Object.entries(ViewConst).map(([name, id]) => [id, name as ViewName]));

export function viewName(viewId: number): ViewName | undefined {
  return names.get(viewId);
}
