import type { ChapterPage, PageLayer } from '@/frontend/lib/pages/page'
import { getPanelScript, readingDirectionForFormat } from '@/frontend/lib/pages/panels'
import { parseDialogueLines } from '@/frontend/lib/writing/dialogue-lines'
import { parsePanelScript } from '@/frontend/lib/writing/panel-script'
import { writtenByPeople } from '@/cloud/families/scripts'
import { print } from '@/cloud/making/print'
import type { SpokenPanel } from '@/cloud/making/printing/letter-page'
import { sentText } from '@/cloud/records/sent-values'
import { headsOnPage } from '../heads-on-page'
import { paintPages } from '../paint-pages'
import type { StepMaker } from '../step-maker'
import { changePages, nameOfPage, type TargetPage, targetPages, targetPanels } from '../target-panels'
import { titleOf } from '../write-scripts'

/** Writes what the script says into bubbles. Panels that people have lettered stay as they are. */
export const lettering: StepMaker = {
  async make(step, work) {
    const { project, task, store } = step
    const direction = readingDirectionForFormat(sentText(project.fields.format))
    const pages: (TargetPage & { added: PageLayer[]; removed: ReadonlySet<string> })[] = []
    for (const target of targetPages(step)) {
      const script = writtenByPeople(target.chapter, store)
      const written = parsePanelScript(sentText(script?.fields.content))
      const bare = task.note ? withoutLinkedBubbles(target.page) : target.page
      const own = targetPanels(step).filter(({ page }) => page.id === target.page.id)
      const silent = own.filter(({ panel }) => !bare.layers.some(({ parentId }) => parentId === panel.id))
      const panels = await Promise.all(
        silent.map(async ({ panel }): Promise<SpokenPanel> => {
          const heads = await headsOnPage(panel, bare, work)
          return {
            id: panel.id,
            lines: parseDialogueLines(
              written[panel.settings.sourcePanelIndex ?? -1]?.body ?? getPanelScript(panel),
            ),
            faces: direction === 'rtl' ? heads.toReversed() : heads,
          }
        }),
      )
      const layers = await print(
        'letterPage',
        {
          page: bare,
          panels,
          direction,
          smaller: task.note ? task.attempt_count - 1 : 0,
          scriptId: script?.id,
        },
        work.signal,
      )
      const kept = new Set(bare.layers.map(({ id }) => id))
      pages.push({
        ...target,
        page: { ...bare, layers },
        added: layers.filter(({ id }) => !kept.has(id)),
        removed: new Set(target.page.layers.filter(({ id }) => !kept.has(id)).map(({ id }) => id)),
      })
    }
    const url =
      pages.length > 0
        ? await paintPages(
            pages.map(({ page }) => page),
            work,
          )
        : undefined
    return {
      record() {
        for (const { chapter, page, added, removed } of pages) {
          const letter = (present: ChapterPage) =>
            present.id === page.id
              ? { ...present, layers: [...present.layers.filter(({ id }) => !removed.has(id)), ...added] }
              : present
          if (added.length + removed.size > 0) changePages(chapter.id, letter, step)
        }
        return {
          made: pages.map(({ chapter }) => ({
            kind: 'chapter_page',
            ...(url && { metadata: { preview_url: url } }),
            entity_type: 'chapter',
            entity_id: chapter.id,
          })),
          review: { ...(url && { preview: { kind: 'image', url } }) },
          decisions: pages.map(({ chapter, number, added }) => {
            const bubbles = added.filter(({ type }) => type === 'bubble').length
            return `${nameOfPage(titleOf(chapter), { number })}: ${bubbles === 1 ? 'one bubble' : `${bubbles} bubbles`}.`
          }),
        }
      },
    }
  },
}

/** Those whose words come from the script, so that they can be set anew. */
function withoutLinkedBubbles(page: ChapterPage): ChapterPage {
  const linked = new Set(
    page.layers.flatMap((layer) =>
      layer.type === 'text' && typeof layer.settings.sourceDialogueIndex === 'number'
        ? [layer.id, layer.parentId]
        : [],
    ),
  )
  const panels = new Set(page.layers.filter(({ type }) => type === 'placeholder').map(({ id }) => id))
  return { ...page, layers: page.layers.filter(({ id }) => !linked.has(id) || panels.has(id)) }
}
