export interface LoreTextStats {
  words: number
  characters: number
  lines: number
}

export function loreTextStats(text: string): LoreTextStats {
  return {
    words: text.match(/\S+/g)?.length ?? 0,
    characters: text.length,
    lines: text ? text.split('\n').length : 0,
  }
}

/** Lore as plain words, so that a comparison shows what is said and not how it is marked. */
export function stripLoreMarkdown(text: string): string {
  return text
    .replace(/!\[([^\]]*)\]\([^)]*\)/g, '$1')
    .replace(/\[([^\]]*)\]\([^)]*\)/g, '$1')
    .replace(/^ {0,3}#{1,6}[ \t]+/gm, '')
    .replace(/^[ \t]*[-*+][ \t]+/gm, '• ')
    .replace(/^[ \t]*\d+\.[ \t]+/gm, '')
    .replace(/\*\*|__|~~|`/g, '')
    .replace(/(^|\W)([*_])(?=\S)([^*_\n]+)(?<=\S)\2(?=\W|$)/g, '$1$3')
}
