import { AvatarUtil } from '@/common/AvatarUtil';
import { confirm } from '@/common/confirm';
import { openAtLight } from '@/common/list/openAtLight';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { formatByType } from '@/framework/helpers/durationText';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { BaseView } from '@/framework/view/BaseView';
import { stageTime } from './stageTime';
import { type SeatHolder, ThirtytwoPosState, WjbzStage } from './WjbzConst';
import type { WjbzModel } from './WjbzModel';
import type { NumberedSeat } from './WjbzSeatItem';

/** The 32 seats: who holds one when the time is up enters the group games. */
export class WjbzThirtytwoView extends skinned(BaseView<WjbzModel>, 'WjbzThirtytwoSkin') {
  #showsOwn = false;

  override open(): void {
    super.open();
    openAtLight<NumberedSeat>(this, this.seatScr, this.seatList, ({ fashion }) =>
      AvatarUtil.isMe(fashion?.aid),
    );
    void this.applyFunc(ProtoType.OVERLORD_FIGHT_CD_REQ);
    this.every(1000, () => {
      this.model.countDown();
      this.#showTimes();
    });
  }

  override refresh(): void {
    const { ThirtytwoVo, myrec, pubrec } = this.model;
    const lines = this.#showsOwn ? myrec : pubrec;
    this.seatList.items.replaceAll(
      [...ThirtytwoVo].map(([number, seat]): NumberedSeat => ({ ...seat, number })),
    );
    this.reportList.items.replaceAll(lines.toReversed());
    this.emptyLb.visible = !lines.length;
    this.ownBtn.setShow(this.#showsOwn);
    this.#showTimes();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.ownBtn.data = { text: '我的战报' };
    this.tap(this.ownBtn, () => {
      this.#showsOwn = !this.#showsOwn;
      this.refresh();
    });
    this.tap(this.fundBtn, () => App.ViewManager.open(ViewConst.WjbzFundView, this.fundBtn));
    this.listen(this.seatList, 'itemtap', ({ index }: ItemTap) => this.#challenge(index + 1));
  }

  get #ownSeat(): number | undefined {
    return [...this.model.ThirtytwoVo].find(([, { fashion }]) => AvatarUtil.isMe(fashion?.aid))?.[0];
  }

  #showTimes(): void {
    const rest = this.model.fightCd.seconds();
    this.timeLb.textFlow = stageTime(this.model, WjbzStage.seats);
    const own = this.#ownSeat;
    const next = own ? `已占第 ${own} 席，守住即可晋级` : '点击席位发起挑战';
    this.restLb.text = rest ? `调息中 ${formatByType(rest * 1000, 3)}` : next;
  }

  #challenge(number: number): void {
    const { fashion, posState } = this.model.ThirtytwoVo.get(number) ?? {};
    if (AvatarUtil.isMe(fashion?.aid)) services.toast('这已是你的席位');
    else if (posState === ThirtytwoPosState.challenging) services.toast('此席位正在争夺中');
    else if (this.model.fightCd.left()) services.toast('调息未毕，请稍候');
    else if (fashion || this.#ownSeat) void this.#ask(number, fashion);
    else void this.#fight(number);
  }

  /** A fight costs a rest, and another seat the own one: the player first reads that, and how strong the other is. */
  async #ask(number: number, holder: SeatHolder | undefined): Promise<void> {
    const own = this.#ownSeat;
    const contStr = holder ? `挑战第 ${number} 席的${holder.n ?? ''}？` : `改坐第 ${number} 席？`;
    const tips = [holder?.sc && `对手战力 ${holder.sc}`, own && `得手后让出第 ${own} 席`];
    if (await confirm({ contStr, botTipStr: tips.filter(Boolean).join('，') })) await this.#fight(number);
  }

  /** Where the seats have changed meanwhile, the refusal brings them. */
  async #fight(number: number): Promise<void> {
    const answer = await this.applyFunc(ProtoType.OVERLORD_FIGHT_REQ, number);
    if (!answer?.ok && this.isShow()) this.refresh();
  }
}
