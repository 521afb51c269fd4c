/*
 * Runs the main view of the escort: a road of rolling cars above, and below it the player's team
 * or, once sent, his own car. Opening it loads the cars and repeats that at an interval. Messages
 * that change the road redraw both parts, others just the lower one. Panels are matched to the
 * model's cars by key and remove themselves on arrival, so updateCar only refreshes panels or adds
 * them.
 */
import { setList } from '@/common/list/setList';
import { openHelp } from '@/common/popup/help/openHelp';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { subCommIconRenderDataList } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { showGlow } from '../showGlow';
import { ClanDoorEscortCarPanel } from './ClanDoorEscortCarPanel';
import type { ClanEscortCarVo } from './ClanEscortCarVo';
import { ClanEscortConfig } from './ClanEscortConfig';
import { ClanEscortType } from './ClanEscortConst';
import type { ClanEscortModel } from './ClanEscortModel';
import { openTeam, rewardCells } from './cars';

const { HUSONG_LOADRES_RES, HUSONG_PUSH, HUSONG_SEND_RES, HUSONG_ROB_RES, HUSONG_LOADCARS_RES } = ProtoType;
/**
 * Messages after which cars may have come, gone or changed. For others the road needn't be gone
 * through.
 */
const ROAD_CHANGES: readonly unknown[] = [
  HUSONG_LOADRES_RES,
  HUSONG_PUSH,
  HUSONG_SEND_RES,
  HUSONG_ROB_RES,
  HUSONG_LOADCARS_RES,
];
const HELP = [12796, 12795] as const;
/** What is left today: while there is any, and when there is none. */
const ESCORTS = [12791, 12792] as const;
const INTERCEPTIONS = [12793, 12794] as const;
const ARRIVES_IN = 12797;
const NO_ESCORTS_LEFT = 12819;
const NO_TEAM = 12832;

/** The road with the cars that run now, over the player's team or his own car. */
export class ClanDoorEscortView extends skinned(BaseView<ClanEscortModel>, 'ClanDoorEscortViewSkin') {
  /**
   * Flips when a panel is added, so new cars alternate between the lanes while those already
   * rolling stay where they are.
   */
  #takesFirstLane = true;

  /**
   * Read from the lanes instead of kept in a list, so a panel that has removed itself drops out of
   * the count by itself. The filter skips other children of the lanes.
   */
  get panels(): ClanDoorEscortCarPanel[] {
    return [...this.lane1.children, ...this.lane2.children].filter(
      (child) => child instanceof ClanDoorEscortCarPanel,
    );
  }

