import { panelPictures } from '@/cloud/books/panel-pictures'
import type { StoredRecord } from '@/cloud/records/store'
import { getLayerImageUrl, getPanelReadingOrder, isPanelLayer } from '@/frontend/lib/books/pages/panels'
import type { PageLayer } from '@/frontend/lib/records/page'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { type Cast, castOf, nameOf } from '../cast-of-part'
import { pagesOf, writtenText } from '../paper/lay-out-chapter'
import { isNamedIn, partsOfPanel, peopleIn } from '../paper/panel-people'
import { changePage, targetPanels } from '../paper/target-panels'
import { type FinishedPicture, makePictures, priceOfPictures, type WantedPicture } from '../pictures'
import { usually } from '../plans/usual-layout'
import type { Step, StepMaker } from '../step-maker'
import { wishWithNote } from '../wish-with-note'
import { partsOf } from '../write-scripts'

/** What the panels of a comic show. A panel that has its picture keeps it, unless people ask for another one. */
export const panelArt: StepMaker = {
  price: (step) => priceOfPictures(step, wantedPictures(step).length),
  estimate: (step) =>
    priceOfPictures(step, step.task.part_id ? countBarePanels(step) : usualPanels(step.task)),

  make: makePictures({
    findWanted: wantedPictures,
    findShown: (step) =>
      targetPanels(step)
        .map(({ panel }) => getLayerImageUrl(panel))
        .find(Boolean),
    listAs: (_picture, step) => ({
      kind: 'chapter_layer_image',
      entity_type: 'chapter',
      entity_id: targetPanels(step)[0]?.chapter.id ?? step.project.id,
    }),
    place(pictures, step) {
      if (step.task.note) for (const picture of pictures) chooseTake(picture, step)
    },
  }),
}

/** Those of a panel, a page or a chapter that is still to come. */
const usualPanels = ({ target_type: type }: Step['task']) =>
  type === 'layer' ? 1 : type === 'page' ? usually.panels / usually.pages : usually.panels

/** The panels that will need a picture, also where nothing is written for them or no page laid out yet. */
function countBarePanels(step: Step): number {
  const { target_type: type, target_id: id, note } = step.task
  const counts = partsOf(step).map((chapter) => {
    const panels = panelsIn(chapter)
    const bare = panels.filter(
      ({ layer, hasArt }) => (type !== 'layer' || layer.id === id) && (note || !hasArt),
    )
    return panels.length > 0 ? bare.length : usually.panels
  })
  return counts.reduce((sum, count) => sum + count, 0)
}

/** Each panel of a book asks for those of its chapter. */
const knownPanels = new WeakMap<StoredRecord, ReturnType<typeof getPanelReadingOrder>>()

function panelsIn(chapter: StoredRecord) {
  const panels =
    knownPanels.get(chapter) ?? pagesOf(chapter).flatMap((page) => getPanelReadingOrder(page, 'ltr'))
  knownPanels.set(chapter, panels)
  return panels
}

function wantedPictures(step: Step): WantedPicture[] {
  const { universe, project: book, task, store } = step
  const targets = targetPanels(step)
  const characters = store.children('character', universe)
  const chapters = new Map(targets.map(({ chapter }) => [chapter.id, chapter]))
  return Array.from(chapters.values()).flatMap((chapter) => {
    const cast = castOf(chapter, step)
    const meant = new Set(targets.map(({ panel }) => panel.id))
    const script = writtenText(chapter, store)
    const titles = new Set(parsePanelScript(script).map(({ headerTitle }) => headerTitle))
    return panelPictures(chapter, book, script)
      .filter(({ layerId, hasArt }) => meant.has(layerId) && (!hasArt || task.note))
      .map(({ layerId, picture }) => ({
        ...picture,
        target: layerId,
        prompt: wishWithNote(wishFor(withoutTitle(picture.prompt, titles), cast), task.note, characters),
        // Whatever is paid for is found with the book, too.
        places: { galleries: [book.id], panel: { chapterId: chapter.id, layerId } },
      }))
  })
}

/** "The window" tells of a street seen from there, and would have a room drawn. */
function withoutTitle(prompt: string, titles: ReadonlySet<string>): string {
  const [title = '', ...body] = prompt.split('\n\n')
  return body.length > 0 && titles.has(title) ? body.join('\n\n') : prompt
}

/** What is to be seen, without what is said: with those who speak, and at the place of the chapter. */
function wishFor(script: string, { characters, places }: Cast): string {
  const { seen } = partsOfPanel(script)
  const others = peopleIn(script, characters).filter((one) => !isNamedIn(seen, one))
  const [place] = places.some((one) => isNamedIn(seen, one)) ? [] : places
  return [
    seen,
    others.length > 0 && `With ${others.map(nameOf).join(' and ')}.`,
    place && `Place: ${nameOf(place)}.`,
  ]
    .filter(Boolean)
    .join('\n')
}

/** Somebody has asked for another picture, so it takes the place of the former one, which can be chosen again. */
function chooseTake({ url, target: id }: FinishedPicture, step: Step): void {
  const target = targetPanels(step).find(({ panel }) => panel.id === id)
  if (!target) return
  const choose = (layer: PageLayer): PageLayer =>
    layer.id === id && isPanelLayer(layer)
      ? { ...layer, settings: { ...layer.settings, imageUrl: url } }
      : layer
  changePage(target, (page) => ({ ...page, layers: page.layers.map(choose) }), step)
}
