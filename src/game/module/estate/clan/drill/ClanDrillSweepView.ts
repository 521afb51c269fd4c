/*
 * Carries out sweeps and reveals their wins one at a time. A tap, or the count given at opening,
 * goes to `#sweep`, which asks the server and adds the granted number to `#waiting`. `#showNext`
 * then takes one from it at each step until none is left.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ClanarenaConfig } from './ClanarenaConfig';
import type { ClanarenaModel } from './ClanarenaModel';
import type { SweepRow } from './ClanDrillSweepItem';

const CHALLENGES = 862;
const PACE = 500;

/** Quick wins over a clan that ranks below, each of which appears in its turn. */
export class ClanDrillSweepView extends skinned(BaseView<ClanarenaModel>, 'ClanDrillSweepViewSkin') {
  #clans!: Pick<SweepRow, 'clv' | 'cn' | 'dlv' | 'dn'>;
  #rows: SweepRow[] = [];
  #waiting = 0;
  /**
   * True while a chain of timers runs. It keeps a second sweep from starting another chain; its
   * wins join `#waiting` and follow in turn.
   */
  #isShowing = false;

  override open(clv?: number, cn?: string, dlv?: number, dn?: string, count = 0): void {
    super.open();
    this.#clans = { clv, cn, dlv, dn };
    this.#rows = [];
    this.#waiting = 0;
    this.#isShowing = false;
    setList(this.list, []);
    if (count) void this.#sweep(count);
  }

  override refresh(): void {
    this.timesLb.textFlow = trRich(
      CHALLENGES,
      this.model.getRemainCnt(),
      ClanarenaConfig.getInitValue('freeNum'),
    );
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.onceBtn, () => void this.#sweep(1));
    this.tap(this.oftenBtn, () => void this.#sweep(ClanarenaConfig.getInitNumber('quickFight')));
    this.tap(this.doneBtn, () => this.closeSelf());
  }

  async #sweep(wanted: number): Promise<void> {
    // Limited again here, because challenges may have run out since the last tap. With 3 left and
    // a quick fight of 5, the count is 3. With 1 left it is 1, and the request then goes out as a
    // single sweep even from the other button.
    const count = this.model.getSweeps(wanted);
    if (!count) App.ViewManager.open(ViewConst.ClanDrillAddView);
    else if (await this.answerTo(this.applyFunc(ProtoType.CLAN_ARENA_SWEEP_REQ, count === 1))) {
      this.#waiting += count;
      if (!this.#isShowing) this.#showNext();
    }
  }

  #showNext(): void {
    // After a sweep of 3, rows appear at 0, 500 and 1000 ms; the call at 1500 ms finds none
    // waiting and ends the chain.
    this.#isShowing = this.#waiting > 0;
    if (!this.#isShowing) return;
    this.#waiting--;
    const items = strToCommIconRenderData(ClanarenaConfig.getInitValue('winReward'));
    // Sweeps are shown as wins with the configured reward, not with figures from the answer.
    // Numbers run on over several sweeps until the view is opened anew.
    this.#rows.push({ ...this.#clans, idx: this.#rows.length + 1, isWin: true, items });
    setList(this.list, this.#rows);
    this.scroller.scrollY = Math.floor(this.scroller.maxScrollY);
    this.after(PACE, () => this.#showNext());
  }
}