  override open(): void {
    super.open();
    // The first load goes out at once, without waiting for the interval to pass.
    this.#reload();
    this.every(ClanEscortConfig.getInitNumber('refreshState'), () => this.#reload());
  }

  override refresh(): void {
    this.updateView();
    this.updateCar();
  }

  override updateByModel(_model: BaseModel, messageId: unknown): void {
    if (ROAD_CHANGES.includes(messageId)) this.refreshSoon();
    else this.updateView();
  }

  /** The lower part. */
  updateView(): void {
    const { model } = this;
    // A car that has arrived but whose reward isn't claimed still counts here, so the team stays
    // hidden until the claim clears it.
    this.teamGp.visible = !model.mycarvo;
    this.runGp.visible = !!model.mycarvo;
    this.doubleImg.visible = model.isDouble;
    // A function, so the count is compared when the button asks for a refusal, not when the view
    // was drawn.
    const hasEscort = () => this.model.sdn < ClanEscortConfig.getInitNumber('escortNum');
    this.sureBtn.setRefusal(() => (hasEscort() ? undefined : NO_ESCORTS_LEFT));
    this.escortsLb.textFlow = leftToday(ESCORTS, 'escortNum', model.sdn);
    this.stopsLb.textFlow = leftToday(INTERCEPTIONS, 'interceptNum', model.rbn);
    setList(
      this.teamList,
      model.getDisList(false).map((head) => ({ ...head, callBack: () => openTeam(ClanEscortType.escort) })),
    );
    this.scope.redraw(() => {
      showGlow(this, this.rewardBtn, fatxan_mc_txtx, model.getEscortRP());
      if (model.mycarvo) this.#showOwnCar(model.mycarvo);
    });
  }

  /** The road. Panels take themselves off it. */
  updateCar(): void {
    const { model } = this;
    // The values are copied into a list first, because clearCarData deletes from the map. Cars
    // that have run out must go before the road is filled, or they would take up places.
    for (const car of [...model.carvos.values()]) if (!car.getEscortTime()) model.clearCarData(car);
    // An arrived car gets no panel, though it stays in the model for its reward.
    const mine = model.mycarvo?.getEscortTime() ? model.mycarvo : undefined;
    // Cars that arrive soonest come first and so get the free places first; the later ones wait
    // for another update.
    const cars = [...model.carvos.values(), ...(mine ? [mine] : [])].sort(
      (a, b) => a.getEscortTime() - b.getEscortTime(),
    );
    // Panels hold copies of the cars, so comparing objects would find nothing; the key is what
    // they share.
    const panelOf = ({ key }: ClanEscortCarVo) => this.panels.find(({ car }) => car.key === key);
    const limit = ClanEscortConfig.carLimit - (mine && panelOf(mine) ? 1 : 0);
    for (const car of cars) {
      const panel = panelOf(car);
      if (panel) panel.updateData(car.copy());
      else if (this.panels.length < limit || car === mine) {
        // The player's own car comes here even when the road is full, so he can always see it run.
        (this.#takesFirstLane ? this.lane1 : this.lane2).addChild(
          new ClanDoorEscortCarPanel(car.copy(), this.lane1.width),
        );
        this.#takesFirstLane = !this.#takesFirstLane;
      }
    }
  }

  onSure(): void {
    // Sending needs an escort team; an empty one leads to the choice of disciples instead.
    if (this.model.getUids(false).length) App.ViewManager.open(ViewConst.ClanDoorEscortEscortView);
    else {
      toast(NO_TEAM);
      openTeam(ClanEscortType.escort);
    }
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_clanescort');
    this.tap(this.fullDlg.helpBtn, () => openHelp(...HELP));
    this.tap(this.sureBtn, () => this.onSure());
    this.tap(this.stopBtn, () => openTeam(ClanEscortType.stop));
    this.tap(this.rewardBtn, () => this.applyFunc(ProtoType.HUSONG_REWARD_REQ));
  }

  #reload(): void {
    const { model } = this;
    void this.applyFunc(ProtoType.HUSONG_LOADCARS_REQ);
    // The window of double rewards opens and closes by the clock, so it is checked here at the
    // interval. With a window of 2 hours, 20 hours left means that it hasn't opened yet and counts
    // as 0, while 1 hour left means that it is open.
    const isDouble = model.getDoubleTime() > 0;
    // Without this return, the notice below would redraw the open views at each interval for
    // nothing.
    if (isDouble === model.isDouble) return;
    model.isDouble = isDouble;
    // Sent under the id of a push because the views of the escort already redraw on it.
    model.notify(HUSONG_PUSH);
  }

  #showOwnCar(car: ClanEscortCarVo): void {
    const row = ClanEscortConfig.escort.get(this.model.q);
    const isRunning = car.getEscortTime() > 0;
    this.rewards.show(
      subCommIconRenderDataList(rewardCells(row?.escortaward, car.d), row?.interceptloss ?? '', car.c),
    );
    // The reward button and the remaining time exclude each other: one is for an arrived car, the
    // other for a running one.
    this.rewardBtn.visible = !isRunning;
    this.timeLb.visible = isRunning;
    if (!isRunning) return;
    this.clip(this.effectGp, 'zmhs_mc_hsz');
    // By the time this ends the car has no time left, so the redraw swaps the countdown for the
    // reward button.
    this.countdown(this.timeLb, car.el, { format: 3, textId: ARRIVES_IN, onEnd: () => this.updateView() });
  }
}

function leftToday([some, none]: readonly [number, number], setting: string, used: number): Rich {
  const most = ClanEscortConfig.getInitNumber(setting);
  // With 3 a day and 1 used, the first text gets 2 and 3; with 3 used, the second gets 0 and 3.
  // The maximum keeps the number from going below 0 if more were used than the setting allows.
  return trRich(most > used ? some : none, Math.max(0, most - used), most);
}
