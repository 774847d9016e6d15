import { groupBy } from '@/frontend/lib/values/group-by'
import type { Relationship } from '../universes/use-universe-relationships'
import { endKey } from './entity-connections'
import { reciprocalRelationshipLabel } from './reciprocal-labels'

/** A line of the graph: one relationship, or the two by which two characters name each other. */
export interface RelationshipEdge {
  id: string
  source: string
  target: string
  label: string
  relationship: Relationship
  reverse?: Relationship
}

/** The lines between those nodes. Every relationship belongs to one of them. */
export function buildRelationshipEdges(
  relationships: readonly Relationship[],
  nodeIds: ReadonlySet<string>,
): RelationshipEdge[] {
  const shown = relationships.filter(
    (link) => nodeIds.has(endKey(link, 'source')) && nodeIds.has(endKey(link, 'target')),
  )
  const answers = pairAnswers(shown)
  return shown.flatMap((relationship) => {
    const reverse = answers.get(relationship)
    // The older one of two draws the line for both.
    if (reverse && isOlder(reverse, relationship)) return []
    return {
      id: reverse ? `bidir:${[relationship.id, reverse.id].sort().join(':')}` : relationship.id,
      source: endKey(relationship, 'source'),
      target: endKey(relationship, 'target'),
      label: combineRelationshipLabels(relationship.type, reverse?.type),
      relationship,
      reverse,
    }
  })
}

export function combineRelationshipLabels(type: string | null, reverseType?: string | null): string {
  const label = type?.trim() || 'Related'
  const reverse = reverseType?.trim() || label
  return reverse.toLowerCase() === label.toLowerCase() ? label : `${label}/${reverse}`
}

/** Finds for what one character is to another what the other one is to them. */
function pairAnswers(relationships: readonly Relationship[]): ReadonlyMap<Relationship, Relationship> {
  const byDirection = groupBy(
    relationships.filter((link) => link.source_type === 'character' && link.target_type === 'character'),
    (link) => `${link.source_id} ${link.target_id}`,
  )

  const answers = new Map<Relationship, Relationship>()
  for (const links of byDirection.values()) {
    const { source_id, target_id } = links[0] ?? {}
    if (!source_id || !target_id || source_id >= target_id) continue
    const reverses = (byDirection.get(`${target_id} ${source_id}`) ?? []).sort(byAge)
    // "Sister" and "Sibling" belong together, whatever else joins the two.
    for (const belong of [isReciprocal, () => true]) {
      for (const link of links.sort(byAge)) {
        if (answers.has(link)) continue
        const reverse = reverses.find((other) => !answers.has(other) && belong(link, other))
        if (reverse) answers.set(link, reverse).set(reverse, link)
      }
    }
  }
  return answers
}

const isReciprocal = (one: Relationship, other: Relationship) =>
  isReverseOf(one, other) || isReverseOf(other, one)

const isReverseOf = (one: Relationship, other: Relationship) =>
  reciprocalRelationshipLabel(one.type ?? '').toLowerCase() ===
  (other.type?.trim() || 'Related').toLowerCase()

const byAge = (one: Relationship, other: Relationship) => (isOlder(one, other) ? -1 : 1)

function isOlder(one: Relationship, other: Relationship): boolean {
  const [age, otherAge] = [one, other].map(({ created_at }) => Date.parse(created_at ?? '') || 0)
  return age === otherAge ? one.id < other.id : Number(age) < Number(otherAge)
}
