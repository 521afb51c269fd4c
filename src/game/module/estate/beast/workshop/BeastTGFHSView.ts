/*
 * Recycles the beast selected in the strip that BeastStripView keeps. refresh shows the beast and
 * its refund, and hands the button a check that can refuse the tap with a text. A tap asks the
 * player first, then sends the request, and plays the closing word only if the answer is good. The
 * selection itself is changed by the base class, which then asks for a new refresh.
 */
import { agreesOnce } from '@/common/agreesOnce';
import { SettingIds } from '@/common/config/SettingIds';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { accMul } from '@/framework/helpers/decimals';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { BeastConfig } from '../BeastConfig';
import type { BeastVo } from '../BeastVo';
import { levelText } from '../parts/beastTexts';
import { BeastStripView } from './BeastStripView';

const TIP = 7074;
const RECYCLE = 7076;
const HELP = 7077;
const LINED_UP = 7078;
const NEVER_UPGRADED = 7079;
const QUESTION = 7080;

/** Takes a beast's levels back, for a share of the materials that they cost. */
export class BeastTGFHSView extends skinned(BeastStripView, 'BeastTGFHSViewSkin') {
  override refresh(): void {
    const { beast } = this;
    // The config holds a share, shown in per cent: 0.8 becomes 80. accMul avoids the stray
    // decimals of a plain product.
    this.tipLab.textFlow = trRich(TIP, accMul(BeastConfig.getInitNumber('recycle'), 100));
    this.emptyLab.visible = !beast;
    this.beastsGp.visible = this.refundGp.visible = Boolean(beast);
    // The groups are hidden by now, so without a beast there is nothing more to fill.
    if (!beast) return;
    this.lvLab.text = levelText(beast.level);
    this.nowImg.source = this.nextImg.source = beast.iconBig;
    this.btn.setRefusal(() => refusalOf(beast));
    const refund = BeastConfig.getRefund(beast.level, beast.exp);
    // There are four cells whatever the length of the refund. With two pairs, cost0 and cost1 are
    // filled, and cost2 and cost3 are emptied so that they don't keep the items of the beast shown
    // before.
    for (const [index, cell] of [this.cost0, this.cost1, this.cost2, this.cost3].entries()) {
      const pair = refund[index];
      if (pair) cell.initItem(pair.k, String(pair.v));
      else cell.initData();
    }
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP));
    this.tap(this.btn, () => this.beast && this.#recycle(this.beast));
  }

  /**
   * The beast is passed in, so a new selection made while the question or the answer is pending
   * doesn't change which one is recycled.
   */
  async #recycle(beast: BeastVo): Promise<void> {
    const buttons = { isLeftBtnShow: false, rightBtnStr: tr(RECYCLE) };
    if (!(await agreesOnce(SettingIds.beastHS, trRich(QUESTION), buttons))) return;
    const isDone = await this.answerTo(this.applyFunc(ProtoType.MACHINE_RECYCLE_REQ, beast.uid));
    if (isDone) this.fontEff.play('jgs_fonts_hswc_png');
  }
}

/** The text that says why a beast can't be recycled. */
function refusalOf({ isUp, level }: BeastVo): number | undefined {
  // Being lined up is told first, even for a beast at level 0. After that the level alone decides;
  // exp isn't looked at.
  if (isUp) return LINED_UP;
  return level > 0 ? undefined : NEVER_UPGRADED;
}
