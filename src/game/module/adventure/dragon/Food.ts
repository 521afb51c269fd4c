import { ItemIds } from '@/common/config/ItemIds';
import { ItemUtils } from '@/common/ItemUtils';
import type { StepCost } from '@/common/map/WalkRules';
import { toast } from '@/framework/toast';

const TOO_LITTLE = 204;

/** The player's food during a walk: what he holds, with what he has eaten and picked up that the server hasn't booked. */
export class Food implements StepCost {
  /** The change on the cells that aren't sent yet, and on those whose reply is still to come. */
  #unsent = 0;
  #unanswered = 0;

  constructor(
    private readonly perStep: number,
    private readonly changed: () => void,
  ) {}

  get left(): number {
    return Math.max(0, ItemUtils.getItemCount(ItemIds.food) + this.#unsent + this.#unanswered);
  }

  canPay(): boolean {
    if (this.left < this.perStep) toast(TOO_LITTLE);
    return this.left >= this.perStep;
  }

  pay(): void {
    this.add(-this.perStep);
  }

  refund(): void {
    this.add(this.perStep);
  }

  add(amount: number): void {
    this.#unsent += amount;
    this.changed();
  }

  /** The cells that weren't sent don't count any more. */
  forget(): void {
    this.add(-this.#unsent);
  }

  /** The cells so far are sent. Once that request has ended, the server's own count holds for them. */
  async book<Result>(request: Promise<Result> | null): Promise<Result | null> {
    const change = this.#unsent;
    this.#unsent = 0;
    this.#unanswered += change;
    const answer = await request;
    this.#unanswered -= change;
    this.changed();
    return answer;
  }
}
