/*
 * Runs the box of the top floor: a tap brings up its group of buttons, one of them asks the server
 * to unlock it, and a bar then counts down. The group and the bar exclude each other, since
 * showing either hides the other first. Whether the box has been taken is read from bget in the
 * model, while updateByModel() turns incoming messages into changes of the display.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ItemUtils } from '@/common/ItemUtils';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { cutOffNum } from '@/framework/helpers/numberText';
import { toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { ClimbConfig } from './ClimbConfig';
import type { ClimbBody } from './ClimbModel';
import { climbModel } from './climbAccess';

const BAG_FULL = 1697;
const OK = 3135;
const TITLE = 10735;
const CONTENTS = 10736;
const UNLOCKING = 10741;

/** The box of the top floor, which takes a while to unlock. Its own point is its middle. */
export class TopFloorAwardView extends skinned(BasePart, 'TopFloorAwardSkin') {
  constructor(private readonly onAsk: () => void) {
    super();
    this.includeInLayout = false;
    this.tap(this.boxImg, () => this.boxOnClick());
    this.tap(this.openBtn, () => this.#unlock());
    this.tap(this.viewBtn, () =>
      App.ViewManager.open(ViewConst.RewardShow, {
        renderData: strToCommIconRenderData(ClimbConfig.getInitValue('dropReward'), false, true, true),
        btnData: { label: tr(OK) },
        title: tr(TITLE),
        topLab: trRich(CONTENTS),
      }),
    );
    // This has to come before a running bar is resumed, because it hides the bar as well.
    this.updateView();
    // Who comes back while he unlocks it sees how long that still takes.
    const left = climbModel().getBoxVo(AvatarUtil.getAid())?.getCd();
    // With no box record, or no time left, the bar stays hidden.
    if (left) this.#runBar(left);
  }

  updateView(): void {
    this.hideBoxBtn();
    this.boxImg.source = climbModel().bget ? 'qxzb_img_bx2_png' : 'qxzb_img_bx_png';
  }

  /** Who walks away leaves the box, and a fight may call him off it. Others may walk about. */
  updateByModel(id: number | undefined, { id: walker, up, ub }: ClimbBody): void {
    // The first match decides. A reply to the unlocking starts the bar at its full time; a move
    // counts only if it is the player's own, whose id may come by itself or inside up.
    if (id === ProtoType.CLIMB_UNLOCKBOX_RES) this.#runBar();
    else if (id === ProtoType.CLIMB_MOVE_PUSH && AvatarUtil.isMe(walker ?? up?.fv.aid)) this.hideBoxBtn();
    else if (id === ProtoType.CLIMB_BOXREWRAD_PUSH) this.updateView();
    else if (ub?.rm === 1 && AvatarUtil.isMe(ub.ulk)) this.hideBar();
  }

  boxOnClick(): void {
    // Once the box has been taken, a tap on it does nothing.
    if (climbModel().bget) return;
    this.hideBar();
    this.onAsk();
    this.showGrp.visible = true;
  }

  hideBoxBtn(): void {
    this.hideBar();
    this.showGrp.visible = false;
  }

  hideBar(): void {
    // The tween must go too, or its end would later hide a bar that has been started since.
    removeTweens(this.bar);
    this.bar.visible = this.timerLab.visible = false;
  }

  #unlock(): void {
    // The bag needs room for the whole reward before the request goes out.
    if (!ItemUtils.getIsHasSpace(toPairList(ClimbConfig.getInitValue('dropReward')))) toast(BAG_FULL);
    else if (!climbModel().bget) applyFunc(ProtoType.CLIMB_UNLOCKBOX_REQ);
  }

  /** The bar only shows the time; the reward comes by itself. */
  #runBar(left = unlockingTime()): void {
    // A reply that arrives after the box has been taken must not start a countdown.
    if (climbModel().bget) return;
    this.hideBoxBtn();
    // The maximum is the full time even when resuming: with 10 seconds in all and 4 left, the bar
    // starts at 4000 of 10000.
    Object.assign(this.bar, { maximum: unlockingTime(), value: left, visible: true });
    this.timerLab.visible = true;
    const onChange = () => {
      this.timerLab.textFlow = trRich(UNLOCKING, cutOffNum(this.bar.value / 1000, 0.1));
    };
    // Sets the text at once, so that no old time shows until the tween's first change.
    onChange();
    this.tween(this.bar, { onChange, onEnd: () => this.hideBar() }).to({ value: 0 }, left);
  }
}

/** In milliseconds. */
const unlockingTime = () => ClimbConfig.getInitNumber('dropTime') * 1000;
