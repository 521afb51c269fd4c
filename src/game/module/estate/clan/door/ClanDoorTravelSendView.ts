/*
 * Shows one destination in one of two states, decided by whether the clan has a travel under its
 * id. Without one, a disciple is picked and sent; with one, the log and the finds so far are shown
 * until the reward can be claimed. The choice lives only in this view, while the travel is read
 * from the model at each redraw and each tap, so the server's answers move the view from one state
 * to the other.
 */
import { setShown } from '@/common/display/setShown';
import { GameUtils } from '@/common/GameUtils';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { formatByType } from '@/framework/helpers/durationText';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ClanConfig } from '../ClanConfig';
import type { ClanModel } from '../ClanModel';
import type { DiscipleVo } from '../DiscipleVo';
import type { DTravelVo } from '../DTravelVo';
import { showGlow } from '../showGlow';
import { Journey } from './Journey';

/**
 * Other messages must not redraw the view: drawing the departure empties the slot, so the disciple
 * just chosen would be lost.
 */
const REDRAWN_BY: readonly unknown[] = [
  ProtoType.CLAN_LOAD_RES,
  ProtoType.CLAN_SEND_TRAVEL_RES,
  ProtoType.CLAN_TRAVEL_REWARD_RES,
  ProtoType.CLAN_TRAVELHURT_RES,
  ProtoType.CLAN_PUSH,
];
const CLAN_EXP = 12543;
const PUPIL_EXP = 12544;
const LOG = 12545;
const DURATION = 12546;
const SEND = 12580;
const CLAIM = 192;
const MINUTE = 60_000;
/** How high the panel is with the log, and with the duration alone. */
const LOG_HEIGHT = 200;
const TIME_HEIGHT = 90;

/** One destination: here the traveller is chosen, followed on his way, and welcomed back. */
export class ClanDoorTravelSendView extends skinned(BaseView<ClanModel>, 'ClanDoorTravelSendViewSkin') {
  #id = 0;
  #chosen: DiscipleVo | undefined;

  override open(travelId: number): void {
    super.open();
    this.#id = travelId;
    this.commDlg.title = ClanConfig.travel.get(travelId)?.name ?? '';
  }

  override refresh(): void {
    this.scope.redraw(() => {
      const { levelRow, trs } = this.model.clan;
      const travel = trs.get(this.#id);
      this.scene.data = { id: this.#id };
      this.clanExpLb.textFlow = trRich(CLAN_EXP, toNumber(levelRow?.clanexp));
      this.pupilExpLb.textFlow = trRich(PUPIL_EXP, toNumber(levelRow?.pupilexp));
      this.heading.setTitle(travel ? LOG : DURATION);
      this.notesGp.height = travel ? LOG_HEIGHT : TIME_HEIGHT;
      this.scroller.visible = !!travel;
      this.departureGp.visible = this.timeLb.visible = !travel;
      this.sureBtn.textId = travel ? CLAIM : SEND;
      // The button is hidden only while a traveller still has time left: it serves to send before
      // the journey and to claim after it.
      setShown(this.sureBtn, !travel?.getRemTime());
      showGlow(this, this.sureBtn, fatxan_mc_txtx, this.model.isTravel(travel));
      if (travel) this.#showJourney(travel);
      else this.#showDeparture();
    });
  }

  override updateByModel(_model: BaseModel, messageId: unknown): void {
    if (REDRAWN_BY.includes(messageId)) this.refreshSoon();
  }

  /** Nobody empties the place. */
  updateSelect(disciple: DiscipleVo | undefined): void {
    // The selection view hands its choice back through this function, which builds a new callback
    // in turn, so the choice can be changed any number of times before sending.
    const answer = (chosen: DiscipleVo) => this.updateSelect(chosen);
    const callBack = () =>
      App.ViewManager.open(ViewConst.ClanPTTSelectView, ViewConst.ClanDoorTravelView, undefined, answer);
    this.#chosen = disciple;
    this.slotIcon.data = { discipleVo: disciple, isHideName: true, callBack };
    this.sureBtn.setUsable(!!disciple);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.sureBtn, () => {
      const travel = this.model.clan.trs.get(this.#id);
      // Remaining time isn't checked here, because refresh hides the button until the journey is
      // over. With a full bag no claim is sent and the travel stays as it is.
      if (travel?.s) {
        if (!GameUtils.isFullBag(this.#journeyOf(travel).reward))
          applyFunc(ProtoType.CLAN_TRAVEL_REWARD_REQ, this.#id);
      } else if (this.#chosen) applyFunc(ProtoType.CLAN_SEND_TRAVEL_REQ, this.#chosen.uid, this.#id);
    });
  }

  #journeyOf(travel: DTravelVo): Journey {
    return new Journey(travel, this.model.clan.getDiscipleVo(travel.uid));
  }

  #showDeparture(): void {
    const row = ClanConfig.travel.get(this.#id);
    // The configured time is in minutes: 90 becomes 5,400,000 milliseconds.
    this.timeLb.text = formatByType(toNumber(row?.time) * MINUTE, 1);
    this.rewards.show(strToCommIconRenderData(row?.showreward));
    this.updateSelect(undefined);
  }

  #showJourney(travel: DTravelVo): void {
    const journey = this.#journeyOf(travel);
    const { notesDue } = journey;
    // Needed because the departure state, through updateSelect(undefined), has left the button
    // unusable.
    this.sureBtn.setUsable(true);
    this.rewards.show(strToCommIconRenderData(journey.found));
    this.logLb.textFlow = journey.log;
    if (!travel.getRemTime()) return;
    // notesDue was read at drawing, while journey.notesDue is worked out anew each second. If 3
    // notes were due then and 4 are now, the view is redrawn with the new note and its finds; in
    // between, nothing is touched. A finished journey returns above and needs no timer.
    this.every(1000, () => {
      if (journey.notesDue !== notesDue || !travel.getRemTime()) this.refresh();
    });
  }
}
