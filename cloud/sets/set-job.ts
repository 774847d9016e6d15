/*
 * Runs a step of set making as a job and turns its files into library assets. The work has two
 * halves: first the step draws and its files are saved, which takes time, and then record writes
 * the assets, the set's record and the spending to the store. Between them travels a function that
 * storeSet returns, which waits for the owner as it is at that moment.
 */
import { createReadStream } from 'node:fs'
import type { AtlasJobOutput } from '@/frontend/lib/sets/building/set-job'
import type { JobKind, Work } from '../jobs/job-kind'
import { recordSpending } from '../making/generations/generation-history'
import { describeFile } from '../media/describe-file'
import { addToGallery } from '../media/entity-media'
import { createAsset } from '../media/stored-assets'
import { notFound } from '../records/refusal'
import { sentText } from '../records/sent-values'
import type { StoredRecord } from '../records/store'
import type { MadeSet, SetTask, SetView } from './set-task'
import { setJobKind } from './stored-set-job'

export interface SetJobTask<Task = unknown> {
  universeId: string
  /** The place or the scene. */
  owner: { kind: string; id: string }
  task: Task
}

/** The job that takes one step on the way to a set. Its record, which has the same id, tells the results. */
export const setJob = <Task>(step: SetTask<Task>): JobKind<SetJobTask<Task>> => ({
  kind: step.kind,
  isReviewed: true,
  // Once the owner is gone from the store its lineage is empty, and nobody wants the result.
  isWanted: ({ owner }, store) => store.lineage(owner.id).length > 0,

  async run({ owner, task }, work) {
    const { store, jobId } = work
    const keep = await storeSet(await step.make(task, work), work)
    return {
      record() {
        // Both are looked up again, since either may have been deleted while the step was drawing.
        const record = store.find(setJobKind, jobId)
        const home = store.find(owner.kind, owner.id)
        if (!record || !home) throw notFound(owner.kind)
        const made = keep(home)
        store.change(record, made)
        // The output of a splat has no views, hence the empty list.
        const { splat_url, views = [] }: AtlasJobOutput = made.output
        recordSpending(store, jobId, {
          operation: splat_url ? 'splat_generation' : 'image_generation',
          model: 'atlas',
          prompt: sentText(home.fields.name) || sentText(home.fields.title),
          result_urls: splat_url ? [splat_url] : views.map(({ url }) => url),
          universe_id: home.universeId ?? undefined,
          entity_type: home.kind,
          entity_id: home.id,
        })
        return {}
      },
    }
  },
})

/** Stores the files and gives what enters them into the library, and the fields that tell of them. */
async function storeSet(made: MadeSet, work: Work) {
  const { store, save, jobId } = work
  if ('splat' in made) {
    // Named after the job, so the address of a splat tells which job made it.
    const name = `splats/atlas/${jobId}`
    const file = await save(createReadStream(made.splat), { prefix: 'splats', extension: 'spz', name })
    const described = await describeFile(file, { path: made.splat, thumbnailOf: made.picture }, save)
    // Nothing enters the library until this is called, so a job whose owner has vanished leaves no
    // asset behind.
    return (home: StoredRecord) => {
      const { url } = createAsset(store, { ...described, ...originOf(home, 'set.spz') })
      if (home.kind === 'place') addToGallery(store, home, 'splat_3d', url)
      return { output: { splat_url: url } satisfies AtlasJobOutput }
    }
  }
  const stored = await Promise.all(made.views.map((view) => storeView(view, work)))
  return (home: StoredRecord) => {
    const views = stored.map(({ described, view }, index) => {
      const { id, url } = createAsset(store, { ...described, ...originOf(home, `view ${index + 1}.png`) })
      // Views that merely help to build the set become assets too, but don't fill the gallery.
      if (home.kind === 'place' && !made.areForSetOnly) addToGallery(store, home, 'image', url)
      return { url, media_id: id, camera: view.camera, has_linear_depth: view.depth !== undefined }
    })
    const output: AtlasJobOutput = { views }
    // The output is what clients read. The views beside it keep storage keys and depth, from which
    // later steps can draw.
    return { output, views: stored.map(({ view }) => view), world: made.world }
  }
}

async function storeView(view: SetView, { save }: Work) {
  const keep = (path: string) => save(createReadStream(path), { prefix: 'images', extension: 'png' })
  const picture = await keep(view.picture)
  // A view without depth stays without it, and has_linear_depth then becomes false.
  const depth = view.depth && (await keep(view.depth)).key
  const described = await describeFile(picture, { path: view.picture }, save)
  return { described, view: { ...view, picture: picture.key, depth } }
}

/**
 * The first view of a place called Harbour becomes "Harbour view 1.png"; without a name or title
 * it is just "view 1.png".
 */
function originOf({ fields, universeId }: StoredRecord, part: string) {
  const name = sentText(fields.name) || sentText(fields.title)
  return { name: name ? `${name} ${part}` : part, source: 'generated', universeId: universeId ?? undefined }
}
