/*
 * Draws one target of the list, with his rank, name, guild, power and what robbing him would
 * bring, and sends the robbery when the button is tapped. New data redraws the whole cell, while a
 * running cooldown redraws only the button and its time.
 */
import { skinned } from '@/engine/ui/Component';
import { accMul } from '@/framework/helpers/decimals';
import { withoutNulls } from '@/framework/helpers/withoutNulls';
import { ProtoType } from '@/framework/ids/ProtoType';
import { loginState } from '@/framework/loginState';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { CrusadeConfig } from './CrusadeConfig';
import { fullName, type RobTarget } from './CrusadeModel';
import { guildLine } from './results';

const POWER = 1670;
const GAIN = 11763;
const COOLDOWN = 11771;

/** A player who can be robbed, unless that has just happened. */
export class CrusadeFightForItem extends skinned(BaseCell<RobTarget>, 'CrusadeFightForItemSkin') {
  #stopCooldown: (() => void) | undefined;

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.fightForBtn, () => applyFunc(ProtoType.CRUSADE_ROBAVA_REQ, this.data.id));
  }

  protected override dataChanged(): void {
    // Defaults only stand in for undefined, so nulls have to go first.
    const { r, vo = {}, n, p = 0 } = withoutNulls(this.data);
    this.placeMark.place = r;
    this.headIcon.update({ fvo: vo });
    this.nameLb.text = fullName(vo);
    this.xmNameLb.textFlow = guildLine(n);
    this.powerLb.textFlow = trRich(POWER, vo.sc ?? 0);
    this.iconGp.visible = String(vo.sid) === String(loginState.accountData.lastServer.id);
    // Rounded up, hence the decimal product: at a ratio of 0.07, 100 points would plainly multiply
    // to 7.000000000000001 and become 8.
    this.getLb.textFlow = trRich(GAIN, Math.ceil(accMul(p, CrusadeConfig.getInitNumber('grabRatio'))));
    this.#showCooldown();
  }

  #showCooldown(): void {
    const { cooldown } = this.data;
    const left = cooldown.left();
    this.fightForBtn.setUsable(!left);
    this.timeLb.textFlow = left ? trRich(COOLDOWN, cooldown.seconds() - 1) : '';
    // New data may arrive while a redraw is still waiting; without this, two chains would run on.
    this.#stopCooldown?.();
    // Wakes at the next full second: 2300 left waits 300, and 2000 waits 1000 instead of 0. At 0
    // left the chain ends with the button usable.
    if (left) this.#stopCooldown = this.after(left % 1000 || 1000, () => this.#showCooldown());
  }
}
