/*
 * Answers the Studio's requests to check a story against its world. The prompts all lead to one
 * function, which picks the scripts that belong to what is open, has them compared with the
 * world's records, and lists each contradiction with a link to its place.
 */
import { ofKind } from '@/cloud/writing/story-facts'
import { storyProblems } from '@/cloud/writing/story-problems'
import { linkTo } from '@/cloud/writing/studio-address'
import { inLines } from '../world/tell-about'
import { type Asked, prompt, promptsAbout } from './studio-prompt'

const most = 8

/**
 * The first two patterns hold only where a chapter or a book is open. The last has no such limit,
 * so checkStory has to cope with other kinds too.
 */
export const continuityPrompts = [
  ...promptsAbout(
    ['chapter', 'book'],
    [
      prompt(
        /^Read (?:this chapter|chapter \d+), “.*”, of .+ against the rest of the book\./,
        'counted',
        checkStory,
      ),
      prompt(/^Read the pages of “.*” in “.*” against the story so far\./, 'counted', checkStory),
    ],
  ),
  prompt(/^Review continuity in .+\. Explain any gaps before proposing changes\.$/, 'counted', checkStory),
]

/** Whatever contradicts what is written of the world, with the sentence in which it stands. */
function checkStory({ world, about, store }: Asked) {
  // A chapter is checked alone and a book by its own chapters. Anything else, a movie included,
  // takes in the scenes and chapters of the whole world.
  const works =
    about.kind === 'chapter'
      ? [about]
      : ofKind(world, 'scene', 'chapter').filter(
          ({ parentId }) => about.kind !== 'book' || parentId === about.id,
        )
  const written = works.filter(({ script }) => script.trim())
  const found = storyProblems(world, written).map(
    ({ problem, text, work, place }) => `${problem}: “${text}” (${linkTo(work, store)}${place})`,
  )
  // Repeats go first and the cut comes after, so they don't use up places: of twelve findings with
  // three repeats, nine remain and eight are shown.
  const lines = [...new Set(found)].slice(0, most)
  if (written.length === 0)
    return { content: `Nothing is written in ${linkTo(about, store)} yet, so nothing contradicts itself.` }
  // A single script is named by its link, several only by their number.
  const what = written.length === 1 && written[0] ? linkTo(written[0], store) : `${written.length} scripts`
  return {
    content:
      lines.length > 0
        ? `In ${what}, this doesn’t match what you wrote of the world:\n\n${inLines(lines)}`
        : `I compared the names, eyes and hair in ${what} with what you wrote of the world, and all of them match. Whether the events agree, only a reader can tell.`,
  }
}
