const rowsIn = (list: HTMLElement | null) => [...(list?.querySelectorAll<HTMLElement>('[data-chat]') ?? [])]

/**
 * A chat that was changed may stand elsewhere then, or nowhere. Gives what brings the focus back to it, else to the chat
 * that stood beside it, unless something else has taken the focus.
 */
export function rememberPlace(list: HTMLElement | null, chatId: string): () => void {
  const ids = rowsIn(list).map((row) => row.dataset.chat)
  const at = ids.indexOf(chatId)
  const wanted = [chatId, ids[at + 1], ids[at - 1]]
  return () => {
    if (document.activeElement !== document.body) return
    const rows = rowsIn(list)
    const next = wanted.flatMap((id) => rows.find((row) => row.dataset.chat === id) ?? [])[0]
    next?.focus({ preventScroll: true })
  }
}
