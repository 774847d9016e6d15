/*
 * Picks the one step to suggest for a sequence from its Shots and the counted progress. The checks
 * run from the most urgent down and the first that fits decides, so their order is the rule.
 */
import { text } from '@/frontend/lib/language/text'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import type { Shot } from '../shots/shot'
import type { ProductionProgress } from './production-progress'

export interface ProductionStep {
  kind: 'frames' | 'clips' | 'edit'
  label: string
}

/** What brings a sequence on, the most urgent first. */
export function nextProductionStep(
  shots: readonly Pick<Shot, 'media'>[],
  progress: ProductionProgress | undefined,
  copy: StudioCopy = englishTranslator,
): ProductionStep | undefined {
  // `every` is true of an empty list, so a sequence without Shots would otherwise be sent to the
  // editor.
  if (shots.length === 0 || !progress) return undefined
  const { batch_id, batch_running, ready_clips = 0, sheet_id } = progress
  if (batch_id && ready_clips > 0) {
    const label = ready_clips === 1 ? text('Review {0} clip') : text('Review {0} clips')
    return { kind: 'clips', label: copy(label, ready_clips) }
  }
  if (batch_id && batch_running) return { kind: 'clips', label: copy('View clip progress') }
  // Reached only when no clip waits for a review and no batch runs.
  if (shots.every(hasApprovedClip)) return { kind: 'edit', label: copy('Open editor') }
  return sheet_id ? { kind: 'frames', label: copy('Resume keyframes') } : undefined
}

/**
 * A Shot without media counts as not approved.
 */
const hasApprovedClip = ({ media = [] }: Pick<Shot, 'media'>) =>
  media.some(({ role, status }) => role === 'clip_candidate' && status === 'approved')
