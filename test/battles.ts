/*
 * Readies the battle screen in Node so that a test can play a fight report and step through it
 * without real waiting. `play` starts the fight, and `until` then drives it on the manual clock
 * that `commonStage` has set. Clips, skeletons and resources are replaced first, so no art has to
 * load.
 */
import { Spritesheet, Texture } from 'pixi.js';
import { vi } from 'vitest';
import { readContent } from '@sandbox/content';
import { AvatarUtil } from '@/common/AvatarUtil';
import { NpcConfig } from '@/common/config/NpcConfig';
import { SkillConfig } from '@/common/config/SkillConfig';
import { SkinConfig } from '@/common/config/SkinConfig';
import type { BossSkin, FightReport } from '@/common/fight/FightReport';
import { clock } from '@/engine/clock';
import { resources } from '@/engine/loader/resources';
import { clipData } from '@/engine/motion/MovieClip';
import { skeletonData } from '@/engine/motion/Skeleton';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import type { FightBattleView } from '@/game/module/battle/fight/FightBattleView';
import { FightConfig } from '@/game/module/battle/fight/FightConfig';
import { FightController } from '@/game/module/battle/fight/FightController';
import { FightLookConfig } from '@/game/module/battle/fight/FightLookConfig';
import { commonStage } from './common';

export const ME = { aid: 7, n: '云中客', ge: 1 };

/** Every clip is there at once and takes half a second. */
function anyClip(): Spritesheet {
  const sheet = new Spritesheet(Texture.WHITE, { frames: {}, meta: { scale: 1 } });
  // With no frames to parse, the one animation is put on by hand: the same white texture twelve
  // times.
  return Object.assign(sheet, { animations: { all: Array(12).fill(Texture.WHITE) } });
}

/** The battle screen alone, in Node, with the tables of the sandbox and time standing still. */
export async function battleStage() {
  const { tables } = await readContent();
  // `commonStage` fills AvatarConfig and ItemConfig from its own small tables; the sandbox's
  // tables go to the five configs below.
  commonStage().addChild(LayerManager.UI_Popup);
  for (const config of [FightConfig, FightLookConfig, NpcConfig, SkillConfig, SkinConfig])
    config.initConfig(tables);
  App.ControllerManager.register(ControllerConst.Fight, new FightController());
  vi.spyOn(AvatarUtil, 'getAid').mockReturnValue(ME.aid);
  vi.spyOn(resources, 'getResAsync').mockResolvedValue(undefined);
  const clip = anyClip();
  clipData.load = () => clip;
  skeletonData.load = () => undefined;

  const screen = () => App.ViewManager.getOpenView<FightBattleView>(ViewConst.FightBattle);
  return {
    tables,
    screen,
    close: () => App.ViewManager.close(ViewConst.FightBattle),
    /** Gives the end callback. */
    play(report: FightReport, boss?: BossSkin) {
      // A spy, so a test can wait with `until(() => onEnd.mock.calls.length)`.
      const onEnd = vi.fn();
      services.playFight(report, onEnd, boss);
      return onEnd;
    },
    /** Runs the clock until the condition holds, and says for how many milliseconds. */
    until(holds: () => unknown, frame = 10): number {
      const start = clock.now();
      // The condition is tested before the first step: one that holds already gives 0, one that
      // needs three steps of 10 gives 30. The loop never yields, so code that awaits a promise
      // can't go on until it ends.
      while (!holds()) {
        // Twenty minutes on the game's clock, not in real time.
        if (clock.now() - start > 1_200_000) throw new Error(`waited in vain for ${holds}`);
        clock.advance(frame, frame);
      }
      return clock.now() - start;
    },
  };
}
