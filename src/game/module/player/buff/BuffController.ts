/*
 * Ties the buff model to its messages: a silent request that loads the buffs and a push that
 * updates them.
 */
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseController } from '@/framework/module/BaseController';
import { BuffModel } from './BuffModel';

export class BuffController extends BaseController<BuffModel> {
  constructor() {
    super(ControllerConst.Buff, new BuffModel());
    this.requests({ BUFF_LOAD_REQ: { load: '加载Buff完成', silent: true } });
    this.pushes({ BUFF_UPDATE_RES: { checked: true } });
  }
}
