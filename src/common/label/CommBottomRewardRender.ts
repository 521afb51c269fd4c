import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemHolder } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { setShown } from '../display/setShown';

const REWARD = 1049;

interface CommBottomRewardData {
  title: Words;
  rewardList: readonly ItemHolder[];
  sBtnLb: string;
  sBtnCB?: () => void;
  /** The second button shows only with a label. */
  bBtnLb?: string;
  bBtnCB?: () => void;
}

/** A bar at the bottom of a screen with what there is to win and up to two buttons. */
export class CommBottomRewardRender extends skinned(BaseCell<CommBottomRewardData>, 'scoreShowSkin') {
  constructor() {
    super();
    this.tap(this.sBtn, () => this.data.sBtnCB?.());
    this.tap(this.bBtn, () => this.data.bBtnCB?.());
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.nameLb.textFlow = trRich(REWARD);
  }

  protected override dataChanged(): void {
    const { title, rewardList, sBtnLb, bBtnLb = '' } = this.data;
    this.titleLb.textFlow = title;
    this.rewardTray.show(rewardList);
    this.sBtn.label = sBtnLb;
    this.bBtn.label = bBtnLb;
    setShown(this.bBtn, bBtnLb !== '');
  }
}
