import { formatCount } from '@/frontend/lib/language/counts'
import type {
  CompositionFinding,
  CompositionView,
  LatestCompile,
  RelationCounts,
  RenderReadiness,
} from './composition'
import { lowerFirstLetter, quoteTitle } from './composition-text'
import { compositionItemTitle, compositionNodeTitles, flattenCompositionItems } from './composition-tree'
import { describeItemResolution, frameIsNoTake } from './describe-item'
import { formatProposalMessage, joinParts } from './describe-proposal'
import { describeRelationFromItem } from './describe-relation'
import { relationReviewNote } from './relation-lines'

/** Something that a person should look at. */
export interface ReviewThing {
  id: string
  /** The item to show for it. */
  ref?: string
  tone: 'attention' | 'error'
  text: string
}

/** Whether a composition can become a film, and what to look at first. */
export interface ReadinessLine {
  tone: 'error' | 'attention' | 'ready'
  text: string
  things: ReviewThing[]
}

export function describeCompositionReadiness(
  view: CompositionView,
  render?: RenderReadiness | null,
): ReadinessLine {
  const things = collectReviewThings(view, render)
  const states = [view.readiness.status, render?.status]
  if (states.includes('blocked')) {
    return { tone: 'error', text: `Blocked · ${describeBlockers(view, render)}`, things }
  }
  if (states.includes('needs_review') || things.length > 0) {
    const count = things.length > 0 && formatCount(things.length, 'thing')
    return { tone: 'attention', text: joinParts(['Needs review', count || undefined]), things }
  }
  return { tone: 'ready', text: 'Ready to render', things }
}

function describeBlockers(view: CompositionView, render?: RenderReadiness | null): string {
  const blockers = [...view.readiness.blockers, ...(render?.blockers ?? [])]
  const special = blockers.find(({ code }) => code !== 'missing_take')
  if (special) return formatFindingMessage(special, compositionNodeTitles(view))
  // Both answers name the same Shot.
  const missing = new Set(blockers.map((finding) => finding.ref ?? finding)).size
  if (missing === 0) return 'A faithful render is not possible yet'
  return `${missing} ${missing === 1 ? 'Shot has' : 'Shots have'} no approved Clip`
}

function formatFindingMessage(finding: CompositionFinding, titles: Record<string, string>): string {
  return formatProposalMessage(finding, titles).replace(/\.$/, '')
}

export function collectReviewThings(view: CompositionView, render?: RenderReadiness | null): ReviewThing[] {
  const items = flattenCompositionItems(view).flatMap((item): ReviewThing[] => {
    const { resolution } = item
    if (resolution?.state !== 'missing' && resolution?.state !== 'ambiguous') return []
    const { tone, text } = describeItemResolution(item)
    const hasFrame = resolution.state === 'missing' && resolution.frame_evidence
    return [
      {
        id: `item:${item.id}`,
        ref: item.id,
        tone: tone === 'error' ? 'error' : 'attention',
        text: `${quoteTitle(compositionItemTitle(item))}: ${lowerFirstLetter(text)}.${hasFrame ? ` ${frameIsNoTake}` : ''}`,
      },
    ]
  })
  const relations = (view.relations ?? []).flatMap((relation): ReviewThing[] => {
    const review = relationReviewNote(relation, render)
    if (!review) return []
    const note = lowerFirstLetter(review.note).replace(/\.$/, '')
    return [
      {
        id: `relation:${relation.id}`,
        ref: relation.subject.item_id,
        tone: review.tone,
        text: `${describeRelationFromItem(relation, 'subject')}: ${note}.`,
      },
    ]
  })
  const untimed = unresolvedItemTimings(view).length
  return [
    ...items,
    ...relations,
    ...(view.storyboard_drift?.drifted ? [drift] : []),
    ...(untimed > 0
      ? [
          {
            id: 'timing',
            tone: 'attention' as const,
            text: `${formatCount(untimed, 'item range')} still need timing evidence.`,
          },
        ]
      : []),
  ]
}

const drift: ReviewThing = {
  id: 'drift',
  tone: 'attention',
  text: 'A Storyboard this composition was created from has changed since. The composition itself is unchanged.',
}

function unresolvedItemTimings({ item_timing: timings = [] }: Pick<CompositionView, 'item_timing'>) {
  return timings.filter(
    ({ status, deferred }) => !deferred && (status === 'unresolved' || status === 'conflict'),
  )
}

/** "3 items · 2 resolved · 1 missing". */
export function summarizeCompositionReadiness({ readiness }: Pick<CompositionView, 'readiness'>): string {
  const { items, resolved, missing, ambiguous } = readiness.counts
  return joinParts([
    formatCount(items, 'item'),
    `${resolved} resolved`,
    missing && `${missing} missing`,
    ambiguous && `${ambiguous} ambiguous`,
  ])
}

export function summarizeRelationCounts(summary?: RelationCounts): string {
  if (!summary) return ''
  const { realized, approximated, unsupported, unresolved, blocked } = summary
  const total = realized + approximated + unsupported + unresolved + blocked
  return joinParts([
    total && `${total} ${total === 1 ? 'relation & group' : 'relations & groups'}`,
    realized && `${realized} realized`,
    approximated && `${approximated} approximated`,
    unsupported && `${unsupported} unsupported`,
    unresolved && `${unresolved} unresolved`,
    blocked && `${blocked} blocked`,
  ])
}

/** "Compiled v12 · up to date". */
export function describeCompileStatus(
  latest?: LatestCompile,
  compatibility?: RenderReadiness['compatibility'],
): string | undefined {
  if (!latest) return undefined
  const version = `v${latest.semantic_version_at}`
  if (latest.status === 'blocked') return `Last compile blocked · ${version}`
  if (compatibility?.state === 'stale') return `Compiled ${version} · out of date`
  return `Compiled ${version} · up to date${latest.status === 'needs_review' ? ' · needs review' : ''}`
}

export function compositionStatusLabel(status: string): string {
  if (status === 'draft') return 'Draft'
  return status === 'archived' ? 'Archived' : 'Active'
}
