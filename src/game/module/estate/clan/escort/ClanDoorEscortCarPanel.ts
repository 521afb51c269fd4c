/*
 * Shows one car rolling along a lane of the road and lets a tap start an interception. Its place
 * is worked out from the time the car has left, so a redraw can begin anywhere on the lane. When
 * the countdown ends, the panel tidies the model, takes itself off the lane and gives notice to
 * whoever listens to the model.
 */
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { escortModel } from '../clanScreens';
import type { ClanEscortCarVo } from './ClanEscortCarVo';
import { ClanEscortConfig } from './ClanEscortConfig';
import { ClanEscortEffectList } from './ClanEscortConst';

const OWNER = 12800;
const OWN_CAR = 12816;
const STOPPED_ENOUGH = 12817;
const NO_INTERCEPTIONS_LEFT = 12818;

/** A car that rolls along its lane until its time is up. */
export class ClanDoorEscortCarPanel extends skinned(BasePart, 'ClanDoorEscortCarPanelSkin') {
  constructor(
    public car: ClanEscortCarVo,
    private readonly laneWidth: number,
  ) {
    super();
    this.tap(this.tapGp, () => this.onStop());
  }

  updateData(car = this.car): void {
    this.car = car;
    this.scope.redraw(() => {
      const time = car.getEscortTime();
      // Qualities count from 1 and the list from 0; a quality beyond the list leaves the clip as
      // it was.
      const effect = ClanEscortEffectList[car.q - 1];
      if (effect) this.clip(this.effectGp, effect);
      this.nameLb.textFlow = trRich(OWNER, car.sn, car.cn);
      this.nameLb.color = car.isMy ? Palette.lime : Palette.cream;
      // On a lane 600 wide, a car with a quarter of its run left starts at 450 and rolls the last
      // 150 in just that time.
      this.x = this.laneWidth * (1 - time / ClanEscortConfig.escortTime);
      this.tween<{ x: number }>(this).to({ x: this.laneWidth }, time);
      this.countdown(this.timeLb, car.el, { format: 3, onEnd: () => this.#arrive() });
    });
  }

  /**
   * The first obstacle decides the message: the player's own car, then his spent interceptions,
   * then a car that was stopped too often.
   */
  onStop(): void {
    const { car } = this;
    if (car.isMy) toast(OWN_CAR);
    else if (escortModel().rbn >= ClanEscortConfig.getInitNumber('interceptNum'))
      toast(NO_INTERCEPTIONS_LEFT);
    else if (car.isCanStop()) App.ViewManager.open(ViewConst.ClanDoorEscortStopView, car);
    else toast(STOPPED_ENOUGH, car.n);
  }

  protected override enterStage(): void {
    super.enterStage();
    this.updateData();
  }

  #arrive(): void {
    const model = escortModel();
    // The player's own car stays in the model, because its reward is still to be claimed and
    // getEscortRP looks for it there.
    if (!this.car.isMy) model.clearCarData(this.car);
    this.removeFromParent();
    // The panel has left its lane by now, so a road that redraws on this notice no longer counts
    // it.
    model.notify(ProtoType.HUSONG_PUSH);
  }
}
