import { AvatarConfig } from '@/common/config/AvatarConfig';
import { openHelp } from '@/common/popup/help/openHelp';
import { helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { UIConst } from './ChildConst';
import type { ChildModel } from './ChildModel';

const LEVEL = 1617;

/** What most of the child's pages do when a cost can't be paid. */
export const TOO_FEW = helps(10861);

/** What the pages of level and aptitude share: the child with its name, its level and its skills. */
export class ChildRaisePage extends skinned(BaseView<ChildModel>, 'ChildLvUpSkin') {
  override open(): void {
    super.open();
    this.nameInput.maxChars = AvatarConfig.getInitNumber('nameMax');
    this.nameInput.text = this.model.n;
    this.listen(this.nameInput, 'blur', () => {
      // Who ends the writing with a tap on the button doesn't want to begin anew.
      this.after(1, () => {
        this.renameBtn.eventMode = 'static';
      });
      void this.#rename();
    });
  }

  override refresh(): void {
    const { model } = this;
    const { skId, lv } = model.ch;
    this.figure.show(skId);
    this.levelLb.textFlow = trRich(LEVEL, lv);
    this.skillList.items = [model.getZhuSkillItemData(skId), ...model.getFuSkillItemData(UIConst.lvUI)];
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.renameBtn, () => {
      this.renameBtn.eventMode = 'none';
      this.nameInput.focus();
    });
    this.tap(this.attrBtn, () => App.ViewManager.open(ViewConst.ChildAllAttrView, { view: this.attrBtn }));
    this.tap(this.helpBtn, () => openHelp(11263));
  }

  async #rename(): Promise<void> {
    const isDone = await this.answerTo(
      this.applyFunc(ProtoType.CHILD_RENAME_REQ, this.nameInput.text.trim()),
    );
    // The player may be typing the next name already.
    if (isDone && !this.nameInput.isFocused) this.nameInput.text = this.model.n;
  }
}
