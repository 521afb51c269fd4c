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

/** All other screens, by module. Their ids count up from 2000 and may change with every build. */
const FREE = [
  // common
  'CommonTipView',
  'CommonTipNewView',
  'GuideAskView',
  'CommTipsView',
  'CommSkillTipView',
  'CommBuy',
  'CommUseNumView',
  'CommShopBuyView',
  'NewyearExchangeBuyView',
  'RewardShow',
  'RewardShowNew',
  'CommRewardShowView',
  'CommRewardDetailView',
  'Probability',
  'CommResultView',
  'CommGet',
  'FightResWin',
  'FightResLose',
  'FightTipLose',
  'ExchangeView',
  'CommDrawResultView',
  'CommRankView',
  'CommRecord',
  'CommRewardPreview',
  'ArenaRewardTips',
  'HelpDetailView',
  // avatar
  'PlotView',
  'LifeChoose',
  'ResetName',
  'AvatarAttribute',
  'AvatarAttrTipView',
  'PowerView',
  'OfflineEarn',
  'OpenGuideView',
  'ResourceDetailView',
  // quests
  'DailyTaskView',
  'DailyTaskActivePoint',
  // setting
  'Setting',
  'Help',
  // home
  'HomeBase',
  'HomeHead',
  'HomeBottom',
  'HomeExtendBtnView',
  'SystemadvMainView',
  // what the home screen leads to
  'Immortal',
  'FlyUpBuild',
  'FlyUpLog',
  'Mail',
  'RankSummaryView',
  'ChanceView',
  'DeityTravelView',
  'Cave',
  'Sect',
  'SectSelect',
  'LegionHall',
  'LegionJoinList',
  'Experience',
  'GongMainView',
  'LingBaoMainView',
  'ChildMainView',
  'SwordMainView',
  'LineupMainView',
  'FaBaoPavilion',
  'FishingGameView',
  'FishingBagView',
  'DragonMap',
  'CrusadeView',
  'WjbzMainView',
  'CitywarMainView',
  'XianmoMainView',
  'GrandHuntMainView',
  'BattlefieldMainView',
  'ArenaView',
  'MainTaskView',
  'StoryView',
  'MarriageBlessView',
  'QQProgramMainView',
  'VideoRewardView',
  // items
  'ItemDetail',
  'WeaponDetailView',
  'ShopBuy',
  'Caculator',
  // bags and what they lead to
  'PackView',
  'PackSale',
  'PackStorage',
  'ItemConsume',
  'ChooseItemView',
  'PackWarehouseView',
  'EquipmentDetail',
  'FacialChoose',
  // field bosses
  'FieldBoss',
  'FieldBossD',
  // features with a gate that others ask
  'SmeltTreasure',
  'DemonsView',
  'MeridianMainView',
  'ShenHunView',
  'ZhaixinglouView',
  'FishingView',
  'ChargeStone',
  'ClanMainView',
  'WeaponMainView',
  'CircleMainView',
  'SealCuttingMainView',
  'TeavenlyTowerView',
  'TowerOtherView',
  'DiGongView',
  'ShenmoView',
  'NewyearMainView',
  'PetView',
  'FaBaoMain',
  'SpiritView',
  'AcupointMainView',
  'PetStore',
  'LbstoreMainView',
  'ClimbMainView',
  'ArenaPlusView',
  // what other modules lead to
  'FerryView',
  'FerryFlyupView',
  'LogNoticesView',
  'OfficialAct',
  'FightBattle',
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
  // activity
  'ActivityMain',
  'WonderfulAct',
  'OpenServiceAct',
  'GiftMainView',
  'XzslActView',
  'QQBlueTipsView',
  // shops
  'Shop',
  'ShopFight',
  'QuQuView',
  'PlayQQResultView',
  'DragonStore',
  // arena
  'ArenaPlayerView',
  'ArenaRecordView',
  'ArenaRankView',
  'ArenaRewardShowView',
  // rebate
  'ConRebateActView',
  'CulRebateActView',
  'OpenRebateActView',

  // The area player

  // The area home

  // The area battle

  // The area growth

  // The area estate

  // The area social

  // The area adventure
  'Earth',
  'Heaven',
  'PlayCollView',
  'DragonMonster',
  'DragonGetItem',
  'DragonView',
  'DragonTip',
  'Encounter',
  'EncounterEmpty',
  'SoulOut',
  'ImmortalDoor',
  'ImmortalBuyTicket',
  'ImmortalMap',
  'ImmortalStory',
  'MapFriendTip',
  'ImmortalStoryReward',
  'ImmortalOp',
  'ImmortalSelReward',
  'ImmortalLeadView',
  'ImmortalLeadSelectView',
  'GiftBagMainView',

  // The area contest

  // The area welfare
  'YqhlAct',

  // The area festival
  'DuanWuTotalView',

  // The area offer

  // The area lottery
] as const;

export type ViewName = (typeof FIXED)[number] | (typeof FREE)[number];

/** A number that tells the compiler which screen it stands for. */
export type ViewId<Name extends ViewName> = number & { readonly view?: Name };

/** The ids of all screens by name. */
export const ViewConst = Object.fromEntries([
  ...FREE.map((name, index) => [name, index + 2000]),
  ...FIXED.map((name, index) => [name, index + 1114]),
]) as { readonly [Name in ViewName]: ViewId<Name> };

const names = new Map<number, ViewName>(
  Object.entries(ViewConst).map(([name, id]) => [id, name as ViewName]),
);

export function viewName(viewId: number): ViewName | undefined {
  return names.get(viewId);
}
