/*
 * Turns the hall event's state into a list of gift rows. `refresh` builds the whole list anew from
 * the two fixed gifts and at most one level gift. Each row carries a `claim` closure that sends
 * its own request, so the cell that draws it needs to know nothing of the event.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ActivityPage } from '@/common/activity/ActivityPage';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { QQGameConfig } from './QQGameConfig';
import type { QQGift } from './QQGiftItem';
import type { HallEvent } from './qqHall';

const CLAIM = 13366;
/**
 * `key` names a flag in the event's state and `reward` a setting of `QQGameConfig.init`, so
 * neither can be renamed here alone.
 */
const PLAIN_GIFTS = [
  { key: 'novice', title: 13360, tip: 13363, reward: 'gameNew', request: ProtoType.HALL_GETNOVICE_REQ },
  {
    key: 'dailyGift',
    title: 13361,
    tip: 13364,
    reward: 'gameDaily',
    request: ProtoType.HALL_GETDAILYGIFT_REQ,
  },
] as const;
const LEVEL_GIFT = { title: 13362, tip: 13365 };

/** The novice's gift, that of the day, and that of the next level. */
export class QQHallMainView extends skinned(ActivityPage<HallEvent>, 'QQHallMainViewSkin') {
  override open(): void {
    this.setResGp('release_1127');
    super.open();
  }

  override refresh(): void {
    const plain = PLAIN_GIFTS.map(
      ({ key, title, tip, reward, request }): QQGift => ({
        title: trRich(title),
        tip: trRich(tip),
        reward: QQGameConfig.init.value(reward),
        isGot: Boolean(this.event.state[key]),
        isEarned: true,
        claimText: CLAIM,
        claim: () => void this.applyFunc(request),
      }),
    );
    this.giftList.items = [...plain, ...this.#levelGift()];
  }

  /** The lowest that isn't taken, or else the last. */
  #levelGift(): QQGift[] {
    const { gifts } = this.event.state;
    const { entries } = QQGameConfig.gamelv;
    // With levels 10, 20 and 30 in the table and 10 taken, this finds 20. Once all three are
    // taken, 30 stays as a taken row, and an empty table gives no row. The search goes by the
    // table's key but the claim by `row.lv`, so the two must agree.
    const [, row] = entries.find(([key]) => !gifts.includes(Number(key))) ?? entries.at(-1) ?? [];
    if (!row) return [];
    const level = toNumber(row.lv);
    return [
      {
        title: trRich(LEVEL_GIFT.title),
        tip: trRich(LEVEL_GIFT.tip, CultivationConfig.getBoundaryName(level)),
        reward: row.reward,
        isGot: gifts.includes(level),
        isEarned: AvatarUtil.getLv() >= level,
        claimText: CLAIM,
        claim: () => void this.applyFunc(ProtoType.HALL_GIFTS_REQ, level),
      },
    ];
  }
}
