/*
 * Draws one place of the podium from its row. dataChanged first decides whether the player himself
 * stands there or the thing he is ranked for, then fills the texts and hands the rest to
 * #showThing. That method sets each display of a thing on every call, so whatever doesn't belong
 * to the board is emptied; board 0 with an empty row empties them together. #figure and #formation
 * remember what is on show, so that an unchanged one isn't started again.
 */
import { placeTitle } from '@/common/rank/awards';
import { RankConfig } from '@/common/rank/RankConfig';
import { RankIds } from '@/common/rank/RankIds';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { Action } from '@/framework/effects/clipNames';
import { formatTextFlow } from '@/framework/helpers/format';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { ChildConfig } from '@/game/module/growth/child/ChildConfig';
import type { LookRow } from '@/game/module/growth/circle/CircleConfig';
import { CircleConfig } from '@/game/module/growth/circle/CircleConfig';
import { GodConfig } from '@/game/module/growth/god/GodConfig';
import { PetConfig } from '@/game/module/growth/pet/PetConfig';
import { SwordConfig } from '@/game/module/growth/sword/SwordConfig';
import { OpenSevenActConfig } from '@/game/module/offer/openseven/OpenSevenActConfig';
import type { HallItem, HallRow } from './boards';
import { boardOf } from './boards';

const NOBODY = 12944;
const POWER = 10617;
const VALUE = 11225;
const RUINS_VALUE = 12331;
const RUINS_COLOUR = '0x833F03';
/**
 * Places up to this one have a picture of their own; the later ones share the next picture and
 * show their number as text.
 */
const MEDALS = 3;
const TITLE_SCALE = 4;

const { inactivityXianLi, inactivityPet, GongFa, FaBao, Ltxl, LingBaoAllXianLi, Sword, Circle, God, Ruins } =
  RankIds;
/**
 * On these boards the player stands on the podium himself, even without isTopRole.
 */
const OF_ROLES: readonly number[] = [inactivityXianLi, GongFa, Ruins];
/**
 * The values of these boards are worded with POWER, those of the others with VALUE.
 */
const BY_POWER: readonly number[] = [inactivityXianLi, inactivityPet, GongFa];

/** The boards whose things are figures: the model of each, and what it does on the podium. */
const FIGURES: Readonly<Record<number, (row: HallRow) => [model: Numeric | undefined, action: string]>> = {
  [Ltxl]: ({ childVo }) => [ChildConfig.base.get(childVo?.ch.skId)?.model, Action.Stand2],
  [Sword]: ({ wvo }) => [SwordConfig.base.get(wvo?.tid)?.model, Action.Show],
  [God]: ({ gvo }) => [GodConfig.base.get(gvo?.tid)?.model, Action.Stand2],
};

/** Where each stands. A sword hangs below its point, as it does under a flyer's feet. */
const STANDS: Readonly<Record<number, { x: number; y: number; scale: number }>> = {
  [Ltxl]: { x: 110, y: 230, scale: 1 },
  [Sword]: { x: 127, y: 80, scale: 1.6 },
  [God]: { x: 110, y: 230, scale: 0.72 },
};

/** A place on the podium: the player, or what he is ranked for. A figure that stays the same goes on moving. */
export class TopRoleItem extends skinned(BaseCell<HallItem>, 'TopRoleItemSkin') {
  /**
   * Model and action of the figure on show, empty for none.
   */
  #figure = '';
  #formation: LookRow | undefined;

  protected override dataChanged(): void {
    const { rank, rankType = 0, paiMing = 0, isTopRole = false } = this.data;
    const showsRole = rank !== undefined && (isTopRole || OF_ROLES.includes(rankType));
    // A top role stays visible without a row and then says that nobody holds the place. Other
    // places need a row, and on the pet board a pet in it as well.
    this.visible = isTopRole || (rank !== undefined && (rankType !== inactivityPet || !!rank.petVo));
    // Place 2 gets picture 2 and no number; place 7 gets picture 4 and the number 7.
    this.rankImg.source = `txzz_img_pm${Math.min(paiMing, MEDALS + 1)}_png`;
    this.rankLb.text = paiMing > MEDALS ? paiMing : '';
    this.nameLb.text = rank?.act?.n ?? '';
    this.valueLb.textFlow = rank ? this.#valueOf(rank) : trRich(NOBODY);
    this.avatarBody.visible = showsRole;
    // Players on the Ruins board go without a title unless they are shown as a top role.
    this.titleImg.source =
      showsRole && (isTopRole || rankType !== Ruins) ? placeTitle(rank.act, paiMing) : '';
    if (showsRole) {
      this.avatarBody.updatePeople(rank.act);
      this.avatarBody.setTitleScale(TITLE_SCALE);
    }
    this.#showThing(showsRole || !rank ? 0 : rankType, rank ?? {});
  }

  protected override leaveStage(): void {
    super.leaveStage();
    // This also resets #figure and #formation. Otherwise the same data after a return would count
    // as unchanged and nothing would be shown.
    this.#showThing(0, {});
  }

  #valueOf(row: HallRow): Rich {
    const { rankType = 0, isTopRole } = this.data;
    if (isTopRole) {
      // Without a configured text the bare value is shown. The key is known only at run time,
      // hence Reflect.get.
      return formatTextFlow(
        OpenSevenActConfig.getRankStr(rankType) || '{0}',
        Reflect.get(row, RankConfig.getAttrKey(rankType)) ?? 0,
      );
    }
    if (rankType === Ruins) return trRich(RUINS_VALUE, RUINS_COLOUR, row.tsz ?? 0);
    // A board outside the hall has no entry in boards, so its value is read from xl.
    return trRich(BY_POWER.includes(rankType) ? POWER : VALUE, row[boardOf(rankType)?.key ?? 'xl'] ?? 0);
  }

  #showThing(board: number, row: HallRow): void {
    const { petVo, fvo, svo, clvo } = row;
    this.pet.show(board === inactivityPet && petVo ? PetConfig.getBaseData(petVo.tid)?.model : undefined);
    const treasures = () => App.ControllerManager.getControllerModel(ControllerConst.FaBao);
    this.treasure.show(board === FaBao && fvo ? treasures().toFabaoVo(fvo) : undefined);
    this.lingBao.visible = board === LingBaoAllXianLi && !!svo;
    if (this.lingBao.visible && svo) this.lingBao.playMc(svo);
    else this.lingBao.setImg('');

    // A missing clvo asks for the look of type 0 and level 0. The result is compared by identity,
    // and the circle is touched only when it differs.
    const formation = board === Circle ? CircleConfig.getLook(clvo?.t ?? 0, clvo?.clv ?? 0) : undefined;
    if (formation !== this.#formation) this.circle.show(formation, '');
    this.#formation = formation;

    // A board without figures yields an empty pair, so the key below becomes empty and a figure
    // left from before is cleared.
    const [model, action] = FIGURES[board]?.(row) ?? [];
    const figure = model ? `${model} ${action}` : '';
    if (figure === this.#figure) return;
    this.#figure = figure;
    this.figure.clear();
    // Without a stand for the board nothing is assigned and the old position stays, which doesn't
    // show as the figure is empty then.
    Object.assign(this.figure, STANDS[board]);
    if (model) this.figure.show(model, action);
  }
}
