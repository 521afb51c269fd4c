/*
 * Connects the field bosses to the rest of the game: it binds their one model to the windows,
 * describes the requests those windows send, and registers the entry's gate and card. A push from
 * the server runs through `#follow`, which compares the model before and after the merge to find
 * out what the player has lost or killed. The answer to an attack goes to `showFight`, which plays
 * the report and then shows the result with its rewards.
 */
import { playThenResult } from '@/common/fight/playThenResult';
import { gates } from '@/common/gates';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { getResourcesStr } from '@/framework/helpers/numberText';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { trRich } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { BossConfig } from './BossConfig';
import { FieldBossCdView } from './FieldBossCdView';
import { FIELD_BOSS_HELP, FieldBossConst } from './FieldBossConst';
import { FieldBossDView } from './FieldBossDView';
import { FieldBossItem } from './FieldBossItem';
import { type FieldBossBody, FieldBossModel } from './FieldBossModel';
import { FieldBossView } from './FieldBossView';

registerComponents('fieldboss', { FieldBossItem });

const CLEARED = 1727;
const DAMAGE = 1734;
const TAKEN = 1738;
const NOT_TAKEN = 1739;

/** Bosses in the open world, which one player at a time holds and wears down. */
export class FieldBossController extends BaseController<FieldBossModel> {
  constructor() {
    super(ControllerConst.FieldBoss, new FieldBossModel());
    this.views(LayerManager.UI_Main, { FieldBoss: FieldBossView });
    this.views(LayerManager.UI_Popup, { FieldBossD: FieldBossDView, FieldBossCd: FieldBossCdView });
    this.requests<FieldBossBody>({
      BOSS_FIELDLOAD_REQ: { load: '野外Boss加载完成' },
      BOSS_FIELDATK_REQ: {
        body: (bid: number) => ({ bid }),
        // Who has won one holds it and rests, so that another fight could only cost him.
        oneAtATime: true,
        outcome: showFight,
      },
      BOSS_FIELDCD_REQ: { toast: CLEARED },
      BOSS_FIELDBUY_REQ: { body: (num: number) => ({ num }), gains: 'ob' },
      BOSS_FIELDWIN_REQ: {
        body: (st: number) => ({ st }),
        repeats: true,
        merge: false,
        notify: false,
        silent: true,
      },
    });
    this.pushes<FieldBossBody>({ BOSS_FIELD_PUSH: { merge: (body) => this.#follow(body), notify: false } });

    const gate = { level: BossConfig.getInitValue('fieldLv'), day: BossConfig.getInitValue('severDate') };
    // The window and its card share one gate object, so level and day can't come to differ between
    // them.
    gates.set(ViewConst.FieldBoss, gate);
    playCards.set(PlayId.FieldBoss, {
      ...gate,
      enter: () => App.ViewManager.open(ViewConst.FieldBoss),
      help: [FIELD_BOSS_HELP],
      isRed: () => this.model.getIsCanFight(),
    });
  }

  /** Tells besides when a boss of the player's was taken from him, or has died. */
  #follow(body: FieldBossBody): void {
    const { model } = this;
    // The ids and the kill count have to be read before `updateData`, which overwrites the records
    // in place. Afterwards a boss taken by another no longer counts as the player's, and the loss
    // couldn't be noticed.
    const held = [...model.getOccupyByMe()];
    const kills = model.getKillNumByMe();
    model.updateData(body);
    model.notify(ProtoType.BOSS_FIELD_PUSH);
    const bosses = held.map((bid) => model.getFieldBossVo(bid));
    // A boss whose occupier is merely gone has no `fvo`, and `isOccupy` keeps it from passing as
    // taken over. Two bosses lost in one push give one notice.
    if (bosses.some((boss) => boss?.isOccupy() && !boss.isOccupyByMe()))
      model.notify(FieldBossConst.BOSS_OCCUPY_BY_OTHER);
    // A kill counts while the dead boss still names the player as occupier: if boss 2 comes in
    // dead with his `fvo`, the count goes from 0 to 1 and the notice is sent. A falling count
    // stays silent.
    if (model.getKillNumByMe() > kills) model.notify(FieldBossConst.BOSS_KILL_OVER_BY_ME);
  }
}

/** Only a fight against the occupier can be lost. */
function showFight({ rst, pvp, dmg = 0, ob }: FieldBossBody): void {
  // A missing report makes `Number(undefined)`, which is NaN, so a fight against an occupier
  // without one reads as lost.
  const ending = pvp
    ? { isSucceed: Number(rst?.v) === 1, succeedText: trRich(TAKEN), failText: trRich(NOT_TAKEN) }
    : { isSucceed: true, succeedText: trRich(DAMAGE, getResourcesStr(dmg, 0.01)) };
  void playThenResult(rst, { result: { ...ending, rewardList: ob } });
}
