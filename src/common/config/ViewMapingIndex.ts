/**
 * Jump ids that code knows by name; tables name the others by number. Where each leads, its module enters in
 * `ViewMapUtils.jumps`.
 */
export const ViewMapingIndex = {
  Recharge: 1,
  Fashion: 2,
  AvatarAttribute: 3,
  LingBaoMainView: 4,
  BattlefieldMainView: 5,
  XianmoView: 6,
  Newyear2021: 7,
  Desktop: 8,
  ColorSign: 9,
  Subscribe: 10,
  SecretGift: 11,
  StrangeFate: 12,
  PackView: 13,
  Shop: 14,
  FishingView: 15,
  ArenaView: 16,
  DailyTask: 17,
  FlyUpBuild: 18,
  FaBaoMain: 281,
  GodMainView: 282,
  WeaponMainView: 301,
  AcupointMainView: 302,
  ShenHunView: 303,
} as const;
