/*
 * Opens the common reward window for a reward string, with an empty text and the left button
 * hidden, so that the right one alone is offered.
 */
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr } from '@/framework/tr';

const TITLE = 13778;
const CLOSE = 13779;

/** Shows what a task or a pack holds. */
export function previewReward(reward: string | undefined): void {
  App.ViewManager.open(ViewConst.CommRewardShowView, {
    cont: '',
    iconList: strToCommIconRenderData(reward),
    title: tr(TITLE),
    rightLb: tr(CLOSE),
    isHideLeftBtn: true,
  });
}
