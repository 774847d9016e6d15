/*
 * Answers four questions about a comic from the pages and the script of one chapter. Each answer
 * starts from the placed panels in reading order, joined to the passage of script they came from.
 * Two measure those panels by size and by spoken words, one drafts dialogue between characters of
 * the world, and one proposes a layout for a page. Apart from the layout, which takes its page
 * number from the question itself, they narrow the panels to the page named in the place where the
 * question was asked. A chapter without panels gets advice on what to do first.
 */
import { sentText } from '@/cloud/records/sent-values'
import { draftText } from '@/cloud/writing/draft-text'
import type { WorldRecord } from '@/cloud/writing/read-world'
import { speaksOf } from '@/cloud/writing/speaks-of'
import { spokenLines } from '@/cloud/writing/spoken-lines'
import { ofKind } from '@/cloud/writing/story-facts'
import { linkTo } from '@/cloud/writing/studio-address'
import { writeDialogue } from '@/cloud/writing/write-comic-script'
import {
  getPanelReadingOrder,
  getPanelScript,
  panelDisplayName,
  readingDirectionForFormat,
} from '@/frontend/lib/books/pages/panels'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { isProseBook } from '@/frontend/lib/worlds/projects/books'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { AskBack } from '../ask-back'
import { inLines } from '../world/tell-about'
import { chapterOf } from './of-prose'
import { bookOf } from './page-kind'
import { type Asked, prompt, promptsAbout } from './studio-prompt'

/**
 * The number captured by the last pattern is what pagePlan reads as `asked.words[0]`; the fixed
 * questions have no such words, so their answers go by `question.place`.
 */
export const comicPrompts = promptsAbout(
  ['book', 'chapter'],
  [
    prompt('Which panel carries the most weight here?', 'counted', heaviestPanel),
    prompt('How could the page turn land harder?', 'drafted', pageTurn),
    prompt('Write dialogue for the selected panel', 'drafted', panelDialogue),
    prompt(/^Suggest how to lay out page (\d+) of “/, 'drafted', pagePlan),
  ],
)

interface ShownPanel {
  page: number
  number: number
  /** As the Studio calls it. */
  label: string
  /** Its share of the page, from 0 to 1. */
  share: number
  title: string
  script: string
}

/** The panels of the chapter as they are read, each with what the script says of it. */
function panelsOf(asked: Asked): ShownPanel[] {
  // Script and pages come from two records of the same chapter: the world's record holds the
  // script, the stored one the pages. Where a book has no chapter with words, the id of what was
  // asked about is tried instead, and finding no chapter gives an empty list.
  const { store } = asked
  const chapter = store.find('chapter', chapterOf(asked)?.id ?? asked.about.id)
  if (!chapter) return []
  const written = parsePanelScript(chapterOf(asked)?.script ?? '')
  // The book's format decides the reading direction, and the panel numbers follow from it, so it
  // has to be known before any page is put in order.
  const direction = readingDirectionForFormat(sentText(bookOf(chapter, store)?.fields.format))
  return ((chapter.fields.pages ?? []) as ChapterPage[]).flatMap((page, at) =>
    getPanelReadingOrder(page, direction).map(({ layer, number }) => {
      // A layer without a source index looks up -1, which no array holds. Its title is then empty
      // and its script is whatever the layer itself carries.
      const panel = written[layer.settings.sourcePanelIndex ?? -1]
      // Pages count from 1 in the order they are stored. A panel of 600 by 400 on a page of 1200
      // by 800 has a share of 240,000 / 960,000, which is 0.25.
      return {
        page: at + 1,
        number,
        label: panelDisplayName(layer, number),
        share: (layer.width * layer.height) / (page.widthPx * page.heightPx),
        title: panel?.headerTitle ?? '',
        script: panel?.body ?? getPanelScript(layer),
      }
    }),
  )
}

/** "… / Page 2 / Panel 3" */
function openPanels({ question }: Asked, panels: readonly ShownPanel[]): ShownPanel[] {
  // Where the place names no page, this is NaN. NaN equals no page number, so the filter below
  // finds nothing and all panels of the chapter are returned.
  const page = Number(/\bPage (\d+)/.exec(question.place)?.[1])
  const onPage = panels.filter((panel) => panel.page === page)
  return onPage.length > 0 ? onPage : [...panels]
}

