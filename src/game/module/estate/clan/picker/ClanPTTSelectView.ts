import { openAtChoice } from '@/common/list/openAtChoice';
import { setList } from '@/common/list/setList';
import { goWithScreen } from '@/common/popup/goWithScreen';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseView } from '@/framework/view/BaseView';
import type { ClanModel } from '../ClanModel';
import type { DiscipleVo } from '../DiscipleVo';
import type { PickerLine } from './ClanPTTSelectItem';
import { DiscipleChoice } from './DiscipleChoice';
import { whyNotSent } from './purposes';

/** A door task hears of the uids of its group, a travel of its one disciple. */
export type PickerAnswer = {
  // Written as a method, so that a caller may name the one that it gets.
  answer(chosen: string[] | DiscipleVo): void;
}['answer'];

const NOBODY = 1404;

/** Chooses who is sent to a protection room, on a door task or on a travel. Who can go stands first. */
export class ClanPTTSelectView extends skinned(BaseView<ClanModel>, 'ClanPTTSelectViewSkin') {
  #purpose = 0;
  #id: number | undefined;
  #answer: PickerAnswer | undefined;
  #choice!: DiscipleChoice;

  /**
   * The purpose is the view id of the screen that sends. `id` is that of the room, or of the attribute that a task asks
   * for.
   */
  override open(
    purpose: number,
    id?: number,
    answer?: PickerAnswer,
    chosen: readonly string[] = [],
    size = 1,
  ): void {
    super.open();
    void goWithScreen(this);
    this.#purpose = purpose;
    this.#id = id;
    this.#answer = answer;
    const worth = (disciple: DiscipleVo) => disciple.getAttrById(this.#attrId ?? 0);
    const offered = () =>
      this.model.clan
        .getSortDiscipleList()
        .sort((a, b) => Number(!!whyNotSent(a)) - Number(!!whyNotSent(b)) || worth(b) - worth(a));
    this.#choice = new DiscipleChoice({ offered, refusal: whyNotSent, chosen, size });
    openAtChoice<PickerLine>(this, this.scroller, this.list, ({ isSelect }) => isSelect);
  }

  override refresh(): void {
    const { cells, chosen, size } = this.#choice;
    const shared = { type: this.#purpose, attrId: this.#attrId };
    setList(
      this.list,
      cells.map(({ discipleVo, isSel }): PickerLine => ({ ...shared, disVo: discipleVo, isSelect: isSel })),
    );
    this.countLb.text = `已选 ${chosen.length}/${size}`;
    this.sureBtn.setRefusal(() => (this.#isGroup || this.#choice.first ? undefined : NOBODY));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(
      this.list,
      'itemtap',
      ({ item }: ItemTap<PickerLine>) => this.#choice.pick(item.disVo) && this.refresh(),
    );
    this.tap(this.sureBtn, () => this.#confirm());
  }

  /** A door task takes several disciples, and may have them all taken back. */
  get #isGroup(): boolean {
    return this.#purpose === ViewConst.ClanDoorTaskView;
  }

  get #attrId(): number | undefined {
    return this.#isGroup ? this.#id : undefined;
  }

  #confirm(): void {
    const { first, uids } = this.#choice;
    if (this.#purpose === ViewConst.ClanProtectView)
      applyFunc(ProtoType.CLAN_EXERCISE_REQ, this.#id, first?.uid);
    else this.#answer?.(this.#isGroup ? uids : first!);
    this.closeSelf();
  }
}
