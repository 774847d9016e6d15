/** For what opens after some work: nobody is taken away from a page or tab that they have opened meanwhile. */
export function whileHere(open: () => void): () => void {
  const askedAt = window.location.href
  return () => {
    if (window.location.href === askedAt) open()
  }
}
