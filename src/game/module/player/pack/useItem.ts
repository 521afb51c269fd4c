import type { HeldThing } from '@/common/bag/HeldThing';
import { sendInTurn } from '@/common/bag/sendInTurn';
import { EffectType } from '@/common/config/EffectType';
import { ItemConfig, type ItemRow } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { confirm } from '@/common/confirm';
import { usefulCount } from '@/common/growth/usefulCount';
import { ItemUtils } from '@/common/ItemUtils';
import { readGoto } from '@/common/jumpTexts';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { toNumber, toPair, toPairList } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import type { Answer } from '@/framework/module/rows';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { DragonConfig } from '@/game/module/adventure/dragon/DragonConfig';
import { FishingConfig } from '@/game/module/home/fishing/FishingConfig';
import type { FacialChooseView } from '@/game/module/player/avatar/create/FacialChooseView';
import { effectiveUses } from './effectiveUses';
import { isOwnedFashion } from './isOwnedFashion';
import { numbersIn } from './numbersIn';

const LEVEL_TOO_LOW = 3147;
const BAG_FULL = 3145;
const BAG_AT_ITS_LARGEST = 3148;
const OTHER_ITEM_EXPANDS = 6122;
const ALREADY_LEARNT = 3307;
const NO_BETTER_ROD = 9114;
const OTHER_CHAPTER = 9261;
const TREASURE_IN_PROGRESS = 9263;
const TOO_FEW_PIECES = 1653;
const ALREADY_IN_SECT = 100;

interface Use {
  thing: HeldThing;
  row: ItemRow;
  id: number;
  count: number;
}

interface UseRow {
  request: (use: Use) => void;
  /** Why the item can't be used now, as a text or its id. */
  refusal?: (use: Use) => number | Rich | undefined;
}

/** For a request that names the grid of the thing, counted from 1. */
const inGrid = (ask: (grid: number, use: Use) => Promise<Answer> | null) => (use: Use) =>
  sendInTurn(use.thing, (place) => ask(place + 1, use));

const bagModel = () => App.ControllerManager.getControllerModel(ControllerConst.Pack);
const chapterNow = () => App.ControllerManager.getControllerModel(ControllerConst.Dragon).curDragon;

/** Of what has an effect only so often, the rest stays in the bag. At the limit the server says why not. */
const taken = ({ id, count }: Use) => usefulCount(count, effectiveUses(id), 1);

const fromBag = (use: Use) =>
  sendInTurn(use.thing, (place) => applyFunc(ProtoType.ITEM_BACKPACK_USE_REQ, use.id, taken(use), place + 1));

const openFashion = inGrid((grid, { id }) => applyFunc(ProtoType.FASHION_CLOSEOPEN_REQ, id, grid));

/** What using an item does, by its effect: the request of the module that the effect belongs to. */
const byEffect: Readonly<Record<number, UseRow | ((use: Use) => void)>> = {
  [EffectType.FERRY]: {
    request: inGrid((grid, use) => applyFunc(ProtoType.CULTIVATION_TAKE_HERBS_REQ, use.id, taken(use), grid)),
  },
  [EffectType.JINGJIE]: {
    request: inGrid((grid, { id, count }) =>
      applyFunc(ProtoType.CULTIVATION_UPGRADE_ONE_REQ, id, grid, count),
    ),
  },
  [EffectType.BOOK]: {
    request: inGrid((grid, { id, count }) => applyFunc(ProtoType.PRODUCT_BOOKOPEN_REQ, id, grid, count)),
  },
  [EffectType.DANSTOVE]: {
    request: inGrid((grid, { id }) => applyFunc(ProtoType.PRODUCT_STOVE_REQ, id, grid)),
  },
  [EffectType.DANYAO]: {
    request: inGrid((grid, { id }) => applyFunc(ProtoType.PRODUCT_ALCOPEN_REQ, id, grid)),
  },
  [EffectType.ADEVICE]: {
    request: inGrid((grid, { id }) => applyFunc(ProtoType.PRODUCT_FRGOPEN_REQ, id, grid)),
  },
  [EffectType.GONG]: { request: inGrid((grid, { id }) => applyFunc(ProtoType.METHOD_UNLOCK_REQ, id, grid)) },
  [EffectType.SOULOUT]: {
    request: inGrid((grid, { id }) => applyFunc(ProtoType.OB_UNLOCK_REQ, id, grid)),
    refusal: ({ id }) => (isLearnt(id) ? ALREADY_LEARNT : undefined),
  },
  [EffectType.FOLWER]: {
    request: inGrid((grid, { id, count }) => applyFunc(ProtoType.OB_LIMIT_REQ, id, count, grid)),
  },
  [EffectType.FISHING]: {
    request: inGrid((grid, { id }) => applyFunc(ProtoType.FISHING_USE_REQ, id, grid)),
    refusal: ({ id }) => (isBetterRod(id) ? undefined : NO_BETTER_ROD),
  },
  [EffectType.FRIEND]: { request: inGrid((grid, { id }) => applyFunc(ProtoType.LOVER_OPEN_REQ, id, grid)) },
  [EffectType.FYLY]: { request: inGrid((grid) => applyFunc(ProtoType.DADV_SUCKITEM_REQ, grid)) },
  [EffectType.PETPIECE]: {
    request: ({ id, count }) => void applyFunc(ProtoType.PET_ACTITEM_REQ, id, count),
    refusal: refusePieces,
  },
  [EffectType.SECTJION]: {
    request: fromBag,
    refusal: () =>
      App.ControllerManager.getControllerModel(ControllerConst.Sect)?.lid ? ALREADY_IN_SECT : undefined,
  },
  [EffectType.PACKAGE]: {
    request: fromBag,
    refusal: ({ row }) => (ItemUtils.getIsHasSpace(toPairList(row.param)) ? undefined : BAG_FULL),
  },
  [EffectType.PACKADD]: {
    request: ({ count }) =>
      void applyFunc(ProtoType.ITEM_BACKPACK_CAPUP_REQ, Math.min(count, bagModel().gridsForSale)),
    refusal: refusePouch,
  },
  [EffectType.FASHION]: (use) => {
    if (isOwnedFashion(use.row)) ViewMapUtils.jumpToDlg(ViewMapingIndex.Fashion);
    else openFashion(use);
  },
  [EffectType.MAP]: { request: digTreasure, refusal: refuseMap },
};

