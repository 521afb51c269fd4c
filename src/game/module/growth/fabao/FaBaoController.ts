/*
 * Wires the treasure module into the program. It registers the cell components by name, ties view
 * ids to view classes on two layers, and gives each request a row that builds its body from
 * positional arguments. The constructor creates the one FaBaoModel behind all this and hands
 * closures over it to shared registries for item pushes, item counts and the bottom menu, so
 * readers of those registries need no import from here. Replies to casting take a path of their
 * own, because the gain in experience has to be measured while they are merged.
 */
import { itemUpdates } from '@/common/bag/itemUpdates';
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { DataIdKind } from '@/common/config/DataIdKind';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { gates } from '@/common/gates';
import { menuButtons } from '@/common/hubs/menuButtons';
import { holdings } from '@/common/item/holdings';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import type { ItemVo } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import type { RequestRow } from '@/framework/module/rows';
import { LayerManager } from '@/framework/view/layers';
import { FaBaoBagView } from './FaBaoBagView';
import { FaBaoCastTipView } from './FaBaoCastTipView';
import { FaBaoCastView } from './FaBaoCastView';
import { FaBaoCell } from './FaBaoCell';
import { FaBaoCellUp } from './FaBaoCellUp';
import { FaBaoConfig } from './FaBaoConfig';
import { FaBaoEquipItem } from './FaBaoEquipItem';
import { FaBaoEquipMainView } from './FaBaoEquipMainView';
import { FaBaoEquipPos } from './FaBaoEquipPos';
import { FaBaoFigure } from './FaBaoFigure';
import { FaBaoGroupItem } from './FaBaoGroupItem';
import { FaBaoGroupMember } from './FaBaoGroupMember';
import { FaBaoGroupUpView } from './FaBaoGroupUpView';
import { FaBaoGroupView } from './FaBaoGroupView';
import { FaBaoIconR } from './FaBaoIconR';
import { FaBaoMainView } from './FaBaoMainView';
import type { FaBaoBody } from './FaBaoModel';
import { FaBaoModel } from './FaBaoModel';
import { FaBaoPavilionItem } from './FaBaoPavilionItem';
import { FaBaoPavilionView } from './FaBaoPavilionView';
import { FaBaoRefineAttrItem } from './FaBaoRefineAttrItem';
import { FaBaoRefineView } from './FaBaoRefineView';
import { FaBaoSkillItem } from './FaBaoSkillItem';
import { FaBaoSkillView } from './FaBaoSkillView';

// Shorthand properties make each class name the registered key, so renaming a class also changes
// the name under which it is registered. This runs when the module loads, before any controller is
// constructed.
registerComponents('fabao', {
  FaBaoCell,
  FaBaoCellUp,
  FaBaoEquipItem,
  FaBaoEquipPos,
  FaBaoFigure,
  FaBaoGroupItem,
  FaBaoGroupMember,
  FaBaoIconR,
  FaBaoPavilionItem,
  FaBaoRefineAttrItem,
  FaBaoSkillItem,
});

