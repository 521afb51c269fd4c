import { functionIds } from '@/framework/ids/functionIds';

/** What others ask of the login. */
export const LoginConst = functionIds([
  /** Connects to the chosen game server and logs in there. */
  'ROLE_LOGIN_REQ',
  /** Signs in anew, which ends in the list of servers. */
  'ACCOUNT_LOGIN_REQ',
  /** Ends the connection and what modules have running, since the player goes back to the list of servers. */
  'LEAVE_GAME',
  /** Fetch the addresses that `surveyUrl` and `welfareUrl` of the account record keep. */
  'SURVEY_URL_REQ',
  'WELFARE_URL_REQ',
]);
