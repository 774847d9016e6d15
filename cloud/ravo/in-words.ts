export function inWords(parts: readonly string[], joint = 'and'): string {
  const last = parts.at(-1) ?? ''
  return parts.length < 2 ? last : `${parts.slice(0, -1).join(', ')} ${joint} ${last}`
}

/** Names what of a message wasn't understood. Says nothing where all was. */
export const tellUnread = (unread: readonly string[]): string =>
  unread.length > 0
    ? `I didn’t understand ${inWords(unread.map((words) => `“${words.replace(/[.!]+$/, '')}”`))}.`
    : ''
