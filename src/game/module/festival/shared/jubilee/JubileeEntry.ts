import { DrawLinkItem } from '@/common/lottery/DrawLinkItem';
import { skinned } from '@/engine/ui/Component';

/** A large round button of a hub, with its name on a plate. */
export class JubileeEntry extends skinned(DrawLinkItem, 'JubileeEntrySkin') {}
