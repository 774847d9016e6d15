/*
 * Chooses the words for the state of a batch, for the state of each item in it, and for a number
 * of clips.
 */
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { ClipBatch, ClipBatchItem } from './clip-batch'

/**
 * A status without an entry, such as "blocked" or "failed", reads "Needs attention".
 */
const itemWords: Partial<Record<ClipBatchItem['status'], string>> = {
  ready: text('Ready to review'),
  dispatching: text('Starting'),
  running: text('Generating clip'),
  queued: text('Queued'),
  canceled: text('Canceled'),
}

export function batchItemWords(
  { approved, status }: Pick<ClipBatchItem, 'approved' | 'status'>,
  { status: batch }: Pick<ClipBatch, 'status'>,
): string {
  if (approved) return text('Approved')
  // Has to come before the item's own status: a queued item of a draft would otherwise read
  // "Queued", though nothing has been started.
  if (batch === 'draft') return text('Ready to generate')
  return itemWords[status] ?? text('Needs attention')
}

export const batchStatusWords: Record<string, string> = {
  draft: text('draft'),
  running: text('running'),
  completed: text('completed'),
  canceled: text('canceled'),
}

export const clipCount = (count: number, copy: StudioCopy): string =>
  copy(count === 1 ? '{0} clip' : '{0} clips', count)
