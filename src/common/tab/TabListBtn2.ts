import { TabListBtn } from './TabListBtn';
import { tabLooks } from './tabLooks';

/** A tab as the cell of a `CommonListBase`, in the look that the `btnType` of its record names. */
export class TabListBtn2 extends TabListBtn {
  protected override dataChanged(): void {
    const { btnType } = this.data;
    if (btnType) this.skinName = tabLooks[btnType].skin;
    super.dataChanged();
  }
}
