/*
 * Turns the fixed codes of a job into the words and amounts that people read. The records are
 * keyed by the whole union of tasks or statuses, so a new code doesn't compile until it has its
 * words.
 */
import { text } from '../language/text'
import type { AtlasJob, AtlasJobStatus, AtlasTask } from './set-job'

export const atlasTaskLabels: Record<AtlasTask, string> = {
  atlasTextToImage: text('Generate starting image'),
  images2PosedRGBD: text('Register references'),
  atlasGenerate: text('Generate camera views'),
  atlasChisel: text('Edit scene views'),
  posedImages2Splats: text('Reconstruct set'),
}

export const atlasStatusLabels: Record<AtlasJobStatus, string> = {
  queued: text('Queued'),
  running: text('Working'),
  completed: text('Ready'),
  failed: text('Failed'),
  needs_review: text('Needs review'),
}

/** What became of the money that was set aside for a job. */
export const atlasMoneyLabels: Record<AtlasJobStatus, string> = {
  queued: text('Held'),
  running: text('Held'),
  completed: text('Spent'),
  failed: text('Returned'),
  needs_review: text('Held'),
}

/**
 * The order of the checks matters: waiting comes before the task. Every other status gets the
 * words for work under way, even completed or failed.
 */
export function atlasProgressText({ task, quality, status }: Pick<AtlasJob, 'task' | 'quality' | 'status'>) {
  if (status === 'queued') return text('Waiting to start')
  if (task === 'atlasChisel') return text('Rendering consistent camera views and depth')
  if (task !== 'posedImages2Splats') return text('Preparing scene views')
  return quality === 'draft' ? text('Building the preview') : text('Refining the 3D reconstruction')
}

/**
 * Shows at least two decimals and at most three: 2 becomes $2.00, and 0.125 stays $0.125.
 */
const dollars = new Intl.NumberFormat('en-US', {
  style: 'currency',
  currency: 'USD',
  maximumFractionDigits: 3,
})

export const formatCreditUsd = (amount: number): string => dollars.format(amount)
