import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { clock } from '@/engine/clock';
import { distanceBetween } from '@/framework/helpers/MathUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import type { Answer } from '@/framework/module/rows';
import { services } from '@/framework/services';
import { BattlefieldConfig } from '../BattlefieldConfig';
import { BattlefieldPorpType } from '../BattlefieldConst';
import { battlefieldModel } from '../battlefieldAccess';
import type { BattlefieldMapLayer } from './BattlefieldMapLayer';
import { isInvincible } from './BuffClocks';
import { cellOf } from './cells';

/** Milliseconds after a refusal until the server is asked again, so that its tip doesn't show at each check. */
const PATIENCE = 3000;

/** Only the client knows where figures are on their way, so it sets robots on the player and leads the chases. */
export class Pursuits {
  /** The cells of the chasers' records at the last check. */
  #oldChaseMap = new Map<number, GridPos>();
  #waitsUntil = 0;

  constructor(private readonly map: BattlefieldMapLayer) {}

  /** The first robot that is near goes for the player. */
  checkRobot(): void {
    if (!this.#mayAsk()) return;
    const model = battlefieldModel();
    const { myPanel, players, buffs } = this.map;
    if (model.getGameTime() >= BattlefieldConfig.getInitNumber('protectTime')) return;
    if (!myPanel || model.isOver || !model.myVo?.b) return;
    if (isInvincible(model.myVo) || buffs.of(model.myAid).has(BattlefieldPorpType.hide)) return;
    const sight = BattlefieldConfig.getInitNumber('robotDistance');
    const [robot] = players.all
      .filter(({ vo }) => vo.isRobot && !model.fl[vo.aid] && !isInvincible(vo))
      .filter((panel) => panel !== myPanel && distanceBetween(panel, myPanel) <= sight)
      .sort((one, other) => one.vo.aid - other.vo.aid);
    if (robot) void this.#heed(this.map.actions.engage(robot, true));
  }

  checkChase(): void {
    const model = battlefieldModel();
    const { players } = this.map;
    if (model.isOver || !model.myVo?.b) return;
    const noted = new Map<number, GridPos>();
    let mayAttack = this.#mayAsk();
    for (const [aid, targetAid] of Object.entries(model.fl)) {
      const [chaser, target] = [players.get(aid), players.get(targetAid)];
      if (!chaser || !target) continue;
      const { vo } = chaser;
      noted.set(vo.aid, { x: vo.x, y: vo.y });
      // The player has turned to something else, which the server is about to learn.
      if (chaser.moves.size) continue;
      const isOwnAffair = chaser.isMy || (vo.isRobot && target.isMy);
      const isNear = distanceBetween(chaser, target) <= BattlefieldConfig.getInitNumber('attackRange');
      if (mayAttack && isOwnAffair && isNear) {
        mayAttack = false;
        const foe = vo.isRobot ? vo.aid : target.vo.aid;
        void this.#heed(applyFunc(ProtoType.WAN_XIAN_ATK_PLAYER_REQ, foe, vo.isRobot));
      } else chaser.goTo(cellOf(target));
    }
    for (const [aid, cell] of this.#oldChaseMap) if (!noted.has(aid)) this.#endChase(aid, cell);
    this.#oldChaseMap = noted;
  }

  /** Nobody can hide behind anything but a replay. */
  #mayAsk(): boolean {
    return services.canFight() && clock.now() >= this.#waitsUntil;
  }

  async #heed(request: Promise<Answer | null> | null): Promise<void> {
    const answer = await request;
    if (answer?.state && !answer.ok) this.#waitsUntil = clock.now() + PATIENCE;
  }

  /** The chaser stops where he is, unless the server has sent him elsewhere. */
  #endChase(aid: number, cell: GridPos): void {
    const panel = this.map.players.get(aid);
    if (!panel || !isSameCell(cell, battlefieldModel().game.p.get(aid))) return;
    panel.stopMove();
    if (panel.isMy) void this.map.actions.tellMove(cellOf(panel));
  }
}
