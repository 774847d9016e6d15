import { RequestError } from '../api/request-error'
import type { NewRelationship, Relationship, RelationshipText } from '../universes/use-universe-relationships'

interface RelationshipRequests {
  create: (link: NewRelationship) => Promise<Relationship>
  update: (change: RelationshipText) => Promise<unknown>
  /** The list as it is by now. */
  read: () => Promise<readonly Relationship[]>
}

/**
 * Creates a link: one relationship, or two that name each other. Called again after a failure, it sends only what is
 * still missing.
 */
export function createLinkMaker({ create, update, read }: RelationshipRequests) {
  let made: Relationship | undefined
  let mayBeStored = false

  async function makeFirst(link: NewRelationship) {
    if (made) {
      const { type, description } = link
      if (made.type === type && made.description === description) return
      await update({ relationshipId: made.id, type, description })
      made = { ...made, type, description }
      return
    }
    try {
      made = await create(link)
    } catch (failure) {
      // Without an answer, nobody knows whether it was stored. Refused as existing, it was.
      if (mayBeStored && exists(failure)) made = findSame(await read(), link)
      mayBeStored ||= !(failure instanceof RequestError) || Number(failure.status) >= 500
      if (!made) throw failure
    }
  }

  async function makeReverse(link: NewRelationship) {
    try {
      await create(link)
    } catch (failure) {
      const known = exists(failure) ? findSame(await read(), link) : undefined
      if (!known) throw failure
      // What somebody wrote about it before stays, unless there is something new to say.
      const description = link.description || known.description
      await update({ relationshipId: known.id, type: link.type, description })
    }
  }

  return async (first: NewRelationship, reverse?: NewRelationship) => {
    await makeFirst(first)
    if (reverse) await makeReverse(reverse)
  }
}

const exists = (failure: unknown) => failure instanceof RequestError && failure.status === 409

/** The relationship in this direction with this label, else the only one. */
function findSame(relationships: readonly Relationship[], link: NewRelationship): Relationship | undefined {
  const ends = ['source_type', 'source_id', 'target_type', 'target_id'] as const
  const alike = relationships.filter((other) => ends.every((end) => other[end] === link[end]))
  const named = alike.find(({ type }) => type?.trim().toLowerCase() === link.type.toLowerCase())
  return named ?? (alike.length === 1 ? alike[0] : undefined)
}