const lowered = (word: string) => word.toLowerCase()
const nameOf = ({ page, number, title }: ShownPanel) =>
  `Page ${page}, panel ${number}${title ? ` “${title}”` : ''}`
const percent = (share: number) => `${Math.round(share * 100)} %`

const noPages = ({ about, store }: Asked) => ({
  content: `${linkTo(about, store)} has no panels on its pages yet. Lay out its script first, or say “Generate this chapter” where it is open.`,
})

function heaviestPanel(asked: Asked) {
  // The panels stay in reading order, because `toSorted` works on a copy. Of equal panels the
  // earlier one therefore comes first in both rankings below.
  const panels = openPanels(asked, panelsOf(asked))
  const [first, second] = panels.toSorted((one, other) => other.share - one.share)
  if (!first) return noPages(asked)
  // The largest panel has to beat the second by at least 15 % to count as the heaviest. With 0.30
  // against 0.28 the limit is 0.322, so the page is even; with 0.40 against 0.30 it is 0.345, and
  // the first one wins. A lone panel has no second and always wins.
  const isEven = second && first.share < second.share * 1.15
  // The panel with the most words is mentioned only from eight words on, and only if it isn't the
  // panel with the largest share. Comparing with `!==` works because sorting keeps the same
  // objects.
  const talk = panels.toSorted((one, other) => wordsIn(other) - wordsIn(one))[0]
  const lines = [
    isEven
      ? `By size, none: the largest panels take ${percent(first.share)} of their page each. Make one larger, and the eye stops there.`
      : `${nameOf(first)}: it takes ${percent(first.share)} of the page.`,
    talk &&
      wordsIn(talk) > 7 &&
      talk !== first &&
      `Most is said in ${nameOf(talk).replace(/^P/, 'p')}: ${wordsIn(talk)} words.`,
  ].filter((line): line is string => Boolean(line))
  return { content: inLines(lines) }
}

/**
 * Counts only what is spoken, not the description around it. Words are split at white space, so
 * “Wait, who is there?” has four.
 */
const wordsIn = ({ script }: ShownPanel) =>
  spokenLines(script).reduce((sum, { text }) => sum + text.split(/\s+/).length, 0)

function pageTurn(asked: Asked) {
  const panels = panelsOf(asked)
  if (panels.length === 0) return noPages(asked)
  // Without a page in the place, or with one that has no panels, this is the first page that has
  // some.
  const page = openPanels(asked, panels)[0]?.page ?? 1
  // Reading order matters here: the last panel of this page is what the reader sees before
  // turning, and the first of the next page is what meets them.
  const last = panels.findLast((panel) => panel.page === page)
  const next = panels.find((panel) => panel.page === page + 1)
  if (!last || !next)
    return {
      content:
        'Nobody turns here: it is the last page. End it on a question, and they wait for the next chapter.',
    }
  // A question mark, an ellipsis or a long dash in the script counts as an open ending. All three
  // are looked for in the whole text of the panel, description included.
  const ending = /\?|…|—/.test(last.script)
    ? `${nameOf(last)} leaves something open already. Keep it small, so that the turn answers it.`
    : `${nameOf(last)} closes its moment. Let it end on a question, a look or a sound whose cause nobody sees.`
  // The panel after the turn needs more than 45 % of its page to count as a landing. At 0.5 it is
  // praised; at exactly 0.45 it is asked to grow.
  const landing =
    next.share > 0.45
      ? `${nameOf(next)} has ${percent(next.share)} of its page: that is a good landing.`
      : `${nameOf(next)} has only ${percent(next.share)} of its page. Give it half, and the turn lands.`
  return { content: inLines([ending, landing]) }
}

