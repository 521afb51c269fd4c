import { setShown } from '@/common/display/setShown';
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { PetPosImgStrs } from './PetConst';
import type { PetVo } from './PetVo';

const IDLE = 1600;
const LOCKED = 1213;
const EMPTY_FRAME = 'mp_img_txd_png';

export interface PetPosData {
  pos: number;
  vo: PetVo | undefined;
  select?: boolean;
  /** The realm that opens it, while it is locked. */
  lockName?: string | undefined;
  /** Says nothing while it is empty. */
  isQuiet?: boolean;
  /** What a tap on it does, and what its two buttons do, which show only then. */
  onClick?(pos: number): void;
  closeCB?(pos: number): void;
  setBtnCB?(pos: number): void;
}

/** One of the three battle positions, with the pet that stands in it. */
export class PetPos extends skinned(BaseCell<PetPosData>, 'PetPosSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.slot, () => this.data.onClick?.(this.data.pos));
    this.tap(this.closeBtn, () => this.data.closeCB?.(this.data.pos));
    this.tap(this.setBtn, () => this.data.setBtnCB?.(this.data.pos));
  }

  protected override dataChanged(): void {
    const { pos, vo, select, lockName, isQuiet, closeCB, setBtnCB } = this.data;
    const isLocked = lockName !== undefined;
    this.slot.data = { frame: EMPTY_FRAME, ...vo?.slot, isSelected: select, isLocked };
    this.posImg.source = isLocked ? '' : (PetPosImgStrs[pos] ?? '');
    say(this.lockLb, isLocked ? trRich(LOCKED, lockName) : undefined);
    say(this.idleLb, vo || isQuiet ? undefined : IDLE);
    setShown(this.closeBtn, Boolean(vo && closeCB));
    setShown(this.setBtn, Boolean(setBtnCB));
  }
}
