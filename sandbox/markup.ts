const font = (colour: string, text: string | number) => `<font color="0x${colour}">${text}</font>`;

// The colours in which the texts of the game set words off: three on paper, the last one on dark ground.
export const strong = (text: string | number): string => font('833f03', text);
export const good = (text: string | number): string => font('4c773a', text);
export const bad = (text: string | number): string => font('bf4949', text);
export const lit = (text: string | number): string => font('e2b04a', text);
