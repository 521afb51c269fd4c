/*
 * Shows one place of a building: figure, guild, name and troops of its occupant, or nothing where
 * it is free. The building comes along because a tap on the figure depends on both: the kind of
 * building and the occupant's guild decide between a message and the window of that player.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { CitywarConfig } from '../CitywarConfig';
import { CitywarHPType } from '../CitywarConst';
import { legionModel } from '../citywarAccess';
import type { Dot, Occupant } from '../citywarRecords';
import { showTroops } from '../supplies';

const NO_GUILD = 1052;
const COMRADE = 11998;
const AT_PEACE = 12009;

interface Place {
  occupant?: Occupant;
  dot: Dot;
}

export const isComrade = ({ legionVo }: Occupant) => legionModel().getIsMyLegion(legionVo?.id);

/** A place in a building, with whoever stands on it. */
export class CitywarAvatarItem extends skinned(BaseCell<Place>, 'CitywarAvatarItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.avatarBody.isHideVision();
    this.avatarBody.isHideTitle();
    this.bar.textFor = String;
    this.tap(this.roleGp, () => this.#challenge());
  }

  /**
   * Goes by aid alone, so the same player with other troops is still the same record. Two free
   * places match as well, both ids being undefined.
   */
  protected override isSameRecord(shown: Place, next: Place): boolean {
    return shown.occupant?.vo.aid === next.occupant?.vo.aid;
  }

  protected override dataChanged(): void {
    const { occupant } = this.data;
    this.roleGp.visible = Boolean(occupant);
    if (!occupant) return;
    const { vo, legionVo, blood, puppetBlood = 0 } = occupant;
    // A puppet's troops stand in for the player's own: with puppetBlood 30 and blood 80 the bar
    // shows 30, in the yellow that getHpRes gives for puppets.
    const troops = puppetBlood > 0 ? puppetBlood : blood;
    this.avatarBody.updatePeople(vo);
    this.legionLb.text = legionVo ? `S${vo.alias}.${legionVo.n}` : tr(NO_GUILD);
    this.nameLb.text = vo.n;
    showTroops(this.bar, troops, CitywarConfig.getHpRes(CitywarHPType.green3, troops, puppetBlood));
    if (puppetBlood > 0) this.clip(this.effGp, 'straw');
  }

  /**
   * The revive point is checked before the guild, so a comrade there gives AT_PEACE, not COMRADE.
   */
  #challenge(): void {
    const { occupant, dot } = this.data;
    if (!occupant) return;
    if (CitywarConfig.isRevivePoint(dot.tid)) toast(AT_PEACE);
    else if (isComrade(occupant)) toast(COMRADE);
    else App.ViewManager.open(ViewConst.CitywarPalyerView, occupant);
  }
}
