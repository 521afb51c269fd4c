/*
 * Presents one opponent and starts attacks on him. What doesn't change while the card is open is
 * filled in by open, which also keeps the occupant it was given. Troops and prices are set by
 * refresh, so they follow the model as news arrives.
 */
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { CitywarType } from '../CitywarConst';
import type { CitywarModel } from '../CitywarModel';
import type { Occupant } from '../citywarRecords';
import { showCost, showTroops } from '../supplies';
import { attack } from './fights';

const GUILD = 928;
const NO_GUILD = 1052;
const POWER = 10301;

/** The card of an enemy, to attack him once or five times. */
export class CitywarPalyerView extends skinned(BaseView<CitywarModel>, 'CitywarPalyerSkin') {
  #occupant!: Occupant;

  override open(occupant: Occupant): void {
    super.open(occupant);
    this.#occupant = occupant;
    const { vo, legionVo } = occupant;
    const realm = CultivationConfig.getBoundaryName(vo.l);
    this.avatarBody.updatePeople(vo);
    this.commDlg.title = vo.n;
    this.realmLb.text = `${realm.slice(0, 2)}・${realm.slice(2)}`;
    this.legionLb.textFlow = trRich(GUILD, legionVo ? `${vo.alias}.${legionVo.n}` : trRich(NO_GUILD));
    this.powerLb.textFlow = trRich(POWER, vo.sc);
    const fight = (count: number) => () => {
      attack(vo.aid, count);
      this.closeSelf();
    };
    this.tap(this.oneBtn, fight(1));
    this.tap(this.fiveBtn, fight(5));
  }

  override refresh(): void {
    const { dotVo } = this.model;
    const { aid } = this.#occupant.vo;
    // Undefined when no building is looked at or he has left it; the occupant from opening then
    // supplies the last known figures, so the card can stay open.
    const now = dotVo && this.model.getOccList(dotVo.tid).find(({ vo }) => vo.aid === aid);
    const { blood, puppetBlood = 0 } = now ?? this.#occupant;
    const hasPuppet = puppetBlood > 0;
    // A puppet takes the blows first in this display: with 30 puppet troops and 100 of his own the
    // bar shows 30 in yellow.
    showTroops(
      this.bar,
      hasPuppet ? puppetBlood : blood,
      hasPuppet ? 'com_bar_yellow_png' : 'kfzk_bar_lv2_png',
    );
    setShown(this.puppetLb, hasPuppet);
    showCost(this.oneIT, CitywarType.battle, this.model.getBattleCost());
    showCost(this.fiveIT, CitywarType.battle, this.model.getBattleCost() * 5);
  }
}
