/*
 * Offers the buffs by id, sends the one picked, and hands the pending request to the map, which
 * holds back taps until it is answered.
 */
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BuffChoiceView } from '@/game/module/adventure/shared/BuffChoiceView';
import { ShenmoConfig } from './ShenmoConfig';
import type { ShenmoMapView } from './ShenmoMapView';

/** The buffs that the demon realm offers. */
export class ShenmoBuffSelectView extends BuffChoiceView {
  override open(ids: readonly number[]): void {
    super.open(ids);
    this.offer({
      ids,
      buffs: ShenmoConfig.buff,
      choose: (id, place) => {
        // `pos` is one higher than the place: place 0 goes out as 1.
        const choice = this.applyFunc(ProtoType.SHENMO_CHOOSE_REQ, place + 1, id);
        void App.ViewManager.getOpenView<ShenmoMapView>(ViewConst.ShenmoMapView)?.mapLayer.awaitChoice(
          choice,
        );
      },
    });
  }
}
