import { Component, skinned } from '@/engine/ui/Component';
import { say, type Wording } from '../growth/wording';
import { CommArrow } from '../list/CommArrow';
import type { Candidate, PickItemData } from './PickItem';

export interface OneChoice<Id> {
  candidates: readonly Candidate<Id>[];
  /** What the buttons read: of the others, and of the one in use. */
  labels?: readonly [pick: number | string, chosen: number | string] | undefined;
  empty?: Wording | undefined;
  onPick(id: Id, candidate: Candidate<Id>): void;
}

const ASIDE = -20;

/** What the player owns, a row each, to pick one from. */
export class OnePicker extends skinned(Component, 'OnePickerSkin') {
  show<Id>({ candidates, labels = ['选择', '卸下'], empty = '没有可选的', onPick }: OneChoice<Id>): void {
    this.list.items = candidates.map(
      (candidate): PickItemData => ({
        ...candidate,
        label: candidate.label ?? labels[candidate.isChosen ? 1 : 0],
        pick: () => onPick(candidate.id, candidate),
      }),
    );
    say(this.emptyLb, candidates.length ? undefined : empty);
  }

  protected override enterStage(): void {
    super.enterStage();
    new CommArrow(this.scroller, this.list, ASIDE);
  }
}
