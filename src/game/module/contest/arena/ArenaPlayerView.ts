/*
 * Fills the star list, the tribute news, the counts left and the box bar from the arena model. A
 * reply to a throw refreshes all of this and then plays the effect on the star that was hit, while
 * a tap on a box opens a tip whose handler sends the claim.
 */
import type { PlacedBox } from '@/common/boxes/ArenaBoxView';
import { GameUtils } from '@/common/GameUtils';
import { RewardTipsType } from '@/common/popup/reward/RewardTipsType';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ArenaConfig } from './ArenaConfig';
import type { ArenaModel } from './ArenaModel';
import type { ArenaPlayerItem } from './ArenaPlayerItem';

const TIME_LEFT = 9185;
const EGGS_LEFT = 9189;
const FLOWERS_LEFT = 9190;

/** The stars of the arena, and the boxes that tributes to them open. */
export class ArenaPlayerView extends skinned(BaseView<ArenaModel>, 'ArenaPlayerViewSkin') {
  override refresh(): void {
    const { starList, tributeMsgs, eggsLeft, flowersLeft, ct, rewards, cd } = this.model;
    this.starList.items = starList;
    this.newsLog.updateLogs2(tributeMsgs, ArenaConfig.text);
    this.eggsLb.textFlow = trRich(EGGS_LEFT, eggsLeft);
    this.flowersLb.textFlow = trRich(FLOWERS_LEFT, flowersLeft);
    this.tributeLb.text = ct;
    // Each box is copied with its claimed mark, so the configured boxes stay unchanged; `rewards`
    // is keyed by the same `num` that the claim sends.
    this.boxBar.show(
      ArenaConfig.boxes.map((box) => ({ ...box, isReceive: Boolean(rewards[box.num]) })),
      ct,
    );
    if (cd.left() > 0) this.countdown(this.timeLb, cd, { textId: TIME_LEFT, format: 3, lowersFirst: true });
  }

  override updateByModel(model: BaseModel, message?: number, star?: number, isEgg = false): void {
    super.updateByModel(model);
    if (message !== ProtoType.COMPETITIVE_CONTRIBUTE_RES) return;
    this.refresh();
    const cells = this.starList.cells as ArenaPlayerItem[];
    // Cells are matched by `aid`, not by position; if no cell holds that star, nothing is played.
    cells.find(({ data }) => data.aid === star)?.showEff(isEgg);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.boxBar, 'boxtap', (box: PlacedBox) => this.#openBox(box));
  }

  #openBox(box: PlacedBox): void {
    const handler = () => {
      // Read when the handler runs, not when the tip opens, so tribute earned meanwhile counts:
      // with `num` 1, a `ct` of 0 stops here and 1 goes on.
      const { ct, rewards } = this.model;
      if (ct < box.num || rewards[box.num] || GameUtils.isFullBag(box.reward)) return;
      void this.applyFunc(ProtoType.COMPETITIVE_CLAIM_REWARD_REQ, box.num);
    };
    App.ViewManager.open(ViewConst.ArenaRewardTips, { ...box, handler }, RewardTipsType.arena);
  }
}
