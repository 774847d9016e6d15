import { formatCount } from '@/frontend/lib/language/counts'
import type {
  CompositionProposalChange,
  ProposalCounts,
  ProposalCutImpact,
  ProposalMessage,
  ProposalRender,
  ProposalRevisionDiff,
} from './composition-proposal'

/** "1 item · 2 reordered": the parts that have something to say. */
export function joinParts(parts: readonly (string | 0 | undefined)[]): string {
  return parts.filter(Boolean).join(' · ')
}

export function describeProposalCounts(counts: ProposalCounts): string {
  return joinParts([
    formatCount(counts.items, 'item'),
    counts.reordered && `${counts.reordered} reordered`,
    counts.audio_offsets && formatCount(counts.audio_offsets, 'J/L cut'),
    counts.timing_changes && formatCount(counts.timing_changes, 'timing change'),
    counts.match_cuts && formatCount(counts.match_cuts, 'match cut'),
    counts.source_policy_changes && formatCount(counts.source_policy_changes, 'source change'),
    counts.groups && formatCount(counts.groups, 'group change'),
    counts.removals_included && `${counts.removals_included} removed`,
  ])
}

export function describeRenderFeasibility(render: ProposalRender | null | undefined): string {
  if (!render) return 'Render feasibility could not be computed.'
  const { realized, approximated, unsupported, unresolved, blocked } = render.summary
  const found = joinParts([
    realized && `${realized} realized`,
    approximated && `${approximated} approximated`,
    unsupported && `${unsupported} not supported by the renderer`,
    unresolved && `${unresolved} without enough timing evidence`,
    blocked && `${blocked} blocked`,
  ])
  return found || 'The renderer can realize this as it is.'
}

export function describeCutImpact(impact: ProposalCutImpact | null | undefined): string | undefined {
  if (!impact) return undefined
  if (!impact.available) return impact.reason || 'This Cut cannot be updated from the composition.'
  const { preserved = 0, manual_clips_kept: kept = 0, needs_review: review = 0 } = impact
  const edits = preserved + kept
  const found = joinParts([
    edits && `${formatCount(edits, 'manual edit')} preserved`,
    review && `${review} ${review === 1 ? 'needs' : 'need'} review`,
    impact.split_items && `${formatCount(impact.split_items, 'clip')} split into picture and sound`,
    impact.new_clips && formatCount(impact.new_clips, 'new clip'),
    impact.removed_items && `${formatCount(impact.removed_items, 'item')} removed`,
  ])
  return found || (impact.lines?.length ? undefined : 'Your timeline needs no changes.')
}

export const PROPOSAL_CATEGORY_ORDER = [
  'ORDER',
  'MATCH CUT',
  'RELATION',
  'AUDIO',
  'TIMING',
  'SOURCE POLICY',
  'GROUP',
  'STRUCTURE',
]

export interface ProposalChangeGroup {
  category: string
  changes: CompositionProposalChange[]
}

/** Known categories come in their own order, further ones after them by name. */
export function groupProposalChanges(changes: readonly CompositionProposalChange[]): ProposalChangeGroup[] {
  const categories = new Set(changes.map(({ category }) => category))
  const known = PROPOSAL_CATEGORY_ORDER.filter((category) => categories.delete(category))
  return [...known, ...[...categories].sort()].map((category) => ({
    category,
    changes: changes.filter((change) => change.category === category),
  }))
}

const diffLabels = { added: 'Added', removed: 'Removed', changed: 'Changed' }

export function describeRevisionDiff(diff: ProposalRevisionDiff | null | undefined) {
  if (!diff) return undefined
  const { from_revision: from, to_revision: to, unchanged, lines } = diff
  return {
    heading: unchanged ? `v${to} is the same plan as v${from}` : `v${to} changed from v${from}`,
    lines: lines.flatMap(({ kind, text }) => (kind === 'kept' ? [] : [`${diffLabels[kind]}: ${text}`])),
    kept: lines.filter(({ kind }) => kind === 'kept').length,
  }
}

type Titles = Readonly<Record<string, string | undefined>>

export function formatProposalMessage({ message, ref }: ProposalMessage, titles: Titles): string {
  return ref ? withTitle(message, ref, titles[ref]) : message
}

/** Puts titles in place of the ids in a text. Short ids could be part of a word. */
export function substituteEntityNames(text: string, titles: Titles): string {
  return Object.entries(titles).reduce(
    (named, [id, title]) => (id.length >= 8 ? withTitle(named, id, title) : named),
    text,
  )
}

/** A function as replacement takes signs such as `$&` in a title as they are. */
function withTitle(text: string, id: string, title: string | undefined): string {
  return title ? text.replaceAll(id, () => `“${title}”`) : text
}
