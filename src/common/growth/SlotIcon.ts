import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { App } from '@/framework/App';
import type { Light } from '@/framework/effects/MCUtils';
import { BaseCell } from '@/framework/view/BaseCell';
import { AvatarConfig } from '../config/AvatarConfig';
import { ItemConfig } from '../config/ItemConfig';
import { setShown } from '../display/setShown';
import { addStarImage } from '../display/stars';
import { say, type Wording } from './wording';

/** What lies in a slot, and how it stands. */
export interface SlotData {
  /** An item brings its icon and quality; anything else names them. */
  item?: number | undefined;
  icon?: string | undefined;
  quality?: number | undefined;
  /** In place of the frame of the quality. */
  frame?: string | undefined;
  /** What shows while there is no icon: a silhouette, a plus. */
  empty?: string;
  /** At the upper right: a level or a count. */
  corner?: Wording | undefined;
  /** A small picture at the upper left: a grade, "at war". */
  mark?: string | undefined;
  /** So many small stars; above five, one with the number. */
  stars?: number;
  /** Two lines below it. */
  name?: Wording | undefined;
  note?: Wording | undefined;
  /** Its lines are light, for lists that don't lie on paper. */
  onInk?: boolean;
  isGray?: boolean;
  isLocked?: boolean;
  isSelected?: boolean;
  isTicked?: boolean;
  /** Something can be done with it. */
  glows?: Light;
}

const PLAIN_FRAME = 'com_img_wpk1_png';
const MOST_STARS = 5;
const STAR_SCALE = 0.42;

/** A place for one thing: worn equipment, a pet in a strip, a member of a fetter. Taps are its screen's or list's. */
export class SlotIcon extends skinned(BaseCell<SlotData>, 'SlotIconSkin', {
  onInk: false,
  /** The corners of the rim around a chosen one; 56 for round frames. */
  radius: 17,
}) {
  protected override dataChanged(): void {
    const { data } = this;
    const row = ItemConfig.getItemData(data.item);
    const { icon = row?.icon, quality = row?.quality, stars = 0, isGray = false } = data;
    this.currentState = this.onInk || data.onInk ? 'onInk' : '';
    this.frameImg.source = data.frame ?? (AvatarConfig.getQualityInfoByQua(quality)?.quaimage || PLAIN_FRAME);
    this.iconImg.source = icon ?? data.empty ?? '';
    this.markImg.source = data.mark ?? '';
    for (const image of [this.frameImg, this.iconImg, this.markImg]) setGray(image, isGray);
    const isCounted = stars > MOST_STARS;
    addStarImage(this.starGp, isCounted ? 1 : stars, stars, undefined, undefined, STAR_SCALE);
    say(this.starLb, isCounted ? String(stars) : undefined);
    say(this.cornerLb, data.corner);
    say(this.nameLb, data.name);
    say(this.noteLb, data.note);
    setShown(this.lockImg, Boolean(data.isLocked));
    setShown(this.selImg, Boolean(data.isSelected));
    setShown(this.tickGp, Boolean(data.isTicked));
    App.MCUtils.setLight(this.glowGp, data.glows);
  }
}
