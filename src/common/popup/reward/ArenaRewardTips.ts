import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { setShown } from '../../display/setShown';
import type { CommIconData } from '../../item/CommIconRender';
import { type RewardTipsKind, RewardTipsType } from './RewardTipsType';
import { rewardTipsSources } from './rewardTipsSources';

export interface RewardTips {
  reward?: readonly ItemPair[] | readonly CommIconData[];
  /** What must be reached for it, and whether it is claimed already. */
  num?: number;
  isReceive?: boolean;
  /** Given for tasks of the week, not for those of the day. */
  isHideNum?: boolean;
  title?: string;
  text?: string;
  /** What the button does before it closes the popup. */
  handler?: () => void;
  /** What closing does, whichever way. */
  closeHandler?: () => void;
}

interface Texts {
  title?: string | undefined;
  button?: string | undefined;
  description?: string | undefined;
}

const TITLE = 10727;
const CONFIRM = 220;
const CLAIM = 307;

const { arena, dailyTask, mopUp, xhmb, shenmo, deityTravel, womanAct, volume } = RewardTipsType;

/** What each kind says, as far as that isn't the usual. */
const kinds: { readonly [Kind in RewardTipsKind]?: (tips: RewardTips) => Texts } = {
  [arena]: (tips) => ({ title: tr(9203, tips.num), button: claim(tips, rewardTipsSources.tribute()) }),
  [dailyTask]: (tips) => ({
    title: tr(9159, tips.num),
    button: claim(tips, rewardTipsSources.taskPoints(tips.isHideNum !== undefined)),
  }),
  [mopUp]: ({ text }) => ({ title: tr(10172), button: tr(10737), description: text }),
  [xhmb]: () => ({ title: tr(11323, rewardTipsSources.huntTier()), button: tr(1029) }),
  [shenmo]: ({ title }) => ({ title }),
  [deityTravel]: () => ({ title: tr(11964) }),
  [womanAct]: ({ text }) => ({ button: text }),
  [volume]: ({ text }) => ({ button: text }),
};

/** The items of one reward and a button, such as for a box that waits at a threshold. */
export class ArenaRewardTips extends skinned(BaseView, 'ArenaRewardTipsSkin') {
  #tips: RewardTips = {};
  #kind: RewardTipsKind | undefined;

  override open(tips: RewardTips = {}, kind?: RewardTipsKind): void {
    super.open(tips, kind);
    this.#tips = tips;
    this.#kind = kind;
    this.rewardRow.show(cellsOf(tips.reward));
  }

  /** What is still on its way may open the box, and a new day shuts it. */
  override refresh(): void {
    const { title, button, description } = (this.#kind && kinds[this.#kind]?.(this.#tips)) || {};
    this.commDlg.title = title ?? tr(TITLE);
    this.okBtn.label = button ?? tr(CONFIRM);
    this.descLb.text = description;
    setShown(this.descLb, description !== undefined);
  }

  override close(): void {
    super.close();
    this.#tips.closeHandler?.();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.okBtn, () => {
      this.#tips.handler?.();
      this.closeSelf();
    });
  }
}

function claim({ num = 0, isReceive }: RewardTips, reached: number): string {
  return tr(reached >= num && !isReceive ? CLAIM : CONFIRM);
}

/** Some callers have cells already, others only know what there is. */
function cellsOf(reward: RewardTips['reward'] = []): readonly CommIconData[] {
  const areCells = reward.some((entry) => 'item' in entry);
  return areCells ? (reward as CommIconData[]) : strToCommIconRenderData(reward as ItemPair[]);
}
