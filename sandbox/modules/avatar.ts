import { defineSandbox } from '../module';

/** The player's role. Accounts that the account server knows a role of have it here too. */
export default defineSandbox({
  state: ({ account, server, aid }): Record<string, unknown> => {
    const role = account.roles.find(({ sid }) => Number(sid) === server);
    if (role) return { id: aid, n: role.name, l: role.lv, ge: 1, ff: 1 };
    return { id: aid, l: 1, cr: 1 };
  },
  replies: {
    AVATAR_LOAD_REQ: (_request, role) => {
      const { cr, ...kept } = role;
      // Only the login that the role comes into being at is told so.
      role.cr = undefined;
      return { body: { cr, ...kept } };
    },
    AVATAR_CREATEROLE_REQ: ({ name, gender }, role, { account, server }) => {
      const created = { n: name, ge: gender, ff: 1 };
      Object.assign(role, created);
      account.roles.push({ sid: server, name: String(name), lv: 1 });
      return { body: created };
    },
  },
  pictures: { zjm_img_beijing_jpg: { kind: 'scene' } },
});
