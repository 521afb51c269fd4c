/*
 * Draws one building of the war map from its current record and its config row. `updateVo` keeps
 * both, chooses the skin state, fills the labels and ends by restarting the payout countdown in
 * `updateCd`. A tap on the search button only notifies the model; the detail card itself turns
 * when `hideDetail` is called with this building's `dotUid`.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { setShown } from '@/common/display/setShown';
import { Palette } from '@/engine/Palette';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toNumber, toPair } from '@/framework/helpers/rewards';
import { tr, trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { type BuildRow, WarfareConfig } from '../WarfareConfig';
import { WarfareBuildType, WarfareConst } from '../WarfareConst';
import { warfareModel } from '../warfareAccess';
import type { Dot } from '../warfareRecords';

const NOBODY = 9053;
const OWNER = 11042;
const DETAIL = { title: 11055, time: 11056, score: 11057, box: 11058 };

/** A building on the map with who holds it. Its own point is its middle. */
export class WarfareMapBuild extends skinned(BasePart, 'WarfareMapBuildSkin') {
  #dot: Dot | undefined;
  #row: BuildRow | undefined;
  #stopCd: (() => void) | undefined;

  constructor() {
    super();
    this.includeInLayout = false;
    this.tap(this.searchBtn, () => this.openDetail());
  }

  get #isBase(): boolean {
    // Without a row this compares NaN and is false.
    return Number(this.#row?.type) === WarfareBuildType.jidi;
  }

  updateVo(dot: Dot): void {
    const row = WarfareConfig.getConfVo(dot.tid);
    this.#dot = dot;
    this.#row = row;
    if (!row) return;
    const isHeld = Boolean(dot.occupied?.length);
    // Being held comes first: a held base shows as `vo`, and `jidi` is left for a base without
    // holders.
    this.currentState = isHeld ? 'vo' : this.#isBase ? 'jidi' : 'no';
    this.buildImg.source = row.resource;
    this.buildNameLb.textFlow = new Rich(row.name);
    setShown(this.searchBtn, !this.#isBase);
    if (!this.#isBase) this.#fillDetail(row);
    // A held building shows the camp of its holders, an empty one the camp of its config row. Camp
    // 0 means none and hides the icon.
    const camp = isHeld ? dot.country : toNumber(row.country);
    this.iconImg.source = (camp && WarfareConfig.getCampLog(camp)) || '';
    setShown(this.iconImg, Boolean(camp));
    this.captureLb.text = `${dot.occupied?.length ?? 0}/${row.number ?? 0}`;
    this.belongToLb.textFlow = trRich(
      OWNER,
      isHeld ? (WarfareConfig.getCampLog(camp, true) ?? '') : trRich(NOBODY),
    );
    if (isHeld) this.#showCaptain(dot, toNumber(row.scale) || 1);
    else this.myDot.stopBreath();
    this.updateCd();
  }

  /** While the own team is among the holders, marks the building and counts down to its next payout. */
  updateCd(): void {
    // The old timer has to stop first, since this runs again on every update and two timers would
    // otherwise drive the same bar.
    this.#stopCd?.();
    this.bar.visible = this.barLb.visible = false;
    const model = warfareModel();
    const isOwn = model.isInTeam(this.#dot?.occupied);
    this.myPosImg.visible = isOwn;
    if (!isOwn || model.getRewardCd() <= 0) return;
    const cycle = toNumber(this.#row?.cd);
    this.bar.maximum = cycle;
    const tick = () => {
      // With a cycle of 60 and 21 seconds to go, `left` is 20, the bar stands at 40 and the label
      // reads `20s`. At 0 to go `left` is -1, which hides the bar and stops the timer.
      const left = model.getRewardCd() - 1;
      this.bar.visible = this.barLb.visible = left >= 0;
      this.bar.value = cycle - left;
      this.barLb.text = `${left}s`;
      if (left < 0) this.#stopCd?.();
    };
    this.#stopCd = this.scope.every(1000, tick);
    // The first tick runs by hand so that the bar does not wait a second. It comes after `#stopCd`
    // is set, because a tick may already need to stop the timer.
    tick();
  }

  openDetail(): void {
    if (!this.#isBase) warfareModel().notify(WarfareConst.WARFARE_SET_BUILD_DETAIL, this.#dot?.dotUid);
  }

  /** The building that is named turns its card over; any other hides it. */
  hideDetail(dotUid?: Dot['dotUid']): void {
    // Naming the same building twice shows the card and then hides it again.
    this.buildDetail.visible = dotUid === this.#dot?.dotUid && !this.buildDetail.visible;
    // The last child is drawn on top, so the open card is not covered by neighbouring buildings.
    if (this.buildDetail.visible) this.parent?.setChildIndex(this, this.parent.children.length - 1);
  }

  #fillDetail({ cd, point, award }: BuildRow): void {
    const box = toPair(award);
    this.buildDetail.data = {
      title: tr(DETAIL.title),
      time: trRich(DETAIL.time, cd),
      score: trRich(DETAIL.score, point),
      box: trRich(DETAIL.box, ItemConfig.getItemName(box.k), box.v),
    };
  }

  #showCaptain(dot: Dot, scale: number): void {
    for (const part of [this.myPosImg, this.myDot, this.nameGp]) part.scale.set(scale);
    this.bar.scaleX = 2 * scale;
    const captain = warfareModel().getCaptain(dot);
    this.nameLb.text = captain ? `${captain.sname ?? ''}.${captain.n ?? ''}` : '';
    this.nameLb.color = dot.country === warfareModel().camp ? Palette.cream : Palette.shortOnInk;
    this.myDot.avaIconGp.update({ fvo: captain });
    this.myDot.showBreath();
  }
}
