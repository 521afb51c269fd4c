import { oddsPopup, prizePopup } from '@/common/pages/pages';
import { oddsCells } from '@/common/popup/reward/oddsCells';
import { Palette } from '@/engine/Palette';
import { Label } from '@/engine/ui/Label';
import { toItemVo } from '@/framework/helpers/rewards';
import { requestId } from '@/framework/module/requestId';
import { tr, trRich } from '@/framework/tr';
import { type EquinoxEvent, WISH } from './EquinoxEvent';

const TEXTS = { title: 12030, note: 12033, wish: 12031, best: 12028, others: 12029 };
const TIME = { textId: 11661, endText: 3377 };

/** The weight of all that a draw can bring: one wish, and the other prizes. */
export function totalWeight({ texts }: EquinoxEvent): number {
  const [, others = []] = texts.cost;
  return others.reduce((sum, { weight }) => sum + weight, texts.param.wishWeight);
}

/** The wish list. It opens on its first entry, and stays open to show the wish that the server has taken. */
export class WishView extends prizePopup((event: EquinoxEvent) => ({
  title: tr(TEXTS.title),
  prizes: (event.texts.cost[0] ?? []).map(({ item }, id) => ({ id, item: toItemVo(item) })),
  chosen: event.state.hidx,
  marked: 0,
  note: trRich(TEXTS.note),
  label: tr(TEXTS.wish),
  choose: (idx) => {
    void event.applyFunc(requestId(`${event.look.prefix}_WISH_REQ`, WISH), idx);
    return false;
  },
})) {
  readonly timeLb = this.panel.addChild(Object.assign(new Label(), { size: 22, color: Palette.enough }));

  override open(activityId?: number): void {
    super.open(activityId);
    this.showTime(this.timeLb, TIME);
  }
}

/** The prizes with their chances; each entry of the wish list has that which it has when it is wished for. */
export const RewardView = oddsPopup((event: EquinoxEvent) => {
  const { cost, param } = event.texts;
  const [wishes = [], others = []] = cost;
  const wished = wishes.map(({ item }) => ({ item, weight: param.wishWeight }));
  return {
    groups: oddsCells([wished, others], { total: totalWeight(event) }),
    headTexts: [TEXTS.best, TEXTS.others],
    note: trRich(event.look.rewardNote),
  };
});
