/*
 * Switches between two states, a story with its choices and the ending of the one chosen. A choice
 * sends a request, and its reply comes back through `updateByModel`, which shows the ending; the
 * ok button then moves on. The view does not remove an answered encounter itself: the controller
 * does so when it merges the reply, and so the next look at the list finds another first entry.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { setShown } from '@/common/display/setShown';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { choiceLabel, withItem } from './choiceLabel';
import { EncounterConfig } from './EncounterConfig';
import type { EncounterModel } from './EncounterModel';

const PLAIN = 3002;
const GAINED = 3253;

interface Ending {
  endId?: number;
  ob?: ItemPair[];
  /** What the story names. */
  cob?: ItemPair[];
}

/** The encounters that wait, one after another: somebody tells a story, the player chooses, and reads how it ends. */
export class EncounterView extends skinned(BaseView<EncounterModel>, 'EncounterSkin') {
  override open(): void {
    super.open();
    this.#showNext();
  }

  override updateByModel(_model: BaseModel, changeId?: number, ending: Ending = {}): void {
    // Other changes of the model are passed over, so they do not replace the story or ending being
    // read.
    if (changeId === ProtoType.ADVEANTURE_OPT_RES) this.#showEnding(ending);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.okBtn, () => this.#showNext());
  }

  #showNext(): void {
    const [encounter] = this.model.encounters;
    if (!encounter) {
      this.closeSelf();
      return;
    }
    const story = EncounterConfig.getAdventureById(encounter.v);
    // A story missing from the table leaves the screen as it was.
    if (!story) return;
    setShown(this.endGp, false);
    setShown(this.options, true);
    this.commDlg.title = story.name;
    this.talk.say({ icon: story.image, name: plain(story.npcname), talk: plain(story.chat) });
    this.options.show(
      [1, 2, 3].flatMap((choice) => {
        const option = story[`option${choice}`];
        if (!option) return [];
        // The request carries the encounter's key, not the story's id, and the option's own
        // number. If only options 1 and 3 exist, the second button still sends 3.
        const choose = () => void this.applyFunc(ProtoType.ADVEANTURE_OPT_REQ, encounter.k, choice);
        return { label: choiceLabel(option, story[`event${choice}`]), choose };
      }),
    );
  }

  #showEnding({ endId, ob, cob }: Ending): void {
    setShown(this.options, false);
    setShown(this.endGp, true);
    const story = EncounterConfig.getEndingById(endId)?.story ?? '';
    this.talk.say({ talk: plain(cob?.[0] ? withItem(story, cob[0]) : story) });
    const gain = ob?.[0];
    // An empty list shows the label for no gain; a missing one shows neither this label nor the
    // gain. Of several gains, only the first is shown.
    setShown(this.nothingLb, ob?.length === 0);
    setShown(this.gainGp, Boolean(gain));
    if (!gain) return;
    this.gainLb.textFlow = trRich(GAINED, ItemConfig.getItemName(gain.k), gain.v);
    this.gainIcon.data = { item: { i: gain.k, c: gain.v } };
  }
}

function plain(text: string): Rich {
  return trRich(PLAIN, new Rich(text));
}
