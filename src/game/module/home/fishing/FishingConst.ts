import { functionIds } from '@/framework/ids/functionIds';

/** What fishing does: goes to a spot, leaves it, and tells whether a fish was caught. */
export const FishingConst = functionIds(['FISHING_GO_REQ', 'FISHING_ESC_REQ', 'FISHING_LAGOU_REQ']);
