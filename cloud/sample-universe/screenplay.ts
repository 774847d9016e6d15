/*
 * Holds the film as plain data: its record, its scenes with their scripts, the shots drawn for
 * them and the edits suggested for it. The parts hang together by text alone. Storyboards are
 * keyed by scene title, their shots follow the order of the script's panels, and the suggestions
 * quote panel titles. Whoever renames a scene or a panel therefore has to search for the old name
 * here and in sample-media.ts, because no type checks it.
 */
import type { characters, items, places } from './story-world'

/**
 * Words instead of ids, because the records don't exist yet when this is written down;
 * `castContext` swaps them for ids later.
 */
export interface SampleScene {
  /**
   * Also the key to the scene's storyboard and to its media in `mediaOf`.
   */
  title: string
  description: string
  /** The script, panel by panel; without one, the scene waits for its author. */
  script?: string
  /**
   * Set on the two scenes that have entries in `storyboards`.
   */
  isApproved?: boolean
  /**
   * Typed by the keys of the story's world, so a misspelt word already fails when types are
   * checked. The import is of types only and loads nothing at run time.
   */
  characters: (keyof typeof characters)[]
  places: (keyof typeof places)[]
  items: (keyof typeof items)[]
}

/**
 * `mediaOf` has an entry `movie` with the poster, the stills and the clips.
 */
export const movie = {
  name: 'The Hundredth Lamp',
  description: `A lamplighter finds one lamp too many, and beneath it a woman who has her face, her coat and the mother she lost.

A short film for one street, two actresses (or one) and a box of matches.`,
  format: 'short',
  status: 'active',
  tone: 'intimate',
  target_length: 'short',
  audience: 'general',
  narrative_structure: 'linear',
  themes: ['memory', 'grief', 'choice'],
}

/**
 * In a script each panel begins with a numbered heading, followed by its duration and then by
 * prose or speech, where a name in capitals stands on the line above the words. Numbers start
 * again at 1 in every scene. The durations add up per scene: “Ninety-nine” has 4, 5 and 4 seconds,
 * which makes 13.
 */
export const scenes: SampleScene[] = [
  {
    title: 'Ninety-nine',
    description: 'Tove lights the Row and counts. Something counts along.',
    isApproved: true,
    characters: ['tove'],
    places: ['row'],
    items: ['scarf'],
    script: `# Panel 1: The Row at dusk
Duration: 4s
It has stopped raining. The Row is empty, and the wet stones hold every lamp a second time. Somebody, not far away, is counting.

# Panel 2: The count
Duration: 5s
TOVE stands in the middle of the street, one hand on her hip, and looks from lamp to lamp. Behind a pane, for a breath, two people dance.

TOVE
Ninety-seven. Good evening, you two.

# Panel 3: The wrong shadow
Duration: 4s
She lights the last one and turns for home. Her shadow stays where it is.

TOVE
Ninety-nine.

A VOICE (off)
A hundred.`,
  },
  {
    title: 'One too many',
    description: 'There is a lamp at the corner where there has never been a lamp.',
    isApproved: true,
    characters: ['tove', 'milo'],
    places: ['row'],
    items: ['lamp', 'barrel'],
    script: `# Panel 1: The corner
Duration: 5s
The lamp stands by the cooper’s barrel as if it had always stood there. TOVE lays a hand on the iron and takes it away again. Warm.

# Panel 2: The sketchbook
Duration: 6s
MILO sits on the barrel and doesn’t look up from his drawing.

MILO
It’s late. I expected it in June.

He turns the book round. The corner, the barrel, the lamp. The date on the page is the third of March.

# Panel 3: The match
Duration: 4s
TOVE takes a match from her right pocket.

MILO
You never use that pocket.`,
  },
  {
    title: 'The woman in my coat',
    description: 'As long as one match burns, Tove talks to the life that she didn’t get.',
    characters: ['tove', 'vesper'],
    places: ['row', 'violet'],
    items: ['lamp', 'barrel'],
    script: `# Panel 1: Light
Duration: 3s
The street turns violet. VESPER stands beneath the lamp, hands in her pockets, the way one waits for a sister.

# Panel 2: Small talk
Duration: 8s
VESPER
You got thin.

TOVE
You got—

VESPER
Happy. You can say it.

# Panel 3: The offer
Duration: 6s
VESPER
Put out forty-one. You’ll forget that she ever left. I’ll have somewhere to go. And she gets to come home.

The match burns down to TOVE’s fingers.`,
  },
  {
    title: 'Under lamp forty-one',
    description: 'Tove goes where she hasn’t been for eleven years, and it is raining there.',
    characters: ['tove'],
    places: ['rain'],
    items: ['scarf'],
  },
  {
    title: 'The last match',
    description: 'One match is left, and nobody has written yet how this ends.',
    characters: ['tove', 'vesper', 'milo'],
    places: ['row', 'violet'],
    items: ['lamp', 'scarf'],
  },
]

/**
 * A file that fills a shot, either as the moving clip or as the still it starts from.
 */
interface SampleTake {
  media: string
  role: 'clip_candidate' | 'start_frame'
}

/**
 * For videos; the name has to be one of `sampleFiles`, as those are the files that get stored.
 */
const clip = (media: string): SampleTake => ({ media, role: 'clip_candidate' })
/**
 * For still pictures. A shot may have a frame and a clip, as the third of “Ninety-nine” does, or
 * just one of them.
 */
const frame = (media: string): SampleTake => ({ media, role: 'start_frame' })

/** The storyboards, each with the approved Takes of its shots, one shot for each panel of the scene's script. */
export const storyboards: Record<string, SampleTake[][]> = {
  'Ninety-nine': [
    [clip('row-at-dusk.mp4')],
    [clip('follow-the-lamplighter.mp4')],
    [frame('board-wrong-shadow.webp'), clip('the-wrong-shadow.mp4')],
  ],
  'One too many': [
    [frame('board-something-is-off.webp'), clip('someone-waits.mp4')],
    [clip('the-sketchbook.mp4')],
    [clip('the-last-match.mp4')],
  ],
}

/** Begun after the film was first put together, and still without clips. */
export const laterStoryboards: typeof storyboards = {
  'The woman in my coat': [[frame('film-still.webp')]],
}

/** What was suggested for the film's edit. */
export const suggestions: { instruction: string; isDismissed?: boolean }[] = [
  { instruction: 'Start with “The count”', isDismissed: true },
  { instruction: 'Dissolve from “The wrong shadow” to “The corner”, and remove “The sketchbook”' },
]
