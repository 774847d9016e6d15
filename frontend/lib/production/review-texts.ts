/** How deliverables are put into words, in English, as they are shown in every language. */
import type { StatusTone } from '../styling/tones'
import { titleCaseKey } from './production-labels'
import { productionStageLabel } from './production-stages'
import { actionTaskOf, type ProductionReviewItem } from './review-item'

const statuses: Readonly<Record<string, { label: string; tone: StatusTone }>> = {
  ready_for_review: { label: 'Ready for review', tone: 'attention' },
  needs_changes: { label: 'Needs changes', tone: 'error' },
  in_progress: { label: 'In Progress', tone: 'busy' },
  approved: { label: 'Approved', tone: 'ready' },
  complete: { label: 'Complete', tone: 'ready' },
  waiting: { label: 'Waiting', tone: 'neutral' },
}

const statusOf = (status: string) => (Object.hasOwn(statuses, status) ? statuses[status] : undefined)

export const reviewStatusLabel = (status: string): string => statusOf(status)?.label ?? titleCaseKey(status)

export const reviewStatusTone = (status: string): StatusTone => statusOf(status)?.tone ?? 'neutral'

/** Some clients store notes to themselves as a summary. */
export const isBoilerplateSummary = (summary = ''): boolean =>
  summary.trim() === '' || /^[✅❌]/u.test(summary) || /assembled creative memory context/i.test(summary)

export function previewKindOf({
  preview,
}: Pick<ProductionReviewItem, 'preview'>): 'image' | 'video' | 'document' | 'text' | undefined {
  if (!preview?.url) return preview?.text ? 'text' : undefined
  if (preview.kind.includes('image')) return 'image'
  return preview.kind.includes('video') ? 'video' : 'document'
}

export const hasReviewableContent = (item: ProductionReviewItem): boolean =>
  Boolean(item.script_revision?.content?.trim()) ||
  previewKindOf(item) !== undefined ||
  !isBoilerplateSummary(item.summary) ||
  item.artifacts.length > 0

export function approveButtonLabel(item: ProductionReviewItem): string {
  if (!hasReviewableContent(item)) return 'Approve to continue'
  return /script|outline/.test(item.gate_name ?? '') ? 'Approve script' : 'Approve'
}

const uuid = /[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}/i

export const reviewItemSubtitle = ({
  location = '',
  stage,
}: Pick<ProductionReviewItem, 'location' | 'stage'>): string =>
  [uuid.test(location) ? '' : location, stage && productionStageLabel(stage)].filter(Boolean).join(' · ')

/** The parts with which all titles begin: “Draw panels: The Long Night, ”. */
export function sharedBeginning(titles: readonly string[]): string {
  const [first = ''] = titles
  let { length } = first
  for (const title of titles) while (!title.startsWith(first.slice(0, length))) length--
  return /^.*[:,] /.exec(first.slice(0, length))?.[0] ?? ''
}

/** As many letters as a narrow button holds. */
const chipLength = 17

/** As many of the last words as fit: “The Long Night, panel 3” → “Night, panel 3”. */
export function lastWords(title: string): string {
  const words = title.split(' ')
  while (words.length > 1 && words.join(' ').length > chipLength) words.shift()
  return words.join(' ')
}

/** Somebody has asked for another one, which takes its place. */
export const isMadeAnew = ({ review_status }: Pick<ProductionReviewItem, 'review_status'>): boolean =>
  review_status === 'needs_changes' || review_status === 'in_progress'

/** What a decision is on its way about. */
export interface PendingReview {
  pendingItemId?: string
  pendingTaskId?: string
}

export const isReviewItemPending = (
  item: ProductionReviewItem,
  { pendingItemId, pendingTaskId }: PendingReview,
): boolean => (pendingItemId ? pendingItemId === item.id : pendingTaskId === actionTaskOf(item))

/** Tells what to do with all that is ready. */
export function reviewQueueGuidance(items: readonly ProductionReviewItem[]): string | undefined {
  const ready = items.filter(({ review_status }) => review_status === 'ready_for_review')
  const [first] = ready
  if (!first) return undefined
  if (!ready.some(({ gate_name }) => gate_name?.includes('script'))) {
    return `${ready.length} deliverable${ready.length === 1 ? '' : 's'} ready for your review.`
  }
  return ready.length === 1
    ? `Approve "${first.title || 'the chapter script'}" to continue. Layout and art unlock after all chapter scripts are approved.`
    : `Approve each chapter script (${ready.length} ready). The layout stage unlocks after every chapter script is approved.`
}
