import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { MarriageCardVo } from './MarriageCardVo';
import { MarriageConfig } from './MarriageConfig';
import { BlessOption } from './MarriageConst';
import type { MarriageModel } from './MarriageModel';

const COST = 11007;
const SHORT = 762;
const ENOUGH_BLESSINGS = 11012;
const BLESSED = 10983;

const CARD_NEWS: readonly unknown[] = [ProtoType.MARRIAGE_GIFT_RES, ProtoType.MARRIAGE_LOAD_RES];

type Card = Pick<MarriageCardVo, 'uid' | 'n' | 'sd' | 'rd'>;

/** The card of another couple's wedding, to bless or to pass. */
export class MarriageBlessView extends skinned(BaseView<MarriageModel>, 'MarriageBlessSkin') {
  #card: Card = new MarriageCardVo();

  override open(card: Card): void {
    super.open(card);
    const { k, v } = MarriageConfig.getPair('blessingCost');
    this.#card = card;
    this.couple.show(card);
    this.cost.data = { itemId: k, i18Id: COST, showNum: v };
    this.commDlg.setCloseHandler(() => void this.#pass());
  }

  override refresh(): void {
    this.okBtn.setRefusal(() => this.#refusal);
  }

  /** The card has been answered, or has run out, maybe while the connection was lost. */
  override updateByModel(_model: BaseModel, messageId: unknown): void {
    this.refreshSoon();
    const waits = this.model.cvs.some(({ uid }) => uid === this.#card.uid);
    if (CARD_NEWS.includes(messageId) && !waits) this.closeSelf();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.okBtn, () => void this.#bless());
  }

  /** What the player is told who can't bless the couple. */
  get #refusal(): number | undefined {
    if (!ItemUtils.isItemEnough(MarriageConfig.getPair('blessingCost'))) return SHORT;
    return this.#card.n > MarriageConfig.getInitNumber('blessingLimit') ? ENOUGH_BLESSINGS : undefined;
  }

  async #bless(): Promise<void> {
    const answer = await this.applyFunc(ProtoType.MARRIAGE_GIFT_REQ, this.#card.uid, BlessOption.bless);
    if (answer?.ok && !answer.repeated) toast(BLESSED);
  }

  /** Passing is the only way out, so it closes whatever the server says. */
  async #pass(): Promise<void> {
    await this.applyFunc(ProtoType.MARRIAGE_GIFT_REQ, this.#card.uid, BlessOption.pass);
    this.closeSelf();
  }
}
