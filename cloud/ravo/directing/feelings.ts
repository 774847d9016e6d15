/*
 * Turns words for a mood into a direction and a sentence that says why. A table pairs patterns
 * with both, and directionOfFeeling returns the first row that fits, once the words are short
 * enough or ask for a mood. Otherwise it returns undefined. The patterns heed case and expect
 * lower case.
 */
import type { TechniqueDirection } from '@/cloud/films/shots/technique-catalogue'

const slowly = (path: 'dolly_in' | 'dolly_out'): TechniqueDirection['movement'] => ({
  path: { key: path },
  speed: { key: 'slow' },
  behavior: { key: 'smooth' },
})
/**
 * One object serves two rows of the table, so changing it in place would change both.
 */
const still: TechniqueDirection['movement'] = { path: { key: 'static' }, behavior: { key: 'locked' } }

/** How a feeling is usually filmed. */
const feelings: readonly (readonly [words: RegExp, direction: TechniqueDirection, why: string])[] = [
  [
    /\b(?:tens|dramat|threat|menac|danger|uneas|sinister|suspens)/,
    { movement: slowly('dolly_in'), lighting: { key_quality: { key: 'hard' }, contrast: { key: 'high' } } },
    'Slowly nearer, out of hard shadows: something is about to happen.',
  ],
  [
    /\b(?:tender|gentle|intimate|loving|romantic|warmth)/,
    {
      framing: 'close_up',
      lens: { depth_intent: { key: 'shallow' } },
      lighting: { key_quality: { key: 'soft' } },
    },
    'Near, soft, and nothing else in focus: only this face counts.',
  ],
  [
    /\b(?:funn|comic|playful|light ?hearted|absurd)/,
    { framing: 'full', movement: still, lighting: { contrast: { key: 'low' } } },
    'The whole figure in a still picture leaves the joke its room.',
  ],
  [
    /\b(?:lonel|lost|sad|melanchol|abandoned|forlorn)/,
    { framing: 'wide', angle: { key: 'high' }, movement: slowly('dolly_out') },
    'From afar and above, a figure looks small.',
  ],
  [
    /\b(?:hopeful|proud|heroic|brave|powerful|triumph|confident)/,
    { angle: { key: 'low' }, lighting: { key_quality: { key: 'soft' } } },
    'Seen from below in soft light, somebody grows.',
  ],
  [
    /\bcinematic/,
    { lens: { depth_intent: { key: 'shallow' } }, lighting: { contrast: { key: 'high' } } },
    'A blurred background and deep shadows are what people know from the cinema.',
  ],
  [
    /\b(?:calm|quiet|peaceful)/,
    { movement: still, lighting: { key_quality: { key: 'soft' } } },
    'Nothing moves but what happens.',
  ],
  [
    /\b(?:hectic|urgent|frantic|chaotic|panic)/,
    { movement: { path: { key: 'handheld' }, speed: { key: 'fast' } } },
    'A camera that is carried and hurries has no time either.',
  ],
]

/**
 * Needed in longer sentences, where a word for a feeling may belong to the story.
 */
const wished = /\b(?:make|more|feel|feels|feeling|mood|tone|play)\b/

/** "Make it more tense." Where a feeling is only mentioned on the way, nobody asks for it. */
export function directionOfFeeling(said: string): { direction: TechniqueDirection; why: string } | undefined {
  // Up to four words pass as they are: "sad and quiet" counts. "She walks through the calm house"
  // has six and no word of wishing, so it is passed over, while "make the whole scene feel calm"
  // gets through.
  const isShort = said.split(' ').length <= 4
  if (!isShort && !wished.test(said)) return undefined
  // The order of the rows settles mixed feelings: "sad but hopeful" takes the row for "sad", wide
  // and from above. With no match, both parts are undefined.
  const [, direction, why] = feelings.find(([words]) => words.test(said)) ?? []
  return direction && why ? { direction, why } : undefined
}
