/** How a property is written in a skin file; used only to check compiled skins. */
type Text<Value> = [Value] extends [number]
  ? `${number}` | `${number}%` | 'NaN' | 'null' | ''
  : [Value] extends [boolean]
    ? 'true' | 'false'
    : [Value] extends [string]
      ? Value
      : string;

/** The attributes that an element of this class may have. */
export type Attributes<T> = {
  // biome-ignore lint/complexity/noBannedTypes: any function at all is left out
  [Key in keyof T as T[Key] extends Function ? never : Key]?: Text<Exclude<T[Key], undefined>>;
};
