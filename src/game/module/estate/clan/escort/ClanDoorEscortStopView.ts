/*
 * Shows a car of another player with its team, scores and possible loot, and sends the request to
 * stop it. It accepts a car of the road or a bare record. While it is open, messages about the
 * road make it look the car up again, and it either redraws with the current state or says why not
 * and closes.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { type CarRecord, ClanEscortCarVo } from './ClanEscortCarVo';
import { ClanEscortConfig } from './ClanEscortConfig';
import { ClanEscortTransPos, ClanEscortType } from './ClanEscortConst';
import type { ClanEscortModel } from './ClanEscortModel';
import { openTeam, rewardCells, showCar } from './cars';

const { HUSONG_PUSH, HUSONG_SAVE_RES, HUSONG_SEND_RES, HUSONG_ROB_RES, HUSONG_LOADCARS_RES } = ProtoType;
const REDRAWN_BY: readonly unknown[] = [
  HUSONG_PUSH,
  HUSONG_SAVE_RES,
  HUSONG_SEND_RES,
  HUSONG_ROB_RES,
  HUSONG_LOADCARS_RES,
];
const SCORE = 12804;
const CLAN = 12811;
const OWNER = 12812;
const STOPPED = 12814;
const STOPPED_ENOUGH = 12817;
const OWN_SCORE = 12828;
const NO_TEAM = 12833;
const GONE = 12834;

/** Another player's car, and what stopping it would win. It closes when the car can no longer be stopped. */
export class ClanDoorEscortStopView extends skinned(BaseView<ClanEscortModel>, 'ClanDoorEscortStopViewSkin') {
  #car!: ClanEscortCarVo;

  override open(car: ClanEscortCarVo | CarRecord): void {
    super.open();
    // A bare record lacks the key, the score and the checks that the rest of the view uses, so it
    // is wrapped.
    this.#car = car instanceof ClanEscortCarVo ? car : new ClanEscortCarVo(car);
  }

  override refresh(): void {
    const { q, sn, cn, an, score, dm } = this.#car;
    showCar(this, q);
    this.clanLb.textFlow = trRich(CLAN, sn, cn);
    this.ownerLb.textFlow = trRich(OWNER, an);
    this.scoreLb.textFlow = trRich(SCORE, score);
    this.ownLb.textFlow = trRich(OWN_SCORE, this.model.getDisScore(true));
    setList(
      this.teamList,
      ClanEscortTransPos.map((position) => ({ discipleVo: dm[position], isHideName: true, hideAdd: true })),
    );
    this.rewards.show(rewardCells(ClanEscortConfig.escort.get(q)?.interceptloss, this.model.isDouble));
  }

  override updateByModel(_model: BaseModel, messageId: unknown): void {
    if (!REDRAWN_BY.includes(messageId)) return;
    // Looked up by key, since a full load of the road empties the map and builds new car objects;
    // the one held here would be out of date.
    const car = this.model.carvos.get(this.#car.key);
    if (car?.getEscortTime() && car.isCanStop()) {
      this.#car = car;
      this.refreshSoon();
      return;
    }
    // A car that still runs has failed the limit: with a limit of 2, one stopped twice ends here.
    // A car that is missing or has no time left counts as gone.
    if (car?.getEscortTime()) toast(STOPPED_ENOUGH, car.n);
    else toast(GONE);
    this.closeSelf();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.sureBtn, () => {
      const { aid, sn, cn, q } = this.#car;
      // Without a rob team no request goes out; the player is led to setting one up instead.
      if (this.model.getUids(true).length) {
        // The text isn't sent to the server. It travels with the request so that the controller
        // can name the car in the result.
        const markup = String(trRich(STOPPED, sn, cn, ClanEscortConfig.escort.get(q)?.name ?? ''));
        void this.applyFunc(ProtoType.HUSONG_ROB_REQ, aid, markup);
        return;
      }
      toast(NO_TEAM);
      openTeam(ClanEscortType.stop);
    });
  }
}
