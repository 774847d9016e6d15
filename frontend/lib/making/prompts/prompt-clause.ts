/** Adds a paragraph that the text doesn't hold yet. */
export function appendPromptClause(prompt: string | null | undefined, clause: string): string {
  const words = prompt?.trim() ?? ''
  const added = clause.trim()
  if (words.includes(added)) return words
  return words ? `${words}\n\n${added}` : added
}

/** Sets a full stop between the parts, unless one ends with a mark of its own. */
export const joinSentences = (parts: readonly string[]): string =>
  parts
    .filter(Boolean)
    .reduce(
      (text, part) => (text ? text + (/[.!?…。！？]["”’»」』)]*\s*$/.test(text) ? ' ' : '. ') + part : part),
      '',
    )
