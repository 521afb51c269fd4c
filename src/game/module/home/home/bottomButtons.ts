import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { gates, isOpen } from '@/common/gates';
import { playerSources } from '@/common/playerSources';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { type Sign, sign } from '@/framework/module/ask';
import { services } from '@/framework/services';
import { FunctionID } from '@/platform/FunctionID';

interface BottomButtonRow {
  /** What the names of its pictures have in common. */
  picture: string;
  /** The screen it opens. */
  view?: number | (() => number);
  /** The screen whose gate it asks, where that isn't the one it opens. */
  gate?: number;
  /** Leads to the screen whatever its gate says, which only other ways there ask. */
  isAlwaysOpen?: boolean;
  /** What can wait behind it. */
  signs?: readonly Sign[];
  /** Whether the popup shows it to this player; always unless told otherwise. */
  isShown?(): boolean;
}

/** The buttons of the menu, then those of its popups. */
export const bottomButtons: Readonly<Record<number, BottomButtonRow>> = {
  [BottomBtnIds.XIULIAN]: { picture: 'xl' },
  [BottomBtnIds.PACK]: { picture: 'bb' },
  [BottomBtnIds.DONGFU]: {
    picture: 'df',
    view: ViewConst.Cave,
    signs: [sign(ControllerConst.Cave, 'getAllRedPoint', 'isOverRedPoint')],
  },
  [BottomBtnIds.LILIAN]: { picture: 'll', view: ViewConst.Experience },
  [BottomBtnIds.MENPAI]: { picture: 'mp' },
  [BottomBtnIds.LEGION]: {
    picture: 'xm',
    view: () => (hasGuild() ? ViewConst.LegionHall : ViewConst.LegionJoinList),
    gate: ViewConst.LegionHall,
    signs: [sign(ControllerConst.Legion, 'isLegionBtnEff')],
  },
  [BottomBtnIds.CULTIVATE]: { picture: 'yc' },

  [BottomBtnIds.QianKunDai]: { picture: 'qk', view: ViewConst.PackView },
  [BottomBtnIds.WAREHOUSE]: { picture: 'ck', view: ViewConst.PackWarehouseView },

  [BottomBtnIds.MENPAI2]: {
    picture: 'zm',
    view: () => (hasSect() ? ViewConst.Sect : ViewConst.SectSelect),
    signs: [sign(ControllerConst.Sect, 'getAllRed')],
  },
  [BottomBtnIds.CLAN]: {
    picture: 'jz',
    view: ViewConst.ClanMainView,
    signs: [sign(ControllerConst.Clan, 'getAllRP')],
  },

  [BottomBtnIds.GONGFA]: { picture: 'gf', view: ViewConst.GongMainView },
  [BottomBtnIds.FABAO]: {
    picture: 'fb',
    view: ViewConst.FaBaoPavilion,
    gate: ViewConst.FaBaoMain,
    signs: [sign(ControllerConst.FaBao, 'getIsFaBaoEnterRed')],
  },
  [BottomBtnIds.SWORD]: {
    picture: 'jl',
    view: ViewConst.SwordMainView,
    signs: [sign(ControllerConst.Sword, 'getAllRedPoint')],
  },
  [BottomBtnIds.LINGBAO]: {
    picture: 'lb',
    view: ViewConst.LingBaoMainView,
    isShown: () =>
      toNumber(gates.get(ViewConst.LingBaoMainView)?.ascension) <= Number(playerSources.hasAscended()),
    signs: [sign(ControllerConst.LingBao, 'getAllRedPoint')],
  },
  [BottomBtnIds.LINGCHONG]: {
    picture: 'lc',
    view: ViewConst.PetView,
    isAlwaysOpen: true,
    signs: [
      sign(ControllerConst.Pet, 'getHasPetCanPos', 'showAwakeEff', 'getHasTrain'),
      sign(ControllerConst.Petequip, 'getPetEquipRed'),
    ],
  },
  [BottomBtnIds.SHENGBING]: {
    picture: 'sb',
    view: ViewConst.WeaponMainView,
    signs: [sign(ControllerConst.Weapon, 'getAllRed')],
  },
  [BottomBtnIds.CHILD]: {
    picture: 'lt',
    view: ViewConst.ChildMainView,
    signs: [sign(ControllerConst.Child, 'getAllRedPoint')],
  },
  [BottomBtnIds.LINGQI]: {
    picture: 'lq',
    view: ViewConst.SpiritView,
    isAlwaysOpen: true,
    isShown: () => playerSources.hasAscended(),
    signs: [sign(ControllerConst.Spirit, 'isAddBtnEff')],
  },
  [BottomBtnIds.CIRCLE]: {
    picture: 'fz',
    view: ViewConst.CircleMainView,
    isShown: () => isOpen(ViewConst.CircleMainView),
    signs: [sign(ControllerConst.Circle, 'getAllRed')],
  },
  [BottomBtnIds.GOD]: {
    picture: 'sl',
    view: ViewConst.GodMainView,
    isShown: () => isOpen(ViewConst.GodMainView),
    signs: [sign(ControllerConst.God, 'getAllRed')],
  },
  [BottomBtnIds.LINEUP]: { picture: 'zf', view: ViewConst.LineupMainView },
};

