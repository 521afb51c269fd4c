import { GrowthPage } from '@/common/growth/GrowthPage';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import type { AttributeMap } from '@/framework/helpers/attributes';
import { accSub } from '@/framework/helpers/decimals';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr, trRich } from '@/framework/tr';
import { bestAttributes, type WeaponAttrData } from './WeaponAttrItem';
import { WeaponClearType } from './WeaponConst';
import type { WeaponModel } from './WeaponModel';
import { NAMES_ITEM, namedCost } from './weaponLooks';

const { type: KINDS, attr: VALUES } = WeaponClearType;
const WAYS = {
  [KINDS]: { tab: 10456, tip: 10458, finished: 14019, request: ProtoType.WEAPON_POLISHTYPE_REQ },
  [VALUES]: { tab: 10457, tip: 10459, finished: 14020, request: ProtoType.WEAPON_POLISHVAL_REQ },
};
const RISE = 10461;

/** Polishes the kinds or the values of a weapon's best attributes, and points out what that changed. */
export class WeaponClearView extends skinned(GrowthPage<WeaponModel>, 'WeaponClearViewSkin') {
  #way: WeaponClearType = KINDS;
  /** The best attributes as they were before the polish whose changes are to be pointed out. */
  #before: AttributeMap | undefined;

  override open(id?: number, way: WeaponClearType = KINDS): void {
    super.open(id);
    this.#way = way;
  }

  /** The bag tells of the cost before or after the reply comes, and must not use up or wipe what the lines point out. */
  override updateByModel(model: BaseModel): void {
    if (model === this.model) this.refreshSoon();
    else this.#showPanel();
  }

  override refresh(): void {
    this.tabList.openSeclect(this.#way);
    this.bestList.items = bestAttributes(this.model.weapon(this.chosen)).map((line) => this.#changed(line));
    this.#before = undefined;
    this.#showPanel();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const ways = [KINDS, VALUES];
    const names = ways.map((way) => tr(WAYS[way].tab));
    this.tabList.initData(getTabListParam(names, ways, (way) => this.#turnTo(way), TabBtnType.TAB_BTN5));
  }

  #turnTo(way: WeaponClearType): void {
    this.#way = way;
    this.refresh();
  }

  #changed(line: WeaponAttrData): WeaponAttrData {
    if (!this.#before) return line;
    if (this.#way === KINDS) return { ...line, isEffect: !(line.id in this.#before) };
    const rise = accSub(line.value, this.#before[line.id] ?? 0);
    return rise > 0 ? { ...line, addStr: trRich(RISE, rise) } : line;
  }

  #showPanel(): void {
    const { tip, finished } = WAYS[this.#way];
    this.tipLb.textFlow = trRich(tip);
    this.panel.show({
      step: this.model.polishStep(this.chosen, this.#way),
      costText: namedCost,
      button: { label: 10460, short: NAMES_ITEM, run: () => void this.#polish() },
      top: { text: finished, keepsCost: true },
    });
  }

  async #polish(): Promise<void> {
    // The next polish may lower what this one raises, so the player sees that first.
    strayTaps.guard();
    const way = this.#way;
    const before = this.model.weapon(this.chosen).allAttr;
    const isDone = await this.answerTo(this.applyFunc(WAYS[way].request, this.chosen));
    if (!isDone || way !== this.#way) return;
    this.#before = before;
    this.refresh();
  }
}
