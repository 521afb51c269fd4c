import type { ProgressBar } from '@/common/frame/ProgressBar';
import type { IconText } from '@/common/label/IconText';
import { Palette } from '@/engine/Palette';
import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { CitywarConfig } from './CitywarConfig';
import { CitywarType } from './CitywarConst';
import { citywarModel } from './citywarAccess';

const HELD_AND_NEEDED = 10149;
const FULL = 11778;

/** How much is held and how much it takes, in green or red. */
export const costText = (held: number, needed: number, textId = HELD_AND_NEEDED): Rich =>
  trRich(textId, held >= needed ? Palette.enough : Palette.red, held, needed);

/** A cost in food or keys. */
export function showCost(line: IconText, type: CitywarType, needed: number): void {
  line.initData(CitywarConfig.getCostIcon(type).icon, costText(citywarModel().getRes(type), needed));
}

export function showTroops(bar: ProgressBar, value: number, fullImg: string): void {
  Object.assign(bar, { maximum: CitywarConfig.getLimit(CitywarType.troops), value, fullImg });
}

/** Offers more of something, unless the player has all that he may hold. */
export function offerMore(type: CitywarType): void {
  if (citywarModel().isLimit(type)) toast(FULL, CitywarConfig.getCostIcon(type).name);
  else App.ViewManager.open(ViewConst.CitywarBuyView, type);
}
