import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';
import { type FigureSkin, services } from '@/framework/services';

/** How a figure is drawn and fights. */
export interface SkinRow extends FigureSkin {
  /** The point of the clips that is hit. */
  hitpointx?: number;
  hitpointy?: number;
  /** 1 attacks from afar. */
  attacktype?: number;
  /** How tall it stands, before it is scaled. */
  height?: number;
  /** How far it reaches in a close fight. */
  size?: number;
}

/** The looks of all figures, by model. */
export class SkinConfig extends BaseConfig {
  static readonly skin = new Table<SkinRow>('skin_skin');

  static getSkin(model: number | string | undefined): SkinRow | undefined {
    return this.skin.get(model);
  }
}

services.figureSkin = (model) => SkinConfig.getSkin(model);
