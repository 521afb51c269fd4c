/*
 * Describes two furnaces that differ only in data: the craft each one works on, and its title,
 * background and help text. How they behave comes from FurnaceView, so a change there reaches both
 * rooms.
 */
import { ALCHEMY, FORGING } from './CraftKind';
import { FurnaceView } from './FurnaceView';

/** The furnace of the alchemy room. */
export class DanFangMainView extends FurnaceView {
  protected override readonly kind = ALCHEMY;
  protected override readonly look = {
    title: 'df_fonts_liandan_png',
    background: 'df_bg_liandan_jpg',
    help: '选定丹炉与丹方，备齐药材即可开炉，一炉至多十枚。\n丹方的品阶高于丹炉时，成丹率随之降低。\n修炼丹术可提升品阶；凝神可提高丹药的服用上限。',
  };
}

/** The furnace of the forging room. */
export class LianQiMainView extends FurnaceView {
  protected override readonly kind = FORGING;
  protected override readonly look = {
    title: 'df_fonts_lianqi_png',
    background: 'df_bg_lianqi_jpg',
    help: '选定器炉与图纸，备齐材料即可开炉，一炉一件。\n图纸的品阶高于器炉时，成功率随之降低。\n修炼器术可提升品阶。',
  };
}
