/*
 * Fills the end screen of a run from the model and the rewards given to open, and puts the run
 * away on closing. The button only moves between screens; close shows the pending items, forgets
 * the run and redraws RuinsView if that is open. So whatever the screen shows has to be read in
 * open, while the model still holds it.
 */
import { setShown } from '@/common/display/setShown';
import { resultLooks } from '@/common/popup/result/looks';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { RuinsConfig } from './RuinsConfig';
import { ENDED_WITH_BOXES } from './RuinsConst';
import type { RuinsModel } from './RuinsModel';
import { RuinsUtil } from './RuinsUtil';
import type { RuinsView } from './RuinsView';

const POINTS = 12328;
const OPENINGS = 12349;
const TO_BOXES = 12348;
const LEAVE = 12380;
const TOKEN_COLOUR = 0xffd88b;

/** How a run went: its grade, points and tokens. */
export class RuinsResultView extends skinned(BaseView<RuinsModel>, 'RuinsResultSkin') {
  override open(rewards?: readonly ItemPair[]): void {
    super.open(rewards);
    const { gradeId, point = 0, rewardTimes, state } = this.model;
    const token = RuinsConfig.getInitNumber('token_id');
    const hasBoxes = state === ENDED_WITH_BOXES;
    this.titleGp.data = { ...resultLooks.victory, word: 'mgyj_fonts_result_png' };
    this.evaluateImg.source = RuinsConfig.grade.get(gradeId)?.evaluate ?? '';
    // Keys are compared as numbers, since a pair may carry its id as text. Without rewards, or
    // without the token among them, the count reads 0.
    this.icontext.initItem(token, String(rewards?.find(({ k }) => Number(k) === token)?.v ?? 0));
    this.icontext.color(TOKEN_COLOUR);
    this.valueLb.textFlow = new Rich(tr(POINTS, point).slice(3));
    this.openLb.textFlow = trRich(OPENINGS, rewardTimes);
    this.allLb.textFlow = RuinsUtil.nextGradeLine();
    setShown(this.allLb, this.allLb.text !== '');
    this.btn.label = tr(hasBoxes ? TO_BOXES : LEAVE);
    // hasBoxes was fixed in open, so the tap doesn't depend on a state that closing clears.
    this.tap(this.btn, () => {
      if (hasBoxes) App.ViewManager.open(ViewConst.RuinsBoxView);
      this.closeSelf();
      App.ViewManager.close(ViewConst.RuinsMapView);
    });
  }

  override close(): void {
    super.close();
    const { model } = this;
    if (model.resultOb) services.showItems(model.resultOb);
    // Emptied once shown, so that a second close doesn't show the same items again.
    model.resultOb = undefined;
    model.fid = 0;
    model.clearResultData();
    App.ViewManager.getOpenView<RuinsView>(ViewConst.RuinsView)?.updateView();
  }
}
