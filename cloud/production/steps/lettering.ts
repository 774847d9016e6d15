/*
 * Works out bubbles for the target pages and paints previews of them, then puts the bubbles into
 * the chapters. Since painting takes time, the stored pages may have changed by then, so record
 * applies only the added and removed layers to each page as it is at that moment, instead of
 * writing back the painted one.
 */
import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { type LetteredPage, letterPage } from '../paper/letter-page'
import { paintPages, reviewOfPages } from '../paper/paint-pages'
import { changePage, nameOfPage, targetPages } from '../paper/target-panels'
import { titleOf } from '../part-title'
import type { StepMaker } from '../step-maker'

/** Writes what the script says into bubbles. Panels that people have lettered stay as they are. */
export const lettering: StepMaker = {
  async make(step, work) {
    const pages: LetteredPage[] = []
    for (const target of targetPages(step)) pages.push(await letterPage(target, step, work))
    const painted = pages.map(({ page }) => page)
    const pictures = await paintPages(painted, work)
    return {
      record() {
        for (const { added, removed, ...target } of pages) {
          // Such a page isn't written, but it is still shown in the review and told as having got
          // no new bubbles.
          if (added.length + removed.size === 0) continue
          const letter = (page: ChapterPage): ChapterPage => {
            const kept = page.layers.filter(({ id }) => !removed.has(id))
            // Compared with the kept layers, not with all of them: a bubble that is about to be
            // removed would make its panel look lettered, and its replacement would be dropped.
            return { ...page, layers: [...kept, ...fittingBubbles(added, kept)] }
          }
          changePage(target, letter, step)
        }
        return {
          made: pages.map(({ chapter }, index) => ({
            kind: 'chapter_page',
            metadata: { preview_url: pictures[index] },
            entity_type: 'chapter',
            entity_id: chapter.id,
          })),
          review: reviewOfPages(pictures),
          decisions: pages.map(({ chapter, number, added }) => {
            const bubbles = added.filter(({ type }) => type === 'bubble').length
            const counted = bubbles === 1 ? 'one new bubble' : `${bubbles || 'no'} new bubbles`
            return `${nameOfPage(titleOf(chapter), { number })} got ${counted}.`
          }),
        }
      },
    }
  },
}

/** Without those for panels that people have lettered or deleted while the work went on. */
function fittingBubbles(added: readonly PageLayer[], present: readonly PageLayer[]): PageLayer[] {
  // A panel is silent if it is still there and no layer has it as its parent.
  const isSilent = (id = '') =>
    present.some((layer) => layer.id === id) && !present.some(({ parentId }) => parentId === id)
  const bubbles = new Set(added.filter(({ parentId }) => isSilent(parentId)).map(({ id }) => id))
  // Layers inside a bubble share its fate: if panel p is gone, bubble b in p is dropped, and so is
  // a text whose parent is b.
  return added.filter(({ id, parentId = '' }) => bubbles.has(id) || bubbles.has(parentId))
}
