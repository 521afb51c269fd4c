/** One element of a compiled skin. Values are the texts of the skin file. */
export interface SkinNode {
  tag: string;
  id?: string;
  /** Property texts; "{name}" takes the host component's property of that name. */
  set?: Record<string, string>;
  /** By state, the properties that differ there. */
  states?: Record<string, Record<string, string>>;
  /** The states that this element exists in; all when missing. */
  only?: string[];
  children?: SkinNode[];
}

export interface SkinData {
  /** Properties of the host component: size, layout, start values. */
  host?: Record<string, string>;
  states?: string[];
  children: SkinNode[];
}

/** The compiled skins of the client by name. */
export interface Theme {
  skins: Record<string, SkinData>;
}

const skins = new Map<string, SkinData>();
const missing = new Set<string>();

/** Adds the skins of a theme file; a skin of the same name is replaced. */
export function addTheme(theme: Theme): void {
  for (const [name, skin] of Object.entries(theme.skins)) skins.set(name, skin);
}

/** The skin, or undefined, which is named once in the log. */
export function findSkin(name: string): SkinData | undefined {
  const skin = skins.get(name);
  if (!skin && !missing.has(name)) {
    missing.add(name);
    console.warn(`no skin "${name}" in the theme`);
  }
  return skin;
}
