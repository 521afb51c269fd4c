/*
 * Shows the four places, sends the child on a journey to the chosen one, and shows it walking
 * there until it is back. Two timers ask the server for new events and for energy; `#follow` sets
 * them anew from the model on opening and on each change of it. `#place` is the player's choice
 * while the child is at home, but the model's place overrides it during a journey. Drawing is left
 * to `refresh`, which starts no request.
 */
import { SettleTimer } from '@/common/SettleTimer';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { Action } from '@/framework/effects/clipNames';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { ChildConfig } from './ChildConfig';
import { JubenId, TravelType } from './ChildConst';
import type { ChildModel } from './ChildModel';

/** The points that each place's scenery is long, and the time in which it passes. */
const ROUNDS = [1534, 2304, 1728, 1536] as const;
/**
 * The same for all places, so longer scenery passes faster: 2304 points go by in the time that
 * 1534 do.
 */
const ROUND_TIME = 10_000;

/** Sends the child to one of four places. While the page is open it asks for events and energy as they fall due. */
export class ChildTravelView extends skinned(BaseView<ChildModel>, 'ChildTravelSkin') {
  #place: number = TravelType.t1;
  #isTalking = false;
  /**
   * With `dueAtZero` a remaining time of 0 means that the request is due now, not that there is
   * nothing to wait for. So `#follow` has to decide first whether a timer should run at all.
   */
  readonly #events = new SettleTimer(() => this.applyFunc(ProtoType.CHILD_CREATE_REQ), { dueAtZero: true });
  readonly #energy = new SettleTimer(() => this.applyFunc(ProtoType.CHILD_RECOVER_REQ), { dueAtZero: true });

  override open(): void {
    super.open();
    this.#place = this.model.p || TravelType.t1;
    this.#follow();
    // The timers would otherwise go on asking after the page is closed.
    this.own(() => this.#stopAsking());
  }

  override refresh(): void {
    const { model } = this;
    const isAway = Boolean(model.s);
    const place = this.#place;
    const stem = ChildConfig.place.get(place)?.res;
    // Places count from 1 and the list from 0: place 2 takes 2304. An unknown place takes the
    // first length.
    const round = ROUNDS[place - 1] ?? ROUNDS[0];
    this.road.show(`${stem}1_jpg`, `${stem}2_jpg`, round, isAway ? ROUND_TIME : 0);
    this.figure.show(model.ch.skId, isAway ? Action.Move : Action.Stand);
    this.placeList.items = Object.values(TravelType).map((id) => ({
      id,
      caption: ChildConfig.place.get(id)?.name,
      isSelected: id === place,
      isLocked: false,
    }));
    // Souvenirs are shown as examples of what the place offers, so their count of 0 is hidden and
    // the name is shown.
    this.souvenirRow.show(
      ChildConfig.souvenir.where('place', place).map(({ souvenirid }) => ({
        item: { i: toNumber(souvenirid), c: 0 },
        showNum: false,
        showName: true,
      })),
    );
    this.energyLb.text = model.act;
    this.btnGp.visible = !isAway;
    this.awayGp.visible = isAway;
    this.scope.redraw(() => isAway && this.clip(this.effectGp, 'zmhs_mc_lxz'));
    App.MCUtils.setLight(this.travelBtn, model.hasAllEnergy);
    App.MCUtils.setBtnEffect(this.bagBtn, jyan_mc_tx, Boolean(model.getBagReward()));
    App.MCUtils.setBtnEffect(this.jnpBtn, jyan_mc_tx, model.isJnpRed());
    App.MCUtils.setBtnEffect(this.riskBtn, jyan_mc_tx, model.isRiskOver);
  }

  override updateByModel(model: BaseModel): void {
    // Other models report here too. They may change a mark on a button, but must not reset the
    // timers.
    if (model === this.model) this.#follow();
    this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const screens = App.ViewManager;
    this.tap(this.travelBtn, () => this.applyFunc(ProtoType.CHILD_ADVENTURE_REQ, this.#place));
    this.tap(this.logBtn, () => (this.model.rs.length ? screens.open(ViewConst.ChildLogView) : toast(13898)));
    this.tap(this.bagBtn, () =>
      this.model.getBagReward() ? screens.open(ViewConst.ChildBagView) : toast(9048),
    );
    this.tap(this.jnpBtn, () => screens.open(ViewConst.ChildJnpView));
    this.tap(this.riskBtn, () => screens.open(ViewConst.ChildRiskView));
    // During a journey the place is fixed; the tap brings a message and `#place` stays.
    this.listen(this.placeList, 'itemtap', ({ item }: ItemTap<{ id: number }>) => {
      if (item.id === this.#place) return;
      if (this.model.s) toast(13897);
      else this.#place = item.id;
      this.refresh();
    });
  }

  /** Events fall due only on a journey, energy only while some is missing; the child talks only on its way. */
  #follow(): void {
    const { s, p, rcd, acd, hasAllEnergy } = this.model;
    // Both are stopped first, so a timer whose condition no longer holds isn't left running from
    // the last call.
    this.#stopAsking();
    if (s) this.#events.follow(rcd);
    if (!hasAllEnergy) this.#energy.follow(acd);
    // Must come before `#talk`, which picks its lines by `#place`.
    if (s && p) this.#place = p;
    if (!s) this.figure.hush();
    else if (!this.#isTalking) this.#talk();
    // Remembers the state for the next call, so the talk begins once on departure and not again
    // with each change of the model.
    this.#isTalking = Boolean(s);
  }

  #stopAsking(): void {
    this.#events.stop();
    this.#energy.stop();
  }

  /**
   * The lines are fetched once and told in turn, beginning again after the last: with three of
   * them the indexes run 0, 1, 2, 0. The name is read at each call instead.
   */
  #talk(): void {
    const lines = ChildConfig.getJubenConf(JubenId.juben6, this.#place);
    let said = 0;
    this.figure.talk(
      () => lines[said++ % lines.length],
      () => ChildConfig.place.get(this.#place)?.name,
    );
  }
}
