import { pair, rows } from '@/common/activity/readers';
import { panelPopup } from '@/common/pages/panelScreens';
import { RowsPanel } from '@/common/pages/RowsPanel';
import { accMul } from '@/framework/helpers/decimals';
import { cutOffNum } from '@/framework/helpers/numberText';
import { toNumber } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';
import type { FestivalEvent } from '@/game/module/festival/shared/template/FestivalRecord';
import { PetComeJlxqDesItem } from './PetComeJlxqDesItem';

const TITLE = 1227;

/** The place in `param` of the id of the text that holds the odds. */
const ODDS = 5;

/** Reads "1001:1,0.125;1002:5,0.875". */
const readOdds = rows(
  { item: pair, weight: (share) => `${cutOffNum(accMul(Number(share) || 0, 100), 0.01)}%` },
  ';',
);

/** The odds of the divine pet's draw, a row for each prize. */
export const PetComeJlxqView = panelPopup(
  () => new RowsPanel(),
  ({ texts }: FestivalEvent) => {
    const textId = toNumber(texts.param[ODDS]);
    return { title: tr(TITLE), rows: textId ? readOdds(tr(textId)) : [], cell: PetComeJlxqDesItem };
  },
);
