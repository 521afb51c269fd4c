/*
 * Shows the contents of two red bags and opens them, each guarded by its own flag in the state.
 * refresh works out the buttons from those flags and from hasCard, while the taps are bound once
 * in childrenCreated. Both bags go through #openBag, which checks the end of the event and the
 * room in the bag before it sends the claim.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { GameUtils } from '@/common/GameUtils';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr } from '@/framework/tr';
import { FestivalConfig } from './FestivalConfig';
import { festiveCells, hasCard, type NewYearActEvent } from './NewYearActEvent';

const GET_CARD = 3373;
const OPENED = 9060;

const FREE = 1;
const SPECIAL = 2;

/** A red bag for everybody, and one for who holds a card. */
export class NewYearActRedBagView extends skinned(ActivityPage<NewYearActEvent>, 'NewYearAcRedBagSkin') {
  override refresh(): void {
    const { isClaim1, isClaim2 } = this.event.state;
    this.normalList.items = festiveCells(FestivalConfig.getRedbagOb(FREE));
    this.specialList.items = festiveCells(FestivalConfig.getRedbagOb(SPECIAL));
    this.closeBtn1.visible = !isClaim1;
    this.lbtn0.visible = Boolean(isClaim1);
    this.closeBtn2.visible = !isClaim2 && hasCard();
    // Must follow the line for `closeBtn2`, whose result it inverts. Without a card this button
    // offers the way to one; after the claim it only says that the bag is opened.
    this.lbtn.visible = !this.closeBtn2.visible;
    this.lbtn.label = tr(isClaim2 ? OPENED : GET_CARD);
    this.lbtn.setUsable(!isClaim2);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.lbtn0.setUsable(false);
    this.tap(this.closeBtn1, () => this.#openBag(FREE));
    this.tap(this.closeBtn2, () => this.#openBag(SPECIAL));
    this.tap(this.lbtn, () => App.ViewManager.open(ViewConst.OfficialAct));
  }

  #openBag(kind: number): void {
    if (this.event.isEnd(true) || GameUtils.isFullBag(FestivalConfig.getRedbagOb(kind))) return;
    void this.applyFunc(ProtoType.ACT_CELEBRATE_CLAIM3_REQ, kind === FREE);
  }
}
