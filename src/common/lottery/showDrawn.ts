import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type ItemPair, type Reward, renderDatatoPair } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { inPassing } from '@/framework/module/Phase';
import type { ReplyBody } from '@/framework/module/rows';
import { services } from '@/framework/services';
import type { CommIconData } from '../item/CommIconRender';
import type { DrawResultRecord } from '../popup/result/CommDrawResultView';

/** The buttons of the popup that draw again. */
export type DrawAgain = Pick<DrawResultRecord, 'btnData' | 'costData'>;

interface Drawn extends DrawAgain, Pick<DrawResultRecord, 'desLab'> {
  /** What flies up when the popup closes, where that isn't just the prizes. */
  gains?: readonly ItemPair[];
  /** Follows then, or at once where no popup opens. */
  closed?(): void;
}

/** What a reply has brought, as its popup shows it. */
export function prizesOf({ ob }: ReplyBody): CommIconData[] {
  return strToCommIconRenderData(ob as Reward | undefined, true);
}

/** Opens the popup of what was drawn, and none where that is nothing or the draw's screen has closed. */
export function showDrawn(
  prizes: readonly CommIconData[],
  { gains = renderDatatoPair(prizes), closed, ...popup }: Drawn = {},
): void {
  const okHandler = () => {
    if (gains.length) services.showItems(gains);
    closed?.();
  };
  if (!prizes.length) closed?.();
  else if (inPassing.holds) okHandler();
  else App.ViewManager.open(ViewConst.CommDrawResultView, { ...popup, rws: prizes, okHandler });
}
