import { panelPictures } from '@/cloud/books/panel-pictures'
import type { StoredRecord } from '@/cloud/records/store'
import { peopleMeant } from '@/cloud/writing/people-meant'
import { getLayerImageUrl, isPanelLayer } from '@/frontend/lib/books/pages/panels'
import type { PageLayer } from '@/frontend/lib/records/page'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { type Cast, castOf, nameOf } from '../cast-of-part'
import { countBarePanels } from '../paper/bare-panels'
import { writtenText } from '../paper/lay-out-chapter'
import { isNamedIn, partsOfPanel, peopleIn } from '../paper/panel-people'
import { changePage, targetPanels } from '../paper/target-panels'
import { type FinishedPicture, makePictures, priceOfPictures, type WantedPicture } from '../pictures'
import type { Step, StepMaker } from '../step-maker'
import { wishWithNote } from '../wish-with-note'

/** What the panels of a comic show. A panel that has its picture keeps it, unless people ask for another one. */
export const panelArt: StepMaker = {
  price: (step) => priceOfPictures(step, wantedPictures(step).length),
  estimate: (step) => priceOfPictures(step, countBarePanels(step)),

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

function wantedPictures(step: Step): WantedPicture[] {
  const { universe, project: book, task, store } = step
  const targets = targetPanels(step)
  const characters = store.children('character', universe)
  const chapters = new Map(targets.map(({ chapter }) => [chapter.id, chapter]))
  return Array.from(chapters.values()).flatMap((chapter) => {
    const cast = castOf(chapter, step)
    const wanted = new Set(targets.map(({ panel }) => panel.id))
    const script = writtenText(chapter, store)
    const titles = new Set(parsePanelScript(script).map(({ headerTitle }) => headerTitle))
    const panels = panelPictures(chapter, book, script)
    const told = panels.map(({ picture }) => withoutTitle(picture.prompt, titles))
    const meant = peopleMeant(
      told.map((panel) => partsOfPanel(panel).seen),
      cast.characters,
    )
    return panels.flatMap(({ layerId, hasArt, picture }, at) => {
      if (!wanted.has(layerId) || (hasArt && !task.note)) return []
      const wish = wishFor(told[at] ?? '', meant[at] ?? [], cast)
      return {
        ...picture,
        target: layerId,
        prompt: wishWithNote(wish, task.note, characters),
        // Whatever is paid for is found with the book, too.
        places: { galleries: [book.id], panel: { chapterId: chapter.id, layerId } },
      }
    })
  })
}

/** "The window" tells of a street seen from there, and would have a room drawn. */
function withoutTitle(prompt: string, titles: ReadonlySet<string>): string {
  const [title = '', ...body] = prompt.split('\n\n')
  return body.length > 0 && titles.has(title) ? body.join('\n\n') : prompt
}

/** What is to be seen, without what is said: with those who are meant or speak, and at the place of the chapter. */
function wishFor(script: string, meant: readonly StoredRecord[], { characters, places }: Cast): string {
  const { seen } = partsOfPanel(script)
  const others = [...new Set([...peopleIn(script, characters), ...meant])].filter(
    (one) => !isNamedIn(seen, one),
  )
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