function panelDialogue(asked: Asked) {
  const { question, world } = asked
  const panels = openPanels(asked, panelsOf(asked))
  // The last part of the place is compared with the panel's label: “… / Page 2 / Panel 3” gives
  // “Panel 3”. Narrowing to the open page comes first, so a panel of the same label on another
  // page isn't taken instead.
  const label = question.place.split(' / ').at(-1)?.trim() ?? ''
  const panel = panels.find((one) => one.label === label)
  if (!panel) throw new AskBack('Select a panel on the page first, so that I know which one you mean.')
  const people = ofKind(world, 'character').filter((person) =>
    speaksOf(`${panel.title} ${panel.script}`, person),
  )
  // If the script names nobody from the world, its first two characters speak. A cast of one keeps
  // one line, a larger one up to three. The leading article of the title is lowered, so that “The
  // Lamp” becomes “the Lamp” within a sentence.
  const cast = people.length > 0 ? people : ofKind(world, 'character').slice(0, 2)
  // A bubble has room for a breath.
  const lines = dialogueOf(cast, panel.title.replace(/^(?:The|An?) /, lowered), asked).slice(
    0,
    cast.length > 1 ? 3 : 1,
  )
  return { content: `For ${nameOf(panel).replace(/^P/, 'p')}:\n\n${lines.join('\n\n')}` }
}

/** A few lines between those who are in a panel, or else between the first of the universe. */
function dialogueOf(cast: readonly WorldRecord[], subject: string, { world, store }: Asked): string[] {
  const people = cast.length > 0 ? cast : ofKind(world, 'character').slice(0, 2)
  const names = people.map(({ name }) => name)
  // The seed is the length of the subject, so the same title gives the same seed each time.
  return writeDialogue(names, subject, (wish) =>
    draftText(wish, { universe: world.universe, seed: subject.length }, store),
  )
}

/**
 * Each spoken word counts as much as four more characters, since bubbles take room of their own. A
 * script of 100 characters with 10 spoken words weighs 140.
 */
const weight = (panel: ShownPanel) => panel.script.length + wordsIn(panel) * 4

/** The page's own part of the script, with room by what happens in it. Nothing on the page changes. */
function pagePlan(asked: Asked) {
  const page = Number(asked.words[0])
  // Panels without a script say nothing about the page and are left out. If none remain, the next
  // unplaced part of the script is planned instead.
  const own = panelsOf(asked).filter((panel) => panel.page === page && panel.script)
  const panels = own.length > 0 ? own : nextPanels(asked)
  const book = bookOf(asked.store.find(['book', 'chapter'], asked.about.id), asked.store)
  // Checked before the empty case below, or a book of prose would be told to start with three
  // panels.
  if (book && isProseBook(sentText(book.fields.format))) {
    return {
      content: `The pages of ${linkTo(book, asked.store)} hold text and no panels. A picture could still open the chapter: say “Draw …”.`,
    }
  }
  if (panels.length === 0) {
    return {
      content:
        'The script has nothing for this page yet. Three panels are a good start: where we are, what changes, and whom it touches.',
    }
  }
  const largest = panels.toSorted((one, other) => weight(other) - weight(one))[0]
  const lines = panels.map((panel, at) => {
    // Takes the first sentence of what is shown. Lines that begin with `**` are dropped first, and
    // the split keeps the closing mark: “**MARA:** Wait.”, then “Rain falls. She turns.” leaves
    // “Rain falls.”
    const [shown = ''] = panel.script
      .replace(/^\*\*.*$/gm, '')
      .trim()
      .split(/(?<=[.!?])\s/)
    const said = spokenLines(panel.script).length
    const place =
      said === 0 ? 'No words.' : said === 1 ? 'One bubble at the top.' : `${said} bubbles, from the top down.`
    return `${at + 1}. **${panel.title || `Panel ${at + 1}`}**${panel === largest ? ' (the largest)' : ''}: ${shown} ${place}`
  })
  return {
    content: `${panels.length === 1 ? 'One panel' : `${panels.length} panels`}:\n\n${lines.join('\n')}`,
  }
}

/** What of the script no page shows yet. */
function nextPanels(asked: Asked): ShownPanel[] {
  // The number of placed panels is used as the position in the script to go on from. With five
  // placed, the sixth to the ninth passage are returned. Page 0 and share 0 mark them as being on
  // no page, as real pages begin at 1.
  const placed = panelsOf(asked).length
  const written = parsePanelScript(chapterOf(asked)?.script ?? '').slice(placed, placed + 4)
  return written.map(({ headerTitle, body }, at) => ({
    page: 0,
    number: at + 1,
    label: '',
    share: 0,
    title: headerTitle,
    script: body,
  }))
}
