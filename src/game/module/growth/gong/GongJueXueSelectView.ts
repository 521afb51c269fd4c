import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { uniqueSkills } from './arts';
import type { Choice } from './GongChoiceItem';
import { GongSelectView } from './GongSelectView';
import { MethodConfig } from './MethodConfig';

const TITLE = 12777;

/** Puts a unique skill into a round, or takes one out of whichever it stands in. */
export class GongJueXueSelectView extends GongSelectView {
  #round = 0;

  override open(round: number): void {
    super.open(round);
    this.#round = round;
    this.commDlg.textId = TITLE;
  }

  protected override choices(): Choice[] {
    const { model } = this;
    const lv = (id: number) => model.mls[id] ?? 0;
    const quality = (id: number) => toNumber(MethodConfig.getSkillDataById(id, lv(id))?.quality);
    return model
      .getArrangeable()
      .sort((a, b) => lv(b) - lv(a) || quality(b) - quality(a))
      .map((id) => ({ kind: uniqueSkills, id, round: model.getJxUpRound(id) }));
  }

  protected override firstSelected(choices: readonly Choice[]): Choice | undefined {
    return choices.find(({ round }) => round === this.#round) ?? choices.find(({ round }) => !round);
  }

  /** A refusal closes the popup too. By then the player may have opened that of another round. */
  protected override async putIn({ id }: Choice): Promise<void> {
    const answer = await this.applyFunc(ProtoType.METHOD_ARR_REQ, this.#round, id);
    if (answer?.state && !answer.ok) this.closeSelf();
  }

  protected override takeOut({ round }: Choice): void {
    this.applyFunc(ProtoType.METHOD_ARR_OFF_REQ, round);
  }
}
