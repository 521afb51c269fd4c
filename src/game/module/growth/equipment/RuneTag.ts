import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { BaseCell } from '@/framework/view/BaseCell';

export interface RuneTagData {
  type: number;
  /** Without a rune it is the tab of the class. */
  rune?: number;
  name: string;
  isSelected: boolean;
  isEff: boolean;
}

/** A class of runes or one of its runes: the two tabs of the shops, with a glow. */
export class RuneTag extends skinned(BaseCell<RuneTagData>, 'NewShopBigTagSkin') {
  protected override dataChanged(): void {
    const { rune, name, isSelected, isEff } = this.data;
    this.skinName = rune ? 'NewShopSmTagSkin' : 'NewShopBigTagSkin';
    this.nameLb.text = name;
    this.currentState = isSelected ? 'selected' : 'normal';
    App.MCUtils.setLight(this, isEff);
  }

  /** Only its record marks it: a tap may fold the chosen class up. */
  protected override updateState(): void {}
}
