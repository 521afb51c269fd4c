import { ItemConfig } from '@/common/config/ItemConfig';
import { addStarDiffColor } from '@/common/display/stars';
import { type CostText, heldCount } from '@/common/growth/costText';
import type { SlotData } from '@/common/growth/SlotIcon';
import { Rich, rich } from '@/engine/text/Rich';
import type { Group } from '@/engine/ui/Group';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { SwordConfig, type SwordSkillRow } from './SwordConfig';
import type { SwordModel, SwordVo } from './SwordModel';

/** An attribute with its value, on the popups that celebrate. */
export const ATTR_LINE = 12302;
export const LEVEL = 749;
export const SHORT_OF = 6075;
/** Held and needed, as enough and as short. */
export const HELD_TEXTS = [12299, 12297] as const;
export const DIM_STAR = 'lq_img_star06_png';
const NAMED_COST = 12712;

export const swordModel = (): SwordModel => App.ControllerManager.getControllerModel(ControllerConst.Sword);

export const namedCost: CostText = (price) =>
  trRich(NAMED_COST, ItemConfig.getItemName(price.k), price.v, heldCount(price));
export const colouredNamedCost: CostText = (price) =>
  trRich(NAMED_COST, ItemConfig.getItemName(price.k, true), price.v, heldCount(price));

export function swordSlot(tid: number): SlotData {
  const { image, quality } = SwordConfig.base.get(tid) ?? {};
  return { icon: image, frame: `yj_frame_sword${quality}_png` };
}

/** A skill with its level. */
export function skillTitle(skill: SwordSkillRow | undefined): Rich {
  return skill ? new Rich(`${skill.skillname} ${trRich(LEVEL, skill.skilllv)}`) : rich('');
}

/** The stars of a skin, in the colours of their tiers. */
export function showSkinStars(row: Group, star: number): void {
  addStarDiffColor(row, star, SwordConfig.getInitValue('starImg') ?? '', DIM_STAR);
}

/** Leads to the growth of an active sword, or to the activation of another. */
export function openSword({ tid, isActive }: SwordVo, sort?: number): void {
  if (isActive) App.ViewManager.open(ViewConst.SwordRaiseView, ViewConst.SwordSwordView, tid, sort);
  else App.ViewManager.open(ViewConst.SwordActiveView, tid);
}
