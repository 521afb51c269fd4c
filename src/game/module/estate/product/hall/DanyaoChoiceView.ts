/*
 * Lists the learned recipes of one craft, grouped by level. Opening stores the craft's kind, and
 * each refresh rebuilds the groups from the model and the player's setting, so nothing else is
 * kept between refreshes. With the setting on, recipes that cannot be made now or whose item is
 * used up drop out.
 */
import { SettingIds } from '@/common/config/SettingIds';
import { setShown } from '@/common/display/setShown';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { Furnace } from '../ProductConst';
import { ProductScreen } from '../ProductScreen';
import { isUsedUp } from '../pills/pillLimits';

const ONLY_MAKEABLE = 9011;

/** What the player has learned of a craft, a row for each level, to choose the next run from. */
export class DanyaoChoiceView extends skinned(ProductScreen, 'DanyaoChoiceViewSkin') {
  #kind: number = Furnace.MEDICINESTOVE;

  override open(kind: number): void {
    super.open(kind);
    this.#kind = kind;
  }

  override refresh(): void {
    const craft = this.model.craft(this.#kind);
    const isNarrowed = services.hasSetting('formula');
    const recipes = craft.learned
      .flatMap((id) => craft.kind.recipes.get(id) ?? [])
      .filter((recipe) => !isNarrowed || (craft.maxAmount(recipe) > 0 && !isUsedUp(recipe.item)))
      .sort((a, b) => b.lv - a.lv || b.id - a.id);
    // A Set keeps the order of first appearance, so the sort above carries over to the levels:
    // recipes of level 3, 3 and 1 give [3, 1], and then a row of two and a row of one.
    const levels = [...new Set(recipes.map(({ lv }) => lv))];
    setList(
      this.list,
      levels.map((level) => recipes.filter(({ lv }) => lv === level)),
    );
    setShown(this.descLb, !recipes.length);
    this.gpAuto.data = { text: trRich(ONLY_MAKEABLE), isShow: isNarrowed };
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // This only requests the change. The tick itself is drawn from the stored setting in refresh.
    this.tap(this.gpAuto, () =>
      this.applyControllerFunc(ControllerConst.Setting, ProtoType.SETTING_SELECT_REQ, SettingIds.formula),
    );
  }
}
