/*
 * Draws a destination's land and, on top of it, the state of its travel, which it looks up in the
 * clan model by id. The data holds only the id and an optional tap handler, so a change of the
 * travel shows only when the data is set again.
 */
import { skinned } from '@/engine/ui/Component';
import { xztx_mc_fag } from '@/framework/effects/descriptors';
import { BaseCell } from '@/framework/view/BaseCell';
import { clanModel } from '../clanScreens';
import { showGlow } from '../showGlow';
import {
  ClanTravelBgSource,
  ClanTravelEffectName,
  ClanTravelEffectOffsetY,
  ClanTravelId,
  ClanTravelNameSource,
  effectBoxOf,
} from './destinations';

export interface TravelSceneData {
  id: number;
  /** A tap on the box or on the traveller. */
  onTap?(): void;
}

/** A destination with what goes on there: nobody, a traveller on his way, or his box. */
export class TravelScene extends skinned(BaseCell<TravelSceneData>, 'TravelSceneSkin') {
  protected override isSameRecord(shown: TravelSceneData, next: TravelSceneData): boolean {
    // onTap is left out of the comparison because callers build a new function each time; the id
    // alone tells destinations apart.
    return shown.id === next.id;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // Reads the handler at the moment of the tap, so one listener serves whatever data the cell
    // holds later.
    this.listen(this.boxGp, 'pointertap', () => this.data.onTap?.());
  }

  protected override dataChanged(): void {
    const { id, onTap } = this.data;
    const model = clanModel();
    const travel = model.clan.isTravelOpen(id) ? model.clan.trs.get(id) : undefined;
    const isOver = model.isTravel(travel);
    this.#showLand(id);
    this.boxGp.visible = isOver;
    this.boxGp.eventMode = onTap ? 'static' : 'none';
    showGlow(this, this.boxGp, xztx_mc_fag, isOver);
    this.headIcon.visible = this.timeGp.visible = !!travel && !isOver;
    if (!travel) return;
    if (isOver) {
      this.clip(this.tipGp, 'yysz_mc_yyjs', { x: -30, y: -10 });
      return;
    }
    const onEnd = () => {
      // A copy with the same id makes the cell draw itself again once the time is up, so that the
      // box can replace the traveller.
      this.data = { ...this.data };
    };
    this.clip(this.tipGp, 'yysz_mc_yyz', { x: -40, y: -10 });
    this.headIcon.data = {
      discipleVo: model.clan.getDiscipleVo(travel.uid),
      isHideName: true,
      callBack: onTap,
    };
    this.countdown(this.timeLb, travel.el, { format: 1, onEnd });
  }

  #showLand(id: number): void {
    const { width, height, scale } = effectBoxOf(id);
    // The offsets are half the effect's size: 238.5 and 107.5 for destination 2, which is also the
    // only one with a y other than 0.
    const box = { scale, offsetX: width / 2, offsetY: height / 2, y: ClanTravelEffectOffsetY[id] ?? 0 };
    this.bgImg.source = ClanTravelBgSource(id);
    this.nameImg.source = ClanTravelNameSource(id);
    this.clip(this.effectGp, ClanTravelEffectName(id), box);
    if (id === ClanTravelId.cfl) this.clip(this.effectGp, 'zm_mc_cuifl2', box);
  }
}
