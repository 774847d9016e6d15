import { applyBookDesignToPage } from '@/frontend/lib/pages/apply-book-design'
import { createPage } from '@/frontend/lib/pages/create-page'
import type { ChapterPage, PageLayer } from '@/frontend/lib/pages/page'
import type { Panel } from '@/frontend/lib/pages/panel-layouts'
import { getLayerImageUrl, isPanelLayer } from '@/frontend/lib/pages/panels'
import { nearestImageAspectRatio } from '@/frontend/lib/page-editor/panel-prompt'
import { bookDesignOf } from '@/cloud/chapter-layouts/book-look'
import type { StoredRecord } from '@/cloud/records/store'
import { castOf, eventOf, nameOf } from '../cast-of-part'
import { pagesOf } from '../lay-out-chapter'
import { beginPictures, finishedPictures, priceOfPictures, type WantedPicture } from '../pictures'
import type { Step, StepMaker } from '../step-maker'
import { titleOf } from '../part-title'
import { partsOf } from '../write-scripts'

/** A picture for each chapter, in the frame that its opening has for one, or else on a page of its own. */
export const illustration: StepMaker = {
  takesWholeParts: true,
  price: (step) => priceOfPictures(step, step.task.part_id ? partsOf(step).length : 1),

  async make(step, work) {
    const urls = finishedPictures(step)
    const chapters = partsOf(step)
    if (!urls)
      return beginPictures(
        chapters.map((chapter) => pictureOf(chapter, step)),
        step,
        work,
      )
    return {
      record() {
        for (const [index, { id }] of chapters.entries()) {
          const chapter = step.store.find('chapter', id)
          const url = urls[index]
          if (chapter && url) step.store.change(chapter, { pages: withPicture(pagesOf(chapter), url, step) })
        }
        return {
          made: chapters.map(({ id }, index) => ({
            kind: 'generated_image',
            url: urls[index],
            entity_type: 'chapter',
            entity_id: id,
          })),
          review: { preview: { kind: 'image', url: urls[0] } },
        }
      },
    }
  },
}

function pictureOf(chapter: StoredRecord, step: Step): WantedPicture {
  const { universe, project: book, task } = step
  const cast = castOf(chapter, step)
  const [place] = cast.places
  const frame = emptyFrame(pagesOf(chapter))
  const title = titleOf(chapter)
  return {
    prompt: [eventOf(chapter, cast, step) || title, place && `Place: ${nameOf(place)}.`, task.note]
      .filter(Boolean)
      .join('\n'),
    shape: frame ? nearestImageAspectRatio(frame.width, frame.height) : '3:4',
    owner: { universeId: universe.id, projectId: book.id, entityType: 'book', entityId: book.id },
    places: { galleries: [book.id] },
  }
}

const illustrationName = 'Illustration'

/** The frame of the opening page, which waits for a picture. */
const emptyFrame = ([opening]: readonly ChapterPage[]): Panel | undefined =>
  opening?.layers.find((layer): layer is Panel => isPanelLayer(layer) && !getLayerImageUrl(layer))

/** A picture that the step has made before is exchanged; any other one stays. */
function withPicture(pages: readonly ChapterPage[], url: string, { project }: Step): ChapterPage[] {
  const [opening, ...others] = pages
  if (!opening) return []
  const frame = emptyFrame(pages)
  const showIn = (page: ChapterPage, id: string): ChapterPage => ({
    ...page,
    layers: page.layers.map((layer): PageLayer =>
      layer.id === id && isPanelLayer(layer)
        ? { ...layer, settings: { ...layer.settings, imageUrl: url } }
        : layer,
    ),
  })
  if (frame) return [showIn(opening, frame.id), ...others]
  const former = others.find(({ name }) => name === illustrationName)
  const design = bookDesignOf(project)
  const own = former ?? {
    ...applyBookDesignToPage(createPage({ presetId: opening.preset, templateId: 'splash' }), design),
    name: illustrationName,
  }
  const [panel] = own.layers
  const shown = panel ? showIn(own, panel.id) : own
  const rest = others.filter((page) => page !== former)
  return [opening, shown, ...rest].map((page, order) => ({ ...page, order }))
}
