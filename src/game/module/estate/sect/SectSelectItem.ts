/*
 * Shows one grade with the realm it needs, and asks before it sends a request to join. `askToJoin`
 * is shared with SectSelectView, whose second banner offers a grade that isn't in the list.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { confirm } from '@/common/confirm';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { GradeRow } from './SectsConfig';

const REACHED = 102;
const NOT_REACHED = 103;
const JOIN = 105;

/** A grade of sects, and the realm that it asks for. */
export class SectSelectItem extends skinned(BaseCell<GradeRow>, 'SectSelectItemSkin') {
  constructor() {
    super();
    this.tap(this.joinBtn, () => askToJoin(this.data));
  }

  protected override dataChanged(): void {
    const { icon, name, alchemy } = this.data;
    // One check drives both the wording and the button, so the two can't disagree.
    const mayJoin = AvatarUtil.getIsLvEnough(alchemy);
    this.iconImg.source = icon;
    this.nameLb.text = name;
    this.conditionLb.textFlow = trRich(
      mayJoin ? REACHED : NOT_REACHED,
      CultivationConfig.getBoundaryName(alchemy),
    );
    this.joinBtn.setUsable(mayJoin);
  }
}

/**
 * An undefined grade, as a lookup in `SectsConfig.level` may give, ends it before the dialog. The
 * request carries only the grade's id; SectSelectView moves on once the model holds a sect.
 */
export async function askToJoin(grade: GradeRow | undefined): Promise<void> {
  if (grade && (await confirm({ contStr: trRich(JOIN, grade.name), isLeftBtnShow: false })))
    void applyFunc(ProtoType.SECTS_JOIN_REQ, grade.id);
}
