import { TabListBtn } from './TabListBtn';

/** A tab that shows pictures: its name gives the plain and the selected one, joined by "|". */
export class DiscipleTabListBtn extends TabListBtn {
  static override readonly skin: string = 'DiscipleTabListBtnSkin';

  protected override showName(): void {
    const { name, isSelected } = this.data;
    const [plain = '', selected = plain] = name.split('|');
    this.bgImg.source = isSelected ? selected : plain;
  }
}
