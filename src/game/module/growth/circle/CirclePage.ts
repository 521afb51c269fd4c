import type { Container } from 'pixi.js';
import { GrowthPage } from '@/common/growth/GrowthPage';
import type { SlotData } from '@/common/growth/SlotIcon';
import { skinned } from '@/engine/ui/Component';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { trRich } from '@/framework/tr';
import { CircleConfig, type LookRow } from './CircleConfig';
import { typeNameOf } from './CircleConst';
import type { CircleModel } from './CircleModel';

const NAME_AND_GRADE = 13284;

/** What all of the formation's panels have in common: how costs are written, and what stands at the top. */
export const PANEL = { costText: [13293, 13292], top: { text: 700 }, zeros: 'fill' } as const;

/** Something beside the formation that leads on. */
interface Entry extends SlotData {
  open(icon: Container): void;
}

/** A tab of the formation: its look and power above, entries at the side, a panel below. `chosen` is a type. */
export class CirclePage extends skinned(GrowthPage<CircleModel>, 'CirclePageSkin') {
  /** Shows the formation as it is out. */
  protected showOwn(): void {
    this.#showLook(CircleConfig.getLook(this.model.t, this.model.clv));
  }

  /** Shows the chosen type, and all types to choose from. */
  protected showTypes(isRed: (type: number) => boolean): void {
    const { model, chosen } = this;
    this.currentState = 'types';
    this.#showLook(CircleConfig.getLook(chosen, model.clv, chosen));
    const slots = CircleConfig.typeIds.map((type) => ({
      type,
      item: CircleConfig.propMap[type],
      name: typeNameOf(type),
      onInk: true,
      mark: type === model.t ? 'fz_img_out_png' : undefined,
      isSelected: type === chosen,
      glows: isRed(type) && jyan_mc_tx,
    }));
    this.typeList.show(slots, ({ type }) => this.setData(type));
  }

  protected showEntries(entries: readonly Entry[]): void {
    this.entryList.show(
      entries.map((entry) => ({ ...entry, onInk: true })),
      (entry, _index, cell) => entry.open(cell),
    );
  }

  protected override thingChanged(): void {
    this.chosen ||= CircleConfig.typeIds[0] ?? 0;
  }

  #showLook(row: LookRow | undefined): void {
    this.look.show(row, trRich(NAME_AND_GRADE, row?.name ?? '', this.model.g));
    this.powerLb.text = String(this.model.getPower());
  }
}
