import { wait } from '../values/wait'

/** The field in which somebody composes Japanese or another script that takes several keys for a sign. */
let field: EventTarget | null = null

if (typeof document !== 'undefined') {
  document.addEventListener('compositionstart', ({ target }) => (field = target))
  document.addEventListener('compositionend', () => (field = null))
}

// A field that was taken off the page never tells that it is done.
export const isComposing = (): boolean => field !== null && field === document.activeElement

/** A text that changes under the hands of somebody who composes would end that, or be overwritten by it. */
export async function whenComposed(): Promise<void> {
  while (isComposing()) await wait(50)
}
