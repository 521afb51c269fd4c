/*
 * Shows one of two master levels with its experience bar and feeds it with the chosen item. The
 * view id picks a set of constants, TALENT or TEMPERING, and everything else reads its texts,
 * table, model fields and messages from there. A refresh draws the panel and remembers the
 * progress it drew. When the reply to a feeding arrives, that remembered progress is compared with
 * the model's to announce the gain and, at a new level, to play the level-up animation.
 */
import { confirm } from '@/common/confirm';
import { gainPop } from '@/common/growth/effects';
import { step } from '@/common/growth/step';
import { ItemUtils } from '@/common/ItemUtils';
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toNumber, toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { experienceGained, type Progress, playStateUp } from '@/game/module/growth/shared/experience';
import { PetConfig } from './PetConfig';
import type { PetModel } from './PetModel';

const AT_TOP = 1619;
const WORTH = 12988;
const FEEDING = 12989;
const FEED = 14;
const FEED_ALL = 10832;
const SURE = 12981;

/**
 * level and exp are names of PetModel fields, which #progress uses as keys. TEMPERING must keep
 * the same keys, since the view reads either set through #kind.
 */
const TALENT = {
  title: 12984,
  levelText: 12987,
  items: 'talentItem',
  table: PetConfig.masterTalent,
  level: 'tmlv',
  exp: 'tmexp',
  request: ProtoType.PET_TALMASTER_UP_REQ,
  reply: ProtoType.PET_TALMASTER_UP_RES,
} as const;

const TEMPERING = {
  title: 12985,
  levelText: 12986,
  items: 'cuilianItem',
  table: PetConfig.masterCuilian,
  level: 'cmlv',
  exp: 'cmexp',
  request: ProtoType.PET_CUIMASTER_UP_REQ,
  reply: ProtoType.PET_CUIMASTER_UP_RES,
} as const;

/** The word of a new level rises, and its shine with it. */
const LEVEL_UP = [
  [
    'imgLvUp1',
    { scale: 0.57, alpha: 1, y: 0, visible: true },
    [130, { scale: 1.2 }],
    [80, { scale: 1 }],
    [540, { y: -28 }],
    [420, { y: -50, alpha: 0 }],
    [0, { visible: false }],
  ],
  [
    'imgLvUp2',
    { scale: 0.57, alpha: 0, y: 0, visible: true },
    [130, { scale: 1.2, alpha: 1 }],
    [80, { scale: 1, alpha: 0.87 }],
    [540, { y: -28, alpha: 0 }],
    [0, { visible: false }],
  ],
] as const satisfies KeyframeRow[];
const LEVEL_UP_LIGHT = 'yi_db_sxcg001';

/** Master talent or master tempering, by its view id: a level for all pets, fed with items. */
export class PetMasterView extends skinned(BaseView<PetModel>, 'PetMasterTalentSkin') {
  /**
   * Index of the chosen item in the configured list, not its id; each opening goes back to the
   * first.
   */
  #place = 0;
  /** What is shown; a reply may have brought more. */
  #shown: Progress = { lv: 0, exp: 0 };
  /**
   * Ends the level-up animation that was started last.
   */
  #stopLevelUp: (() => void) | undefined;

  override open(): void {
    super.open();
    this.#place = 0;
  }

  override updateByModel(model: BaseModel, messageId: unknown): void {
    // The gain must be told before the update goes on to the base class: refresh() overwrites
    // #shown, and after that the two progresses would be equal and the gain lost.
    if (messageId === this.#kind.reply) this.#tell(this.#shown, this.#progress);
    super.updateByModel(model);
  }

  override refresh(): void {
    const kind = this.#kind;
    this.#shown = this.#progress;
    const { lv: level, exp } = this.#shown;
    const row = kind.table.get(level);
    // An exp of -1 marks the last level: the bar is then drawn full, as 1 of 1, with a fixed text
    // instead of numbers.
    const need = toNumber(row?.exp);
    const items = toPairList(PetConfig.getInitValue(kind.items));
    const item = items[this.#place]?.k;
    // Mode 1 is the plain feed button, mode 2 the feed-all button. The item is the one chosen when
    // the panel was drawn, so a new choice needs a refresh, as #select does.
    const feed = (mode: number) => this.applyFunc(kind.request, mode, item);
    this.commDlg.textId = kind.title;
    this.panel.show({
      step: step({}),
      titles: [trRich(kind.levelText, level), trRich(kind.levelText, level + 1)],
      now: row?.attr,
      next: kind.table.get(level + 1)?.attr,
      bar:
        need === -1
          ? { value: 1, maximum: 1, text: AT_TOP }
          : { value: exp, maximum: need, text: `${exp}/${need}` },
      items: items.map(({ k, v }, place) => ({
        item: { i: k, c: ItemUtils.getItemCount(k) },
        caption: trRich(WORTH, v),
        isSel: place === this.#place,
        callBack: place === this.#place ? undefined : () => this.#select(place),
      })),
      note: FEEDING,
      button: { label: FEED, run: () => feed(1) },
      twin: {
        label: FEED_ALL,
        // Feeding all asks first; a refusal ends the expression before any request is sent.
        run: async () => (await confirm({ contStr: trRich(SURE) })) && feed(2),
      },
    });
  }

  get #kind() {
    // Any view id but the tempering one gives TALENT, so a third kind would need its own case
    // here.
    return App.ViewManager.viewIdOf(this) === ViewConst.PetMasterCuilianView ? TEMPERING : TALENT;
  }

  get #progress(): Progress {
    const { level, exp } = this.#kind;
    return { lv: this.model[level], exp: this.model[exp] };
  }

  #tell(before: Progress, now: Progress): void {
    playStateUp(this, this.grpUpEff);
    // From level 3 to 4 the level-up plays along with the gain; from 3 to 3 only the gain is
    // shown.
    if (now.lv > before.lv) this.#showLevelUp();
    // A row tells what leads on from its level.
    const gain = experienceGained(before, now, (lv) => toNumber(this.#kind.table.get(lv - 1)?.exp));
    // The experience counts across levels. To pass into level 4 the callback is asked for 4 and
    // reads row 3, as each row holds the need for leaving its own level.
    gainPop(this.scope, this.labUpEff, `+${gain}`);
  }

  #select(place: number): void {
    this.#place = place;
    this.refresh();
  }

  #showLevelUp(): void {
    // Two level-ups in quick succession would otherwise move the same two images at once.
    this.#stopLevelUp?.();
    this.#stopLevelUp = this.scope.play(playKeyframes(this, LEVEL_UP));
    // The shine of an earlier level-up goes first, so that it starts afresh and does not pile up.
    App.DBUtils.removeEffect(this.grpUpLvEff, LEVEL_UP_LIGHT);
    this.skeleton(this.grpUpLvEff, LEVEL_UP_LIGHT, { playNum: 1 });
  }
}
