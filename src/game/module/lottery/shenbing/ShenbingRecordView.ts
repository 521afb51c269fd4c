/*
 * Lists the records of the draws in the order of the state, newest first, and shows a text of its
 * own when there are none. The tick shows a setting that the server keeps: a tap only sends the
 * request, and refresh reads the setting afresh.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { SettingIds } from '@/common/config/SettingIds';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { counted } from '@/game/module/lottery/shared/prizes';
import type { ShenbingEvent } from './ShenbingEvent';

const TEXTS = { tick: 10523, record: 10528 };

/** Who has drawn what, and the tick that stops those lines from drifting over the page. */
export class ShenbingRecordView extends skinned(ActivityPage<ShenbingEvent>, 'ShenbingRecordSkin') {
  override open(): void {
    super.open();
    // The tick isn't changed here. It follows once the setting has changed and the page refreshes.
    this.tap(this.skipBtn, () => applyFunc(ProtoType.SETTING_SELECT_REQ, SettingIds.WeaponDrawToast));
  }

  override refresh(): void {
    const { rvos } = this.event.state;
    this.skipBtn.data = { isShow: services.hasSetting(SettingIds.WeaponDrawToast), text: trRich(TEXTS.tick) };
    this.recordLb.textFlow = joinRich(rvos.map(({ n, ob }) => trRich(TEXTS.record, n, counted(ob))));
    this.emptyLb.visible = rvos.length === 0;
  }
}
