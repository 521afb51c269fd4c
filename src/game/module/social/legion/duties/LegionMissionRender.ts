/*
 * Draws one mission from its configuration row and its `LegionTaskVo`. `dataChanged` fills in what
 * is fixed for the mission, then `#showState` sets what changes with time: the button, the bar and
 * the time left. While the mission runs, a timer calls `#showState` each second until it reports
 * that the run is over.
 */
import { skinned } from '@/engine/ui/Component';
import { Image } from '@/engine/ui/Image';
import { formatByType } from '@/framework/helpers/durationText';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toNumber } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import { LegionConfig } from '../LegionConfig';
import { LegMissionState } from '../LegionConst';
import type { LegionTaskVo } from '../LegionTaskVo';

const START = 1028;
const CLAIM = 1029;
const STAR = 26;

export interface MissionData {
  vo: LegionTaskVo;
  doCB(): void;
}

/** A mission: what it is, what it brings and how far it has come. */
export class LegionMissionRender extends skinned(BaseCell<MissionData>, 'LegionMissionRenderSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.doBtn, () => this.data.doCB());
  }

  protected override dataChanged(): void {
    const row = LegionConfig.getMissionData(this.data.vo.id);
    this.nameLb.text = row?.name;
    this.descLb.textFlow = formatTextFlow(row?.des);
    // A cell can be drawn more than once, so the old stars must go or the new ones would add to
    // them.
    for (const star of this.starsGp.removeChildren()) star.destroy();
    for (let stars = toNumber(row?.quality); stars > 0; stars--) {
      this.starsGp.addChild(Object.assign(new Image('fb_img_staryellow_png'), { width: STAR, height: STAR }));
    }
    this.rewardRow.show(strToCommIconRenderData(row?.reward));
    // Must be set before `#showState`, which derives the bar's value from it: of 600 seconds with
    // 150 left, the bar stands at 450.
    this.timeBar.maximum = toNumber(row?.time);
    if (!this.#showState()) return;
    const stop = this.every(1000, () => {
      if (!this.#showState()) stop();
    });
  }

  /** Returns whether the mission runs. */
  #showState(): boolean {
    const { vo } = this.data;
    // Asks `getState()` and not the raw `state`, so the tick at which the time runs out swaps the
    // bar for the claim button and also ends the timer.
    const state = vo.getState();
    this.doBtn.visible = state === LegMissionState.none || state === LegMissionState.get;
    this.doBtn.textId = state === LegMissionState.get ? CLAIM : START;
    this.doBtn.look = state === LegMissionState.get ? 'gold' : 'jade';
    this.doneImg.visible = state === LegMissionState.got;
    this.runGp.visible = state === LegMissionState.run;
    this.timeBar.value = this.timeBar.maximum - vo.getCdTimer();
    this.timeLb.text = formatByType(vo.getCdTimer() * 1000, 3);
    return this.runGp.visible;
  }
}
