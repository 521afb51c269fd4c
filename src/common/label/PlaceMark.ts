import { rich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';

/** The pictures of the first three places, by place. */
export const MEDALS = ['', 'xm_img_1st_png', 'xm_img_2nd_png', 'xm_img_3rd_png'];
const UNRANKED = 1335;

/** A place in a ranking: a medal for the first three, a number for others, a word for none. */
export class PlaceMark extends skinned(Component, 'PlaceMarkSkin') {
  #place = 0;

  get place(): number {
    return this.#place;
  }
  set place(value: number) {
    this.#place = value;
    this.medalImg.source = MEDALS[value] ?? '';
    this.placeLb.textFlow = value > 0 ? rich(value) : trRich(UNRANKED);
    this.placeLb.visible = !this.medalImg.source;
  }
}
