import { furthestStoryboard } from '@/cloud/films/compositions/read-storyboards'
import { sentText } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { normalizeEach, normalizePage } from '@/frontend/lib/books/pages/normalize-chapter-page'
import { getPanelReadingOrder, readingDirectionForFormat } from '@/frontend/lib/books/pages/panels'
import type { PlanNode } from '@/frontend/lib/production/production-plan'
import { stepCatalogEntry } from '@/frontend/lib/production/step-catalog'
import { normalizeContext } from '@/frontend/lib/records/scene'
import { makerOf } from '../all-step-makers'
import { titleOf } from '../part-title'
import type { Step } from '../step-maker'
import type { NewTask } from '../stored-task'

export type Target = Pick<NewTask, 'part_id' | 'target_type' | 'target_id'> & {
  name: string
  /** Its place in its chapter or scene, from 0. */
  place?: number
}

interface Production {
  project: StoredRecord
  parts: readonly StoredRecord[]
  store: Store
}

type Spread = 'once' | 'parts' | 'entities' | 'pages' | 'panels'

/** How a step becomes tasks. Movies have scenes and Shots where books have chapters, pages and panels. */
export function spreadOf({ kind, expansion }: Pick<PlanNode, 'kind' | 'expansion'>): Spread | undefined {
  if (!expansion) return 'once'
  if (makerOf(kind)?.takesWholeParts || expansion === 'per_chapter' || expansion === 'per_scene')
    return 'parts'
  if (expansion === 'per_entity') return 'entities'
  return ({ per_page: 'pages', per_page_layer: 'panels', per_panel: 'panels' } as const)[expansion as string]
}

/** Pages and panels come about while the run is at work, so their tasks do, too. */
export const isSpreadLater = (node: Pick<PlanNode, 'kind' | 'expansion'>): boolean =>
  ['pages', 'panels'].includes(spreadOf(node) ?? '')

/** What usually works on one chapter after the other, works on all of them where it runs once. */
export function worksOnParts(node: Pick<PlanNode, 'kind' | 'expansion'>): boolean {
  const spread = spreadOf(node)
  return spread === 'once'
    ? stepCatalogEntry(node.kind)?.defaultExpansion !== undefined
    : spread !== 'entities'
}

/** All that a step works on, as it is now. */
export function targetsOf(node: Pick<PlanNode, 'kind' | 'expansion'>, production: Production): Target[] {
  const { project, parts, store } = production
  switch (spreadOf(node)) {
    case 'entities':
      return entitiesOf(production)
    case 'parts':
      return parts.map((part) => ({ ...within(part), name: titleOf(part) }))
    case 'pages':
      return parts.flatMap((part) => (part.kind === 'scene' ? shotsOf(part, store) : pagesOf(part)))
    case 'panels':
      return parts.flatMap((part) => (part.kind === 'scene' ? shotsOf(part, store) : panelsOf(part, project)))
    default:
      return [{ name: '', ...(worksOnParts(node) && { part_id: project.id }) }]
  }
}

const within = ({ id, kind }: StoredRecord) => ({ part_id: id, target_type: kind, target_id: id })

const pagesIn = ({ fields }: StoredRecord) => normalizeEach(fields.pages, normalizePage)

const pagesOf = (chapter: StoredRecord): Target[] =>
  pagesIn(chapter).map(({ id }, place) => ({
    part_id: chapter.id,
    target_type: 'page',
    target_id: id,
    name: `${titleOf(chapter)}, page ${place + 1}`,
    place,
  }))

/** In the order in which they are read, which isn't always that of their layers. */
function panelsOf(chapter: StoredRecord, { fields }: StoredRecord): Target[] {
  const direction = readingDirectionForFormat(sentText(fields.format))
  const panels = pagesIn(chapter).flatMap((page) => getPanelReadingOrder(page, direction))
  return panels.map(({ layer }, place) => ({
    part_id: chapter.id,
    target_type: 'layer',
    target_id: layer.id,
    name: `${titleOf(chapter)}, panel ${place + 1}`,
    place,
  }))
}

const shotsOf = (scene: StoredRecord, store: Store): Target[] =>
  furthestStoryboard(scene, store).shots.map(({ id }, place) => ({
    part_id: scene.id,
    target_type: 'shot',
    target_id: id,
    name: `${titleOf(scene)}, Shot ${place + 1}`,
    place,
  }))

/** Those that the scenes or chapters speak of; where they name none, all of the universe. */
function entitiesOf({ project, parts, store }: Production): Target[] {
  const universe = store.find('universe', project.universeId ?? '')
  const all = universe ? ['character', 'place', 'item'].flatMap((kind) => store.children(kind, universe)) : []
  const named = new Set(
    parts.flatMap(({ fields }) =>
      Object.values(normalizeContext(fields.context))
        .flat()
        .map(({ id }) => id),
    ),
  )
  const meant = all.filter(({ id }) => named.has(id))
  return (meant.length > 0 ? meant : all).map(({ id, kind, fields }) => ({
    target_type: kind,
    target_id: id,
    name: sentText(fields.name),
  }))
}

/** Whether what a task works on is still there. */
export function hasTarget({ task, part, project, store }: Step): boolean {
  const { target_type: type, target_id: id = '' } = task
  if (type === 'page') return part !== undefined && pagesIn(part).some((page) => page.id === id)
  if (type === 'layer')
    return part !== undefined && panelsOf(part, project).some(({ target_id }) => target_id === id)
  return type === undefined || type === 'production_run' || store.find(type, id) !== undefined
}

/** The scenes and chapters of which a step will work on pages or panels that aren't there yet. */
export function undividedParts(
  node: Pick<PlanNode, 'kind' | 'expansion'>,
  found: readonly Target[],
  parts: readonly StoredRecord[],
): Target[] {
  if (!isSpreadLater(node)) return []
  const divided = new Set(found.map(({ part_id }) => part_id))
  return parts.filter(({ id }) => !divided.has(id)).map((part) => ({ ...within(part), name: '' }))
}
