/*
 * Shows one companion and offers a challenge, a gift or a move into the residence. `open` stores
 * the NPC id, and the taps and `refresh` all work from it, looking the companion up in the model
 * anew. The friendship limit decides between the two growth stages: gifts below it, moving in from
 * it onwards.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { NpcConfig } from '@/common/config/NpcConfig';
import { say } from '@/common/growth/wording';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { LoversConfig } from './LoversConfig';
import type { LoversModel } from './LoversModel';

/** What a companion says to a gift, and for how many milliseconds. */
const THANKS = { friend: '道友有心了，此礼甚合我意。', close: '你我相知至此，何须言谢。' };
const SPEECH = 3000;

/** A companion whom the player knows: gifts and challenges raise the friendship, at whose height one may move in. */
export class LoversRoleView extends skinned(BaseView<LoversModel>, 'LoversRoleViewSkin') {
  #npcId = 0;

  override open(npcId: number): void {
    super.open(npcId);
    this.#npcId = npcId;
  }

  override refresh(): void {
    const npcId = this.#npcId;
    const lover = this.model.getLoverVo(npcId);
    // The view is for companions outside the residence, so it closes itself once the record is
    // gone or `xf` is set, as after moving in.
    if (!lover || lover.xf) {
      this.closeSelf();
      return;
    }
    const talent = LoversConfig.subskill.get(lover.fed);
    const isClose = LoversConfig.getIsFriendShipMax(lover.f);
    const isFull = this.model.getIsLoverMax();
    this.commDlg.title = lover.getName();
    this.roleImg.source = lover.getImage();
    this.descLb.text = `${NpcConfig.getNpcDesc(npcId)}\n${LoversConfig.getLoversBase(npcId)?.des ?? ''}`;
    this.effectLb.textFlow = formatTextFlow(LoversConfig.getLoverEffectStr(npcId));
    say(this.talentLb, talent && `${talent.name}：${talent.desc}`);
    // The bar's maximum is the same setting that `getIsFriendShipMax` tests, so the bar is full
    // just when gifts stop.
    Object.assign(this.friendBar, { maximum: LoversConfig.getInitNumber('friendShip'), value: lover.f });
    this.giftCost.setNamedCost({ k: ItemIds.Gift, v: 1 });
    this.giftBtn.setUsable(!isClose);
    // If the limit were 100, a friendship of 99 would allow gifts only; 100 would allow moving in,
    // provided that there is room.
    this.homeBtn.setUsable(isClose && !isFull);
    // A full residence matters only once the friendship is high enough; below that the state stays
    // the default one.
    if (isClose) this.currentState = isFull ? 'full' : 'close';
    else this.currentState = '';
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.fightBtn, () => this.applyFunc(ProtoType.LOVER_FIGHT_REQ, this.#npcId));
    this.tap(this.homeBtn, () => this.applyFunc(ProtoType.LOVER_XIANFU_REQ, this.#npcId));
    this.tap(this.giftBtn, () => {
      // The stock is checked before sending; without a gift the player sees the item's tips
      // instead.
      if (ItemUtils.isItemEnough(ItemIds.Gift, 1)) void this.#give();
      else ItemUtils.showTips(ItemIds.Gift);
    });
  }

  async #give(): Promise<void> {
    // Without a successful answer the companion says nothing.
    if (!(await this.answerTo(this.applyFunc(ProtoType.LOVER_GIFT_REQ, this.#npcId)))) return;
    // Friendship is read again after the answer, so the gift that reaches the limit already earns
    // the closer thanks.
    const isClose = LoversConfig.getIsFriendShipMax(this.model.getLoverVo(this.#npcId)?.f ?? 0);
    this.bubble.say(isClose ? THANKS.close : THANKS.friend, SPEECH);
  }
}
