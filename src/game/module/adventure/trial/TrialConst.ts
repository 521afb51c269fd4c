import { functionIds } from '@/framework/ids/functionIds';

/** What the model tells when a push has changed a team, or taken one away. */
export const TrialConst = functionIds(['TRIAL_CHANGE_TEAM', 'TRIAL_REMOVE_TEAM']);

/** The places of a team. */
export const TrialTeamNum = 3;
