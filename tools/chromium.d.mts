/**
 * Gives TypeScript callers the type of the search in chromium.mjs.
 */
export declare function findChromium(): string | undefined;
