/**
 * A server's body without the keys that are null. Many servers write null for what is missing, and defaults hold for
 * missing keys alone.
 */
export function withoutNulls<Body extends object>(body: Body): Body {
  const entries = Object.entries(body);
  const given = entries.filter(([, value]) => value !== null);
  return given.length < entries.length ? (Object.fromEntries(given) as Body) : body;
}
