import { stage } from '@/engine/Stage';
import { skinned } from '@/engine/ui/Component';
import { makeDraggable } from '@/engine/ui/drag';
import { ProtoType } from '@/framework/ids/ProtoType';
import { loginState } from '@/framework/loginState';
import { applyFunc } from '@/framework/module/applyFunc';
import { BasePart } from '@/framework/view/BasePart';
import { platform } from '@/platform/platforms';

/** Distance from the edge of the stage. */
const MARGIN = 20;
/** How far from the middle an icon that comes from the right must be to go to the left. */
const REACH = 163;

/** A floating icon of mini-game hosts that unfolds into buttons for customer service and a new login. */
export class WxKeFuIcon extends skinned(BasePart, 'WxKeFuIconSkin') {
  /** Whether the current touch has moved the icon, or the last one did. */
  isMoving = false;

  constructor() {
    super();
    this.touchThrough = true;
    this.on('pointerdown', () => {
      this.isMoving = false;
    });
    makeDraggable(this, {
      takes: () => true,
      dragStart: () => {
        this.setKefuState(false);
        this.isMoving = true;
        this.suo.alpha = 1;
      },
      dragMove: (x, y) => this.position.set(this.x + x, this.y + y),
      dragEnd: () => {},
    });
    for (const event of ['pointerup', 'pointerupoutside', 'pointercancel']) this.on(event, this.#dock, this);
    this.tap(this.suo, () => this.setKefuState(true));
    this.tap(this.shen, () => this.setKefuState(false));
    this.tap(this.lxkefu, () => this.doContact());
    this.tap(this.refresh, () => this.doRefresh());
  }

  /** Unfolds or folds the icon. What ends a drag unfolds nothing. */
  setKefuState(isUnfolded: boolean): void {
    if (isUnfolded && this.isMoving) return;
    if (!isUnfolded) this.suo.alpha = 0.5;
    for (const part of [this.bg, this.lxkefu, this.refresh, this.shen]) part.visible = isUnfolded;
    this.suo.visible = !isUnfolded;
  }

  doContact(): void {
    platform.customerService();
  }

  /** Signs the player in anew, which ends in the list of servers. */
  doRefresh(): void {
    loginState.accountData.reconnect = false;
    applyFunc(ProtoType.ACCOUNT_LOGIN_REQ);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setKefuState(false);
  }

  #dock(): void {
    const middle = stage.width / 2;
    const isLeft = this.x <= (this.currentState === 'rt' ? middle - REACH : middle);
    this.currentState = isLeft ? 'lf' : 'rt';
    this.x = isLeft ? MARGIN : stage.width - this.bg.width - MARGIN;
    this.suo.alpha = 0.5;
  }
}
