import { Cell } from '@/engine/ui/Cell';
import { skinned } from '@/engine/ui/Component';
import type { ServerRecord } from '@/framework/loginState';

export interface ServerGroup {
  name: string;
  servers: ServerRecord[];
  /** The last of the tabs, which carries the ornament that ends them. */
  isLast?: boolean;
}

/** One group of servers. */
export class LoginServerTab extends skinned(Cell<ServerGroup>, 'LoginServerTabSkin') {
  protected override dataChanged(): void {
    this.tname.text = this.data.name;
    this.imgSs.visible = this.data.isLast ?? false;
  }
}
