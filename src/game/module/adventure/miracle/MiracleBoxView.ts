/*
 * Shows the possible and the sure contents of a chapter's box, each with its chance, and lets the
 * player claim it. The chapter, its record and whether it is passed come from the base class, and
 * refresh derives the state of the button from them.
 */
import { setShown } from '@/common/display/setShown';
import type { CommIconData } from '@/common/item/CommIconRender';
import { skinned } from '@/engine/ui/Component';
import { buttonEff } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { accMul } from '@/framework/helpers/decimals';
import { toItemVo, toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { MiracleChapterView } from './MiracleChapterView';
import { MiracleConfig } from './MiracleConfig';

const CHANCE = 14828;

/** What the box of a chapter holds, and how likely. */
export class MiracleBoxView extends skinned(MiracleChapterView, 'MiracleBoxViewSkin') {
  override refresh(): void {
    const row = MiracleConfig.chapter.get(this.chapterId);
    const isTaken = Boolean(this.record.br);
    this.rewardRow.show([
      ...cellsOf(row?.reward, 'zyzs_fonts_gl_png'),
      ...cellsOf(row?.reward2, 'img_sgsj_bd_png'),
    ]);
    setShown(this.claimBtn, !isTaken);
    setShown(this.takenImg, isTaken);
    // The button shows before the chapter is passed, but can't be used yet; the effect also needs
    // a box that isn't taken.
    this.claimBtn.setUsable(this.isPassed);
    MCUtils.getInstance().setBtnEffect(this.claimBtn, buttonEff, this.isPassed && !isTaken);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.claimBtn, () => this.applyFunc(ProtoType.MIRACLE_BOX_REWARD_REQ, String(this.chapterId)));
  }
}

/**
 * Empty entries are dropped, so a missing text or a closing semicolon adds no cell. In
 * "1011:2,0.25" the part before the comma is the item, and 0.25 is shown as 25.
 */
function cellsOf(entries: string | undefined, mark: string): CommIconData[] {
  return (entries?.split(';') ?? []).filter(Boolean).map((entry) => {
    const [item, fraction] = entry.split(',');
    return {
      item: toItemVo(item),
      showName: true,
      newName: trRich(CHANCE, accMul(toNumber(fraction), 100)),
      nameSize: 22,
      nameVCenter: 65,
      isShowJiaoBiao: true,
      jiaoBiaoSource: mark,
    };
  });
}
