/** What the Studio tells of a page before the words that a person typed. */
const contextBefore = /^[^]*\nUser intent:\n/

/** The words that a person typed. */
export const wishOf = (prompt: string): string => prompt.replace(contextBefore, '')
