import type { Look } from '@/common/figure/look';
import { BaseModel } from '@/framework/module/BaseModel';
import { StoryConfig, type StoryNode } from './StoryConfig';

/** The node of a player who is in no story. */
const NO_STORY = -1;

/** Where the player stands in a story, and how he came there. */
export class StoryModel extends BaseModel {
  nid = NO_STORY;
  /** The nodes in the order in which they were passed. */
  records: readonly number[] = [];
  /** The other player who speaks. */
  spv: { fv?: Look } = {};

  get isRunning(): boolean {
    return this.nid !== NO_STORY;
  }

  /** The story so far. The node at hand comes last, also when the story has led back to it. */
  get nodes(): StoryNode[] {
    const ids =
      this.isRunning && this.records.at(-1) !== this.nid ? [...this.records, this.nid] : this.records;
    return ids.flatMap((id) => StoryConfig.base.get(id) ?? []);
  }

  /** Notes the node at hand as passed, on request as the first of a new story. */
  record(startsAnew: boolean): void {
    if (startsAnew) this.records = [];
    if (this.isRunning && !this.records.includes(this.nid)) this.records = [...this.records, this.nid];
  }

  /** The node that followed this one; 0 when none did. */
  getSelectNid(nodeId: number): number {
    return this.records.find((next, index) => this.records[index - 1] === nodeId && next !== NO_STORY) ?? 0;
  }

  /** The option that the player took at a choice. */
  getSelectContent({ id, text, next }: StoryNode): string {
    const taken = String(next)
      .split(',')
      .map(Number)
      .indexOf(this.getSelectNid(Number(id)));
    return text.split('|')[taken] ?? '...';
  }
}
