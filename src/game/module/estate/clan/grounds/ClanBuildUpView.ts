/*
 * Shows a building's present and next level with the cost and time of the step, and sends the
 * upgrade request. open() keeps the building type, which refresh() uses to look up both config
 * rows and the button uses for the request.
 */
import { setShown } from '@/common/display/setShown';
import { setList } from '@/common/list/setList';
import { shortOf } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { formatByType } from '@/framework/helpers/durationText';
import { formatTextFlow } from '@/framework/helpers/format';
import { toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ClanBuildImgMap, ClanBuildNameImgMap } from '../ClanConst';
import type { ClanModel } from '../ClanModel';
import { askAndClose, SHORT_OF } from '../clanScreens';

/** What each building is for follows this id. */
const PURPOSE = 12424;
const LEVEL = 10141;
const TIME = 12429;
const MINUTE = 60_000;

/** Raises a building by a level. */
export class ClanBuildUpView extends skinned(BaseView<ClanModel>, 'ClanBuildUpViewSkin') {
  #type = 0;

  override open(type: number): void {
    super.open(type);
    this.#type = type;
    this.buildImg.source = ClanBuildImgMap[type] ?? '';
    this.nameImg.source = ClanBuildNameImgMap[type] ?? '';
    this.purposeLb.textFlow = trRich(PURPOSE + type);
  }

  override refresh(): void {
    const now = this.model.clan.getBuildCfg(this.#type);
    const next = this.model.clan.getBuildCfg(this.#type, true);
    this.descLb.textFlow = formatTextFlow(now?.desc);
    // No next row means the top level: topLb takes the place of nextGp, and the return below
    // leaves level, time, cost and refusal untouched.
    setShown(this.nextGp, !!next);
    setShown(this.topLb, !next);
    if (!now || !next) return;
    this.lvLb.textFlow = trRich(LEVEL, now.level);
    this.nextLvLb.textFlow = trRich(LEVEL, next.level);
    // Time and cost are read from the present level's row, not from the next one. The time is in
    // minutes, so 90 becomes 5,400,000 for formatByType().
    this.timeLb.textFlow = trRich(TIME, formatByType(now.time * MINUTE, 1));
    setList(this.costList, toPairList(now.cost));
    // Passed as a function, so the shortage is worked out against what is held when it is called.
    this.upBtn.setRefusal(() => shortOf(now.cost, SHORT_OF));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.upBtn, () => askAndClose(this, ProtoType.CLAN_BUILDLVUP_REQ, this.#type));
  }
}
