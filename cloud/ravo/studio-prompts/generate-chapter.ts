/*
 * Takes a comic chapter from its summary to pictures that are ready to be ordered. It finds the
 * book and the chapter, writes a script and lays out pages where these are missing, then collects
 * the panels without art and offers models to draw them. Each step builds on the one before: the
 * layout is made from the script, and the pictures from both. Prose books are turned away with a
 * link to their text.
 */
import { pagesOf, panelPictures } from '@/cloud/books/panel-pictures'
import { sentText } from '@/cloud/records/sent-values'
import type { StoredRecord } from '@/cloud/records/store'
import { draftText } from '@/cloud/writing/draft-text'
import { speaksOf } from '@/cloud/writing/speaks-of'
import { ofKind } from '@/cloud/writing/story-facts'
import { linkTo, nameOf, studioAddress } from '@/cloud/writing/studio-address'
import { withinSentence, writeComicScript } from '@/cloud/writing/write-comic-script'
import { getPanelReadingOrder } from '@/frontend/lib/books/pages/panels'
import { isProseBook } from '@/frontend/lib/worlds/projects/books'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { AskBack } from '../ask-back'
import { offerModels } from '../pictures/offer-models'
import type { Reply } from '../rule'
import { type Asked, prompt, type StudioPrompt } from './studio-prompt'

/**
 * The long prompt carries the ids of book and chapter as its two groups. The short one has none,
 * so it fills in the same two words from the open chapter, in the same order.
 */
export const chapterPrompts: StudioPrompt[] = [
  prompt(
    /^Generate the (?:comic|manga) chapter “.*” in “.*”\. Use universe ID \S+, project ID (\S+), and chapter ID ([\w-]+)\./,
    'card',
    generateChapter,
  ),
  {
    ...prompt('Generate this chapter', 'card', (asked) =>
      generateChapter({ ...asked, words: [asked.about.parentId ?? '', asked.about.id] }),
    ),
    about: ['chapter'],
  },
]

/** Writes, lays out and has drawn whatever a chapter lacks. What is there already stays as it is. */
async function generateChapter(asked: Asked): Promise<Reply> {
  const { words, hands, store, world } = asked
  const [bookId = '', chapterId = ''] = words
  const book = store.find('book', bookId)
  const chapter = store.find('chapter', chapterId)
  // The ids come from a text, so the chapter must also belong to the book that is named with it.
  // Otherwise nothing is written.
  if (!book || chapter?.parentId !== book.id) throw new AskBack('I can’t find this chapter any more.')
  if (isProseBook(sentText(book.fields.format))) {
    return {
      content: `I lay out and draw chapters of comics and manga. ${linkTo(chapter, store)} is told in prose: open [its text](${studioAddress(chapter, store)}/write), and choose “Write with Ravo” there.`,
    }
  }
  const ids = { universe_id: book.universeId, project_id: book.id, chapter_id: chapter.id }
  const known = world.records.find(({ id }) => id === chapter.id)?.script.trim() ?? ''
  // What was there is settled before either tool runs. The answer below needs these flags as they
  // were at the start, to tell what was done now from what stood already.
  const { script, hasScript, hasPages } = hands.decide(() => ({
    script: known || newScript(chapter, book, asked),
    hasScript: known !== '',
    hasPages: pagesOf(chapter).length > 0,
  }))
  if (!hasScript) await hands.use('write_chapter_script', { ...ids, content: script }, 'Write the script')
  if (!hasPages) await hands.use('lay_out_chapter', { ...ids, body: script }, 'Lay out the pages')

  // Read again, because the layout may have changed the stored chapter. Panels counted on the
  // earlier record could lack the new pages.
  const laidOut = store.find('chapter', chapter.id) ?? chapter
  const pages = pagesOf(laidOut)
  // Panels with art are left out, so asking a second time offers only what is still missing.
  const pictures = hands.decide(() =>
    panelPictures(laidOut, book, script).flatMap(({ hasArt, picture }) => (hasArt ? [] : picture)),
  )
  const done = [
    !hasScript && `wrote a script of ${counted(parsePanelScript(script).length, 'panel')}`,
    !hasPages && `laid it out on ${counted(pages.length, 'page')}`,
  ].filter(Boolean)
  const told =
    done.length > 0 ? `I ${done.join(' and ')}` : 'Its script and pages stand already, and stay as they are'
  const content = `${linkTo(laidOut, store)}: ${told}.`
  // Nothing to draw can mean two things. With six panels and none bare, the chapter is finished;
  // with two bare, it says “4 of 6 panels have pictures”, as the script gives nothing for the
  // rest.
  if (pictures.length === 0) {
    const panels = pages.flatMap((page) => getPanelReadingOrder(page))
    const bare = panels.filter(({ hasArt }) => !hasArt).length
    const state =
      panels.length > 0 && bare === 0
        ? 'Every panel has its picture. Read it once from the first page.'
        : `${panels.length - bare} of ${counted(panels.length, 'panel')} ${panels.length - bare === 1 ? 'has a picture' : 'have pictures'}. The script has nothing more to draw.`
    return { content: `${content} ${state}` }
  }
  const wait =
    pictures.length === 1
      ? 'One panel waits for its picture'
      : `${pictures.length} panels wait for their pictures`
  // Only a script written just now needs reading before pictures are made from it.
  const address = `${studioAddress(laidOut, store)}/script`
  const review = hasScript ? '' : ` Read [the script](${address}) first: the pictures show what stands there.`
  return {
    content: `${content} ${wait}: choose a model, and I draw.${review}`,
    ...(await offerModels(pictures, hands)),
  }
}

/**
 * Adds a plain “s”, so it suits only nouns that form their plural that way.
 */
const counted = (count: number, noun: string) => (count === 1 ? `one ${noun}` : `${count} ${noun}s`)

/** Six panels of what the chapter is to tell, with a few words between those who are in it. */
function newScript(chapter: StoredRecord, book: StoredRecord, asked: Asked): string {
  const { world, store } = asked
  const summary = sentText(chapter.fields.description)
  const story = [nameOf(chapter), summary, nameOf(book), sentText(book.fields.description)].join(' ')
  const named = ofKind(world, 'character').filter((person) => speaksOf(story, person))
  // Those whom the titles or summaries name come first, and others fill up to two. With Ann, Ben
  // and Cleo in the world and only Cleo named, the cast is Cleo and Ann. A world without
  // characters gives an empty cast.
  const cast = [...new Set([...named, ...ofKind(world, 'character')])].slice(0, 2)
  const title = withinSentence(nameOf(chapter))
  // The event is the chapter's summary. Without one, the first of the cast waits for the title, or
  // “Somebody” if there is no cast. The words themselves come from draftText, called for each wish
  // that the script writer has.
  return writeComicScript(
    {
      event: summary || `${cast[0]?.name ?? 'Somebody'} waits for ${title}.`,
      subject: title,
      cast: cast.map(({ name }) => name),
      panels: 6,
    },
    (wish, systemPrompt) => draftText(wish, { universe: world.universe, systemPrompt }, store),
  )
}
