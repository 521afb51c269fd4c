/*
 * Turns a reward string into item cells, paints a car's name and picture by quality, and opens the
 * team selection for a type. The functions share no state.
 */
import type { Image } from '@/engine/ui/Image';
import { App } from '@/framework/App';
import {
  addCommIconRenderDataList,
  type ItemCellData,
  strToCommIconRenderData,
} from '@/framework/helpers/itemCells';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ClanEscortCarImgList, ClanEscortNameImgList } from './ClanEscortConst';

/** The item cells of a reward, single or double. */
export function rewardCells(reward: string | undefined, isDouble: boolean): ItemCellData[] {
  return addCommIconRenderDataList(strToCommIconRenderData(reward), isDouble ? 2 : 1);
}

export function showCar(parts: { nameImg: Image; carImg: Image }, quality: number): void {
  // Qualities count from 1 and the lists from 0, so quality 3 reads index 2. A quality without an
  // entry gives an empty source.
  parts.nameImg.source = ClanEscortNameImgList[quality - 1] ?? '';
  parts.carImg.source = ClanEscortCarImgList[quality - 1] ?? '';
}

export function openTeam(type: number): void {
  App.ViewManager.open(ViewConst.ClanDoorEscortSelectView, type);
}
