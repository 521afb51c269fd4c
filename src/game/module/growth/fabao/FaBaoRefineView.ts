/*
 * Shows the current treasure with its refining buttons, and asks the server to refine or to save.
 * Replies come back through `updateByModel`, which turns the kind of change into a value of
 * `RefineAni`; `#showBars` then gives each bar its old and new numbers. `#shown` ties one display
 * to the next, so a call of `#showBars` uses up the difference that it shows.
 */
import { agreesOnce } from '@/common/agreesOnce';
import { SettingIds } from '@/common/config/SettingIds';
import type { StepButton } from '@/common/growth/StepButton';
import type { Step } from '@/common/growth/step';
import { step } from '@/common/growth/step';
import type { IconText } from '@/common/label/IconText';
import { openHelp } from '@/common/popup/help/openHelp';
import { helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import type { AttributeMap } from '@/framework/helpers/attributes';
import { attributeRows } from '@/framework/helpers/attributes';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FaBaoConfig } from './FaBaoConfig';
import { FaBaoConst } from './FaBaoConst';
import type { FaBaoModel } from './FaBaoModel';
import type { RefineAttrData } from './FaBaoRefineAttrItem';
import { RefineAni } from './FaBaoRefineAttrItem';

/**
 * The type goes to the server and also ends the key of the price: `jlCost1` or `jlCost2`.
 */
const NORMAL = 1;
const HIGH = 2;
const TEN = 10;

/** Refines the current treasure: once to look at the result and save it, or in ways whose results stay. */
export class FaBaoRefineView extends skinned(BaseView<FaBaoModel>, 'FaBaoRefineSkin') {
  /** The values that the bars stand at. */
  #shown: AttributeMap = {};

  override open(): void {
    super.open();
    this.#showBars(RefineAni.plain);
  }

  override updateByModel(
    model: BaseModel,
    change?: unknown,
    tid?: number,
    type?: number,
    count?: number,
  ): void {
    super.updateByModel(model);
    // A slow reply may be for the treasure that was refined here before.
    if (tid && tid !== this.model.current.tid) return;
    if (change === ProtoType.FABAO_JING_RES) {
      // A single normal refining flashes the waiting result against the saved value; the others
      // play the way from the old value to the new one.
      this.#showBars(type === NORMAL && count === 1 ? RefineAni.one : RefineAni.many);
    }
    if (change === ProtoType.FABAO_SAVE_RES) this.#showBars(RefineAni.save);
    if (change === FaBaoConst.FABAO_VIEW_LIST_SELECT || change === ProtoType.FABAO_LOAD_RES) {
      this.#showBars(RefineAni.plain);
    }
  }

  override refresh(): void {
    const treasure = this.model.current;
    this.saveBtn.setUsable(treasure.getHasTemps());
    if (!treasure.tid) return;
    this.figure.show(treasure);
    this.nameLb.text = treasure.getFaBaoName();
    this.powerLb.text = `精炼战力 ${treasure.getRefPower()}`;
    this.noticeLb.visible = !treasure.act;
    // One button serves two requests. If a single high refining costs 2, ten need 20; with 19 in
    // the bag it offers one.
    const high = this.#stepOf(HIGH, TEN).affordable ? TEN : 1;
    this.#offer(this.oneBtn, this.oneCost, 757, NORMAL, 1);
    this.#offer(this.tenBtn, this.tenCost, 758, NORMAL, TEN);
    this.#offer(this.highBtn, this.highCost, high === TEN ? 760 : 759, HIGH, high);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.helpBtn, () => openHelp(755));
    this.tap(this.saveBtn, () => this.applyFunc(ProtoType.FABAO_SAVE_REQ, this.model.current.tid));
  }

  #stepOf(type: number, count: number): Step {
    const { k, v } = toPair(FaBaoConfig.getInitValue(`jlCost${type}`));
    // An inactive treasure is blocked with the text id 763 as the reason, an active one gives
    // false.
    return step({ cost: { k, v: v * count }, blocked: !this.model.current.act && 763 });
  }

  #offer(button: StepButton, price: IconText, label: number, type: number, count: number): void {
    const next = this.#stepOf(type, count);
    for (const cost of next.cost) price.setNamedCost(cost);
    button.show(next, { label, short: helps(762), run: () => this.#refine(type, count) });
  }

  async #refine(type: number, count: number): Promise<void> {
    // Taken before the questions, so the request names the treasure that was tapped even if
    // another becomes current meanwhile.
    const { tid } = this.model.current;
    const { fabaoRefineTen, fabaoRefineSave } = SettingIds;
    if (type !== HIGH && count > 1 && !(await agreesOnce(fabaoRefineTen, trRich(10675)))) return;
    // Looked up after the first answer, so a result that came or was saved in the meantime is
    // respected.
    const losesResult = this.model.getFaBaoVo(tid).getHasTemps();
    if (losesResult && !(await agreesOnce(fabaoRefineSave, trRich(10676)))) return;
    this.applyFunc(ProtoType.FABAO_JING_REQ, tid, type, count);
  }

  #showBars(aniType: number): void {
    const { tid, lv, jings, temps } = this.model.current;
    const before = this.#shown;
    // Moves on before the early return, so the next treasure isn't compared with values of an
    // older one.
    this.#shown = jings;
    if (!tid) return;
    const ceil = (value: number | undefined) => (value === undefined ? undefined : Math.ceil(value));
    // Compares the unrounded values, and an attribute that is new counts from 0. From 10 to 10
    // nothing has risen; a new one of 5 has.
    const isAllDown = attributeRows(jings).every(({ k, v }) => v <= (before[k] ?? 0));
    this.list.items = FaBaoConfig.getFabaoAttrList(Math.max(1, lv)).map(
      ({ k, v }): RefineAttrData => ({
        attrId: k,
        attr: ceil(jings[k]) ?? 0,
        attrMax: v,
        prevAttr: ceil(before[k]),
        tempAttr: ceil(temps[k]),
        aniType,
        isAllDown,
      }),
    );
  }
}