/** The buttons of the menu, from left to right. */
export function menuIds(): number[] {
  const { XIULIAN, PACK, DONGFU, LILIAN, MENPAI, LEGION, CULTIVATE } = BottomBtnIds;
  const has = (feature: number) => services.hasFeature(feature);
  const ids = has(FunctionID.IOS_EXAMINE_VERIFY_SERVER)
    ? [XIULIAN, PACK, DONGFU, MENPAI, LILIAN, CULTIVATE]
    : [XIULIAN, PACK, DONGFU, LILIAN, MENPAI, LEGION, CULTIVATE];
  const isShort = has(FunctionID.XUNLU_EXAMINE_VERIFY_SERVER) && !has(FunctionID.EXAMINE_PAY);
  return isShort ? ids.slice(0, -1) : ids;
}

/** What a button of the menu gathers in its popup for this player; nothing for one that acts by itself. */
export function getExpandIds(buttonId: number): number[] {
  const isReview = services.hasFeature(FunctionID.WEIXIN_EXAMINE_VERIFY_SERVER);
  const ids = isReview && buttonId === BottomBtnIds.CULTIVATE ? REVIEWED : (popups[buttonId] ?? []);
  return ids.filter((id) => bottomButtons[id]?.isShown?.() ?? true);
}

/** The buttons that stand for a screen while it is on top. */
export function buttonsOf(viewId: number | undefined): number[] {
  const ids = marked.get(viewId ?? 0) ?? [];
  const isSect = viewId === ViewConst.Sect || viewId === ViewConst.SectSelect;
  return isSect && playerSources.hasAscended() ? [...ids, BottomBtnIds.MENPAI2] : ids;
}

/** Whether something waits behind a button, or in its popup, that the player can reach. */
export function getIsBtnRed(buttonId: number): boolean {
  if (getExpandIds(buttonId).some(getIsBtnRed)) return true;
  const { signs = [], view, gate = view, isAlwaysOpen } = bottomButtons[buttonId] ?? {};
  const canEnter = isAlwaysOpen || typeof gate !== 'number' || isOpen(gate);
  return canEnter && signs.some((isOn) => isOn());
}

const { LINGCHONG, SHENGBING, CHILD, LINGQI } = BottomBtnIds;

const popups: Readonly<Record<number, readonly number[]>> = {
  [BottomBtnIds.PACK]: [BottomBtnIds.QianKunDai, BottomBtnIds.WAREHOUSE],
  [BottomBtnIds.MENPAI]: [BottomBtnIds.MENPAI2, BottomBtnIds.CLAN],
  [BottomBtnIds.CULTIVATE]: [
    ...[BottomBtnIds.GONGFA, BottomBtnIds.FABAO, BottomBtnIds.SWORD, BottomBtnIds.LINGBAO],
    ...[LINGCHONG, SHENGBING, CHILD, LINGQI],
    ...[BottomBtnIds.CIRCLE, BottomBtnIds.GOD, BottomBtnIds.LINEUP],
  ],
};
/** The ways to grow while a store reviews the game. */
const REVIEWED = [LINGCHONG, SHENGBING, CHILD, LINGQI];

const marked = new Map<number, number[]>([
  [ViewConst.HomeBase, [BottomBtnIds.XIULIAN]],
  [ViewConst.Sect, [BottomBtnIds.MENPAI]],
  [ViewConst.SectSelect, [BottomBtnIds.MENPAI]],
  [ViewConst.Cave, [BottomBtnIds.DONGFU]],
  [ViewConst.LegionHall, [BottomBtnIds.LEGION]],
  [ViewConst.Experience, [BottomBtnIds.LILIAN]],
  [ViewConst.ClimbMainView, [BottomBtnIds.LILIAN]],
  [ViewConst.ClanMainView, [BottomBtnIds.MENPAI, BottomBtnIds.CLAN]],
  [ViewConst.PackView, [BottomBtnIds.PACK, BottomBtnIds.QianKunDai]],
  [ViewConst.PackWarehouseView, [BottomBtnIds.PACK, BottomBtnIds.WAREHOUSE]],
  [ViewConst.PetView, [BottomBtnIds.CULTIVATE, BottomBtnIds.LINGCHONG]],
  [ViewConst.FaBaoMain, [BottomBtnIds.CULTIVATE, BottomBtnIds.FABAO]],
  [ViewConst.GongMainView, [BottomBtnIds.CULTIVATE, BottomBtnIds.GONGFA]],
  [ViewConst.WeaponMainView, [BottomBtnIds.CULTIVATE, BottomBtnIds.SHENGBING]],
  [ViewConst.SpiritView, [BottomBtnIds.CULTIVATE, BottomBtnIds.LINGQI]],
]);

function hasGuild(): boolean {
  return App.ControllerManager.getControllerModel(ControllerConst.Legion).getHasLegion();
}

function hasSect(): boolean {
  return Boolean(App.ControllerManager.getControllerModel(ControllerConst.Sect)?.lid);
}
