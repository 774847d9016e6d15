/*
 * Words for screen readers: the name of a single Take, and the message when a list changes. Both
 * are plain functions of their arguments, so the caller has to keep the earlier list for
 * comparison.
 */
import type { TakeView } from '@/frontend/lib/films/shots/shot-takes'
import { englishTranslator } from '@/frontend/lib/language/translator'

/** How a Take is called by screen readers. */
export function takeAccessibleLabel(
  { kind, status, progress, reason }: TakeView,
  number: number,
  copy = englishTranslator,
): string {
  const name = kind === 'clip' ? copy('Clip') : copy('Frame')
  if (status === 'approved') return copy('Take {0}, {1}, approved', number, name)
  if (status === 'failed') {
    return [copy('Take {0}, {1}, failed', number, name), reason && copy(reason)].filter(Boolean).join('. ')
  }
  // Pending is all that remains below; any other status gets the plain name.
  if (status !== 'pending') return copy('Take {0}, {1}', number, name)
  return progress === undefined
    ? copy('Take {0}, {1}, generating', number, name)
    : copy('Take {0}, {1}, generating, {2} percent', number, name, Math.round(progress))
}

/** What is said when the Takes of a Shot change while one of them is being made. */
export function takeArrivalAnnouncement(
  before: readonly TakeView[],
  now: readonly TakeView[],
  copy = englishTranslator,
): string | undefined {
  // Without a Take in the making, new entries were not waited for and go unannounced.
  if (!before.some(({ status }) => status === 'pending')) return undefined
  // Arrivals are told by id. If a pending `a` gives way to a candidate `b`, then `b` is new and
  // “New Take ready” is said.
  const added = now.filter(({ id }) => before.every((one) => one.id !== id))
  // A success is said before a failure when both arrive in one change.
  if (added.some(({ status }) => status === 'candidate')) return copy('New Take ready')
  const failed = added.find(({ status }) => status === 'failed')
  return (
    failed && [copy('Generation failed'), failed.reason && copy(failed.reason)].filter(Boolean).join('. ')
  )
}
