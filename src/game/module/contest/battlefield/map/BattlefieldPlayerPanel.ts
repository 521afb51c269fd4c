import type { PointData } from 'pixi.js';
import { Mitsurugi } from '@/common/figure/Mitsurugi';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import type { WarMap } from '@/common/warmap/WarMap';
import { removeTweens, tween } from '@/engine/motion/tween';
import { Palette } from '@/engine/Palette';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { accAdd, accMul } from '@/framework/helpers/decimals';
import { angleBetween, distanceBetween } from '@/framework/helpers/MathUtils';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { BattlefieldConfig, type ConsumableRow } from '../BattlefieldConfig';
import { BattlefieldPorpType } from '../BattlefieldConst';
import type { BattlefieldPlayer } from '../battlefieldRecords';
import { cellOf, pointOf } from './cells';
import { FigureBuffs } from './FigureBuffs';

const NAME = 14122;
const LIVES = 14170;
const POISONED = 14221;
const FOE_COLOR = 0xdc4f4f;

/** Where the buttons of a foe are in his panel, how far they reach from its middle, and what they leave free below. */
const BUTTONS = { above: -34, below: 204, reach: 124, height: 52, free: 60 } as const;

/** What a figure tells the map that it stands on. */
export interface PanelHost {
  /** The figure has moved. */
  onMoved(panel: BattlefieldPlayerPanel): void;
  /** The own figure or a robot has reached a cell. */
  walkCell(cell: GridPos, aid: number): void;
  onPlayer(panel: BattlefieldPlayerPanel): void;
  onTap(): void;
  /** The figure vanishes from where it is. */
  onGone(panel: BattlefieldPlayerPanel): void;
  attackPlayer(panel: BattlefieldPlayerPanel): void;
}

/** A player on the map: he flies from cell to cell round the obstacles, and shows health, lives and buffs. */
export class BattlefieldPlayerPanel extends skinned(BasePart, 'BattlefieldPlayerPanelSkin') {
  vo!: BattlefieldPlayer;
  isMy = false;
  /** In points a millisecond. */
  speed = 0;
  isMove = false;
  /** Where his walk ends, or where he stands. */
  end: GridPos | undefined;
  /** The player's own moves that the server hasn't answered yet. */
  readonly moves = new Set<GridPos>();
  readonly buffs: FigureBuffs = new FigureBuffs(this);
  readonly #player = this.playerGp.addChild(new Mitsurugi());
  #host: PanelHost | undefined;
  #moveCallback: (() => void) | undefined;
  #oldBlood: number | undefined;
  /** Where in the window he was when his buttons were last placed. */
  #chosenAt: PointData = { x: 0, y: 0 };
  /** The cell that the server has last named. */
  #told: GridPos | undefined;

