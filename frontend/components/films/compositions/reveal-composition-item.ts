/** Brings the card of an item into view, with the focus on it. */
export function revealCompositionItem(itemId: string): void {
  const card = document.querySelector<HTMLElement>(`[data-item-id="${CSS.escape(itemId)}"]`)
  if (!card) return
  const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches
  card.scrollIntoView({ block: 'nearest', behavior: isCalm ? 'instant' : 'smooth' })
  card.focus({ preventScroll: true })
}
