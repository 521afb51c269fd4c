import { Ease } from '@/engine/motion/Ease';
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { growFromMiddle } from '@/framework/DisplayUtils';
import { Action } from '@/framework/effects/clipNames';
import type { Numeric } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ItemConfig } from '../../config/ItemConfig';
import { setShown } from '../../display/setShown';
import { attrLines } from '../../growth/attrLines';
import { say } from '../../growth/wording';
import { resultSources } from './resultSources';

const ATTRIBUTE = 1608;
const SKILL = 11288;

/** How many attributes of a pet are shown. */
const ATTRIBUTES = 4;

/** Milliseconds until it goes by itself. */
const STAY = 5000;

const LIGHT = 'sbjdg_mc_gxhd';
/** Its corner, so that its middle lies behind what is new. */
const LIGHT_PLACE = { x: -263, y: -215 };

/** Something new: an item, a pet or a form of the spirit child. */
export interface ObtainedRecord {
  itemId?: Numeric;
  descStr?: Words;
  petVo?: { tid: Numeric };
  childActiveVo?: { skinId: Numeric };
  /** Plays a light behind it. */
  isBgEff?: boolean;
  closeCB?: () => void;
}

/** Presents something new for a moment. */
export class CommGetView extends skinned(BaseView, 'CommGetViewSkin') {
  #record: ObtainedRecord = {};

  override open(record: ObtainedRecord): void {
    super.open(record);
    this.#record = record;
    this.#show(record);
    if (record.isBgEff) this.clip(this.lightGp, LIGHT, LIGHT_PLACE);
    // A quick second tap on what has brought it comes too early. Nothing else holds up who taps through several.
    strayTaps.allow(this.coverRect);
    this.tween(this.bodyGp)
      .set({ scale: 0 })
      .to({ scale: 1.05 }, 300, Ease.quadOut)
      .to({ scale: 1 }, 100)
      .call(() => this.tap(this.coverRect, () => this.closeSelf()));
    this.after(STAY, () => this.closeSelf());
  }

  override close(): void {
    super.close();
    this.figure.clear();
    this.#record.closeCB?.();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_petget');
    growFromMiddle(this.bodyGp);
  }

  #show({ itemId, descStr, petVo, childActiveVo }: ObtainedRecord): void {
    const item = itemId === undefined ? undefined : ItemConfig.getItemData(itemId);
    const pet = petVo && resultSources.pet(petVo.tid);
    const form = childActiveVo && resultSources.childForm(childActiveVo.skinId);
    const model = pet?.model ?? form?.model;

    this.iconImg.source = item?.icon ?? '';
    if (model === undefined) this.figure.clear();
    else this.figure.show(model, Action.Stand2);

    const name = item?.name ?? form?.name ?? '';
    this.nameLb.text = name;
    setShown(this.nameGp, name !== '');
    say(this.descLb, form ? trRich(SKILL, form.skillname) : item && descStr);

    const lines = attrLines(ATTRIBUTE, pet?.attr).slice(0, ATTRIBUTES);
    [this.attrLb0, this.attrLb1, this.attrLb2, this.attrLb3].forEach((label, index) => {
      say(label, lines[index]);
    });
    setShown(this.attrGp, lines.length > 0);
  }
}
