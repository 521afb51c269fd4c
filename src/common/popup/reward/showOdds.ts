import type { Words } from '@/engine/text/Rich';
import type { SkinParts } from '@/engine/ui/Component';
import { tr, trRich } from '@/framework/tr';
import type { BaseView } from '@/framework/view/BaseView';
import { setShown } from '../../display/setShown';
import { say } from '../../growth/wording';
import type { CommIconData } from '../../item/CommIconRender';

const TITLE = 1227;
const BEST = 12064;
const OTHERS = 12065;

/** The odds of a draw: the best prizes, then the others. */
export interface OddsContent {
  /** Item cells, as `oddsCells` makes them. */
  groups: readonly (readonly CommIconData[])[];
  /** The ids of the title and of the two headings. */
  titleText?: number;
  headTexts?: readonly [best: number, others: number];
  note?: Words;
}

/** Fills a popup that has just opened with the odds of a draw. */
export function showOdds(popup: BaseView & SkinParts['WomanActRewardSkin'], content: OddsContent): void {
  const { groups, titleText = TITLE, headTexts = [BEST, OTHERS], note } = content;
  const [best = [], others = []] = groups;
  popup.commDlg.title = tr(titleText);
  popup.nameLb1.textFlow = trRich(headTexts[0]);
  popup.nameLb2.textFlow = trRich(headTexts[1]);
  popup.list1.items = best;
  popup.list2.items = others;
  setShown(popup.group1, best.length > 0);
  setShown(popup.group2, others.length > 0);
  say(popup.descLb, note);
  popup.contentScr.scrollY = 0;
}
