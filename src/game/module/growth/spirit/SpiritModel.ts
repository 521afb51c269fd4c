import { BaseModel } from '@/framework/module/BaseModel';
import { merge } from '@/framework/module/merge';
import { SpiritConfig } from './SpiritConfig';
import { type SpiritRecord, SpiritVo } from './SpiritVo';

/** The spirit tools, one of each kind, and the target that they have reached together. */
export class SpiritModel extends BaseModel {
  /** The target that they have reached. */
  t = 0;
  #tools: readonly SpiritVo[] | undefined;

  /** By rising kind. */
  get spiritVos(): readonly SpiritVo[] {
    this.#tools ??= SpiritConfig.equip.map((row) => new SpiritVo(row)).sort((a, b) => a.tid - b.tid);
    return this.#tools;
  }

  tool(kind: number | undefined): SpiritVo | undefined {
    return this.spiritVos.find(({ tid }) => tid === kind);
  }

  override updateData(body: { list?: readonly SpiritRecord[] }): void {
    super.updateData(body);
    for (const entry of body.list ?? []) {
      const tool = this.tool(Number(entry.tid));
      if (tool) merge(tool, entry, undefined, { only: ['st', 'e', 'k', 'sk'] }).isOpen = true;
    }
  }

  isOpen(): boolean {
    return this.spiritVos.some(({ isOpen }) => isOpen);
  }

  isAddBtnEff(): boolean {
    return this.spiritVos.some(({ isRed }) => isRed);
  }
}
