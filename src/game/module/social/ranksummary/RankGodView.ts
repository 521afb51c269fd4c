/*
 * Shows the deity named by the record's tid, with its attributes. Without a matching row the name
 * is left empty.
 */
import { App } from '@/framework/App';
import { Action } from '@/framework/effects/clipNames';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { GodRow } from '@/game/module/growth/god/GodConfig';
import { GodConfig } from '@/game/module/growth/god/GodConfig';
import { RankFigureView } from './RankFigureView';

const TITLE = 14802;

/** Another player's deity. */
export class RankGodView extends RankFigureView {
  #row: GodRow | undefined;

  override refresh(): void {
    const record = this.model.gvo;
    const row = GodConfig.base.get(record?.tid);
    // Only a changed row is drawn. With no row the figure is left as it was, and just its name
    // goes.
    if (row && row !== this.#row) this.figure.show(row.model, Action.Stand2);
    this.#row = row;
    this.nameLb.text = row?.name ?? '';
    this.showSum(TITLE, App.ControllerManager.getControllerModel(ControllerConst.God).getAttr(record));
  }
}
