/*
 * Puts two production runs into a finished sample world: one for the comic that is only created,
 * and one for the film that is played through to its end. For the film, the tasks are laid out
 * first, then each is marked as succeeded with results built from media that the world already
 * holds. The events are told in the order in which they are meant to be read: the decision, the
 * tasks, the completion of the run. All writes happen inside one transaction.
 */
import { createRun } from '../production/create-run'
import { layOutTasks } from '../production/plans/publish-plan'
import { tellEvent } from '../production/run-events'
import type { StepResult } from '../production/step-maker'
import { changeTask, type StoredTask, tasksWhere } from '../production/stored-task'
import { storeArtifact } from '../production/take-result'
import type { Store, StoredRecord } from '../records/store'
import { titleInWords } from '../writing/studio-address'
import type { SampleWorld } from './sample-world'

/** What people who run the platform find in the production factory: a film that is done, and a comic’s plan. */
export function addProductions(store: Store, world: SampleWorld): void {
  // A missing movie or comic is no error. Its run is left out, and the other one is still made.
  const movie = store.find('movie', world.ids.movie ?? '')
  const comic = store.all('book').find(({ fields }) => fields.format === 'comic')
  store.database.transaction(() => {
    if (movie) addFinishedRun(movie, store, world)
    if (comic) {
      const config = { episode_count: 1, approval_mode: 'gated', page_preset: 'us-comic', hard_limit_usd: 10 }
      createRun(
        comic,
        {
          name: `${titleInWords(comic)} production plan`,
          production_kind: 'comic',
          aspect_ratio: 'us-comic',
          budget_usd: 10,
          config,
        },
        store,
      )
    }
  })
}

/** The two scenes that have their pictures. */
const scenesMade = 2

function addFinishedRun(movie: StoredRecord, store: Store, { file }: SampleWorld): void {
  const config = {
    episode_count: scenesMade,
    approval_mode: 'gated',
    aspect_ratio: '16:9',
    hard_limit_usd: 10,
  }
  const run = createRun(
    movie,
    {
      name: 'A teaser of three seconds',
      production_kind: 'movie',
      aspect_ratio: '16:9',
      budget_usd: 10,
      config,
    },
    store,
  )
  layOutTasks(run, movie, store)
  // Both are the first child of their kind and can be undefined. The ids in the results are then
  // undefined too, and the finished video is attached to the movie, because the default of
  // `entity` in `made` steps in for an undefined film.
  const [film] = store.children('finalCut', movie)
  const [cut] = store.children('cut', movie)
  const made = (kind: string, name: string, entity: StoredRecord | undefined = movie) => {
    const { url, thumbnail_url } = file(name)
    return {
      kind,
      url,
      metadata: { preview_url: thumbnail_url },
      entity_type: entity.kind,
      entity_id: entity.id,
    }
  }
  // Looked up by the kind of the task. A task of a kind that isn’t listed gets an empty result, so
  // it still succeeds, with an empty output and no artifacts.
  const results: Record<string, StepResult> = {
    visual_development: { made: [made('generated_image', 'long-rain.webp')] },
    clip_generation: { made: [made('generated_video', 'follow-the-lamplighter.mp4')] },
    edit: { output: { cut_id: cut?.id } },
    export: {
      output: { cut_id: cut?.id, final_cut_id: film?.id },
      made: [made('final_cut_video', 'someone-waits.mp4', film)],
    },
  }
  const decision = 'Takes the frames that the director has approved, so that no Shot is drawn twice.'
  tellEvent(store, run, {
    type: 'decision',
    message: decision,
    role: 'shot_director',
    category: 'storyboard',
  })
  // The serial decides the order in which the tasks are finished, and so the order of their
  // events.
  for (const task of tasksWhere('run_id = ? ORDER BY serial', [run.id], store)) {
    finish(task, results[task.kind] ?? {}, store)
  }
  tellEvent(store, run, { type: 'run_complete', message: 'The production is complete.' })
  store.change(run, { status: 'complete' })
}

function finish(task: StoredTask, { output, made = [] }: StepResult, store: Store): void {
  const { id, run_id, name, role, input } = task
  // The input is written back without `awaits_targets`; all its other fields stay as they were.
  const { awaits_targets: _awaits, ...told } = input
  // One attempt by one agent: a task with the role `shot_director` gets the agent
  // `shot_director-1`.
  changeTask(store, id, {
    status: 'succeeded',
    approval: 'approved',
    attempt_count: 1,
    agent_id: `${role}-1`,
    input: told,
    output: { ...output },
  })
  for (const artifact of made) storeArtifact(task, artifact, store)
  tellEvent(store, { id: run_id }, { type: 'task_succeeded', message: `“${name}” is done.`, role })
}
