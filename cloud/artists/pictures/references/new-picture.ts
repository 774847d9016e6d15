import { readIdea } from '../idea'
import { findFirst } from '../words/find-words'
import { pronouns } from '../words/people'
import { poses } from '../words/poses'

/** Whether a wish tells whom or what it wants to see, as "a woman feeds the gulls" does, and not "warmer light". */
export function tellsNewPicture(wish: string): boolean {
  const idea = readIdea(wish, 0, 0)
  const { people, animals, things, landmarks, settings, framing, angle } = idea
  return (
    [people, animals, things, landmarks, settings].some((found) => found.length > 0) ||
    framing !== undefined ||
    angle !== undefined ||
    findFirst(poses, idea.wish) !== undefined ||
    pronouns.test(idea.wish)
  )
}
