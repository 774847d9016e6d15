export function quoteTitle(title: string): string {
  return `“${title}”`
}

/** For the middle of a sentence. "J-cut" keeps its letter. */
export function lowerFirstLetter(text: string): string {
  return /^.[^A-Z-]/s.test(text) ? text.charAt(0).toLowerCase() + text.slice(1) : text
}

/** The end of an id, by which people can tell two apart. */
export function shortIdSuffix(id = '', length = 6): string {
  return id.slice(-length)
}
