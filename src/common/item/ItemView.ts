import type { Container } from 'pixi.js';
import type { ItemVo } from '@/framework/helpers/rewards';
import type { DataIdKind } from '../config/DataIdKind';

/** What a tap on an item does: called with the icon and its item. */
export type ItemTapped = (icon: Container, item: ItemVo | undefined) => void;

/** What an item cell shows inside. */
export interface ItemView extends Container {
  update(item: ItemVo | undefined): void;
  clearCallBack(): void;
  setCallBack(callBack: ItemTapped | null | undefined): void;
}

/**
 * Kinds of items with a view of their own in item cells, in place of `ItemIconBase`; their modules enter them:
 * `itemViews.set(DataIdKind.PETEQUIP, PetEquipIconView)`.
 * @filledBy Petequip
 */
export const itemViews = new Map<(typeof DataIdKind)[keyof typeof DataIdKind], new () => ItemView>();
