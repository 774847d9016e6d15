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

/**
 * A picture for each chapter, in the frame that its opening has for one, or else on a page of its own. A chapter that has
 * one keeps it, unless people ask for another.
 */
export const illustration: StepMaker = {
  takesWholeParts: true,
  price: (step) => priceOfPictures(step, step.task.part_id ? wantedPictures(step).length : 1),

  async make(step, work) {
    const finished = finishedPictures(step)
    const wanted = finished ? [] : wantedPictures(step)
    if (wanted.length > 0) return beginPictures(wanted, step, work)
    return {
      record() {
        for (const { url, target } of finished ?? []) {
          const chapter = step.store.find('chapter', target)
          if (chapter) step.store.change(chapter, { pages: withPicture(pagesOf(chapter), url, step) })
        }
        const url = finished?.[0]?.url ?? partsOf(step).map(pictureIn).find(Boolean)
        return {
          made: (finished ?? []).map(({ url, target }) => ({
            kind: 'generated_image',
            url,
            entity_type: 'chapter',
            entity_id: target,
          })),
          review: { ...(url && { preview: { kind: 'image', url } }) },
          decisions: finished ? [] : [`“${step.task.name}” keeps what is there already.`],
        }
      },
    }
  },
}

const pictureIn = (chapter: StoredRecord): string | undefined =>
  pagesOf(chapter)
    .flatMap(({ layers }) => layers.filter(isPanelLayer).map(getLayerImageUrl))
    .find(Boolean)

const wantedPictures = (step: Step): WantedPicture[] =>
  partsOf(step)
    .filter((chapter) => step.task.note || !pictureIn(chapter))
    .map((chapter) => pictureOf(chapter, step))

function pictureOf(chapter: StoredRecord, step: Step): WantedPicture {
  const { universe, project: book, task } = step
  const cast = castOf(chapter, step)
  const [place] = cast.places
  const frame = frameOf(pagesOf(chapter))
  const title = titleOf(chapter)
  return {
    target: chapter.id,
    prompt: [eventOf(chapter, cast, step) || title, place && `Place: ${nameOf(place)}.`, task.note]
      .filter(Boolean)
      .join('\n'),
    shape: frame ? nearestImageAspectRatio(frame.width, frame.height) : '3:4',
    owner: { universeId: universe.id, projectId: book.id, entityType: 'book', entityId: book.id },
    places: { galleries: [book.id] },
  }
}

const illustrationName = 'Illustration'

/** The frame for a picture that many openings have. */
const frameOf = ([opening]: readonly ChapterPage[]): Panel | undefined => opening?.layers.find(isPanelLayer)

/** Asked for another one, the step exchanges its own picture. */
function withPicture(pages: readonly ChapterPage[], url: string, { project }: Step): ChapterPage[] {
  const [opening, ...others] = pages
  if (!opening) return []
  const frame = frameOf(pages)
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
