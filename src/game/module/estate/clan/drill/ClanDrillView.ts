/*
 * Shows the list of opponents, the challenges left, the mark for unread records and the button
 * that renews the list. `refresh` redraws it all from the model, while a timer updates the
 * cooldown alone each second. Taps send a request or change the model, and the view is then drawn
 * from the model again.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { formatByType } from '@/framework/helpers/durationText';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { tr, trRich } from '@/framework/tr';
import { ClanListView } from '../ClanListView';
import { ClanarenaConfig } from './ClanarenaConfig';
import { PVPViewType } from './ClanarenaConst';
import type { ClanarenaModel } from './ClanarenaModel';

const CHALLENGES = 1514;
const REFRESH = 12601;
const REFRESH_IN = 12602;

/** The opponents of the drill, and the way to all else in it. */
export class ClanDrillView extends skinned(ClanListView<ClanarenaModel>, 'ClanDrillViewSkin') {
  protected override readonly help = [12600, 12599] as const;

  override open(): void {
    super.open();
    this.every(1000, () => this.#showCooldown());
  }

  override refresh(): void {
    const { model } = this;
    setList(this.list, model.list);
    this.timesLb.textFlow = trRich(CHALLENGES, model.getRemainCnt(), ClanarenaConfig.getInitValue('freeNum'));
    this.recordBtn.setRedPoint(Number(model.newRecord));
    // Drawn at once as well, or a new cooldown would show only at the next tick of the timer.
    this.#showCooldown();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.defendBtn.viewData = [ViewConst.ClanDrillChangeView, PVPViewType.Defend];
    this.tap(this.refreshBtn, () => void applyFunc(ProtoType.CLAN_ARENA_REFRESH_REQ));
    this.tap(this.recordBtn, () => {
      // The model raises this flag when a record arrives in which the player was attacked. It is
      // lowered before the redraw, which then clears the mark.
      this.model.newRecord = false;
      this.refresh();
    });
  }

  #showCooldown(): void {
    // At 0 the button has its plain label and can be used. With 65 seconds left it is disabled and
    // shows the time, passed on as 65000 because the formatter is given milliseconds.
    const seconds = this.model.cd.seconds();
    this.refreshBtn.label = seconds ? tr(REFRESH_IN, formatByType(seconds * 1000, 3)) : tr(REFRESH);
    this.refreshBtn.setUsable(!seconds);
  }
}
