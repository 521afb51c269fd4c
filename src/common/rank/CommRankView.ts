import type { Words } from '@/engine/text/Rich';
import { formatTextFlow } from '@/framework/helpers/format';
import type { Numeric } from '@/framework/helpers/rewards';
import { tr, trRich } from '@/framework/tr';
import { RankBoardView } from './RankBoardView';
import { RankConfig } from './RankConfig';
import { RankIds } from './RankIds';

const TITLE = 10513;
const PLACE = 975;
const PLAYER = 1407;
const MY_PLACE = 10399;
const UNRANKED = 1335;
const MY_VALUE = 11679;

interface RankRecord {
  /** One of `RankIds`. */
  type: number;
  title?: string;
  /** The headings; the last one is what the value is called. */
  tabName1?: string;
  tabName2?: string;
  tabName3?: string;
  /** A line below the list. */
  UIdes?: Words;
  /** The player's own value, or a function that reads it where it may change meanwhile, and the text for it. */
  value?: Numeric | (() => Numeric);
  myRankDes?: Words;
  /** What the button does that leads to the rewards, and its label. */
  callFunc?: () => void;
  btnStr?: string;
}

/** The ranking of an event. */
export class CommRankView extends RankBoardView {
  override open(record: RankRecord): void {
    super.open(record);
    const { type, title, value = 0, myRankDes, callFunc, btnStr = '' } = record;
    const valueName = RankConfig.getBase(RankConfig.getAttrKey(type))?.title ?? '';
    this.showBoard({
      type,
      title: title ?? tr(TITLE),
      columns: [record.tabName1 ?? tr(PLACE), record.tabName2 ?? tr(PLAYER), record.tabName3 ?? valueName],
      note: record.UIdes,
      own: (ranking) => {
        const own = typeof value === 'function' ? value() : value;
        const mine = type === RankIds.christmas ? (ranking.getMyRank()?.gxsds ?? 0) : own;
        return [
          trRich(MY_PLACE, ranking.getRankByRankId(trRich(UNRANKED))),
          myRankDes ? formatTextFlow(myRankDes, mine) : trRich(MY_VALUE, valueName, mine),
        ];
      },
      button: callFunc && { label: btnStr, call: callFunc },
    });
  }
}
