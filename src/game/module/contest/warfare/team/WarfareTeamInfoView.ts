import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { BasePart } from '@/framework/view/BasePart';
import { warfareModel } from '../warfareAccess';
import { membersOf, type Team } from '../warfareRecords';
import { fillSlots } from './teamSlots';

const APPLY_LATER = 11074;

/** The own team, on the map. */
export class WarfareTeamInfoView extends skinned(BasePart, 'WarfareTeamInfoSkin') {
  #shown: Team | undefined;

  updateView(team: Team): void {
    // Every move of anybody on the map comes by here.
    if (team === this.#shown) return;
    const members = membersOf(team);
    const before = this.#shown ? membersOf(this.#shown) : [];
    // Tapping on after sending somebody away must not send away who comes into his place.
    if (this.visible && before.some(({ vo }, place) => (members[place]?.vo.aid ?? vo.aid) !== vo.aid))
      strayTaps.guard(this);
    this.#shown = team;
    fillSlots([this.item0, this.item1, this.item2], team);
    setShown(this.applyGp, !warfareModel().isCaptain());
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.closeBtn, () => {
      this.visible = false;
    });
    this.tap(this.applyBtn, () => {
      const wait = warfareModel().getApplyCd();
      if (wait > 0) toast(APPLY_LATER, wait);
      else applyFunc(ProtoType.WARFARE_APPLY_REQ);
    });
  }
}
