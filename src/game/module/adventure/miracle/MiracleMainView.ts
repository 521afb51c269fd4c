import type { BaseButton } from '@/common/button/BaseButton';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { confirm } from '@/common/confirm';
import { canPay, helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import type { Label } from '@/engine/ui/Label';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { BaseView } from '@/framework/view/BaseView';
import { MiracleConfig } from './MiracleConfig';
import { MiracleMainItem } from './MiracleMainItem';
import type { MiracleModel } from './MiracleModel';

/** Points from one chapter to the next, and how far every second one stands aside. */
const PITCH = 196;
const ASIDE = 72;

/** The chain of chapters, with what concerns all of them: reviving, sweeping and starting anew. */
export class MiracleMainView extends skinned(BaseView<MiracleModel>, 'MiracleMainViewSkin') {
  readonly items = MiracleConfig.chapter.rows.map((row, index) => {
    const item = this.chapterGp.addChild(new MiracleMainItem());
    item.data = row;
    item.pivot.copyFrom(item.lineGp.position);
    item.position.set(item.lineGp.x + (index % 2) * ASIDE, item.lineGp.y + index * PITCH);
    return item;
  });

  #shownPid: number | undefined;

  override open(): void {
    super.open();
    this.fullDlg.addHomeHeadIds([ItemIds.stone, ItemIds.gold, ItemIds.SQ]);
    this.chapterGp.height = this.items.length * PITCH;
    this.eachConnection(() => void this.applyFunc(ProtoType.MIRACLE_OPEN_PAGE_REQ));
  }

  override refresh(): void {
    const { model } = this;
    const { refreshes = 0, sweepId = 0 } = model.data;
    const refreshesLeft = Math.max(0, MiracleConfig.refreshNum - refreshes);
    // Another boss is next, perhaps one who is out of sight.
    if (this.#shownPid !== model.pid) this.chapterScr.scrollY = (model.pid - 1) * PITCH;
    this.#shownPid = model.pid;
    for (const item of this.items) item.updateView(model.pid, model.getRecord(Number(item.data.id)));
    this.progressLb.text = `${model.pid}/${MiracleConfig.maxChapter}`;
    this.refreshLb.text = `${refreshesLeft}/${MiracleConfig.refreshNum}`;
    this.refreshBtn.setUsable(refreshesLeft > 0 && model.hasBegun());
    this.reviveBtn.setUsable(model.getCanRelife());
    this.sweepBtn.setUsable(sweepId > model.pid);
    this.claimBtn.setUsable(model.getCanBoxStr() !== '');
    this.shopBtn.setRedPoint(Number(model.getShopRed()));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.sweepBtn, () => this.applyFunc(ProtoType.MIRACLE_SWEEP_REQ));
    this.tap(this.claimBtn, () =>
      this.applyFunc(ProtoType.MIRACLE_BOX_REWARD_REQ, this.model.getCanBoxStr()),
    );
    this.tap(this.reviveBtn, () =>
      this.#buy(this.reviveBtn, ProtoType.MIRACLE_REVIVE_REQ, this.reviveAskLb, () =>
        MiracleConfig.getRelifeCost(this.model.data.revives ?? 0),
      ),
    );
    this.tap(this.refreshBtn, () =>
      this.#buy(this.refreshBtn, ProtoType.MIRACLE_REFRESH_REQ, this.refreshAskLb, () =>
        MiracleConfig.getRefreshCost(this.model.data.refreshes ?? 0),
      ),
    );
  }

  /** Asks the question of a label, with the cost, before the request is sent. */
  async #buy(
    button: BaseButton,
    request: RequestTaking<[]>,
    question: Label,
    costNow: () => ItemPair | undefined,
  ): Promise<void> {
    const cost = costNow();
    const price = cost?.v ? `\n消耗 ${ItemConfig.getItemName(cost.k)} ×${cost.v}` : '';
    if (!(await confirm({ contStr: `${question.text}${price}` }))) return;
    // The reply to an earlier request may have raised the price since, or left nothing to pay for.
    if (button.enabled && costNow()?.v === cost?.v && canPay(cost, helps())) this.applyFunc(request);
  }
}
