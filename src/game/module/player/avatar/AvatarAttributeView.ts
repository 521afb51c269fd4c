/*
 * Shows the role's name, realm, combat power and figure with two lists of its attributes. Fixed
 * titles are set in open; refresh reads the rest from the role's model and replaces both lists.
 * Their entries come from line, which joins the model's value with the attribute's table row.
 */
import { PRIMARY_ATTRIBUTES } from '@/common/config/AttrId';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { AttributeData } from './AttributeItem';
import type { AvatarModel } from './AvatarModel';

const POWER = 10398;
const NAMED = 1608;

/** The role with all its attributes. */
export class AvatarAttributeView extends skinned(BaseView, 'AvatarAttributeSkin') {
  override open(): void {
    super.open();
    this.primaryTitle.setTitleStr('基础属性');
    this.otherTitle.setTitleStr('战斗属性');
    this.fullDlg.addHomeBottomIds(ViewConst.AvatarAttribute);
  }

  override refresh(): void {
    const model = App.ControllerManager.getControllerModel(ControllerConst.Avatar);
    this.nameLb.text = model.getName();
    this.realmLb.text = CultivationConfig.getBoundaryName(model.getLv());
    this.powerLb.textFlow = trRich(NAMED, trRich(POWER), model.avatarInfo.s ?? 0);
    this.avatarBody.update(model);
    this.primaryList.items = PRIMARY_ATTRIBUTES.flatMap((id) => line(model, id));
    // Object keys are strings, so they become numbers before the primary ones are sifted out.
    const others = Object.keys(model.avatarAttrs).map(Number);
    this.otherList.items = others
      .filter((id) => !PRIMARY_ATTRIBUTES.includes(id))
      .flatMap((id) => line(model, id));
  }
}

/**
 * An id without a table row gives an empty array, which flatMap drops. A primary attribute with a
 * row but no value keeps its line, and AttributeItem shows 0.
 */
function line({ avatarAttrs }: AvatarModel, id: number): AttributeData | [] {
  const row = AvatarConfig.getAttrInfoById(id);
  if (!row) return [];
  const { name, show, tips } = row;
  return { uiName: name, value: avatarAttrs[id], show, showTip: Boolean(tips), tips };
}