  constructor() {
    super();
    this.pivot.set(this.width / 2, this.height / 2);
    this.#player.includeInLayout = false;
    this.playerGp.scale.set(BattlefieldConfig.getInitNumber('modelSize'));
    this.tap(this.touchGp, () => this.#host?.onPlayer(this));
    this.tap(this.cancelBtn, () => this.#host?.onTap());
    this.tap(this.attackBtn, () => {
      this.#host?.onTap();
      this.#host?.attackPlayer(this);
    });
  }

  open(vo: BattlefieldPlayer, host: PanelHost, isMy: boolean): void {
    this.#host = host;
    this.isMy = isMy;
    this.eventMode = isMy ? 'none' : 'passive';
    this.speed = BattlefieldConfig.moveSpeed;
    this.#player.open(vo.fv ?? {});
    this.hpBar.fullImg = isMy ? 'zd_bar_npcal_png' : 'zd_bar_npcah_png';
    this.nameLb.text = tr(NAME, vo.fv?.alias, vo.fv?.n);
    this.nameLb.color = isMy ? Palette.white : FOE_COLOR;
    this.update(vo);
  }

  update(vo: BattlefieldPlayer): void {
    this.vo = vo;
    const { hp = 0, thp = 1, b = 0, ui, rev } = vo;
    this.hpBar.maximum = thp;
    this.hpBar.value = hp;
    const isReborn = Boolean(rev) || b !== this.#oldBlood;
    if (isReborn) this.numLb.textFlow = trRich(LIVES, b);
    const jumps = isReborn || BattlefieldConfig.typeOf(ui) === BattlefieldPorpType.go;
    // Where the player has just set off to, the server may not know yet: neither news of his health nor the answer to
    // an earlier move call him back.
    const isOld = this.isMy && (this.moves.size > 1 || isSameCell(vo, this.#told));
    if (jumps || !isOld) this.goTo(vo, undefined, jumps);
    this.#told = { x: vo.x, y: vo.y };
    if (isReborn) this.buffs.addKind(BattlefieldPorpType.reborn);
    this.#oldBlood = b;
    vo.rev = vo.ui = 0;
    if (ui) this.buffs.add(ui);
    if (!this.isMy) return;
    const tips = BattlefieldConfig.consumables.get(ui)?.tips;
    if (ui && tips) services.toast(new Rich(tips));
    this.#playBuckle();
  }

  /** False when he is on his way there already. A jump never calls back. */
  goTo({ x, y }: GridPos, arrived?: () => void, jumps = false): boolean {
    const end = { x, y };
    if (isSameCell(end, this.end)) return false;
    this.stopMove();
    this.end = end;
    if (jumps) this.#jump(end);
    else {
      this.#moveCallback = arrived;
      this.#walk(end);
    }
    return true;
  }

  /** What he does at the end of his walk, in place of what he set off for. */
  planArrival(arrived?: () => void): void {
    if (this.isMove) this.#moveCallback = arrived;
  }

  stopMove(): void {
    removeTweens(this);
    this.isMove = false;
    this.end = cellOf(this);
    this.#moveCallback = undefined;
  }

  buffChanged(kind: number, source: ConsumableRow | undefined): void {
    if (kind === BattlefieldPorpType.hide) {
      if (source && !this.isMy) this.#host?.onGone(this);
      this.visible = this.isMy || !source;
      this.alpha = this.isMy && source ? BattlefieldConfig.getInitNumber('invisible') : 1;
    } else if (kind === BattlefieldPorpType.speed) {
      this.speed = accMul(BattlefieldConfig.moveSpeed, accAdd(1, Number(source?.value ?? 0)));
      if (this.isMove && this.end) this.#walk(this.end);
    }
  }

  /** The buttons lie within the map's window, and clear of what folds up the bag. */
  showBtn(map: WarMap): void {
    const { above, below, reach, height, free } = BUTTONS;
    this.#chosenAt = map.windowPointOf(this);
    const end = this.#chosenAt.y - this.pivot.y + below + height;
    this.btnGp.top = end > map.height - free ? above : below;
    this.btnGp.horizontalCenter = map.shiftInto(this, reach);
    this.btnGp.visible = true;
  }

  /** The buttons stay under the player's finger, whoever of the two moves. */
  holdBtn(map: WarMap): void {
    const [from, to] = [this.#chosenAt, map.windowPointOf(this)];
    this.#chosenAt = to;
    this.btnGp.horizontalCenter += from.x - to.x;
    this.btnGp.top += from.y - to.y;
  }

  hideBtn(): void {
    this.btnGp.visible = false;
  }

  close(): void {
    this.stopMove();
    removeTweens(this.buckleLb);
    this.buckleLb.visible = false;
    this.buffs.clear();
    this.moves.clear();
    this.hideBtn();
    this.#player.close();
    this.end = this.#host = this.#oldBlood = this.#told = undefined;
  }

  #jump(cell: GridPos): void {
    this.#host?.onGone(this);
    this.position.copyFrom(pointOf(cell));
    this.#player.updateHeroAnimByAngle(45 * Math.floor(Math.random() * 8));
    this.#host?.onMoved(this);
    this.#reached(cell);
  }

  #walk(end: GridPos): void {
    removeTweens(this);
    this.isMove = true;
    const start = cellOf(this);
    const walk = tween<BattlefieldPlayerPanel>(this, { onChange: () => this.#host?.onMoved(this) });
    let from: PointData = { x: this.x, y: this.y };
    for (const cell of BattlefieldConfig.getPath(start.x, start.y, end.x, end.y)) {
      const to = pointOf(cell);
      const angle = angleBetween(from, to);
      walk
        .call(() => this.#player.updateHeroAnimByAngle(angle))
        .to(to, distanceBetween(from, to) / this.speed)
        .call(() => this.#reached(cell));
      from = to;
    }
    walk.call(() => {
      const arrived = this.#moveCallback;
      this.isMove = false;
      this.#moveCallback = undefined;
      arrived?.();
    });
  }

  #reached(cell: GridPos): void {
    if (this.isMy || this.vo.isRobot) this.#host?.walkCell(cell, this.vo.aid);
  }

  #playBuckle(): void {
    if (!this.vo.isBuckle) return;
    this.vo.isBuckle = undefined;
    const label = this.buckleLb;
    label.textFlow = trRich(POISONED, accMul(BattlefieldConfig.getInitNumber('envenom'), 100));
    removeTweens(label);
    tween(label)
      .set({ visible: true, scale: 0, alpha: 0, verticalCenter: -20 })
      .to({ scale: 1, alpha: 1 }, 250)
      .wait(330)
      .to({ verticalCenter: -60, alpha: 0 }, 250)
      .set({ visible: false });
  }
}
