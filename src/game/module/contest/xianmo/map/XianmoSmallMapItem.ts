/*
 * Scales positions on the big map down to a square of 179 and moves the dots of the player and the
 * boss there on each update. Both figures are read from the layer given to `init`, so `update`
 * does nothing before that call. The badges of the strongholds don't follow the frames: they
 * change when `pointRefreshPush` reads the model.
 */
import type { PointData } from 'pixi.js';
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import { XianmoConfig } from '../XianmoConfig';
import { STRONGHOLDS, XianmoMapConst } from '../XianmoConst';
import { XianmoUtils } from '../XianmoUtils';
import { xianmoModel } from '../xianmoAccess';
import { FramePart } from './FramePart';
import type { XianmoMapLayer } from './XianmoMapLayer';

const SIZE = 179;

/** The whole map at a glance: the player, the boss, and who holds the strongholds. */
export class XianmoSmallMapItem extends skinned(FramePart, 'XianmoSmallMapItemSkin') {
  #layer: XianmoMapLayer | undefined;

  init(layer: XianmoMapLayer): void {
    this.#layer = layer;
    this.bossImg.visible = false;
    for (const id of STRONGHOLDS) this.#showHolder(id, undefined);
  }

  pointRefreshPush(): void {
    for (const { i, c } of xianmoModel().data.avo) this.#showHolder(i, XianmoConfig.getHolder(c));
  }

  override update(): void {
    if (!this.#layer) return;
    const { myRole, bossItem } = this.#layer;
    if (myRole) place(this.myImg, myRole);
    if (bossItem) place(this.bossImg, bossItem);
    // Without a boss its dot is hidden, and keeps its last place.
    this.bossImg.visible = Boolean(bossItem);
  }

  #showHolder(id: number, camp: number | undefined): void {
    const badge = this.part<Image>(`img${id}`);
    if (!badge) return;
    badge.visible = camp !== undefined;
    if (camp) badge.source = XianmoUtils.getRoleCampSource(camp);
  }
}

function place(dot: Image, { x, y }: PointData): void {
  // A point halfway across the big map lands at 89.5.
  dot.position.set((x * SIZE) / XianmoMapConst.bgWidth, (y * SIZE) / XianmoMapConst.bgHeight);
}
