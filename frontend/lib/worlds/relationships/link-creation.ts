import { isConflict } from '@/frontend/lib/api/request-error'
import type { NewRelationship, Relationship, RelationshipText } from '../universes/use-universe-relationships'

interface RelationshipRequests {
  create: (link: NewRelationship) => Promise<Relationship>
  update: (change: RelationshipText) => Promise<unknown>
  /** The list as it is by now. */
  read: () => Promise<readonly Relationship[]>
}

/**
 * Creates a link: one relationship, or two that name each other. Called again after a failure, it sends only what is
 * still missing, and what was written differently meanwhile.
 */
export function createLinkMaker(requests: RelationshipRequests) {
  const makeFirst = createHalf(requests, false)
  const makeReverse = createHalf(requests, true)
  return async (first: NewRelationship, reverse?: NewRelationship) => {
    await makeFirst(first)
    if (reverse) await makeReverse(reverse)
  }
}

/** One direction of a link. The reverse may exist already, and is then brought up to date. */
function createHalf({ create, update, read }: RelationshipRequests, mayExist: boolean) {
  let made: Relationship | undefined
  let unanswered: NewRelationship | undefined

  return async (link: NewRelationship) => {
    let { type, description } = link
    // Without an answer, only the list tells whether it was stored.
    if (!made && unanswered) made = alike(await read(), unanswered).find(isCalled(unanswered.type))
    if (!made) {
      try {
        made = await create(link)
        return
      } catch (failure) {
        if (!isConflict(failure)) unanswered = link
        else if (mayExist) made = findExisting(await read(), link)
        if (!made) throw failure
        // What somebody wrote about it before stays, unless there is something new to say.
        description ||= made.description
      }
    }
    if (made.type === type && made.description === description) return
    await update({ relationshipId: made.id, type, description })
    made = { ...made, type, description }
  }
}

/** The relationship in this direction with this label, else the only one. */
function findExisting(relationships: readonly Relationship[], link: NewRelationship) {
  const known = alike(relationships, link)
  return known.find(isCalled(link.type)) ?? (known.length === 1 ? known[0] : undefined)
}

function alike(relationships: readonly Relationship[], link: NewRelationship): Relationship[] {
  const ends = ['source_type', 'source_id', 'target_type', 'target_id'] as const
  return relationships.filter((other) => ends.every((end) => other[end] === link[end]))
}

const isCalled =
  (label: string) =>
  ({ type }: Relationship) =>
    type?.trim().toLowerCase() === label.toLowerCase()
