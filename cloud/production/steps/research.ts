/*
 * Gathers the references of a book from the records of its universe: the lore of whoever matters
 * to it, the ties between them, and the names of those who have no description yet. Making the
 * step only reads and puts the text together. The cast is noted on the chapters when the step is
 * approved.
 */
import { paragraphsOf } from '@/cloud/artists/talk/sentences'
import { sentText } from '@/cloud/records/sent-values'
import { readWorld, type WorldRecord } from '@/cloud/writing/read-world'
import { speaksOf } from '@/cloud/writing/speaks-of'
import { tieInWords } from '@/cloud/writing/tie-in-words'
import { noteCast } from '../cast-of-part'
import { partsOf, type StepMaker } from '../step-maker'

const kinds = ['character', 'place', 'item']

/** Whom and what a book is about, with all that is known of them, and what nobody has told yet. */
export const research: StepMaker = {
  async make(step) {
    const { records, ties } = readWorld(step.universe, step.store)
    // Names are looked for in the titles and descriptions of the book and of this step's chapters,
    // not in written scripts.
    const told = [step.project, ...partsOf(step)]
      .map(({ fields }) => [fields.name, fields.title, fields.description].map(sentText).join('\n'))
      .join('\n')
    const all = records.filter(({ kind }) => kinds.includes(kind))
    const named = all.filter((record) => speaksOf(told, record))
    // A book that names nobody gets the first twelve records, or all of them in a smaller
    // universe. The decision below tells which of the two cases it was.
    const meant = named.length > 0 ? named : all.slice(0, 12)
    const ids = new Set(meant.map(({ id }) => id))
    // Both ends must be among the chosen. A tie from someone named to someone who isn't would
    // bring in a person the references don't show.
    const between = ties.filter(({ source, target }) => ids.has(source.id) && ids.has(target.id))
    const open = meant.filter(({ fields }) => paragraphsOf(fields.description).length === 0)
    // Sections with nothing in them are left out. If none is left, the text is empty, and the
    // review shows a summary in place of a preview.
    const text = [
      ...meant.filter((record) => !open.includes(record)).map(loreOf),
      ...(between.length > 0
        ? [
            `Who is what to whom\n${between
              .map(({ source, target, type, note }) =>
                [`- ${tieInWords(source.name, type, target.name)}`, note].filter(Boolean).join(' '),
              )
              .join('\n')}`,
          ]
        : []),
      ...(open.length > 0 ? [`Not told yet\n${open.map(({ name }) => `- ${name}`).join('\n')}`] : []),
    ].join('\n\n')
    return {
      record: () => ({
        review: {
          title: 'References',
          ...(text ? { preview: { kind: 'text', text } } : { summary: 'Nothing is told of this world yet.' }),
        },
        decisions: [
          named.length > 0
            ? 'The references are those of whom the book speaks.'
            : 'The book names nobody yet, so its references are the first of the universe.',
        ],
      }),
    }
  },

  /** From now on, each chapter knows who takes part in it. */
  approve(step) {
    for (const chapter of partsOf(step)) noteCast(chapter, step)
  },
}

const loreOf = ({ name, fields }: WorldRecord) => `${name}\n${sentText(fields.description)}`
