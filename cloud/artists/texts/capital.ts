/**
 * Uppercases the first character and leaves the rest alone; empty text stays empty.
 */
export const capital = (text: string): string => text.slice(0, 1).toUpperCase() + text.slice(1)
