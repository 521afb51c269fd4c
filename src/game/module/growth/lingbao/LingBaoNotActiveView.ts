/*
 * Shows what a treasure that isn't owned yet would give and what it costs in its own pieces, and
 * requests the activation once they suffice. The answer isn't awaited here: the page closes when a
 * model update finds the treasure with a level of 0 or more.
 */
import { enter } from '@/common/gates';
import { namedPrice } from '@/common/growth/costText';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { LingBaoConfig } from './LingBaoConfig';
import { LingBaoPage } from './LingBaoPage';
import { getVoQuaBg, heldText, PIECE_TEXTS, showReady, styledName, TOO_FEW } from './lingBaoLooks';

const FROM_DRAW = 11411;
const FROM_ELSEWHERE = 11563;
/** Treasures of this quality can't be drawn. */
const RAREST = 5;

/** What a treasure would give, and the button that activates it from its pieces. */
export class LingBaoNotActiveView extends skinned(LingBaoPage, 'LingBaoNotActiveSkin') {
  /** It makes way when the treasure has come, from here or by a draw. */
  override updateByModel(model: BaseModel): void {
    // A level below 0 means not owned. Once it is owned the base class is passed over, as the page
    // is closing.
    if (this.vo.lv < 0) super.updateByModel(model);
    else this.closeSelf();
  }

  override refresh(): void {
    const { vo } = this;
    const { k, v, held } = this.model.activeCost(vo.tid);
    this.bg.source = getVoQuaBg(vo.qua);
    this.icon.source = LingBaoConfig.base.get(vo.tid)?.image ?? '';
    this.nameLab.textFlow = styledName(vo, 'ink');
    this.facts.show(vo);
    this.itemActive.initItem(k, namedPrice({ k }, heldText(PIECE_TEXTS, held, v)));
    // Quality 4 gets the text for the draw, quality 5 the other one.
    this.getDesLab.textFlow = trRich(vo.qua < RAREST ? FROM_DRAW : FROM_ELSEWHERE);
    showReady(this.activeBtn, held >= v);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // Keeps to the same limit as the text, so a tap leads on only where the draw is named.
    this.tap(this.getDesLab, () => this.vo.qua < RAREST && enter(ViewConst.LbstoreMainView));
    this.tap(this.activeBtn, () => {
      // Counts the pieces again at the tap, not relying on what the last refresh found.
      if (this.model.isActive(this.chosen))
        void this.applyFunc(ProtoType.SOULTREASURE_ACTIVE_REQ, this.chosen);
      else toast(TOO_FEW);
    });
  }
}
