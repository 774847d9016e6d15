/*
 * Turns the draft plan of a run into tasks. The checks come first and refuse with a message; after
 * them the scenes or chapters of the run are settled, and each step, taken in the order of the
 * edges, becomes one task per target or a single one that waits for its targets. The settled parts
 * are stored in the run and also handed on to the search for targets, so both speak of the same
 * ones.
 */
import { addCovers } from '@/cloud/books/book-covers'
import { chapterFields } from '@/cloud/books/chapters'
import { sceneFields } from '@/cloud/films/scenes/scenes'
import { notFound, Refusal } from '@/cloud/records/refusal'
import { sentRecord } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { firstPages } from '@/frontend/lib/books/chapters/first-pages'
import { untitledScene } from '@/frontend/lib/films/scenes/scene-title'
import { text } from '@/frontend/lib/language/text'
import { CANONICAL_COMPOSITION } from '@/frontend/lib/production/movie-readiness'
import type { PlanNode } from '@/frontend/lib/production/production-plan'
import { stepCatalogEntry } from '@/frontend/lib/production/step-catalog'
import type { Project } from '@/frontend/lib/records/entity-records'
import { makerOf } from '../all-step-makers'
import { tellEvent } from '../run-events'
import { manualStep } from '../step-progress'
import { planIn, planOf, runIn, type StoredPlan } from '../stored-run'
import { addTask } from '../stored-task'
import { requireDraft, requireSoundGraph } from './save-plan'
import { isSpreadLater, spreadOf, targetsOf } from './step-targets'

/** Makes tasks of a plan, which is no draft any more. Nothing begins before the run is started. */
export function publishPlan(run: StoredRecord, store: Store): StoredRecord {
  const project = store.find(['movie', 'book'], run.parentId ?? '')
  if (!project) throw notFound('project')
  const plan = planIn(requireDraft(run, store))
  requireSoundGraph(plan)
  requireMakers(plan)
  return layOutTasks(run, project, store)
}

/**
 * Checks nothing itself: the plan must have a graph without cycles and only steps that can be
 * made. What it returns is the changed record of the plan, not the run.
 */
export function layOutTasks(run: StoredRecord, project: StoredRecord, store: Store): StoredRecord {
  const record = planOf(run, store)
  const plan = planIn(record)
  const parts = takeParts(project, plan, store)
  store.change(run, { parts: parts.map(({ id }) => id) })
  dropOrderedExport(run, plan, store)
  for (const node of inOrder(plan)) addTasks(node, { run, project, parts, plan, store })
  tellEvent(store, run, { type: 'plan_published', message: 'The plan was published.' })
  return store.change(record, { status: 'published' })
}

/** An export that was ordered before the plan had one. */
function dropOrderedExport(run: StoredRecord, { nodes }: StoredPlan, { database }: Store): void {
  // Only tasks of this run under the manual step go, and only if the plan has a step of the same
  // kind. The kinds travel as one JSON parameter, since their number varies.
  database
    .sql(
      `DELETE FROM production_tasks WHERE run_id = ? AND step = ? AND kind IN (SELECT value FROM json_each(?))`,
    )
    .run(run.id, manualStep, JSON.stringify(nodes.map(({ kind }) => kind)))
}

function requireMakers({ nodes, template_key: format }: StoredPlan): void {
  if (nodes.length === 0) throw new Refusal(422, text('Add a step to the plan first.'))
  // A step has to pass three tests: the catalog offers it for this format, something makes it, and
  // its expansion is known. All that fail are named in one message.
  const unknown = nodes.filter(
    ({ kind, expansion }) =>
      !stepCatalogEntry(kind)?.formats.some((known) => known === format) ||
      !makerOf(kind) ||
      !spreadOf({ kind, expansion }),
  )
  if (unknown.length === 0) return
  const names = unknown.map(({ name, key }) => `“${name || key}”`).join(', ')
  const them = unknown.length === 1 ? 'it' : 'them'
  throw new Refusal(422, `${names} can’t be made here. Change or remove ${them} before you publish the plan.`)
}

/** The first scenes or chapters, as many as the run is to make. Missing ones are added. */
function takeParts(project: StoredRecord, { config }: StoredPlan, store: Store): StoredRecord[] {
  const kind = project.kind === 'movie' ? 'scene' : 'chapter'
  const parts = store.children(kind, project)
  const book = project.fields as unknown as Project
  // With 2 chapters and a count of 5, numbers 3 to 5 are added. With 7 chapters none is, and the
  // slice below leaves the last two out of the run.
  for (let number = parts.length + 1; number <= config.episode_count; number++) {
    const fields =
      kind === 'scene'
        ? { ...sceneFields, title: untitledScene }
        : { ...chapterFields, pages: firstPages(book, config.page_preset || undefined) }
    parts.push(store.create(kind, fields, { parent: project }))
  }
  if (kind === 'chapter') addCovers(store, project)
  return parts.slice(0, config.episode_count)
}

/** Steps come behind all that they wait for. */
function inOrder({ nodes, edges }: StoredPlan): PlanNode[] {
  const ordered: PlanNode[] = []
  // Goes back along the edges before it adds the node itself: nodes C, A, B with edges A to B and
  // B to C come out as A, B, C. A cycle would never end here, since a node counts as placed only
  // after all those before it.
  const place = (node: PlanNode) => {
    if (ordered.includes(node)) return
    for (const { from, to } of edges) {
      const before = to === node.key && nodes.find(({ key }) => key === from)
      if (before) place(before)
    }
    ordered.push(node)
  }
  for (const node of nodes) place(node)
  return ordered
}

interface Publication {
  run: StoredRecord
  project: StoredRecord
  parts: StoredRecord[]
  plan: StoredPlan
  store: Store
}

function addTasks(node: PlanNode, { run, project, parts, plan, store }: Publication): void {
  // The place of a card on the canvas matters only to the plan, so tasks don't carry it.
  const { canvas: _canvas, ...own } = node.input
  const kind = runIn(run).production_kind
  // The step's own settings are spread last and win over the default for movies.
  const config = {
    ...(kind === 'movie' && { edit_semantics: CANONICAL_COMPOSITION }),
    ...sentRecord(own.config),
  }
  // Retries come on top of the first attempt, so 2 of them allow 3 attempts.
  const task = {
    step: node.key,
    kind: node.kind,
    role: node.role,
    max_attempts: plan.config.retries + 1,
    input: { ...own, stage: node.stage, expansion: node.expansion, production_kind: kind, config },
  }
  if (isSpreadLater(node)) {
    addTask(store, run, { ...task, name: node.name, input: { ...task.input, awaits_targets: true } })
    return
  }
  const targets = targetsOf(node, { project, parts, store })
  // A target's remaining fields may replace those of the task, but name and input are set after
  // them. A step “Look” with a target “Ines” is called “Look: Ines”; without any targets, no task
  // is added.
  for (const { name, place, ...target } of targets) {
    addTask(store, run, {
      ...task,
      ...target,
      name: name ? `${node.name}: ${name}` : node.name,
      input: { ...task.input, place },
    })
  }
}
