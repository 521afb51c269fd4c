/*
 * Lists the dantian's regions and describes the chosen one: what it gives now, what the next level
 * gives and which acupoints that level needs. Levels come from the model and rows from the config,
 * while the choice itself lives only in this view.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { attributeRows } from '@/framework/helpers/attributes';
import { accMul } from '@/framework/helpers/decimals';
import { toNumber } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { AcupointConfig, type RegionRow } from './AcupointConfig';
import type { AcupointModel } from './AcupointModel';
import type { DanTianData } from './DanTianItem';

const NONE = 1006;
const NOW = 10162;
const NEXT = 10163;
const NEEDS = 10164;
const TOP = 10165;

/** Attributes from this id on are shares, whatever their row says. */
const FIRST_SHARE = 500;

/** The regions of the dantian: what the chosen one gives, and what its next level needs. */
export class DanTianTips extends skinned(BaseView<AcupointModel>, 'DanTianTipsSkin') {
  #region = 1;

  override open(): void {
    super.open();
    this.#region = 1;
  }

  override refresh(): void {
    this.list.items = AcupointConfig.getInitList('regionName', ';').map((nameImg, index): DanTianData => {
      const id = index + 1;
      return { id, lv: this.model.getRlsLvById(id), nameImg, select: id === this.#region };
    });
    const level = this.model.getRlsLvById(this.#region);
    const [now, next] = [level, level + 1].map((lv) => AcupointConfig.getRegoinVo(this.#region, lv));
    // A region at level 0 says that it gives nothing, even if the table has a row for that level.
    say(this.nowLb, level > 0 && now ? trRich(NOW, getAttrList(now).join(',')) : NONE);
    say(this.nextLb, trRich(NEXT, next ? getAttrList(next).join(',') : trRich(TOP)));
    // At the top level there is no next row, so undefined is passed and no need is worded.
    say(this.needLb, next && getlvNeed(next));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.list, 'itemtap', ({ item }: ItemTap<DanTianData>) => {
      this.#region = item.id;
      // The choice is not part of the model, so the view has to refresh itself for it to show.
      this.refresh();
    });
  }
}

function getAttrList({ attr, show }: RegionRow): string[] {
  return attributeRows(attr).map(({ k, v }) => {
    // Only a row with show 1 and an id below 500 is plain. A value of 5 then reads "+5", whereas a
    // share of 0.05 is multiplied by 100 and reads "+5%".
    const isPlain = toNumber(show) === 1 && k < FIRST_SHARE;
    return `${AvatarConfig.getAttrNameById(k)}+${isPlain ? v : `${accMul(v, 100)}%`}`;
  });
}

function getlvNeed({ compose, pointlv }: RegionRow) {
  // The column may hold a bare number when a single acupoint is needed, so it is made a string
  // before splitting. "1,2" gives the names of acupoints 1 and 2.
  const names = splitMuilt(String(compose), ',').map((id) => AcupointConfig.nameOf(Number(id)));
  return trRich(NEEDS, names.join('、'), pointlv);
}
