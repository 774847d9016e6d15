import { formatCount } from '@/frontend/lib/language/counts'
import { text } from '@/frontend/lib/language/text'
import type {
  CompositionUpdateConflict,
  CompositionUpdatePreview,
  ConflictOption,
  ConflictResolutions,
  CutCompositionCompatibility,
} from './composition-update'
import { joinParts } from './describe-proposal'

export interface CompositionLink {
  tone: 'neutral' | 'warn' | 'good'
  label: string
  detail?: string
  action?: string
}

export function countManualOverrides({ classification }: CutCompositionCompatibility): number {
  return Object.values(classification?.overrides ?? {}).reduce((sum, count) => sum + count, 0)
}

export const manualEditLabel = (count: number): string => formatCount(count, 'manual edit')

/** What a Cut's card says of its composition. */
export function describeCompositionLink(
  compatibility: CutCompositionCompatibility | null | undefined,
): CompositionLink | undefined {
  if (!compatibility) return undefined
  const { state, classification } = compatibility
  const edits = countManualOverrides(compatibility)
  if (classification?.class === 'render_only') {
    return {
      tone: 'neutral',
      label: text('Not linked to a Composition'),
      detail: text('This timeline was made by hand. There is no editorial plan to update it from.'),
    }
  }
  if (classification?.class === 'legacy_unknown' || state === 'unknown') {
    return {
      tone: 'neutral',
      label: text('Linked to Composition'),
      detail: text('Updates are unavailable for this cut. Your timeline is unchanged.'),
    }
  }
  if (state === 'conflict') {
    return {
      tone: 'warn',
      label: text('Manual edits need review'),
      detail: text('The composition changed, and some of your edits need a decision.'),
      action: 'Review update',
    }
  }
  if (state === 'stale') {
    return {
      tone: 'warn',
      label: text('Composition has changed'),
      detail: keptEdits(edits),
      action: 'Review update',
    }
  }
  if (classification?.class === 'detached') {
    return { tone: 'neutral', label: text('Linked to Composition · Edited by hand') }
  }
  return {
    tone: 'good',
    label: text('Linked to Composition · Up to date'),
    detail: edits > 0 ? manualEditLabel(edits) : undefined,
  }
}

function keptEdits(edits: number): string | undefined {
  if (edits === 0) return undefined
  return edits === 1
    ? text('Your manual edit will be kept where it still fits.')
    : `Your ${edits} manual edits will be kept where they still fit.`
}

export function summarizeCompositionUpdate(preview: CompositionUpdatePreview): string {
  const { up_to_date: isUpToDate, incompatible_reason: reason, semantic_changes: changes, report } = preview
  if (isUpToDate) return 'This cut already matches the composition.'
  if (!report) return reason || 'This update cannot be applied.'
  const { preserved, manual_kept: manual, conflicts } = report.summary
  const kept = preserved + manual
  const found = joinParts([
    changes.length && `${formatCount(changes.length, 'change')} in the composition`,
    kept && `${kept} of your edits kept`,
    conflicts && `${conflicts} ${conflicts === 1 ? 'needs' : 'need'} your decision`,
  ])
  return found ? `${found}.` : 'Nothing in your timeline changes.'
}

export interface CompositionUpdateAction {
  resolutions: ConflictResolutions
  acceptUnresolved: boolean
  label: string
  disabled: boolean
}

/** What the button of an update does with the choices made so far. */
export function compositionUpdateApplyAction(
  preview: CompositionUpdatePreview | null | undefined,
  choices: Partial<ConflictResolutions>,
): CompositionUpdateAction {
  const report = preview?.report
  const isPossible =
    report && !preview.up_to_date && preview.outcome !== 'incompatible' && preview.preview_hash
  if (!isPossible || report.overlaps.length > 0) {
    return { resolutions: {}, acceptUnresolved: false, label: 'Apply', disabled: true }
  }
  const resolutions = resolvedConflicts(report.conflicts, choices)
  const open = report.conflicts.length - Object.keys(resolutions).length
  return {
    resolutions,
    acceptUnresolved: open > 0,
    label: applyLabel(report.conflicts, open),
    disabled: false,
  }
}

function resolvedConflicts(
  conflicts: readonly CompositionUpdateConflict[],
  choices: Partial<ConflictResolutions>,
): ConflictResolutions {
  return Object.fromEntries(
    conflicts.flatMap(({ id, options }) => {
      const choice = choices[id]
      return choice && options.includes(choice) ? [[id, choice]] : []
    }),
  )
}

function applyLabel(conflicts: readonly unknown[], open: number): string {
  if (conflicts.length === 0) return 'Apply compatible changes'
  if (open === 0) return 'Apply'
  return open === 1 ? 'Apply, keeping my edit' : `Apply, keeping my ${open} edits`
}

export function compositionResolutionLabel(option: ConflictOption, conflictClass?: string): string {
  const isRemoved = conflictClass === 'item_removed'
  if (option === 'keep_mine') return isRemoved ? 'Keep my clip in the timeline' : 'Keep my edit'
  if (option === 'keep_mine_clamped') return 'Keep my trim on the new Take'
  return isRemoved ? 'Remove it with the composition' : 'Use the composition’s version'
}

/** The update then has to be previewed again. */
export function isStaleCompositionUpdateError(code: string | undefined): boolean {
  return code === 'cut_version_conflict' || code === 'cut_base_changed' || code === 'preview_stale'
}

export function compositionUpdateErrorMessage(code: string | undefined, message?: string): string {
  switch (code) {
    case 'cut_version_conflict':
      return 'Your timeline changed while you were reviewing. Review the update again.'
    case 'cut_base_changed':
    case 'preview_stale':
      return 'This update is out of date. Review it again.'
    case 'update_incompatible':
      return message || 'This update cannot be applied.'
    case 'unresolved_conflicts':
      return 'Some of your edits still need a decision.'
    case 'cut_not_linked':
      return 'This cut is not linked to a composition.'
    default:
      return message || 'Something went wrong. Nothing was changed.'
  }
}
