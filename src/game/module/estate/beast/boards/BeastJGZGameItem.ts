/*
 * Fills a position with its beast's large picture and a selection mark, hides it altogether when
 * no beast stands there, and plays an effect once after a raise.
 */
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import type { BeastVo } from '../BeastVo';

/** A position of a tactics board. */
export class BeastJGZGameItem extends skinned(BasePart, 'BeastJGZGameItemSkin') {
  show(beast: BeastVo | undefined, isSel: boolean): void {
    this.visible = Boolean(beast);
    this.beastImg.source = beast?.iconBig ?? '';
    this.selImg.visible = isSel;
  }

  playLvupEff(): void {
    this.beginScope();
    this.skeleton(this.effGp, 'jgs_db_sczsj_001', { playNum: 1 });
  }
}
