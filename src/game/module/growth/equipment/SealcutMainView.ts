/*
 * Hosts the five pages around one shared choice of position and draws the slots and the picture of
 * that position from the model. When a reply reports gained levels, it refreshes, flashes the
 * slots concerned and may tell one gain in a toast. Engraving and runes have no entry among these
 * replies, as their pages show the success themselves.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import type { HeroLook } from '@/common/growth/HeroStage';
import { type PageRow, TabHost, type Thing } from '@/common/growth/TabHost';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { AttachsoulView } from './AttachsoulView';
import { EquipmentAdvView } from './EquipmentAdvView';
import { EquipmentConfig } from './EquipmentConfig';
import { EquipPartImg, EquipTab, POSITIONS } from './EquipmentConst';
import { frameOf } from './EquipmentIcon';
import type { EquipmentModel } from './EquipmentModel';
import { EquipmentRuneView } from './EquipmentRuneView';
import { EquipmentStrView } from './EquipmentStrView';
import { Flash, flashSlot } from './flashSlot';
import { SealCutView } from './SealCutView';

/**
 * The tab serves to find the gate of a page and to pick the one that can carry a red mark; it is
 * taken off before the rows go to the host.
 */
const PAGES = [
  { id: ViewConst.EquipmentStrView, view: EquipmentStrView, caption: '强化', tab: EquipTab.STR },
  { id: ViewConst.EquipmentAdvView, view: EquipmentAdvView, caption: '进阶', tab: EquipTab.ADV },
  { id: ViewConst.SealCutView, view: SealCutView, caption: '篆刻', tab: EquipTab.SEALCUT },
  { id: ViewConst.AttachSoulView, view: AttachsoulView, caption: '附魂', tab: EquipTab.ATTACHSOUL },
  { id: ViewConst.EquipmentRuneView, view: EquipmentRuneView, caption: '符文', tab: EquipTab.Rune },
];

/** How a position shows that it has risen. */
const WAYS: Record<number, { flash: Flash; caption?: string }> = {
  [ProtoType.EQUIP_STRENGTH_RES]: { flash: Flash.raised, caption: '强化' },
  [ProtoType.EQUIP_ADVANCE_RES]: { flash: Flash.raised, caption: '进阶' },
  [ProtoType.EQUIP_SOUL_RES]: { flash: Flash.ensouled },
};

const LEVEL = 10293;

/** The eight positions, and the five ways to improve the chosen one. */
export class SealcutMainView extends skinned(TabHost<EquipmentModel>, 'SealcuttingMainSkin') {
  override open(pageId?: number, position?: number): void {
    super.open(pageId, position);
    this.fullDlg.addHomeHeadIds([ItemIds.stone, ItemIds.prestige, ItemIds.gold]);
  }

  /** Replies bring the levels that each position has gained. */
  override updateByModel(_model: BaseModel, change?: number, gained: Record<number, number> = {}): void {
    // Any change asks for a refresh, even one that has nothing to celebrate.
    this.refreshSoon();
    const way = WAYS[change ?? 0];
    if (!way) return;
    // Refreshes at once as well, so that the flashes below start on slots that already show the
    // new levels.
    this.refresh();
    const risen = Object.keys(gained).map(Number);
    // Positions count from 1 and the list from 0, so position 3 flashes index 2. This needs
    // POSITIONS to run upwards from 1 without gaps.
    for (const position of risen) flashSlot(this, this.thingList.list, position - 1, way.flash);
    // One toast speaks for a bulk reply, preferring the chosen position. If 2 and 5 have risen, 5
    // is told while it is chosen; with 3 chosen it is 2, as numeric keys come in rising order.
    const told = risen.find((position) => position === this.chosen) ?? risen[0];
    // Ends here when no position has risen, or for souls, which flash without a caption.
    if (!told || !way.caption) return;
    const item = ItemConfig.getItemData(this.model.isUpEquipmentByPos(told)?.tid);
    // The picture is that of the worn piece, or the one for the position when nothing is worn
    // there.
    this.toastTip.setTipStr(`${way.caption} +${gained[told]}`, item?.icon ?? EquipPartImg[told] ?? '');
  }

  protected override pages(): PageRow[] {
    return PAGES.map(({ tab, ...page }) => ({
      ...page,
      gate: EquipmentConfig.gateOf(tab),
      isRed: tab === EquipTab.Rune && this.model.isShowAllEff(),
    }));
  }

  protected override things(): Thing[] {
    const { model } = this;
    return POSITIONS.map((id) => {
      // Undefined for a bare position, which then gets the ordinary frame and its own empty
      // picture.
      const item = model.isUpEquipmentByPos(id)?.tid;
      return {
        id,
        item,
        frame: frameOf(item),
        empty: EquipPartImg[id],
        corner: trRich(LEVEL, model.strengthenLevel(id)),
      };
    });
  }

  protected override hero(): HeroLook {
    // Position 1 stands in until one is chosen.
    const { model, chosen: position = 1 } = this;
    const item = ItemConfig.getItemData(model.isUpEquipmentByPos(position)?.tid);
    const stage = EquipmentConfig.stageText(model.advanceLevel(position));
    // The name falls back to that of the position when nothing is worn, while the picture depends
    // on the position alone.
    return {
      name: item?.name ?? EquipmentConfig.part.get(position)?.name,
      picture: `eq_img_part${position}_png`,
      note: new Rich(`强化${model.strengthenLevel(position)}级　${stage}`),
    };
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_eqTex');
  }
}
