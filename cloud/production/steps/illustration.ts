/*
 * Gives chapters a picture and puts it on their pages. makePictures does the making; the functions
 * here say which chapters want one, what to ask for and where it goes. A chapter counts as having
 * a picture when a panel shows one or its panel_images hold a first one, and that test decides on
 * the price, the wishes and the preview alike.
 */
import { isAsMade, rememberMade } from '@/cloud/books/chapter-layouts/as-made'
import { bookDesignOf } from '@/cloud/books/chapter-layouts/book-look'
import { pictureFrame, withPicture } from '@/cloud/books/chapter-layouts/chapter-picture'
import type { StoredRecord } from '@/cloud/records/store'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { nearestImageAspectRatio } from '@/frontend/lib/books/page-editor/panel-prompt'
import { chapterHasOnlyBlankPages } from '@/frontend/lib/books/pages/blank-pages'
import { getLayerImageUrl, isPanelLayer } from '@/frontend/lib/books/pages/panels'
import { castOf, eventOf, nameOf } from '../cast-of-part'
import { pagesOf } from '../paper/lay-out-chapter'
import { titleOf } from '../part-title'
import { makePictures, priceOfPictures, type WantedPicture } from '../pictures'
import { partsOf, type Step, type StepMaker } from '../step-maker'
import { wishWithNote } from '../wish-with-note'

/**
 * A picture for each chapter, in the frame that its opening has for one, or else on a page of its own. A chapter that has
 * one keeps it, unless people ask for another.
 */
export const illustration: StepMaker = {
  takesWholeParts: true,
  // A task for a single part costs nothing if that chapter already has its picture and there is no
  // note; without a part, one picture is priced.
  price: (step) => priceOfPictures(step, step.task.part_id ? wantedChapters(step).length : 1),

  make: makePictures({
    findWanted: wantedPictures,
    findShown: (step) => partsOf(step).map(pictureIn).find(Boolean),
    listAs: ({ target }) => ({ kind: 'generated_image', entity_type: 'chapter', entity_id: target }),
    place(pictures, step) {
      for (const { url, target } of pictures) {
        // Looked up again by id, so a chapter that was deleted while its picture was made is
        // passed over.
        const chapter = step.store.find('chapter', target)
        if (chapter) showPicture(chapter, url, step)
      }
    },
  }),
}

/**
 * What the pages show comes first; the stored panel picture is the fallback for chapters whose
 * pages show none.
 */
const pictureIn = (chapter: StoredRecord): string | undefined =>
  pagesOf(chapter)
    .flatMap(({ layers }) => layers.filter(isPanelLayer).map(getLayerImageUrl))
    .find(Boolean) || (chapter.fields as Partial<Chapter>).panel_images?.[0]

/**
 * A note asks for something different, so with one even chapters that have a picture are wanted.
 */
const wantedChapters = (step: Step): StoredRecord[] =>
  partsOf(step).filter((chapter) => step.task.note || !pictureIn(chapter))

function wantedPictures(step: Step): WantedPicture[] {
  return wantedChapters(step).map((chapter) => pictureOf(chapter, step))
}

function pictureOf(chapter: StoredRecord, step: Step): WantedPicture {
  const { universe, project: book, task, store } = step
  const cast = castOf(chapter, step)
  const [place] = cast.places
  // The picture takes the ratio nearest to its frame, so that it fits there; without a frame it is
  // 3:4.
  const frame = pictureFrame(pagesOf(chapter))
  // A chapter without an event is described by its title, and only the first place of its cast is
  // named.
  const wish = [eventOf(chapter, cast, step) || titleOf(chapter), place && `Place: ${nameOf(place)}.`]
    .filter(Boolean)
    .join('\n')
  return {
    target: chapter.id,
    prompt: wishWithNote(wish, task.note, store.children('character', universe)),
    shape: frame ? nearestImageAspectRatio(frame.width, frame.height) : '3:4',
    owner: { universeId: universe.id, projectId: book.id, entityType: 'book', entityId: book.id },
    places: { galleries: [book.id] },
  }
}

/** Chapters of prose keep their picture as that of their first panel, so that pages laid out later have it, too. */
function showPicture(chapter: StoredRecord, url: string, { project, store }: Step): void {
  const pages = pagesOf(chapter)
  const shown = chapterHasOnlyBlankPages({ pages }) ? pages : withPicture(pages, url, bookDesignOf(project))
  // Has to be asked of the pages as they were, before the picture went in. If all were as made,
  // the new ones are remembered as made too, so that the picture doesn't pass for somebody's own
  // change; one edited page is enough to leave them all unmarked.
  const isFree = pages.every(isAsMade)
  // Only picture 0 is replaced; those of further panels stay.
  store.change(chapter, {
    panel_images: { ...(chapter.fields as Partial<Chapter>).panel_images, 0: url },
    pages: isFree ? shown.map(rememberMade) : shown,
  })
}
