import { isSmallWord } from '@/cloud/artists/pictures/words/languages'
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import type { Errand } from '@/cloud/requests/family'
import { wishOf } from '@/frontend/lib/making/generations/wish'
import { normalizeContext } from '@/frontend/lib/records/scene'
import { isProseBook } from '@/frontend/lib/worlds/projects/books'
import { whoStandsIn } from '../prompts/known-world'

interface PanelCast {
  /** Of the pictures that were sent along, those that take part in the new one. */
  keys: string[]
  /** Whom and what it shows beside what its wish names. */
  told: string
}

/**
 * The cast of a panel's new picture, by the pictures that stand for them. It is asked for in the shape of the panel; whoever
 * changes a picture there leaves its shape as it is. The Studio sends the whole cast of a chapter along: where a panel names
 * some of these people, the others stay away from it. Whoever was added by hand is meant to be there.
 */
export function castOfPanel(call: Errand, references: readonly { key: string }[]): PanelCast | undefined {
  const { memory, prompt, settings } = call.body
  const { aspect_ratio: ratio, image_size: size } = sentRecord(settings)
  const { task, scope } = sentRecord(memory)
  const hasShape = [ratio, size].some((shape) => typeof shape === 'string' && shape !== 'auto')
  if (!hasShape || task !== 'chapter_panel_image') return undefined
  const cast = references.flatMap(({ key }) => {
    const one = whoStandsIn(call, key)
    return one ? [{ key, id: one.id, kind: one.kind, name: sentText(one.fields.name) }] : []
  })
  if (cast.length === 0 || cast.length < references.length) return undefined

  const wish = wishOf(sentText(prompt))
  const people = cast.filter(({ kind }) => kind === 'character')
  const unnamed = people.filter(({ name }) => !isNamedIn(wish, name))
  const others = unnamed.length < people.length ? unnamed : []
  const chapter = call.store.find('chapter', sentText(sentRecord(scope).chapterId))
  const usual = new Set(normalizeContext(chapter?.fields.context).characters.map(({ id }) => id))
  const place = cast.find(({ kind }) => kind === 'place')
  return {
    keys: cast.filter((one) => !others.includes(one) || !usual.has(one.id)).map(({ key }) => key),
    told: [...others.filter(({ id }) => !usual.has(id)), ...(place ? [place] : [])]
      .map(({ name }) => `\n${name}`)
      .join(''),
  }
}

/** "Her grandmother" is Grandmother Ilse, but not everything that has a "the" is The Keeper. */
function isNamedIn(wish: string, name: string): boolean {
  const [said, names] = [wordsOf(wish), wordsOf(name)]
  return names
    .filter((word) => names.length === 1 || !isSmallWord(word))
    .some((word) => said.includes(word) || said.includes(`${word}s`))
}

const wordsOf = (text: string): string[] => text.toLowerCase().match(/[\p{L}\p{N}]+/gu) ?? []

/** Pictures for a comic are drawn like one, unless another look is asked for. */
export function lookOfBook({ store, body }: Errand): string {
  const { format } = store.find('book', sentText(body.projectId))?.fields ?? {}
  return typeof format === 'string' && !isProseBook(format) ? `\n${format} style` : ''
}
