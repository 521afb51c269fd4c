import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import type { Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr, trRich } from '@/framework/tr';
import { NewyearConfig } from '../NewyearConfig';
import type { NewyearEvent } from '../NewyearEvent';
import { askableCards } from './cards';
import { type AskableCard, NewyearGetOneItem } from './NewyearGetOneItem';
import { type GiveData, NewyearGetTwoItem } from './NewyearGetTwoItem';

const ASK = 11908;
const GIVE = 11858;
const ASKS_LEFT = 11853;
const GIVE_NOTE = 11854;
/** Milliseconds for which the thanks stand alone, before what the giver gains. */
const THANKS = 1200;

/** What the player does leads back to the top. News don't: his next tap might give a card to somebody else. */
const BACK_TO_TOP: readonly unknown[] = [
  ProtoType.ACT_HAPPY_ASK_RES,
  ProtoType.ACT_HAPPY_WITHDRAWAL_RES,
  ProtoType.ACT_HAPPY_GIVEAWAY_RES,
];

/** The cards that the player can ask for, and the requests of others. */
export class NewyearGetView extends skinned(ActivityPage<NewyearEvent>, 'NewyearGetSkin') {
  override refresh(): void {
    const { event } = this;
    const cards = askableCards();
    const helpTimes = NewyearConfig.getInitNumber('helpTimes');
    const give = (uid: Numeric) => void this.#give(uid);
    this.panel.show({
      tabs: [
        {
          name: tr(ASK),
          cell: NewyearGetOneItem,
          rows: cards.map((card): AskableCard => ({ event, card })),
          note: trRich(ASKS_LEFT, Math.max(0, helpTimes - event.state.begNum), helpTimes),
        },
        {
          name: tr(GIVE),
          cell: NewyearGetTwoItem,
          rows: event.state.cvo.map((request): GiveData => ({ ...request, give })),
          wallet: { label: '持有', items: cards },
          note: trRich(GIVE_NOTE),
        },
      ],
    });
  }

  override updateByModel(model: BaseModel, changeId?: unknown): void {
    super.updateByModel(model, changeId);
    if (model === this.event && BACK_TO_TOP.includes(changeId)) this.panel.toRow(0);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.panel.fitPopup();
  }

  async #give(uid: Numeric): Promise<void> {
    const answer = await this.applyFunc(ProtoType.ACT_HAPPY_GIVEAWAY_REQ, uid);
    if (answer?.ok && !answer.repeated) this.showGainsLater(answer.body.ob, THANKS);
  }
}
