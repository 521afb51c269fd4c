/*
 * Shows the stage to fight, what it and the cleared stages give, and the three seals on the demon.
 * The body level decides how many seals hold, and that one count greys the seal buttons, fades the
 * demon and settles whether a fight needs confirming. Everything is redrawn from the model on
 * refresh, while the blessing also has a timer of its own. A tap on the fight button checks the
 * realm level, then the seals, and then sends the request.
 */
import { agreesOnce } from '@/common/agreesOnce';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { SettingIds } from '@/common/config/SettingIds';
import { GameUtils } from '@/common/GameUtils';
import { richOf } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { DemonsModel } from './DemonsModel';

const SEALED_UNTIL = 10103;
const STAGE_GIVES = 10105;
const ALL_GIVE = 10106;
const REALM_TOO_LOW = 10109;
const SEALS_MISSING = 10111;

/** The body levels at which the three seals take hold. */
const SEALS = [10, 20, 30];

/**
 * The order matters: clips play from the front of this list, so the last one is the first to stop.
 */
const CLIPS = ['demonsMC1', 'demonsMC2'];
/** The demon fades with every seal: its opacity, that of its flames, and how many of their clips play. */
const DEMON = [
  { demon: 0.7, flames: 1, clips: 2 },
  { demon: 0.7, flames: 1, clips: 1 },
  { demon: 0.35, flames: 0.5, clips: 1 },
  { demon: 0, flames: 0.5, clips: 0 },
];

/** The inner demon behind its seals, and what beating it gives. */
export class DemonsHeartView extends skinned(BaseView<DemonsModel>, 'DemonsHeartSkin') {
  override open(): void {
    super.open();
    // The blessing text holds a countdown, which has to move on even when no model update causes a
    // refresh.
    this.every(1000, () => this.#showBuff());
  }

  override refresh(): void {
    const { model } = this;
    const lines = (attributes: Parameters<typeof GameUtils.attrMapToData>[0]) => {
      const rows = GameUtils.attrMapToData(attributes);
      return rows.length ? rows : richOf('无');
    };
    this.stageLb.text = model.stage ? `第${model.lv}重心魔` : '心魔已尽除';
    this.countLb.text = `剩余次数 ${model.challengesLeft}`;
    this.addAttr.setData(STAGE_GIVES, lines(model.stage?.attr));
    this.sumAttr.setData(ALL_GIVE, lines(model.pieAttrs));
    // Grey also covers a realm level that is too low, a case that #challenge answers with a toast.
    this.challengeBtn.look = model.canChallenge() ? 'gold' : 'grey';
    this.#seals.forEach((seal, index) => {
      setGray(seal, index >= this.#sealNum);
    });
    this.#showDemon();
    this.#showBuff();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.challengeBtn, () => this.#challenge());
    this.#seals.forEach((seal, index) => {
      this.tap(seal, () => {
        if (index >= this.#sealNum) toast(SEALED_UNTIL, CultivationConfig.getBodyName(SEALS[index]));
      });
    });
  }

  get #seals() {
    return [this.sealBtn0, this.sealBtn1, this.sealBtn2];
  }

  get #sealNum(): number {
    // SEALS rises, so the count is also the index of the first missing seal. Body level 21 passes
    // 10 and 20 and gives 2, which leaves only the button at index 2 grey.
    return SEALS.filter((level) => this.model.bodyLevel >= level).length;
  }

  async #challenge(): Promise<void> {
    const { challengeLv } = this.model;
    // The realm level comes first, so nobody is asked about seals for a fight that is barred
    // anyway. With all three seals the question is skipped; otherwise the request waits for
    // consent.
    if (challengeLv) toast(REALM_TOO_LOW, CultivationConfig.getBoundaryName(challengeLv));
    else if (this.#sealNum === SEALS.length || (await agreesOnce(SettingIds.Demons, trRich(SEALS_MISSING))))
      this.applyFunc(ProtoType.DEMONS_FIGHT_REQ);
  }

  #showDemon(): void {
    // The count runs from 0 to 3 and DEMON has one row for each; another seal needs another row.
    const { demon, flames, clips } = DEMON[this.#sealNum]!;
    this.demonImg.alpha = demon;
    this.effGp.alpha = flames;
    CLIPS.forEach((name, index) => {
      // The group outlives a refresh, so a clip that no longer belongs must be taken away. With
      // one or two seals `clips` is 1: the first plays and the second is removed.
      if (index < clips) this.clip(this.effGp, name, { x: -80, y: -150, scale: 1.6 });
      else App.MCUtils.removeEffect(this.effGp, name);
    });
  }

  #showBuff(): void {
    this.h_sumBuff.text = this.model.blessing;
  }
}
