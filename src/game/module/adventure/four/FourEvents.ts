import { confirm } from '@/common/confirm';
import type { GridPos } from '@/common/map/GridPos';
import type { MapLayer } from '@/common/map/MapLayer';
import type { WalkOn } from '@/common/map/WalkRules';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { ResultRecord } from '@/common/popup/result/CommResultView';
import { App } from '@/framework/App';
import { accMul } from '@/framework/helpers/decimals';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import type { Answer } from '@/framework/module/rows';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import type { BaseView } from '@/framework/view/BaseView';
import type { FourBoard } from './FourBoard';
import { FourConfig } from './FourConfig';
import { CellType, cellText, MapEnd, PuzzleStage } from './FourConst';
import type { FourBody, FourModel } from './FourModel';

/** The texts of a puzzle: why it refuses in its first two stages, its question, and the button that agrees. */
const PICTURE = { refusals: [13550, 13551], question: 13556, button: 13557 };
const MECHANISM = { refusals: [13552, 13553], question: 13554, button: 13555 };

const MECHANISMS: Readonly<Record<number, number>> = {
  [CellType.tcJg]: ViewConst.FillVacancyView,
  [CellType.lpJg]: ViewConst.BaGuaView,
  [CellType.ddJg]: ViewConst.LightLampView,
};
/** What a cell keeps when it has been walked on. */
export const LASTING: readonly number[] = [
  CellType.enter,
  CellType.exit,
  CellType.realPos,
  CellType.trap,
  CellType.road,
];

/** What the map needs of its screen. */
export interface FourMapHost extends BaseView<FourModel> {
  readonly desc: { curE: number };
  /** Waits for a request, and shows what came of it in these words. */
  report(request: Promise<Answer<FourBody>> | null, shown?: ResultRecord): Promise<WalkOn>;
}

/** What the cells of a chapter do when somebody stops on them. */
export class FourEvents {
  constructor(
    private readonly host: FourMapHost,
    private readonly map: MapLayer,
    private readonly board: FourBoard,
  ) {}

  /** Whether the event of a cell stops a walk. A puzzle that isn't ready says why. */
  stopsOn(at: GridPos): boolean {
    const type = this.board.typeOf(at) ?? CellType.road;
    if (type === CellType.trap) return this.board.isTrapUp(at);
    if (type !== CellType.cbt && !MECHANISMS[type]) return !LASTING.includes(type);
    const refusal = (type === CellType.cbt ? PICTURE : MECHANISM).refusals[this.#stageOf(at)];
    if (refusal) toast(refusal);
    return !refusal;
  }

  /** Runs the event of a cell. Without force a puzzle is offered only where it was begun. */
  run(at: GridPos, force = false): Promise<WalkOn> | undefined {
    const { posType = CellType.road, data } = this.board.cells.get(at) ?? {};
    const percent = () => accMul(Number(data), 100);
    switch (posType) {
      case CellType.chest:
      case CellType.seniorChest:
        return this.useUp(at, () => applyFunc(ProtoType.FOUR_BOX_REQ));
      case CellType.trap:
        return this.board.isTrapUp(at)
          ? this.useUp(at, () => applyFunc(ProtoType.FOUR_TRAP_REQ, percent()))
          : undefined;
      case CellType.spring:
        return this.useUp(at, () => applyFunc(ProtoType.FOUR_WATER_REQ, percent()));
      case CellType.walk:
        return this.useUp(at, () => applyFunc(ProtoType.FOUR_WALK_REQ, data));
      case CellType.bz:
        return this.useUp(at, () => applyFunc(ProtoType.FOUR_TREASURE_REQ), {
          text: FourConfig.getBzNameByChapterId(this.host.model.id),
        });
    }
    if (!force && this.#stageOf(at) < PuzzleStage.begun) return undefined;
    const mechanism = MECHANISMS[posType];
    if (mechanism) return this.#offerMechanism(at, mechanism);
    return posType === CellType.cbt ? this.#offerPicture(at) : undefined;
  }

  useUp(at: GridPos, ask: () => Promise<Answer<FourBody>> | null, shown?: ResultRecord): Promise<WalkOn> {
    this.board.delMapVoByKey(at);
    return this.ask(at, ask(), shown);
  }

  /** The event of a cell is a request of its own: that may fail where the move to the cell has counted. */
  async ask(at: GridPos, request: Promise<Answer<FourBody>> | null, shown?: ResultRecord): Promise<WalkOn> {
    this.host.model.noteEvent(cellText(at), await request);
    return this.host.report(request, shown);
  }

  end(hasLeft: number, isSpent?: boolean): Promise<WalkOn> {
    return this.host.report(applyFunc(ProtoType.FOUR_END_REQ, hasLeft, isSpent), {
      isSucceed: hasLeft === 1,
    });
  }

  async #offerMechanism(at: GridPos, viewId: number): Promise<WalkOn> {
    if (!(await this.board.floatTitle(at).finished)) return 'stay';
    this.board.delMapVoByKey(at);
    const agrees = await this.#asks(MECHANISM);
    if (!this.map.onStage) return 'stay';
    if (!agrees) return this.host.report(applyFunc(ProtoType.FOUR_EVENT_CLOSE_REQ));
    await App.ViewManager.prompt(viewId, cellText(at));
    // A mechanism that the server hasn't settled is still there.
    return this.host.model.getMapPoint(cellText(at)) ? 'back' : 'go';
  }

  async #offerPicture(at: GridPos): Promise<WalkOn> {
    const isSolved =
      (await this.#asks(PICTURE)) &&
      this.map.onStage &&
      (await App.ViewManager.prompt(ViewConst.TreasureMapView, cellText(at)));
    if (!this.map.onStage) return 'stay';
    return this.host.report(applyFunc(ProtoType.FOUR_MAP_END_REQ, isSolved ? MapEnd.solved : MapEnd.givenUp));
  }

  /** What is refused may never come back, so only the buttons of the question answer it, no tap beside it. */
  #asks({ question, button }: typeof PICTURE): Promise<boolean> {
    const answer = confirm({ contStr: trRich(question), rightBtnStr: tr(button), about: this.host });
    const screen = App.ViewManager.getOpenView<CommonTipView>(ViewConst.CommonTipView);
    screen?.setCommDlg({ BgCanTouch: false });
    return answer;
  }

  #stageOf(at: GridPos): number {
    return this.host.model.getMapPoint(cellText(at))?.ts ?? PuzzleStage.hidden;
  }
}
