/*
 * Lists the pieces that fit one slot of a line-up and sends what the player decides. The line-up,
 * system and slot given on opening are stored first, because the rules are looked up by the stored
 * system number. Those rules settle the title, the cells, the button's labels and whether the view
 * closes. Every fill takes the choices from the model again, and the button turns the selected one
 * into a request.
 */
import { setShown } from '@/common/display/setShown';
import { say } from '@/common/growth/wording';
import { openAtChoice } from '@/common/list/openAtChoice';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { LineupArtItem } from './LineupArtItem';
import type { LineupModel } from './LineupModel';
import { LineupPetItem } from './LineupPetItem';
import { LineupPieceItem } from './LineupPieceItem';
import type { Choice, ChoiceRules } from './LineupSystem';
import { systems } from './systems';

const CELLS = { arts: LineupArtItem, pieces: LineupPieceItem, pets: LineupPetItem };
/** The most height of the list, which gives way to the description where there is one. */
const LIST_HEIGHT = { arts: 600, pieces: 400, pets: 520 };

/** Puts a piece into one slot of a line-up, or takes one out. Each system brings its own rules. */
export class LineupChoiceView extends skinned(BaseView<LineupModel>, 'LineupChoiceViewSkin') {
  #id = 0;
  #type = 0;
  #slot = 1;
  #choices: readonly Choice[] = [];

  override open(id: number, type: number, slot = 1): void {
    super.open(id, type, slot);
    [this.#id, this.#type, this.#slot] = [id, type, slot];
    const { title, subtitle, cells, first = inSlotOrFirst } = this.#rules;
    this.commDlg.title = title ? tr(title) : systems[type].name;
    say(this.titleLb, subtitle);
    this.mainScr.maxHeight = LIST_HEIGHT[cells];
    this.mainList.setCell(CELLS[cells]);
    // Filling comes before openAtChoice, whose test compares with the selected piece: until the
    // list has its items and its index there is none to compare with.
    this.#fill((choices) => first(choices, slot));
    openAtChoice<Choice>(this, this.mainScr, this.mainList, ({ tid }) => tid === this.#selected?.tid);
    this.listen(this.mainList, 'change', () => this.#showSelected());
    this.listen(this.mainList, 'itemtap', () => {
      this.descScr.scrollY = 0;
    });
    this.tap(this.upBtn, () => this.#confirm());
  }

  /** What is selected stays so wherever news move it in the list. */
  override refresh(): void {
    const kept = this.#selected?.tid;
    // A piece that has left the list gives -1, so nothing is selected and the button becomes
    // unusable.
    this.#fill((choices) => choices.findIndex(({ tid }) => tid === kept));
  }

  get #rules(): ChoiceRules {
    return systems[this.#type].choice;
  }

  get #selected(): Choice | undefined {
    return this.#choices[this.mainList.selectedIndex];
  }

  #fill(select: (choices: readonly Choice[]) => number): void {
    this.#choices = this.model.getListByType(this.#id, this.#type, this.#slot);
    this.mainList.items = this.#choices;
    this.mainList.selectedIndex = this.#choices.length ? select(this.#choices) : -1;
    setShown(this.descGp, this.#rules.cells === 'pieces' && this.#choices.length > 0);
    this.#showSelected();
  }

  #showSelected(): void {
    const choice = this.#selected;
    const { labels, remove: takeOut } = this.#rules;
    const [put, remove] = labels;
    const isPlaced = choice !== undefined && choice.pos > 0;
    // A system with only one label hides the button for a piece already placed. With two labels
    // the button shows the second for a placed piece and the first for any other.
    this.upBtn.visible = !isPlaced || remove !== undefined;
    this.upBtn.label = tr((isPlaced && remove) || put);
    this.upBtn.look = isPlaced ? 'jade' : 'gold';
    this.upBtn.setUsable(choice !== undefined && !(isPlaced && takeOut === false));
    this.descLb.textFlow = choice?.describe?.(choice.pos);
  }

  #confirm(): void {
    const choice = this.#selected;
    if (!choice) return;
    const { remove, closes } = this.#rules;
    const { type, tid } = choice;
    const isOut = choice.pos > 0;
    if (isOut && remove === false) return;
    void this.applyFunc(ProtoType.FIGHT_ARRAY_REARRANGE_REQ, this.#id, {
      type,
      slot: this.#slot,
      tid,
      isOut,
    });
    // The reply is not waited for, so the view may close while the request is still under way.
    // With 'placing' it stays open after a piece has been taken out.
    if (closes === 'always' || (closes === 'placing' && !isOut)) this.closeSelf();
  }
}

/**
 * With positions 0, 2, 1 and slot 2 the result is index 1. When no piece is in the slot, findIndex
 * gives -1, which is raised to 0, the first and therefore best choice.
 */
function inSlotOrFirst(choices: readonly Choice[], slot: number): number {
  return Math.max(
    0,
    choices.findIndex(({ pos }) => pos === slot),
  );
}
