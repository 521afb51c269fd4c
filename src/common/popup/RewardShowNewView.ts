import { RewardShowView } from './RewardShowView';

/** The same popup under a name of its own, for rewards that are told after others. */
export class RewardShowNewView extends RewardShowView {}
