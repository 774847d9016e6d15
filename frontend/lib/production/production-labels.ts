import { text } from '../language/text'
import { englishTranslator, type StudioCopy } from '../language/translator'
import { formatDollars } from '../making/pricing/format-price'
import { readAmount } from '../values/stored-record'
import type { ProductionRole } from './production-plan'
import type { ProductionRunStatus } from './production-run'
import type { ProductionTaskStatus } from './production-task'

const statuses: Record<ProductionRunStatus | ProductionTaskStatus | 'draft', string> = {
  draft: text('Draft'),
  active: text('Active'),
  paused: text('Paused'),
  needs_review: text('Needs Review'),
  complete: text('Finished production'),
  canceled: text('Canceled'),
  pending: text('Pending'),
  running: text('Running'),
  succeeded: text('Succeeded'),
  failed: text('Failed'),
  blocked: text('Blocked'),
  skipped: text('Skipped'),
}

const roles: Record<ProductionRole, string> = {
  writer: text('Writer'),
  continuity: text('Continuity'),
  page_director: text('Page Director'),
  shot_director: text('Shot Director'),
  asset_prep: text('Asset Prep'),
  letterer: text('Letterer'),
  editor: text('Editor'),
}

const kinds = {
  movie: text('Movie'),
  book: text('Book'),
  comic: text('Comic'),
  manga: text('Manga'),
  video: text('Video'),
  pdf: 'PDF',
}

/** What a run makes, as it is written in words. */
const outputs = {
  'chapter page': text('Chapter Page'),
  'chapter layer image': text('Chapter Layer Image'),
  'generated image': text('Generated Image'),
  cut: text('Cut'),
  'final cut video': text('Final Cut Video'),
  pdf: 'PDF',
}

/** What comes next for a run, or for one of its tasks. */
const nextActions = {
  none: text('Nothing left to do'),
  publish_plan: text('Publish plan'),
  start_production: text('Start production'),
  continue_production: text('Continue production'),
  begin_tasks: text('Begin tasks'),
  finish_work: text('Finish work'),
  review_deliverables: text('Review deliverables'),
  decide_in_the_project: text('Decide in the project'),
  begin: text('Begin task'),
  approve: text('Approve'),
  retry: text('Retry'),
  wait_for_decision: text('Wait for decision'),
  wait_for_dependencies: text('Wait for dependencies'),
  wait_for_approval: text('Wait for approval'),
  wait_for_lease: text('Wait for lease'),
}

/** Names a key of the service; one that isn't known here is made readable. */
const labelsFrom =
  (labels: Readonly<Record<string, string>>, makeReadable = titleCaseKey) =>
  (key: string, copy = englishTranslator): string =>
    Object.hasOwn(labels, key) ? copy(labels[key] ?? key) : makeReadable(key)

/** The status of a run, or of a task. */
export const productionStatusLabel = labelsFrom(statuses)

export const roleLabel = labelsFrom(roles)

export const nextActionLabel = labelsFrom(nextActions, inWords)

const labelOutput = labelsFrom(outputs)

export const outputLabel = (kind: string, copy = englishTranslator): string =>
  labelOutput(inWords(kind), copy)

const labelKind = labelsFrom(kinds)

export const productionKindLabel = (kind: string, copy = englishTranslator): string =>
  labelKind(kind.toLowerCase(), copy)

/** A key of the service as it is read: `task_started` → `task started`. */
export function inWords(key: string): string {
  return key.replace(/[_-]+/g, ' ')
}

/** `needs_review` → `Needs Review`. */
export function titleCaseKey(key: string): string {
  return inWords(key).replace(/(?<=^|\s)\S/g, (letter) => letter.toUpperCase())
}

/** `$3.50 of $10.00`, or `$3.50 spent` where there is no budget. */
export function formatBudget(spent: unknown, budget: unknown, copy = englishTranslator): string {
  const [used, limit] = [spent, budget].map(readAmount) as [number, number]
  const amount = formatDollars(used, copy, 2)
  return limit > 0 ? copy('{0} of {1}', amount, formatDollars(limit, copy, 2)) : copy('{0} spent', amount)
}

/** A date and a time as people write them; nothing for what is none. */
export function momentLabel(time: string | undefined, { language }: StudioCopy, isTimeOnly = false): string {
  const moment = new Date(time ?? '')
  if (!Number.isFinite(moment.getTime())) return ''
  return moment.toLocaleString(language, {
    dateStyle: isTimeOnly ? undefined : 'medium',
    timeStyle: 'short',
  })
}
