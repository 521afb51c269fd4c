/*
 * Shows one monster's figure and name at its cell. The panel is reused: the tap handler is set up
 * once and calls whatever open stored last, and close drops that callback along with the figure.
 */
import { NpcConfig } from '@/common/config/NpcConfig';
import { FigureClip } from '@/common/figure/FigureClip';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import { BattlefieldConfig } from '../BattlefieldConfig';
import type { MapObject } from '../battlefieldRecords';
import { pointOf } from './cells';

/** A monster that stands on the map. */
export class BattlefieldMonsterPanel extends skinned(BasePart, 'BattlefieldMonsterPanelSkin') {
  vo!: MapObject;
  readonly #figure = this.monsterGp.addChild(new FigureClip());
  #tapped: (() => void) | undefined;

  constructor() {
    super();
    // The point placed on the cell lies a quarter of the height above the bottom edge: with a
    // height of 200 the pivot is at y 150.
    this.pivot.set(this.width / 2, this.height * 0.75);
    this.monsterGp.scale.set(BattlefieldConfig.getInitNumber('monsterSize'));
    this.tap(this, () => this.#tapped?.());
  }

  open(vo: MapObject, tapped: () => void): void {
    this.vo = vo;
    this.#tapped = tapped;
    const { name = '', npcid } = BattlefieldConfig.npc.get(vo.tid) ?? {};
    const model = NpcConfig.getBaseData(npcid)?.model;
    if (model) this.#figure.show(model);
    this.nameLb.textFlow = new Rich(name);
    this.position.copyFrom(pointOf(vo));
  }

  close(): void {
    this.#figure.clear();
    this.#tapped = undefined;
  }
}
