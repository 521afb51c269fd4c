import { type WorldEvent, worldEvents } from '@/common/hubs/worldBuildings';
import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { BasePart } from '@/framework/view/BasePart';

/** How far it drifts, and the milliseconds of each way. */
const REACH = 500;
const DRIFT = 4000;

/** What `bom` says: the gains are in the bag, or else the text that tells why not. */
const GAINED = 1;
const REASONS: Readonly<Record<number, number>> = { 2: 9130, 3: 316 };

/** The event that waits for the player, drifting over the world until its time is up. */
export class WorldEventIcon extends BasePart {
  update(): void {
    this.#remove();
    const event = [...worldEvents.values()].map((first) => first()).find(Boolean);
    if (!event) return;
    this.visible = true;
    this.clip(this, event.effect);
    this.tap(this, () => void this.#meet(event));
    this.tween(this, { loop: true }).to({ x: REACH }, DRIFT).to({ x: 0 }, DRIFT);
    this.after(event.secondsLeft * 1000, () => this.#remove());
  }

  #remove(): void {
    this.beginScope();
    this.visible = false;
    this.x = 0;
  }

  async #meet(event: WorldEvent): Promise<void> {
    const answer = await event.meet();
    if (!answer?.ok || answer.repeated) return;
    const { bom = 0, ob }: { bom?: number; ob?: ItemPair[] } = answer.body;
    if (REASONS[bom]) toast(REASONS[bom]);
    else if (bom === GAINED && ob?.length) App.ViewManager.open(ViewConst.DragonGetItem, ob, undefined, true);
  }
}
