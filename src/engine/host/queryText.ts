/**
 * The values that there are as the text of a URL query or a form body: `a=1&b=%20`, in the record's order. Keys go as
 * they stand.
 */
export function queryText(values: Readonly<Record<string, unknown>>): string {
  return Object.entries(values)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([key, value]) => `${key}=${encodeURIComponent(wellFormed(String(value)))}`)
    .join('&');
}

/** Half an emoji, as a cut player name may end in, would make the encoding throw. */
function wellFormed(text: string): string {
  return text.replace(/\p{Surrogate}/gu, '\uFFFD');
}
