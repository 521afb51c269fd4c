/*
 * Lets the player pick one promoted disciple of a given type and asks the server to make him
 * assistant, or to withdraw him if he serves already. `open` makes a new choice, and `refresh`
 * draws the grid, the button and the skill from it and gives the grid itself as the way to redraw.
 */
import { setShown } from '@/common/display/setShown';
import { Palette } from '@/engine/Palette';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toHtmlStr } from '@/framework/helpers/format';
import { sortList } from '@/framework/helpers/sortList';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import type { ClanModel } from '../ClanModel';
import type { DiscipleVo } from '../DiscipleVo';
import { DiscipleChoice } from '../picker/DiscipleChoice';

const WITHDRAW = 12069;
const APPOINT = 12258;

/** Appoints or withdraws the assistant of one type. Only the promoted can serve. */
export class DiscipleAssistantSelectView extends skinned(
  BaseView<ClanModel>,
  'DiscipleAssistantSelectViewSkin',
) {
  #type = 0;
  #choice!: DiscipleChoice;

  override open(type: number): void {
    super.open(type);
    this.#type = type;
    // Filters the clan's disciples at each call, so one promoted after the opening can still be
    // offered.
    const able = () => this.model.clan.disciples.filter(({ up, showType }) => up && showType === type);
    this.#choice = new DiscipleChoice({
      offered: () => sortList(able(), ['quality', 'tid'], true),
      needsOne: true,
    });
  }

  override refresh(): void {
    const { first } = this.#choice;
    this.grid.offer(
      this.#choice,
      () => this.refresh(),
      (disciple) => ({ isTag: this.#serves(disciple) }),
    );
    setShown(this.skillGp, !!first);
    // With nobody chosen the label falls back to appointing, while the button is unusable.
    this.sureBtn.textId = first && this.#serves(first) ? WITHDRAW : APPOINT;
    this.sureBtn.setUsable(!!first);
    if (first)
      this.skillLb.textFlow = joinRich([
        toHtmlStr(first.getSkillName(), { color: Palette.brown }),
        first.getSkillDesc(),
      ]);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.sureBtn, () => {
      const { first } = this.#choice;
      // The last argument is true for one who serves now, so one request covers both directions.
      if (first) void this.applyFunc(ProtoType.CLAN_ASSIST_REQ, first.uid, this.#serves(first));
    });
  }

  #serves(disciple: DiscipleVo): boolean {
    // Compares objects, not uids: it holds only while `getAssistant` returns the very object in
    // the clan's list.
    return disciple === this.model.clan.getAssistant(this.#type);
  }
}
