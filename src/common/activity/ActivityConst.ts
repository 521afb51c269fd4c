import { functionIds } from '@/framework/ids/functionIds';

export const ActivityConst = functionIds([
  /** The player has looked at the event. */
  'CHOOSE_ACT_CHILD',
  /** The countdown on the event's home icon has run out. */
  'ACTIVITY_RAN_OUT',
  /** The event's own time has run out. */
  'ACTIVITY_TIME_UP',
  /** Its red dot has changed with another module. */
  'ACTIVITY_RED_CHANGED',
  /** Something about an event has changed: a message of the message centre for what shows many events at once. */
  'ACTIVITY_CHANGED',
]);
