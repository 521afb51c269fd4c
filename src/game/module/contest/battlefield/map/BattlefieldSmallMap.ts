/*
 * Keeps one pooled image for each player shown, keyed by aid. Each update returns the tags of
 * those no longer shown, then places the rest and adds new ones where needed.
 */
import { popImage, pushImage } from '@/common/display/pool';
import { Palette } from '@/engine/Palette';
import { Component, skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import { BattlefieldConfig } from '../BattlefieldConfig';
import type { BattlefieldPlayerPanel } from './BattlefieldPlayerPanel';

const TAG_ANCHOR = { x: 8, y: 18 };

/** The whole map in small: the player, and while he has the sight everybody else. */
export class BattlefieldSmallMap extends skinned(Component, 'BattlefieldSmallMapSkin') {
  readonly #tags = new Map<number, Image>();

  updateTags(panels: readonly BattlefieldPlayerPanel[], seesAll: boolean): void {
    const shown = new Map(panels.filter(({ isMy }) => isMy || seesAll).map((panel) => [panel.vo.aid, panel]));
    for (const [aid, tag] of this.#tags) {
      if (shown.has(aid)) continue;
      pushImage(this.tagGp.removeChild(tag));
      this.#tags.delete(aid);
    }
    // Map points shrink by the ratio of the widths, used for both axes. With a tag group 200 wide
    // and a map 2000 wide it is 0.1, so a figure at (1500, 800) gets its tag at (150, 80).
    const ratio = this.tagGp.width / BattlefieldConfig.mapParam.bgWidth;
    for (const [aid, { x, y, isMy }] of shown)
      (this.#tags.get(aid) ?? this.#addTag(aid, isMy)).position.set(x * ratio, y * ratio);
  }

  /** The player's own lies on top. */
  #addTag(aid: number, isMy: boolean): Image {
    const tag = this.tagGp.addChildAt(popImage('xmdz_img_hdb_png'), isMy ? this.tagGp.children.length : 0);
    tag.includeInLayout = false;
    tag.pivot.copyFrom(TAG_ANCHOR);
    if (!isMy) tag.tint = Palette.short;
    this.#tags.set(aid, tag);
    return tag;
  }
}