/** Magic treasures: built from parts, raised, refined, cast, paired in groups and placed in fight positions. */
export class FaBaoController extends BaseController<FaBaoModel> {
  constructor() {
    super(ControllerConst.FaBao, new FaBaoModel());
    // FaBaoEquip has no entry here because FaBaoEquipMainView registers it as its own sub view
    // each time it opens.
    this.views(LayerManager.UI_Main, {
      FaBaoPavilion: FaBaoPavilionView,
      FaBaoGroup: FaBaoGroupView,
      FaBaoMain: FaBaoMainView,
      FaBaoSkill: FaBaoSkillView,
      FaBaoBag: FaBaoBagView,
      FaBaoRefine: FaBaoRefineView,
      FaBaoEquipMain: FaBaoEquipMainView,
      FaBaoCastView,
    });
    this.views(LayerManager.UI_Popup, { FaBaoGroupUp: FaBaoGroupUpView, FaBaoCastTipView });
    // Callers pass plain arguments and the body functions name them by position, so their order is
    // a contract: a move from position 2 to 4 becomes { pos1: 2, pos2: 4 }.
    this.requests<FaBaoBody>({
      FABAO_LOAD_REQ: { load: '加载法宝系统数据完成' },
      FABAO_PARTACTIVE_REQ: { body: (fid: number, pos: number) => ({ fid, pos }) },
      FABAO_PART_REQ: { body: (fid: number, pos: number) => ({ fid, pos }), repeats: true },
      FABAO_PARTUP_REQ: {
        body: (fid: number, pos: number) => ({ fid, pos }),
        // Passes on the second request argument, which the body calls pos.
        // FaBaoMainView.updateByModel receives it as the raised part and plays the star effect on
        // the matching cell.
        notify: (_body, [, cellId]) => [cellId],
      },
      FABAO_ACT_REQ: { body: (fid: number) => ({ fid }) },
      FABAO_UP_REQ: { body: (fid: number) => ({ fid }) },
      FABAO_PUTON_REQ: { body: (fid: number, fp: number) => ({ fid, fp }) },
      FABAO_OPENFIGHTPOS_REQ: { body: (fp: number) => ({ fp }) },
      FABAO_TAKEOFF_REQ: { body: (fp: number) => ({ fp }) },
      FABAO_MOVE_REQ: { body: (pos1: number, pos2: number) => ({ pos1, pos2 }) },
      // The next refining would drop a result that is still on its way, without the question.
      FABAO_JING_REQ: {
        body: (fid: number, type: number, num: number) => ({ fid, type, num }),
        // The key contains the treasure's id, so a pending request for treasure 7 doesn't hold up
        // treasure 8.
        oneAtATime: (fid: number) => `refining ${fid}`,
        notify: (_body, args) => args,
      },
      FABAO_SAVE_REQ: {
        body: (fid: number) => ({ fid }),
        // Must stay the same string as in FABAO_JING_REQ: the shared key keeps refining and saving
        // of one treasure from overlapping.
        oneAtATime: (fid: number) => `refining ${fid}`,
        notify: (_body, args) => args,
      },
      FABAO_RESONANCE_ACT_REQ: { body: (g: number) => ({ g }), toast: 773 },
      FABAO_RESONANCE_UP_REQ: { body: (g: number) => ({ g }) },
      FABAO_CAST_REQ: this.#casting(ProtoType.FABAO_CAST_RES),
      FABAO_CASTALL_REQ: this.#casting(ProtoType.FABAO_CASTALL_RES),
    });
    // The pushed counts are new totals, not differences: the model overwrites the listed items and
    // leaves the others as they are.
    itemUpdates.set('FaBao', { keys: ['fi'], take: ({ fi }) => this.model.updateBag(fi as ItemVo[]) });
    holdings.counts.set(DataIdKind.FABAOMETAIL, (itemId) => this.model.getFaBaoMetailCount(itemId));
    // The level is read once, here, so the configuration has to be loaded before this controller
    // is constructed. Both views share the one gate object.
    const gate = { level: FaBaoConfig.getInitNumber('openLv') };
    gates.set(ViewConst.FaBaoMain, gate).set(ViewConst.FaBaoPavilion, gate);
    ViewMapUtils.jumps.set(ViewMapingIndex.FaBaoMain, ViewConst.FaBaoMain);
    menuButtons.set(BottomBtnIds.FABAO, {
      picture: 'fb',
      popupOf: BottomBtnIds.CULTIVATE,
      view: ViewConst.FaBaoPavilion,
      litBy: [ViewConst.FaBaoMain],
      // True when any treasure has something to do or any group can take its next step.
      isRed: () => this.model.getIsFaBaoEnterRed(),
    });
  }

  /** The screens hear how much experience a casting has brought. */
  #casting(reply: number): RequestRow<FaBaoBody> {
    return {
      body: (id: number, cost: string) => ({ id, cost }),
      // takeCast has to be the one that merges the body, since it compares the experience before
      // and after: 120 before and 170 after notifies 50. Merging earlier would make the difference
      // 0. As listeners are told here, the row's own notification is switched off.
      merge: (body) => this.model.notify(reply, this.model.takeCast(body)),
      notify: false,
    };
  }
}
