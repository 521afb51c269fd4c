import { ControllerConst } from '@/framework/ids/ControllerConst';

/** What the pages of deities show depends on these. */
export const GOD_AND_HOLDINGS = [ControllerConst.God, ControllerConst.Avatar, ControllerConst.Pack];
