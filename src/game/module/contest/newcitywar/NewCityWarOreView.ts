/*
 * Shows one mine and lets the player act on it, redrawing each second while it is held. The popup
 * keeps just the id and looks the mine up in the model each time, as an update puts a new Mine
 * object in the map. From whether there is a holder, and whether it is the player, follow the
 * layout, the supply that is charged and the request that the main button sends. It also remembers
 * the last occupation and holder, to notice an end or a change between two drawings.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { confirm } from '@/common/confirm';
import { setShown } from '@/common/display/setShown';
import { heldCount } from '@/common/growth/costText';
import { goWithScreen } from '@/common/popup/goWithScreen';
import { canPay, says } from '@/common/shortage';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { formatByType } from '@/framework/helpers/durationText';
import { pairToItemVo, toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { Mine } from './Mine';
import { NcwItemType, SHORT_OF } from './NewCityWarConst';
import type { NewCityWarModel } from './NewCityWarModel';
import { NewcitywarConfig } from './NewcitywarConfig';

const HEADING = 13919;
const OWN_HEADING = 13979;
const HOLDER = 13923;
const POWER = 13924;
const POWER_UNKNOWN = 13925;
const POWER_DETECTED = 13937;
const FOREIGN = 13926;
const FREE = 13927;
const TIME_LEFT = 13928;
const NONE = 13929;
const YIELD = 13931;
const TOO_FEW_SUPPLIES = 13932;
const DETECT = 13934;
const OCCUPY = 13935;
const CHALLENGE = 13936;
const PROTECTED = 13958;
const ALLIED = 13977;

/** One mine: a free one is occupied, a foreign one detected or challenged, the player's own extended or given up. */
export class NewCityWarOreView extends skinned(BaseView<NewCityWarModel>, 'NewCityWarOreViewSkin') {
  #id = 0;
  /** The occupation that was shown last. The popup closes with its end, also if the model has dropped it by then. */
  #shown: Mine | undefined;
  /** Whom the buttons are about; nobody for a free mine. */
  #holder: number | undefined;

  get #mine(): Mine | undefined {
    return this.model.m.get(this.#id);
  }

  /** What it takes to get the mine. */
  get #supply() {
    // A free mine takes food, a held one keys.
    return this.model.supplyOf(this.#mine ? NcwItemType.war : NcwItemType.grass);
  }

