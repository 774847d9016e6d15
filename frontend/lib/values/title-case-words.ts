/** `war_torn-city` → `War Torn City`. */
export const titleCaseWords = (words: string): string =>
  words
    .split(/[-_\s]+/)
    .filter(Boolean)
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase())
    .join(' ')
