import { functionIds } from '@/framework/ids/functionIds';

/** Requests go by their numbers in `ProtoType`; these notices never reach the server. */
export const ClanarenaConst = functionIds(['update_ClanPVPView', 'armyData_update']);

/** What the formation is shown for. */
export const PVPViewType = { Attack: 1, Defend: 2, Show: 3 } as const;

/** The places of a team, and the numbers of the teams. */
export const ClanDrillDiscipleNum = 3;
export const TEAMS: readonly number[] = [1, 2, 3];
