import { AwardState } from '@/common/activity/AwardState';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import type { ItemHolder, Numeric } from '@/framework/helpers/rewards';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';

const ROW_WIDTH = 624;

/** What so many stars in a chapter bring. */
export interface StarBox {
  /** The chapter's number or name. */
  chapter: Numeric;
  needed: number;
  /** The stars that the player has there. */
  stars: number;
  /** One of `AwardState`. */
  state: number;
  iconList: readonly ItemHolder[];
  claim(): void;
}

/** The rewards for the stars of all chapters of a mode, those that can be claimed first. */
export abstract class StarRewardsView extends skinned(BaseView, 'ExorcismPJSkin') {
  /** The ids of the title and of a row's line: chapter, stars needed, colour, stars reached, stars needed. */
  protected abstract readonly texts: { title: number; line: number };
  protected readonly titleWidth: number | undefined;

  override refresh(): void {
    this.commDlg.title = tr(this.texts.title);
    const boxes = this.starBoxes().sort((one, other) => one.state - other.state);
    this.list.items = boxes.map((box) => this.#rowOf(box));
    this.rewardBtn.look = boxes.some(({ state }) => state === AwardState.CAN_GET) ? 'gold' : 'grey';
  }

  protected abstract starBoxes(): StarBox[];

  protected abstract claimAll(): void;

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.rewardBtn, () => this.claimAll());
  }

  #rowOf({ chapter, needed, stars, state, iconList, claim }: StarBox): CommTaskItemData {
    const colour = stars >= needed ? Palette.enough : Palette.red;
    const isWaiting = state === AwardState.CANNOT_GET;
    return {
      event: trRich(this.texts.line, chapter, needed, colour, Math.min(stars, needed), needed),
      iconList,
      isReceive: state === AwardState.HAVE_GOT,
      isClaimable: !isWaiting,
      btnState: !isWaiting,
      look: isWaiting ? 'grey' : 'gold',
      callback: claim,
      itemW: ROW_WIDTH,
      titleWidth: this.titleWidth,
    };
  }
}
