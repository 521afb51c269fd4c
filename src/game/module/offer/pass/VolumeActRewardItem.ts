/*
 * Draws one level of the pass and lets the player claim its rewards. `stageOf` gives the step that
 * the level is at, which decides the ticks and the button, while `canReward` decides whether a tap
 * claims. A level goes from ahead to usual to extra to done, and skips a reward that it doesn't
 * have or that is taken.
 */
import { GameUtils } from '@/common/GameUtils';
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { isAmong } from '@/framework/helpers/isAmong';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { PassEvent, PassLevel } from './passRules';
import { canReward, stageOf } from './passRules';
import { VolumeActConfig } from './VolumeActConfig';

/**
 * There is no entry for `done`, since the button then gets no action at all.
 */
const LABELS = { ahead: 10366, usual: 10653, extra: 12104 };

export interface PassLevelCell extends PassLevel {
  event: PassEvent;
}

/** A level of the pass with its two rewards. */
export class VolumeActRewardItem extends skinned(BaseCell<PassLevelCell>, 'VolumeActRewardItemSkin') {
  protected override dataChanged(): void {
    const { level, award, exaward, event } = this.data;
    const stage = stageOf(event.state, this.data);
    const times = VolumeActConfig.getNLevel(level);
    const isDone = stage === 'done';
    this.levelLb.text = level;
    say(this.timesLb, times > 1 ? trRich(12094, times) : undefined);
    // The stage `extra` comes after the usual reward, so that one is ticked there already.
    this.usualList.items = strToCommIconRenderData(award, false, true, false, {
      isShowTick: isDone || stage === 'extra',
    });
    this.extraList.items = strToCommIconRenderData(exaward, false, true, false, {
      isShowTick: isDone,
      isShowLock: !event.state.up,
    });
    this.gotImg.visible = isDone;
    const glows = canReward(event.state, this.data);
    // For a reached level with its usual reward taken and no privilege, the stage is `extra` and
    // `glows` is false: the button turns jade but stays usable, as its tap opens the purchase.
    this.button.show(
      isDone
        ? undefined
        : {
            label: tr(LABELS[stage]),
            // Without the privilege it leads to where that is bought.
            look: stage === 'extra' && !glows ? 'jade' : 'gold',
            isUsable: stage !== 'ahead',
            glows,
            tap: () => this.#claim(),
          },
    );
  }

  #claim(): void {
    const { level, award, exaward, event } = this.data;
    const { up, rd } = event.state;
    if (canReward(event.state, this.data)) {
      // One request carries just the level, so the room in the bag is checked for all that may
      // come. With the privilege and nothing taken that is both lists; once the usual reward is in
      // `rd`, just the extra one.
      const coming = [...(isAmong(rd, level) ? [] : award), ...(up ? exaward : [])];
      if (!GameUtils.isFullBag(coming)) event.applyFunc(ProtoType.ACT_SEASONPASS_REWARD_REQ, level);
    } else if (!up) {
      toast(12105);
      App.ViewManager.open(ViewConst.VolumeActBuyPrivView);
    }
  }
}
