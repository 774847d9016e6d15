/*
 * Puts the relations between items into lines for each item's card and marks those that need a
 * look. relationLinesByItem asks relationReviewNote once per relation and gives the result to both
 * items. That note comes from the first source with something to say: the renderer's findings,
 * then whether the relation is satisfied, then its timing.
 */
import type { CompositionFinding, CompositionRelation, CompositionView, RenderReadiness } from './composition'
import type { CompositionTone } from './describe-item'
import {
  describeRelationFromItem,
  describeRelationSatisfaction,
  describeRelationTiming,
  relationKindLabel,
} from './describe-relation'

/** A relation as one of its two items tells it. */
export interface CardRelationLine {
  /**
   * The lines of both items carry the same id, so it is unique within an item's list only while a
   * relation joins two different items.
   */
  relationId: string
  text: string
  tone: Extract<CompositionTone, 'neutral' | 'attention' | 'error'>
  needsReview: boolean
  /** What to look at. */
  note?: string
}

export interface RelationNote {
  note: string
  tone: 'attention' | 'error'
}

/** What somebody should look at, if anything. What the renderer says of a relation comes first. */
export function relationReviewNote(
  relation: CompositionRelation,
  render?: RenderReadiness | null,
): RelationNote | undefined {
  // Blockers go first because the lookup stops at the first match: a relation with both a blocker
  // and a warning is told by its blocker.
  const finding = relationRenderFinding(relation, render ? [...render.blockers, ...render.warnings] : [])
  if (finding) return { note: finding.note, tone: finding.blocking ? 'error' : 'attention' }

  const label = relationKindLabel(relation)
  const reason = describeRelationSatisfaction(relation)
  // An empty reason still means unsatisfied, so the test is against undefined; filter(Boolean)
  // then leaves out the empty part and its '. '.
  if (reason !== undefined) {
    return {
      note: [`${label} is no longer satisfied`, reason].filter(Boolean).join('. '),
      tone: relation.strength === 'required' ? 'error' : 'attention',
    }
  }
  const timing = describeRelationTiming(relation)
  // Also returns here when there is no timing at all, as undefined is neither 'warn' nor 'bad'.
  if (timing?.tone !== 'warn' && timing?.tone !== 'bad') return undefined
  return {
    note: `${label}: ${timing.label.toLowerCase()}`,
    tone: timing.tone === 'bad' ? 'error' : 'attention',
  }
}

/** How the renderer plays a relation, where it can't play it as planned. */
export function relationRenderFinding(
  relation: CompositionRelation,
  findings: readonly CompositionFinding[],
): { note: string; blocking: boolean } | undefined {
  const finding = findings.find(({ ref }) => ref === relation.id)
  if (!finding) return undefined
  const label = relationKindLabel(relation)
  // Whether a finding blocks is decided here from the code and the strength, not from the list it
  // came in. An unsupported relation blocks only if it is required; an unknown code never does.
  switch (finding.code) {
    case 'relation_unsupported':
      return relation.strength === 'required'
        ? { note: `${label} cannot be rendered yet`, blocking: true }
        : { note: `${label} isn’t supported yet. It plays as a hard cut`, blocking: false }
    case 'relation_approximated':
      return { note: `${label} plays approximately`, blocking: false }
    case 'relation_blocked':
      return { note: `${label} cannot be rendered`, blocking: true }
    default:
      return { note: `${label} needs a look`, blocking: false }
  }
}

/** What every item tells of its relations, first those that need a look. */
export function relationLinesByItem(
  { relations = [] }: Pick<CompositionView, 'relations'>,
  render?: RenderReadiness | null,
): Map<string, CardRelationLine[]> {
  const lines = new Map<string, CardRelationLine[]>()
  for (const relation of relations) {
    const review = relationReviewNote(relation, render)
    for (const side of ['subject', 'object'] as const) {
      const itemId = relation[side].item_id
      const line: CardRelationLine = {
        relationId: relation.id,
        text: describeRelationFromItem(relation, side),
        tone: review?.tone ?? 'neutral',
        needsReview: review !== undefined,
        note: review?.note,
      }
      lines.set(itemId, [...(lines.get(itemId) ?? []), line])
    }
  }
  // Sorts each list in place. The sort is stable, so lines with equal need keep the order of the
  // relations: [a, b!, c, d!] becomes [b!, d!, a, c].
  for (const own of lines.values()) own.sort((a, b) => Number(b.needsReview) - Number(a.needsReview))
  return lines
}
