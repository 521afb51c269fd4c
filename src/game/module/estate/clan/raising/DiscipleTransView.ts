/*
 * Compares a disciple with a preview of him one level higher and asks for the step between them.
 * Refresh fills both sides, the fragment cost and the tick for universal fragments; the tick
 * changes what counts as affordable and is sent along with the request. The same test of
 * affordability grays the button and guards the upgrade.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { askAndClose, HELD_AND_NEEDED, SHORT_OF } from '../clanScreens';
import { DiscipleScreen } from '../disciples/DiscipleScreen';
import { attributeLines } from '../disciples/discipleLines';

const UPGRADE = 12267;
const HELD = 10243;
const USE_UNIVERSAL = 12689;

/** Lifts a disciple into the next grade with his fragments. */
export class DiscipleTransView extends skinned(DiscipleScreen, 'DiscipleTransViewSkin') {
  #usesUniversal = false;

  override refresh(): void {
    const { disciple } = this;
    // An earlier tap has lifted him; the grade after this one is another matter.
    if (!disciple.isAtGradeTop()) this.closeSelf();
    // The preview is made on a copy, since the disciple himself is drawn beside it and must keep
    // his level.
    const next = disciple.copy().previewAt(disciple.lv + 1);
    // Scored only after previewAt, because the score has to belong to the raised level and not to
    // the copied one.
    next.score = this.model.getScore(next);
    this.nowIcon.data = { discipleVo: disciple, nameStr: disciple.lvName, isShowScore: true };
    this.nextIcon.data = { discipleVo: next, nameStr: next.lvName, isShowScore: true };
    this.nowLb.textFlow = joinRich(attributeLines(disciple));
    this.nextLb.textFlow = joinRich(attributeLines(next));
    this.universal.setItemById(disciple.universal, HELD);
    this.tickBtn.data = { text: trRich(USE_UNIVERSAL), isShow: this.#usesUniversal };
    const cost = { itemId: disciple.fragMent, needNum: this.#need };
    this.sureBtn.data = { ...HELD_AND_NEEDED, ...cost, btnLb: tr(UPGRADE), backcall: () => this.#upgrade() };
    this.sureBtn.setBtnGray(!this.#isAffordable);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.tickBtn, () => {
      // The tick alters the affordable amount as well as its own look, so everything is drawn
      // again.
      this.#usesUniversal = !this.#usesUniversal;
      this.refresh();
    });
  }

  get #need(): number {
    return toNumber(this.disciple.getTransCfg()?.num);
  }

  get #isAffordable(): boolean {
    // Holding exactly the needed number is enough.
    return this.model.getFragments(this.disciple, this.#usesUniversal) >= this.#need;
  }

  #upgrade(): void {
    const { disciple } = this;
    // Checked again on the tap, against what is held then; a shortage is told with the fragment's
    // name and nothing is sent. The tick travels as 1 or 0.
    if (!this.#isAffordable) toast(SHORT_OF, ItemConfig.getItemName(disciple.fragMent));
    else askAndClose(this, ProtoType.CLAN_UPGRADE_REQ, disciple.uid, Number(this.#usesUniversal));
  }
}