  /** Why the holder can't be challenged, if he can't. */
  get #refusal(): number | undefined {
    // The guild is checked first, so an ally's mine that is also protected is refused as allied.
    if (this.model.isAllied(this.#mine)) return ALLIED;
    return this.#mine?.fcd.left() ? PROTECTED : undefined;
  }

  override open(mineId: number): void {
    super.open(mineId);
    this.#id = mineId;
    this.#shown = undefined;
    // Set before the first drawing, so that this one doesn't count as a change of holder.
    this.#holder = this.#mine?.aid;
    // A free mine has no running time to show, so it isn't redrawn by the clock.
    this.every(1000, () => this.#mine && this.refresh());
    // The war may end meanwhile.
    void goWithScreen(this);
  }

  override refresh(): void {
    const mine = this.#mine;
    // Say the time runs out and the model drops the mine: there is no mine now, but the remembered
    // one has 0 left, and the popup closes. A mine given up early still has time left on the
    // remembered one, so the popup stays and shows it as free. One that was free from the start
    // gives undefined, which isn't 0.
    if ((mine ?? this.#shown)?.tcd.left() === 0) {
      this.closeSelf();
      return;
    }
    // Has to follow the check above, which needs the occupation of the previous drawing.
    this.#shown = mine;
    // A finger that is on its way to occupy the mine must not challenge who has been quicker.
    if (mine?.aid !== this.#holder) strayTaps.guard(this.bodyGp);
    this.#holder = mine?.aid;
    const isOwn = this.model.isOwn(mine);
    const { src, held, cost } = this.#supply;
    // The skin's states: 0 for a free mine, 1 for the player's own, 2 for anyone else's.
    this.currentState = isOwn ? '1' : mine ? '2' : '0';
    this.titleLb1.textFlow = trRich(isOwn ? OWN_HEADING : HEADING);
    this.iconImg.source = NewcitywarConfig.lookOf(this.#id).src;
    this.messLb.textFlow = trRich(HOLDER, mine?.holderName ?? trRich(NONE), mine?.fv.lvo?.n ?? trRich(NONE));
    this.costImg.source = src;
    this.costLb.textFlow = new Rich(`${heldCount({ held, v: cost })}/${cost}`);
    this.btn.label = tr(mine ? CHALLENGE : OCCUPY);
    // The reason is worked out when it is asked for, not at this drawing. Too few supplies come
    // before the holder's guild or protection: with 2 keys held and a cost of 3 the player is told
    // of the keys, even if the mine is protected.
    this.btn.setRefusal(() => {
      const supply = this.#supply;
      return supply.held < supply.cost ? trRich(TOO_FEW_SUPPLIES, supply.n) : this.#refusal;
    });
    for (const part of [this.btn, this.costGrp]) setShown(part, !isOwn);
    setShown(this.cancelBtn, isOwn);
    setShown(this.overtBtn, isOwn && this.model.extensionsLeft > 0);
    this.#showYield();
    this.#showHolder(mine);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // The rewards come from the configuration alone, so they are filled in once and not at each
    // refresh.
    this.winGp.items = pairToItemVo(toPairList(NewcitywarConfig.getInitValue('winReward')));
    this.failGp.items = pairToItemVo(toPairList(NewcitywarConfig.getInitValue('loseReward')));
    this.tap(this.btn, () => this.#take());
    this.tap(this.lookBtn, () => this.#detect());
    this.tap(this.cancelBtn, () => this.applyFunc(ProtoType.MINE_END_REQ));
  }

  #showYield(): void {
    const icon = ItemConfig.getItemIcon(NewcitywarConfig.getInitNumber('collectReward'));
    // collectTime is in seconds; 600 would be shown as 10 minutes.
    const minutes = NewcitywarConfig.getInitNumber('collectTime') / 60;
    this.rewitem.setValue(icon, trRich(YIELD, NewcitywarConfig.build.get(this.#id)?.reward, minutes));
    this.ccItem.setValue(icon, String(this.model.op));
  }

  #showHolder(mine: Mine | undefined): void {
    const power = mine?.fv.vo.sc ?? 0;
    if (!mine || this.model.isOwn(mine)) {
      this.stateLb.textFlow = mine
        ? trRich(TIME_LEFT, formatByType(mine.tcd.seconds() * 1000, 1))
        : trRich(FREE);
      this.scLb.textFlow = trRich(POWER, power);
      setShown(this.lookBtn, false);
      return;
    }
    // Detection is kept by the holder's role id, not by mine. While its time runs, his power shows
    // with the seconds left and the detect button is hidden; at 0 the power is hidden and the
    // button returns.
    const seconds = this.model.sm.get(mine.aid)?.seconds() ?? 0;
    this.stateLb.textFlow = trRich(FOREIGN);
    this.scLb.textFlow = seconds
      ? trRich(POWER_DETECTED, power, formatByType(seconds * 1000, 1))
      : trRich(POWER_UNKNOWN);
    setShown(this.lookBtn, !seconds);
  }

  #take(): void {
    const mine = this.#mine;
    // Gathered now, since the mine may have another holder by the time the fight's result is
    // shown.
    const names = [mine?.holderName, NewcitywarConfig.lookOf(this.#id).n];
    // The holder's id goes along with the mine, so the challenge names the person whom the player
    // saw.
    if (mine) this.applyFunc(ProtoType.MINE_CHALLENGE_REQ, this.#id, mine.aid, names);
    else this.applyFunc(ProtoType.MINE_OCCUPY_REQ, this.#id);
    this.closeSelf();
  }

  async #detect(): Promise<void> {
    // Kept across the question below: the request concerns the holder for whom the player was
    // asked, even if the mine changes hands before he answers.
    const mine = this.#mine;
    const [price] = toPairList(NewcitywarConfig.getInitValue('detectCost'));
    // Whether he can pay is checked before he is asked, so nobody confirms a price he can't meet.
    if (!mine || !price || !canPay(price, says(SHORT_OF))) return;
    if (await confirm({ contStr: trRich(DETECT, `${price.v}${ItemConfig.getItemName(price.k)}`) }))
      void this.applyFunc(ProtoType.MINE_SEE_REQ, mine.aid);
  }
}
