/*
 * Draws one place of a ranking board and looks into it on demand. Drawing works from the item's
 * data alone. Looking clears the model, asks the server, and opens the screen that fits the board
 * once the answer lets it.
 */
import { setShown } from '@/common/display/setShown';
import { letsIn } from '@/common/hubs/letsIn';
import { RankIds } from '@/common/rank/RankIds';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { TurnjobConfig } from '@/game/module/growth/turnjob/TurnjobConfig';
import type { HallItem } from './boards';
import { boardOf } from './boards';
import { RankSummaryConfig } from './RankSummaryConfig';

const VALUE = 11225;
const RUINS_VALUE = 12331;
const RUINS_COLOUR = '0x38332E';
const MEDALS = 3;
const JOB_SCALE = 0.6;
/** The sizes of the marks beside a name. */
const JOB = [60, 60] as const;
const OFFICE = [64, 30] as const;

/** A place on a board, with the button that looks into it. */
export class RankMiddleItem extends skinned(BaseCell<HallItem>, 'MiddleItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.lookBtn, () => void this.#look());
  }

  protected override dataChanged(): void {
    const { rank, rankType, paiMing = 0 } = this.data;
    // An item without a rank is an empty place: its content is hidden and nothing else is touched.
    this.contentGp.visible = rank !== undefined;
    if (!rank) return;
    const { n = '', job, wef, isb, iss, isy, blv } = rank.act ?? {};
    const office = RankSummaryConfig.getWefImage(wef);
    // With no job to show, the picture of the office takes the job's place, and its own place
    // stays empty so that it doesn't appear twice.
    const standsIn = !job && office !== '';
    // The background shows on odd places, which stripes the list; a missing paiMing counts as 0
    // and has none.
    this.bgImg.visible = paiMing % 2 === 1;
    this.rankLb.text = rank.r ?? '';
    // Ranks 1 to 3 get a medal instead of a number: rank 3 shows txzz_img_pm3_png, rank 4 its
    // plain number.
    const hasMedal = toNumber(rank.r) >= 1 && toNumber(rank.r) <= MEDALS;
    this.medalImg.source = hasMedal ? `txzz_img_pm${rank.r}_png` : '';
    this.rankLb.visible = !hasMedal;
    this.commName.setMsg(n, isb, iss, isy, blv);
    this.jobImg.source = standsIn ? office : TurnjobConfig.getTurnJobTypeImage(job);
    const [width, height] = standsIn ? OFFICE : JOB;
    this.jobImg.setSize(width, height);
    this.jobImg.scale.set(standsIn ? 1 : JOB_SCALE);
    this.wefImg.source = standsIn ? '' : office;
    // Runs after both sources are set, because a mark without a picture is hidden.
    for (const mark of [this.jobImg, this.wefImg])
      setShown(mark, !this.commName.isDisplayBlue && !!mark.source);

    // The board names the field of the rank that holds its value. The ruins have a text and a
    // field of their own.
    const key = boardOf(rankType)?.key;
    if (key) this.valueLb.textFlow = trRich(VALUE, rank[key] ?? 0);
    else if (rankType === RankIds.Ruins)
      this.valueLb.textFlow = trRich(RUINS_VALUE, RUINS_COLOUR, rank.tsz ?? 0);
  }

  async #look(): Promise<void> {
    const { rank, rankType } = this.data;
    const board = boardOf(rankType);
    const model = App.ControllerManager.getControllerModel(ControllerConst.RankSummary);
    // Cleared before the new row is stored and the request is sent, so nothing of an earlier look
    // can pass for this one.
    model.clearRankInfo();
    model.lookInfo = rank;
    // The role screen gets the item itself here and so needn't wait for the server.
    if (rankType === RankIds.Ruins) App.ViewManager.open(ViewConst.RankRoleView, this.data);
    if (!board) return;
    // A board of things is asked by the id of the thing, any other by the id of the player.
    const lookId = board.isOfThings ? rank?.i : rank?.act?.aid;
    if (!(await letsIn(applyFunc(ProtoType.RANK_LOOKDATA_REQ, board.id, lookId)))) return;
    // Read only after the answer, since the model was cleared before asking. A board with its own
    // detail screen takes precedence over the pet.
    const { pet: petVo } = model;
    if (board.detail) App.ViewManager.open(board.detail);
    else if (petVo)
      App.ViewManager.open(ViewConst.PetActivate, {
        petVo,
        justShow: true,
        rankPet: rank?.pxl ?? 0,
        isRank: true,
      });
  }
}
