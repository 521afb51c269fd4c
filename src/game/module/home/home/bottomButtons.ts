import { AvatarConfig } from '@/common/config/AvatarConfig';
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { type Gate, isOpen, passes } from '@/common/gates';
import { type MenuButton, menuButtons } from '@/common/hubs/menuButtons';
import { playerSources } from '@/common/playerSources';
import { services } from '@/framework/services';
import { FunctionID } from '@/platform/FunctionID';

const ADVENTURES_TOO_EARLY = 6171;
const { LINGCHONG, SHENGBING, CHILD, LINGQI } = BottomBtnIds;
/** The ways to grow while a store reviews the game. */
const REVIEWED: readonly number[] = [LINGCHONG, SHENGBING, CHILD, LINGQI];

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
  const isShort = isReview && buttonId === BottomBtnIds.CULTIVATE;
  return [...menuButtons]
    .filter(
      ([id, { popupOf, isShown }]) =>
        popupOf === buttonId && (isShown?.() ?? true) && (!isShort || REVIEWED.includes(id)),
    )
    .map(([id]) => id)
    .sort((one, other) => one - other);
}

/** The buttons that stand for a screen while it is on top. */
export function buttonsOf(viewId: number | undefined): number[] {
  if (viewId === undefined) return [];
  return [...menuButtons].flatMap(([id, { view, litBy = [view], popupOf = id }]) =>
    litBy.includes(viewId) ? [popupOf, id] : [],
  );
}

/** Whether something waits behind a button, or in its popup, that the player can reach. */
export function getIsBtnRed(buttonId: number): boolean {
  if (getExpandIds(buttonId).some(getIsBtnRed)) return true;
  const button = menuButtons.get(buttonId);
  return Boolean(button?.isRed && canEnter(buttonId) && button.isRed());
}

/** The button that acts for this one: before the ascension only the sect lies behind that of sect and clan. */
export function actingFor(buttonId: number): number {
  const { MENPAI, MENPAI2 } = BottomBtnIds;
  return buttonId === MENPAI && !playerSources.hasAscended() ? MENPAI2 : buttonId;
}

/** Whether the way to the screen behind a button is open; on request a toast says why not. */
export function canEnter(buttonId: number, tells = false): boolean {
  const button = menuButtons.get(buttonId);
  const isOld = buttonId !== BottomBtnIds.LILIAN || passes(adventures(), tells);
  return isOld && (Boolean(button?.isAlwaysOpen) || isOpen(screenOf(button), tells));
}

const adventures = (): Gate => ({
  level: AvatarConfig.getInitValue('condLv'),
  texts: { level: ADVENTURES_TOO_EARLY },
});

export function screenOf({ view = 0 }: Partial<MenuButton> = {}): number {
  return typeof view === 'function' ? view() : view;
}
