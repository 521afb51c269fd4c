/*
 * Draws one treasure part as a slot with its level and a row of stars. The stars are rebuilt from
 * the config's tier pictures whenever the data change, and an inactive part shows grey, with a
 * text in place of the level.
 */
import { say } from '@/common/growth/wording';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { Image } from '@/engine/ui/Image';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { FaBaoConfig } from './FaBaoConfig';
import type { FabaoPart } from './FabaoVo';

export interface FaBaoCellData {
  cellId: number;
  /** Nothing while the part isn't active. */
  part: FabaoPart | undefined;
  isSelected: boolean;
  isRed: boolean;
}

const PLACES = 5;
const STAR_SIZE = 19;
const BURST = 'fban_mc_ss1';

/** The pictures of a part's stars: each five fill a tier, whose picture takes the places of the tier below. */
export function starPictures(stars: number, tiers: readonly string[]): string[] {
  // Five stars still belong to the first tier and the sixth begins the second; the limits keep the
  // index at 0 for no stars and at the last tier beyond it.
  const tier = Math.max(0, Math.min(Math.ceil(stars / PLACES) - 1, tiers.length - 1));
  const lit = stars - PLACES * tier;
  // With 7 stars, two places show the second tier and three the first; with 3, the empty places
  // have no tier below and yield no picture.
  return Array.from({ length: PLACES }, (_, place) => tiers[place < lit ? tier : tier - 1] ?? []).flat();
}

/** One part of the treasure on the main screen. */
export class FaBaoCell extends skinned(BaseCell<FaBaoCellData>, 'FaBaoCellSkin') {
  playStarEffect(): void {
    this.clip(this.burstGp, BURST, { centred: true, playNum: 1 });
  }

  protected override isSameRecord(shown: FaBaoCellData, next: FaBaoCellData): boolean {
    return shown.cellId === next.cellId;
  }

  protected override dataChanged(): void {
    const { cellId, part, isSelected, isRed } = this.data;
    const { icon, item } = FaBaoConfig.getCell(cellId) ?? {};
    this.slot.data = { item, icon, isGray: !part, isSelected, glows: isRed && jyan_mc_tx };
    say(this.lvLb, part ? trRich(749, part.lv) : 750);
    this.lvLb.color = part ? Palette.white : Palette.shortOnInk;
    for (const star of this.starGp.removeChildren()) star.destroy();
    for (const picture of starPictures(part?.star ?? 0, FaBaoConfig.getInitList('starImg', ';'))) {
      this.starGp.addChild(Object.assign(new Image(picture), { width: STAR_SIZE, height: STAR_SIZE }));
    }
  }
}
