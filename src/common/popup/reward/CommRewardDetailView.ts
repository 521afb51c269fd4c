import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { setShown } from '../../display/setShown';
import { addArrows } from '../addArrows';
import { oddsCells } from './oddsCells';

const TITLE = 1227;
const BEST = 12064;
const OTHERS = 12065;

/** All prizes of a draw with their odds: the best ones, then the others. */
export class CommRewardDetailView extends skinned(BaseView, 'WomanActRewardSkin') {
  override open(odds: string, titleId = TITLE): void {
    super.open(odds, titleId);
    this.commDlg.title = tr(titleId);
    this.contentScr.scrollY = 0;
    const [best = [], others = []] = oddsCells(odds);
    this.list1.items = best;
    this.list2.items = others;
    setShown(this.group1, best.length > 0);
    setShown(this.group2, others.length > 0);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.nameLb1.text = tr(BEST);
    this.nameLb2.text = tr(OTHERS);
    addArrows(this, this.contentScr, this.contentGp);
  }
}
