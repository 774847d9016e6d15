/*
 * Holds the two books of the sample universe as plain data: a handbook in prose and a comic in
 * panels. Nothing here is stored or sent; the list at the end is what others take. The two differ
 * on purpose in what they fill in: the handbook has a kept version and a proposed chapter, the
 * comic has a cast and pictures for its panels. The texts are template literals, so every line
 * break and every space at the start of a line belongs to the text.
 */
import { defaultChapterDesign } from '@/frontend/lib/books/pages/chapter-styles'
import { type BookDesign, DEFAULT_BOOK_DESIGN } from '@/frontend/lib/records/book-design'
import type { SampleCast } from './sample-world'

/**
 * Format, status, tone, length and audience are plain strings, so the compiler won’t catch a
 * misspelt value. Only the design is checked against a type of its own.
 */
interface SampleBook {
  name: string
  description: string
  format: string
  status: string
  tone: string
  target_length: string
  audience: string
  book_design: BookDesign
  /** A version that is kept beside the working copy. */
  version?: string
  /** The name under which its pictures are listed. */
  media: string
  /**
   * The position in the list is the order of the chapters. `proposed` holds the whole text of a
   * chapter and not just the changes, so what should stay the same has to be repeated in it.
   */
  chapters: {
    title: string
    description: string
    text: string
    /** A version by the assistant that waits for a decision. */
    proposed?: string
    /**
     * Lists keys such as `tove`, not the names that people read.
     */
    cast?: SampleCast
    /** The pictures of its panels. */
    art?: string[]
  }[]
}

/**
 * Of the three chapters, only the second has a proposal. It rewrites the advice for the second
 * case, adds a paragraph about children and words the last note a little differently; the rest
 * repeats the working text, so that a comparison shows both kept and changed passages. The text
 * must stay flush left, since indenting it with the code would indent the paragraphs.
 */
const handbook: SampleBook = {
  media: 'book',
  name: 'Rules for Lamplighters',
  description:
    'The handbook of the Lamp Office, with notes that Tove’s mother wrote in its margins. The notes get longer towards the end.',
  format: 'book',
  status: 'development',
  tone: 'intimate',
  target_length: 'medium',
  audience: 'general',
  book_design: DEFAULT_BOOK_DESIGN,
  version: 'For the ledger keeper',
  chapters: [
    {
      title: 'Of the first lamp',
      description: 'How to begin an evening, and whom to greet.',
      text: `Begin at the bakery. The first lamp is the one that knows you best, so be polite to it.

Raise the pole slowly. A flame that is startled forgets its last hour, and somebody in this town is always living in that hour.

“Don’t hurry past number three,” says the margin, in green ink. “An old man sits there from six to half past, and his wife sits with him as long as it is lit. You will want to look away. Don’t. Say good evening to both.”

When the wick has taken, wait for one breath. Then count aloud. The Office holds that counting prevents mistakes. The lamps hold, I believe, that it is a kind of prayer.`,
    },
    {
      title: 'Of wind, and of questions',
      description: 'What to do when a lamp goes out, and when a child asks why.',
      text: `Wind is no excuse. In Emberlane a lamp goes out for one of three reasons: it has been neglected, it has been asked to, or nobody is left who would miss it.

In the first case, apologise and light it again. In the second, report to the ledger keeper. In the third, stand there a while. You are now the person who misses it. It will light.

“My daughter asked me today whether a lamp can remember something that hasn’t happened,” says the margin. “I told her no. Then I went back to forty-one and looked, and I have to think about that answer.”`,
      proposed: `Wind is no excuse. In Emberlane a lamp goes out for one of three reasons: it has been neglected, it has been asked to, or nobody is left who would miss it.

In the first case, apologise and light it again. In the second, write down the hour and who was asking, and take both to the ledger keeper before breakfast. In the third, stand there a while. You are now the person who misses it. It will light.

Children will ask why. Tell them the truth, but tell it slowly, and let them hold the pole.

“My daughter asked me today whether a lamp can remember something that hasn’t happened,” says the margin. “I told her no. Then I went back to number forty-one and looked, and now I have to think about that answer.”`,
    },
    {
      title: 'Of number forty-one',
      description: 'This page of the handbook has been cut out. The margin is still there.',
      text: `If you are reading this, you have found what is left of the page, and you are as stubborn as I am.

I didn’t leave. I want you to know that first.`,
    },
  ],
}

/**
 * `addProductions` picks the first book whose format is `comic` and plans a production for it, so
 * with another format here that run would be left out. The single chapter writes each panel as a
 * heading with its number, a line on what is seen, and then the lettering, with the speaker or
 * CAPTION in bold. There are seven panels and seven pictures in the same order, so a panel that is
 * added, moved or removed needs the same change in `art`.
 */
const comic: SampleBook = {
  media: 'comic',
  name: 'Milo Draws the Dark',
  description: 'A comic in a borrowed ledger. Milo sells copies for one biscuit each.',
  format: 'comic',
  status: 'idea',
  tone: 'whimsical',
  target_length: 'short',
  audience: 'general',
  book_design: defaultChapterDesign('comic'),
  chapters: [
    {
      title: 'The Lamp That Was Late',
      description: 'Milo waits for a lamp that he has already drawn.',
      cast: { characters: ['milo', 'tove'], places: ['row'], items: [] },
      text: `# Panel 1: March
Milo sits on a bench and draws an empty corner. On his paper, there is a lamp.
**CAPTION:** This is the corner. This is the lamp. One of us is early.

# Panel 2: June
The same corner, the same Milo. Longer trousers. Still no lamp.
**MILO:** You said June.

# Panel 3: October
The lamp is there. Milo looks as if he hadn’t waited.
**CAPTION:** It said sorry. I said it was all right.

# Panel 4: November
Milo walks home. All lamps are lit, save one in the distance.
**CAPTION:** Next door it is still dark. I have a new pencil.

# Panel 5: December
Tove stands in the snow with the last lamp of the evening. Behind her, the whole street is lit.
**TOVE:** Early enough for you?

# Panel 6: The edge of the page
Milo walks towards us, ledger in hand, until he has to step over the frame.
**MILO:** I need more paper.

# Panel 7: A loose sheet
Not quite straight, and in pencil: himself, waiting.`,
      art: [
        'comic-march.webp',
        'comic-june.webp',
        'comic-october.webp',
        'comic-november.webp',
        'comic-first-snow.webp',
        'comic-december.webp',
        'milo-pencil-study.webp',
      ],
    },
  ],
}

/**
 * Both constants are declared as `SampleBook`, so optional fields such as `version` can be read
 * from either entry, even though the comic has none.
 */
export const books = [handbook, comic]
