/*
 * Draws one meridian as a list cell: its picture, its title, the attribute bonus of its last
 * acupoint, and a node at each configured place. The count `open` decides how far the nodes look
 * opened and how far the thread runs. Nodes are made when an index first needs one and kept in
 * `#nodes`, so later data only rewrites their place, picture and caption.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { skinned } from '@/engine/ui/Component';
import { attributeRows } from '@/framework/helpers/attributes';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { type AcupointRow, nodeImage, SpiritualBodyConfig, titleOf } from './SpiritualBodyConfig';
import { SpiritualBodyNode } from './SpiritualBodyNode';

export interface MeridianData {
  pictureID: number;
  pictureImg: string;
  /** How many of its acupoints are open. */
  open: number;
  rows: readonly AcupointRow[];
}

const BONUS = 14706;
const THREAD = { width: 3, color: 0xbfdff1 };
const LAST_NODE = 'img_ltsj_zd_png';
const BELOW_NODES = 76;

/** A meridian on its picture, the open acupoints joined by a thread. */
export class SpiritualBodyPreviewRender extends skinned(
  BaseCell<MeridianData>,
  'SpiritualBodyPreviewRenderSkin',
) {
  readonly #nodes: SpiritualBodyNode[] = [];

  protected override dataChanged(): void {
    const { pictureID, pictureImg, open, rows } = this.data;
    const { maxLv } = SpiritualBodyConfig;
    const last = rows.at(-1);
    const [bonus = { k: 0, v: 0 }] = attributeRows(last?.attr2);
    this.pictureImg.source = pictureImg.replace('.', '_');
    this.ydtImg.visible = open >= maxLv;
    this.msLab.textFlow = trRich(BONUS, titleOf(last), AvatarConfig.getAttrNameById(bonus.k), bonus.v);
    this.titleLb.text = titleOf(last);
    this.titleLb1.text = `${open}/${maxLv}`;
    const places = SpiritualBodyConfig.posXY(pictureID);
    places.forEach(({ x, y }, index) => {
      const isOpen = index < open;
      // Only a closed last acupoint gets the special picture; once opened it looks like the
      // others.
      const picture = index === maxLv - 1 && !isOpen ? LAST_NODE : nodeImage(isOpen);
      this.#nodes[index] ??= this.nodesGp.addChild(new SpiritualBodyNode());
      Object.assign(this.#nodes[index], { x, y, picture, caption: rows[index]?.acupoint ?? '' });
    });
    this.thread.clear();
    // With `open` 3 the thread runs through places 0, 1 and 2; a single place gives no line.
    if (open > 1) this.thread.poly(places.slice(0, open), false).stroke(THREAD);
    // The leading 0 keeps the height at 76 when there are no places, where a bare `Math.max()`
    // would give -Infinity.
    this.nodesGp.height = Math.max(0, ...places.map(({ y }) => y)) + BELOW_NODES;
  }
}
