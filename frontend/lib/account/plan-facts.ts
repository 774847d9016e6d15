/*
 * Turns a storage plan and its status into the facts that are shown: features, how full the
 * storage is, a notice about the subscription, and how many files would fit. clampPercent makes a
 * percentage fit to show, storageLevel sorts it, and storageLevelMessage has the words for that
 * level. planNotice picks one notice at most, by a fixed order of precedence.
 */
import { formatDay } from '../language/dates'
import { text } from '../language/text'
import { hasSubscription } from './plan-action'
import type { StoragePlanStatus } from './storage-plan'

const features: Record<string, string[]> = {
  creator: ['Everything in Free', 'Priority support'],
  pro: ['Everything in Creator'],
  studio: ['Everything in Pro'],
}

const usualFeatures = [
  'Full access to all Tembrel AI tools',
  'AI credits purchased separately',
  'Publishing, editing and media workflows included',
]

/**
 * A plan without a list of its own, such as free, gets the usual features.
 */
export const planFeatures = (planId: string) => features[planId] ?? usualFeatures

/** Clips the share of the storage that is used to what a bar can show. */
export const clampPercent = (percent: number) =>
  Number.isFinite(percent) ? Math.min(100, Math.max(0, percent)) : 0

export type StorageLevel = 'ok' | 'warn' | 'block'

/**
 * The higher bound is tested first, and both bounds are included: 95 is "block", 80 is "warn" and
 * 79.99 is still "ok".
 */
export const storageLevel = (percent: number): StorageLevel =>
  percent >= 95 ? 'block' : percent >= 80 ? 'warn' : 'ok'

export const storageLevelMessage: Record<StorageLevel, string | undefined> = {
  ok: undefined,
  warn: 'You’ve used over 80% of your storage allowance.',
  block: 'You’re nearly out of storage. Upgrade to keep uploading new media.',
}

export interface PlanNotice {
  tone: 'attention' | 'error'
  text: string
}

/**
 * The flag alone isn't enough: without a paid subscription there is nothing left to end.
 */
export const isEnding = (status: StoragePlanStatus) => status.cancel_at_period_end && hasSubscription(status)

/** What somebody should know of their subscription. */
export function planNotice(status: StoragePlanStatus): PlanNotice | undefined {
  const end = formatDay(status.current_period_end)
  // An ending goes before a late payment, so somebody with both reads only the end date. Without a
  // date to show, the checks below still get their turn.
  if (isEnding(status) && end) return { tone: 'attention', text: `Ends ${end}` }
  if (status.status === 'past_due') {
    const grace = formatDay(status.grace_until)
    // A grace date that can't be read, such as "soon", leaves just "Payment past due".
    const until = grace ? ` — update billing by ${grace}` : ''
    return { tone: 'attention', text: `Payment past due${until}` }
  }
  return status.status === 'canceled' ? { tone: 'error', text: 'Canceled' } : undefined
}

const megabyte = 1024 ** 2

/** What files usually take, and what they are called. */
const usualFiles = [
  { label: text('images'), size: 2 * megabyte },
  { label: text('videos'), size: 10 * megabyte },
  { label: text('audio files'), size: 3 * megabyte },
  { label: text('3D files'), size: 20 * megabyte },
]

/** How many files of one kind would fill so much storage. */
export const mediaEquivalentCounts = (bytes: number) =>
  usualFiles.map(({ label, size }) => ({ label, count: Math.floor(Math.max(0, bytes) / size) }))

/** In English, as in "5,120" and "51.2k". */
export function formatCompactCount(count: number): string {
  // Counts below 10,000 are written in full and negative ones read 0. From there on they are given
  // in thousands with one decimal at most, so 5,120 stays as it is and 12,800 reads "12.8k".
  if (count < 10_000) return Math.max(0, count).toLocaleString('en-US')
  return `${(count / 1000).toLocaleString('en-US', { maximumFractionDigits: 1 })}k`
}
