/*
 * Builds the front or back cover of a book as an ordinary page, from the name, picture and
 * description in its record. Layers are placed by shares of a blank page, then the book's design
 * is applied, titles are shrunk where a word would break, and letters on a picture get an outline.
 * The hash is taken last, so that it covers the finished layers and a later edit can be told from
 * it.
 */
import type { StoredRecord } from '@/cloud/records/store'
import { applyBookDesignToPage } from '@/frontend/lib/books/pages/apply-book-design'
import type { BookCoverSide } from '@/frontend/lib/books/pages/book-pages'
import { createLayer } from '@/frontend/lib/books/pages/create-layer'
import { createPage } from '@/frontend/lib/books/pages/create-page'
import { boxOn, type Place, ruleLine } from '@/frontend/lib/books/pages/ornaments'
import { text } from '@/frontend/lib/language/text'
import type { Project } from '@/frontend/lib/records/entity-records'
import type { ChapterPage, PageBackground, PageLayer, TextSettings } from '@/frontend/lib/records/page'
import { isProseBook } from '@/frontend/lib/worlds/projects/books'
import { descriptionExcerpt } from '@/frontend/lib/writing/texts/description-texts'
import { rememberMade } from './as-made'
import { bookDesignOf } from './book-look'
import { fitTitles } from './fit-titles'

/** A cover with the name and the picture of its book. */
export function makeCover(side: BookCoverSide, book: StoredRecord): ChapterPage {
  const fields = book.fields as unknown as Project
  const own = bookDesignOf(book)
  // The designs of comics know only the plain type of their pages.
  const design = isProseBook(fields.format) ? own : { ...own, headingFont: 'Bangers' }
  const isFront = side === 'front_cover'
  // Only the front of a comic has its picture as the background. Prose gets it as a framed layer,
  // and the back shows none.
  const isOnArt = isFront && Boolean(fields.profile_image) && !isProseBook(fields.format)
  // The id follows from side and book, and those of the layers from their index. Making a cover
  // again thus gives the same ids, which matter because the layers enter the hash.
  const blank = { ...createPage({ presetId: design.pagePresetId }), id: `${side}-${book.id}` }
  const page = isOnArt ? { ...blank, background: pictureBehind(fields) } : blank
  // Binds page and design, so that the functions below pass only a place: left, top, width and
  // height as shares of the page.
  const rule = (...place: Place) => ruleLine(page, design, text('Rule'), place)
  const layers = (isFront ? frontLayers(page, fields, rule) : backLayers(page, fields, rule)).map(
    (layer, index) => ({ ...layer, id: `${page.id}-${index}` }),
  )
  const name = isFront ? 'Front cover' : 'Back cover'
  const plain = fitTitles(applyBookDesignToPage({ ...page, name, layers }, design))
  // Comes after the design, so that these colours are the last ones set: letters in the colour of
  // the paper, edges in that of the ink.
  const cover = isOnArt ? withOutlinedWords(plain, design.paperColor, design.inkColor) : plain
  return rememberMade({ ...cover, metadata: { ...cover.metadata, role: side } })
}

type Rule = (...place: Place) => PageLayer

/**
 * Without a focal point the picture is centred. A focal point of 0 is kept, since only null and
 * undefined fall back to 50.
 */
const pictureOf = ({ profile_image, focal_point }: Project) => ({
  imageUrl: profile_image ?? '',
  fit: 'cover',
  imagePositionX: focal_point?.x ?? 50,
  imagePositionY: focal_point?.y ?? 50,
})

/** Behind all layers, where whoever edits the cover can exchange it. */
const pictureBehind = (book: Project): PageBackground => ({
  type: 'image',
  color: '#ffffff',
  ...pictureOf(book),
})

/** Books frame their picture; comics fill the page with it, where faces are higher than the title. */
function frontLayers(page: ChapterPage, book: Project, rule: Rule): PageLayer[] {
  // Letters are sized by the width of the page: a share of 0.1 gives 160 on a page 1600 wide,
  // before any shrinking.
  const title = (place: Place, share: number) =>
    words(page, text('Book title'), place, {
      text: book.name,
      fontSize: Math.round(page.widthPx * share),
      fontWeight: '700',
      lineHeight: 1.15,
    })
  // Without a picture the title stands between two rules: it reaches from 0.37 to 0.65 of the
  // height, and they lie at 0.3 and 0.7.
  if (!book.profile_image) {
    return [rule(0.2, 0.3, 0.6, 0.0015), title([0.12, 0.37, 0.76, 0.28], 0.1), rule(0.2, 0.7, 0.6, 0.0015)]
  }
  if (!isProseBook(book.format)) return [title([0.06, 0.73, 0.88, 0.22], 0.155)]
  // The picture ends at 0.68 of the height, the title runs from 0.73 to 0.9, and the rule follows
  // at 0.93, so nothing overlaps.
  const picture = createLayer('image', 0, boxOn(page, [0.1, 0.08, 0.8, 0.6]), pictureOf(book))
  return [
    { ...picture, name: text('Cover picture') },
    title([0.1, 0.73, 0.8, 0.17], 0.085),
    rule(0.42, 0.93, 0.16, 0.0015),
  ]
}

function backLayers(page: ChapterPage, book: Project, rule: Rule): PageLayer[] {
  const about = descriptionExcerpt(book.description, 700)
  const size = Math.round(page.widthPx * 0.03)
  return [
    words(page, text('About the book'), [0.16, 0.22, 0.68, 0.46], {
      text: about,
      fontSize: size,
      lineHeight: 1.6,
    }),
    rule(0.42, 0.76, 0.16, 0.0015),
    words(page, text('Book title'), [0.16, 0.8, 0.68, 0.1], {
      text: book.name,
      fontSize: size,
      fontWeight: '600',
    }),
  ]
}

function words(page: ChapterPage, name: string, place: Place, settings: TextSettings): PageLayer {
  // The given settings come last, so a caller can override the centring and the automatic fit.
  const layer = createLayer('text', 1, boxOn(page, place), { align: 'center', autoFit: true, ...settings })
  return { ...layer, name }
}

/** Letters on a picture can be read whatever it shows. */
function withOutlinedWords(page: ChapterPage, color: string, strokeColor: string): ChapterPage {
  // The outline grows with the page: 10 on a width of 1200.
  const strokeWidth = Math.round(page.widthPx / 120)
  const layers = page.layers.map((layer) =>
    layer.type === 'text'
      ? { ...layer, settings: { ...layer.settings, color, strokeColor, strokeWidth } }
      : layer,
  )
  return { ...page, layers }
}
