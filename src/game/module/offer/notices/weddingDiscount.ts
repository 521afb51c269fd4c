/*
 * Announces cheaper weddings in a popup and leads the player to the marriage screens. The view
 * reads the discount from the configuration and the grades from a shared cell, while its button
 * leaves the choice of the next screen to a helper that asks the marriage controller.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { weddingGrades } from '@/common/cell/weddingGrades';
import { App } from '@/framework/App';
import { accMul } from '@/framework/helpers/decimals';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import type { OfferContent } from '@/game/module/offer/shared/OfferPanel';
import type { OfferScreen } from '@/game/module/offer/shared/offerScreens';
import { offerPopup, timeOf } from '@/game/module/offer/shared/offerScreens';
import { MarriageActConfig } from './MarriageActConfig';

const GRADES = [1, 2];

/**
 * Where `isEnter()` refuses, nothing opens and the popup stays. Otherwise `sd` picks the home view
 * or the show view, and the popup closes only after that one has been opened.
 */
function toMarriage(screen: OfferScreen): void {
  const marriage = App.ControllerManager.getControllerModel(ControllerConst.Marriage);
  if (!marriage.isEnter()) return;
  App.ViewManager.open(marriage.sd ? ViewConst.MarriageHomeView : ViewConst.MarriageShowView);
  screen.closeSelf();
}

/**
 * The discount is shown in tenths and rounded down, so 0.85 reads as 8. Rows are built only when
 * there is a cell to draw them.
 */
const MarriageActiveView = offerPopup((event: ActivityBaseModel, screen): OfferContent => {
  const cell = weddingGrades.cell();
  return {
    banner: 'jhzk_img_banner_jpg',
    time: { left: timeOf(event), textId: 10989 },
    help: [10994],
    desc: trRich(10990, Math.floor(accMul(10, MarriageActConfig.getActDiscout()))),
    cell,
    rows: cell && GRADES.map((id) => ({ id, isSeclect: false, type: 'price' })),
    action: { label: tr(10991), look: 'jade', tap: () => toMarriage(screen) },
  };
});

/** Weddings at a lower price. */
export const weddingDiscount = activity({
  name: 'MarriageAct',
  ids: [ActivityIds.MARRIAGEACT],
  screens: { MarriageAct: MarriageActiveView },
  closesAtEnd: ['MarriageAct'],
  red: (event) => event.firstLoginRedNum,
  isNewsworthy: true,
  show: () => ({ showEff: false }),
});
