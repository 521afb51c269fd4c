import { setList } from '@/common/list/setList';
import { Component, skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import type { DiscipleVo } from '../DiscipleVo';
import type { DiscipleChoice } from './DiscipleChoice';
import type { DiscipleIconData } from './DiscipleIcon';

/** The words of a team picker, by text id. */
export interface TeamWords {
  /** Over the places of the team. */
  heading: number;
  /** Under an empty place. */
  empty: number;
  /** Filled with the scores of the team together. */
  score: number;
}

/** Those who could join a team, over its places. A tap moves a disciple from the one to the other. */
export class DiscipleTeamPicker extends skinned(Component, 'DiscipleTeamPickerSkin') {
  show(choice: DiscipleChoice, words: TeamWords): void {
    const { chosen, offered, size } = choice;
    const cellOf = (discipleVo: DiscipleVo): DiscipleIconData => ({
      discipleVo,
      isShowScore: true,
      callBack: () => choice.pick(discipleVo) && this.show(choice, words),
    });
    const empty = { nameStr: trRich(words.empty), isShowScore: true };
    this.grid.show(offered.filter((one) => !chosen.includes(one)).map(cellOf));
    setList(
      this.teamList,
      Array.from({ length: size }, (_, place) => (chosen[place] ? cellOf(chosen[place]) : { ...empty })),
    );
    this.heading.setTitle(words.heading);
    this.scoreLb.textFlow = trRich(words.score, choice.score);
  }
}
