/*
 * Lists the activities that still have something to recover, and opens an offer for one of them or
 * for all. A row and the button below lead to the same `offer`, which picks the popup; the choice
 * made there sends the request.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { NORMAL, offerOf, recovery, recoveryRow } from './offers';
import { ResRecoveryConfig } from './ResRecoveryConfig';
import { Grade, type RecoveryRecord } from './ResRecoveryModel';

const NOTHING_LEFT = 13388;
const QUESTION = 13392;

/** The daily activities of which there is something to recover. */
export class ResRecoveryView extends skinned(BaseView, 'ResRecoverySkin') {
  override refresh(): void {
    // The list also holds records with rewards in the perfect grade alone; their rows then show no
    // items, as a row takes those of the normal grade.
    const rows = recovery()
      .getList()
      .map((record) => ({
        ...recoveryRow(ResRecoveryConfig.nameOf(record.id), record.fr, () => offer(record)),
        itemW: 546,
      }));
    // A function, so the list is counted when the refusal is asked for and not when the page is
    // drawn.
    this.recoveryBtn.setRefusal(() => (recovery().getList().length ? undefined : NOTHING_LEFT));
    setList(this.itemList, rows);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_resRecovery');
    this.tap(this.recoveryBtn, () => offer());
  }
}

/** Lets the player choose the grade, or only confirm where there is no perfect one. */
function offer(record?: RecoveryRecord): void {
  const { title, normal, perfect, recover } = offerOf(record);
  if (perfect.r.length) {
    // Without a record the last argument is true, which makes the popup show the sums of all
    // activities.
    App.ViewManager.open(ViewConst.ResRecoveryRewardShowView, record, !record);
    return;
  }
  // Only the first cost is shown; with an empty cost list `icontext` stays undefined.
  const [cost] = normal.c;
  App.ViewManager.open(ViewConst.CommRewardShowView, {
    title,
    cont: trRich(QUESTION),
    iconList: strToCommIconRenderData(normal.r),
    isHideLeftBtn: true,
    icontext: cost && { isCost: true, itemId: cost.k, needNum: cost.v },
    rightLb: tr(NORMAL),
    rightBC: () => recover(Grade.normal),
  });
}
