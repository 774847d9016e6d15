import { print } from '@/cloud/artists/print'
import type { SpokenPanel } from '@/cloud/artists/printing/letter-page'
import { sentText } from '@/cloud/records/sent-values'
import type { StoredRecord } from '@/cloud/records/store'
import { writtenByPeople } from '@/cloud/writing/scripts'
import type { Panel } from '@/frontend/lib/books/pages/panel-layouts'
import {
  getPanelReadingOrder,
  getPanelScript,
  readingDirectionForFormat,
} from '@/frontend/lib/books/pages/panels'
import type { Box, ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { clamp } from '@/frontend/lib/values/clamp'
import { parseDialogueLines } from '@/frontend/lib/writing/texts/dialogue-lines'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { castOf } from '../cast-of-part'
import type { Step, StepWork } from '../step-maker'
import { headsOnPage } from './heads-on-page'
import { isNamedIn, peopleIn } from './panel-people'
import type { TargetPage } from './target-panels'

export interface LetteredPage extends TargetPage {
  added: PageLayer[]
  /** The ids of the layers whose place they take. */
  removed: ReadonlySet<string>
}

/** Has the script's words written into the panels of a page that have none yet. Asked for changes, it sets its own anew. */
export async function letterPage(target: TargetPage, step: Step, work: StepWork): Promise<LetteredPage> {
  const { chapter } = target
  const { task, project, store } = step
  const script = writtenByPeople(chapter, store)
  const written = parsePanelScript(sentText(script?.fields.content))
  const { characters } = castOf(chapter, step)
  const page = task.note ? withoutLinkedBubbles(target.page) : target.page
  const direction = readingDirectionForFormat(sentText(project.fields.format))

  async function spokenIn(panel: Panel): Promise<SpokenPanel> {
    const body = written[panel.settings.sourcePanelIndex ?? -1]?.body ?? getPanelScript(panel)
    const lines = parseDialogueLines(body)
    const faces = lines.length > 0 ? await headsOnPage(panel, page, work) : []
    return { id: panel.id, lines, faces, speakers: facesOfSpeakers(body, characters, faces) }
  }

  const silent = getPanelReadingOrder(page, direction).filter(
    ({ layer }) => !page.layers.some(({ parentId }) => parentId === layer.id),
  )
  const panels = await Promise.all(silent.map(({ layer }) => spokenIn(layer)))
  // Whoever is asked again begins with smaller letters, which leave more of the picture.
  const smaller = task.note ? clamp(task.attempt_count - 1, 1, 3) : 0
  const order = { page, panels, direction, smaller, scriptId: script?.id }
  const layers = await print('letterPage', order, work.signal)
  const kept = new Set(page.layers.map(({ id }) => id))
  return {
    ...target,
    page: { ...page, layers },
    added: layers.filter(({ id }) => !kept.has(id)),
    removed: new Set(target.page.layers.map(({ id }) => id).filter((id) => !kept.has(id))),
  }
}

/** Those whose words come from the script, as far as they lie in panels. */
function withoutLinkedBubbles(page: ChapterPage): ChapterPage {
  const panels = new Set(page.layers.filter(({ type }) => type === 'placeholder').map(({ id }) => id))
  const linked = page.layers.flatMap((layer) =>
    layer.type === 'text' && typeof layer.settings.sourceDialogueIndex === 'number'
      ? [layer.id, layer.parentId ?? '']
      : [],
  )
  const own = new Set(linked.filter((id) => !panels.has(id)))
  return { ...page, layers: page.layers.filter(({ id }) => !own.has(id)) }
}

/** People stand on a picture as its panel names them. Where fewer are seen, the first of them are. */
function facesOfSpeakers(
  script: string,
  characters: readonly StoredRecord[],
  faces: readonly Box[],
): SpokenPanel['speakers'] {
  const people = peopleIn(script, characters)
  const lines = parseDialogueLines(script)
  const speakers = lines.flatMap((line) => (line.kind === 'speech' ? line.character : []))
  return Object.fromEntries(
    speakers.map((speaker) => {
      const place = people.findIndex((one) => isNamedIn(speaker, one))
      return [speaker, faces[place < 0 && people.length === 0 ? 0 : place]]
    }),
  )
}
