/*
 * Draws a row anew from its `data` whenever that changes, combining the server's own label with
 * what the account data says about the player.
 */
import { Cell } from '@/engine/ui/Cell';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import type { ServerRecord } from '@/framework/loginState';
import { LoginUtil } from './LoginUtil';
import { serverState } from './serverState';

const PICTURES = { hot: 'dl_img_hb_png', maintenance: 'dl_img_wh_png', new: 'dl_img_zx_png' };

/** One server of the list: its name, its state and the player's role there. */
export class LoginServerItem extends skinned(Cell<ServerRecord>, 'LoginServerItemSkin') {
  protected override dataChanged(): void {
    this.sname.text = this.data.ne;
    const state = serverState(this.data.label);
    // Compared as strings, so an id of 12 matches '12'.
    const isLast = String(this.data.id) === String(LoginUtil.accountData.lastServer.id);
    // Maintenance outranks the mark for the last server: a player's last server under maintenance
    // shows `dl_img_wh_png`.
    this.iconImg.source = isLast && state !== 'maintenance' ? 'dl_img_zj_png' : PICTURES[state];
    const role = LoginUtil.geMyServerByServerId(this.data.id);
    // Without a role, both arguments are undefined.
    this.lvLb.textFlow = formatTextFlow(role && LoginUtil.tr(24), role?.lv);
    this.nameLb.textFlow = formatTextFlow(role && LoginUtil.tr(25), role?.name);
  }
}
