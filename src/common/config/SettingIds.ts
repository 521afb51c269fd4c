/**
 * The options that a player switches on, by what they do. `services.hasSetting` reads one, `agreesOnce` asks until
 * one is on, and `SETTING_SELECT_REQ` of the settings module switches it over.
 */
const NAMES = [
  // sound
  'playMusic',
  'playSound',
  // help: the button at home is hidden; hiding it needs no question any more
  'helpIcon',
  'help',
  // the result shows at once, without its animation
  'CashCow',
  'Celebrate',
  'cfStore',
  'clanAct',
  'duanwu',
  'ferry',
  'fireDialAct',
  'isSkipChessEff',
  'lbstore',
  'Melon',
  'mulong',
  'NQDuanWu',
  'petDialAct',
  'QMRecallAct',
  'Skip',
  'Springtide',
  'SwordDrawnAct',
  'ThreeYear',
  'treasureDialAct',
  'treasureLibAct',
  'TwoYear',
  'WishSpringDraw',
  'zhaixinglou',
  // battles are not replayed
  'autoFight',
  'digongFight',
  'swordFight',
  // the question is not asked again
  'bargainJump',
  'beastHS',
  'Demons',
  'exemption',
  'fabaoRefineSave',
  'fabaoRefineTen',
  'Immmatch',
  'lianbao',
  'petAwake',
  'petStore',
  'PSkillRefine',
  'slgBuyTip',
  'swordvalleyChallenge',
  'swordvalleyFound',
  'swordvalleySweep',
  'tgslDraw',
  'WeaponDrawTip',
  'WorldBoss',
  'WorldBossMu',
  'WorldBossQuik',
  'zeroCost',
  // it has been shown and never shows again
  'ArenaPlus',
  'cuiti',
  'dujie',
  'deityTravel',
  'digong',
  'Evaluate',
  'isFirstFial',
  'WarfareFirst',
  // what single modules remember
  'Citywar',
  'trial',
  'formula',
  'gift_jingjie',
  'gift_fabao',
  'gift_gongde',
  'GrandHuntAuto',
  'GrandHuntOwn',
  'guaji',
  'PetUnlock',
  'shengYeVIP',
  'warfareCamera',
  'WeaponDrawToast',
] as const;

type SettingId = (typeof NAMES)[number];

export const SettingIds = Object.fromEntries(NAMES.map((name) => [name, name])) as {
  readonly [Id in SettingId]: Id;
};

/** What else is kept with the player's account, each a text. */
export const UserSettingIds = { authorization: 'authorization', onlineTime: 'onlineTime' } as const;
