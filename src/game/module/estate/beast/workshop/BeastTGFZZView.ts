/*
 * Previews the beast that the chosen item makes, with its attributes, cost and the player's stock,
 * and sends the request to make it. #itemId is the only state: open picks a first value, and the
 * selection screen changes it by a notice that arrives in updateByModel. From it #tid finds the
 * beast, and refresh builds everything shown from that.
 */
import { step } from '@/common/growth/step';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import { BeastConfig } from '../BeastConfig';
import { BeastConst } from '../BeastConst';
import type { BeastModel } from '../BeastModel';
import { BeastVo } from '../BeastVo';
import { attributesOf } from '../parts/beastTexts';

const MAKE = 7081;

/** Makes a beast of the item that the player chooses. */
export class BeastTGFZZView extends skinned(BaseView<BeastModel>, 'BeastTGFZZViewSkin') {
  #itemId: number | undefined;

  override open(): void {
    super.open();
    const itemIds = Object.keys(BeastConfig.drawObj).map(Number);
    // Takes the first item that the player holds, or else the first of the table, so that a beast
    // can be previewed with no item in stock.
    this.#itemId = itemIds.find((itemId) => this.model.getItemNum(itemId) > 0) ?? itemIds[0];
  }

  override refresh(): void {
    // Built from the tid alone, for display; it isn't one of the player's beasts.
    const beast = new BeastVo(this.#tid);
    // A beast whose itemNum1 is empty or 0 counts as top.
    const making = step({ top: !beast.itemNum1, cost: beast.itemNum1 });
    const owned = this.model.getBeastVos().filter(({ tid }) => tid === beast.tid).length;
    this.heroStage.show({
      name: beast.name,
      picture: beast.iconBig,
      note: new Rich(`${BeastConfig.getTFName(beast.talent)}系 · 已有 ${owned} 只`),
    });
    // The no-break space keeps a name and its value together, while the wide space between two
    // attributes leaves room for a line break.
    this.attrLab.text = attributesOf(beast)
      .map(({ name, base }) => `${name}\u00a0${base}`)
      .join('\u3000');
    this.costRow.show(making.cost);
    this.stockRow.show(
      strToCommIconRenderData(BeastConfig.makeItems.map((k) => ({ k, v: this.model.getItemNum(k) }))),
    );
    this.makeBtn.show(making, {
      label: MAKE,
      run: () => void this.#make(beast.tid),
    });
  }

  override updateByModel(_model: BaseModel, id?: number, choice?: unknown): void {
    // The beast strip sends the same notice id with a BeastVo, so the type check keeps that from
    // being taken as an item id.
    if (id === BeastConst.beastTGFSel && typeof choice === 'number') this.#itemId = choice;
    this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // Hands over the current item, so the selection screen opens with it marked if the player
    // holds it.
    this.tap(this.selBtn, () => App.ViewManager.open(ViewConst.BeastTGFSelView, this.#itemId));
  }

  get #tid(): number {
    // With no item, or one that isn't in the table, the tid is 0.
    return BeastConfig.drawObj[this.#itemId ?? 0] ?? 0;
  }

  /** While the word still tells of the last beast, another tap makes no second one. */
  async #make(tid: number): Promise<void> {
    // Checked before anything is sent. The word is played only after a good answer, so a refused
    // request doesn't block the next tap.
    if (this.fontEff.visible) return;
    if (await this.answerTo(this.applyFunc(ProtoType.MACHINE_CREATE_REQ, tid)))
      this.fontEff.play('jgs_fonts_zzwc_png');
  }
}