/** Items that open a screen, which then gets their grid. */
const byItem: Readonly<Record<number, (use: Use) => void>> = {
  [ItemIds.RENAME]: ({ thing }) => {
    App.ViewManager.open(ViewConst.ResetName, gridOf(thing));
  },
  [ItemIds.RESETFACE]: ({ thing }) => {
    const gender = App.ControllerManager.getControllerModel(ControllerConst.Avatar).getGe();
    const screen = App.ViewManager.open(ViewConst.FacialChoose, gender) as FacialChooseView;
    screen.setResetRole(gridOf(thing));
  },
};

/** Uses so many of a thing. What can't be used now says why, and nothing is asked of the server. */
export function useItem(thing: HeldThing, count: number): void {
  const id = thing.item.i;
  const row = ItemConfig.getItemData(id);
  if (!row) return;
  const level = App.ControllerManager.getControllerModel(ControllerConst.Avatar).getLv();
  if (level < toNumber(row.useparam)) {
    toast(LEVEL_TOO_LOW);
    return;
  }
  if (followGoto(row)) return;
  const use = { thing, row, id, count };
  const action = byEffect[Number(row.effecttype)] ?? byItem[id] ?? { request: fromBag };
  if (typeof action === 'function') {
    action(use);
    return;
  }
  const refusal = action.refusal?.(use);
  if (refusal) services.toast(typeof refusal === 'number' ? trRich(refusal) : refusal);
  else action.request(use);
}

/** The grid that a card was tapped in, counted from 1. */
function gridOf({ place = 0 }: HeldThing): number {
  return place + 1;
}

/** Goes to the screen that the item names; false when it names none. */
export function followGoto({ goto }: ItemRow): boolean {
  const jump = readGoto(goto);
  if (jump) ViewMapUtils.jumpToDlg(jump.jumpId, jump.argument);
  return jump !== undefined;
}

/** Each size of the bag takes another item for its next grids. */
function refusePouch({ id }: Use): number | undefined {
  const bag = bagModel();
  if (toPair(bag.level?.cost).k !== id) return OTHER_ITEM_EXPANDS;
  return bag.packLv >= bag.packMaxLv ? BAG_AT_ITS_LARGEST : undefined;
}

/** A treasure map is of use only in the chapter of the dungeon that it shows. */
function refuseMap({ thing }: Use): Rich | undefined {
  const map = bagModel().getTreasureVo(thing.uid);
  if (map && map.did === chapterNow()?.id) return undefined;
  return trRich(OTHER_CHAPTER, DragonConfig.getDragonDataById(map?.did)?.name);
}

/** Uses a treasure map, where one treasure at a time is looked for. */
async function digTreasure({ thing }: Use): Promise<void> {
  if (chapterNow()?.tre && !(await confirm({ contStr: trRich(TREASURE_IN_PROGRESS) }))) return;
  applyFunc(ProtoType.DRAGON_TREUSE_REQ, thing.uid);
  App.ViewManager.close(ViewConst.PackView);
}

/** Whether the player has learnt this for his travels out of the body. */
function isLearnt(id: number): boolean {
  const soul = App.ControllerManager.getControllerModel(ControllerConst.SoulOut);
  const learnt: Record<number, boolean> = {
    [ItemIds.SOULOUT]: soul.isLearn,
    [ItemIds.SOULOUT_QUICK]: soul.canShrinkTime,
    [ItemIds.SENDSELL]: soul.canAutoSale,
  };
  return learnt[id] ?? false;
}

function isBetterRod(id: number): boolean {
  const held = App.ControllerManager.getControllerModel(ControllerConst.Fishing).fishingData.rod;
  if (!held) return true;
  return (FishingConfig.getFishRodVo(id) ?? 0) > (FishingConfig.getFishRodVo(held) ?? 0);
}

function refusePieces({ row, id, count }: Use): number | undefined {
  const [pieces = 1, pet = 0] = numbersIn(row.param);
  if (ItemUtils.getItemCount(id) < pieces * count) return TOO_FEW_PIECES;
  return ItemUtils.getIsHasSpace([{ k: pet, v: count }]) ? undefined : BAG_FULL;
}
