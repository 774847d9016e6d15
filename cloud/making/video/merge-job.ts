/*
 * Turns the clips of a merge task into one mp4 film and enters it as an asset. The run first
 * resolves the storage keys to paths, joins the clips, then saves and describes the result, each
 * step needing the one before. The function that it returns does the database work in one
 * synchronous step, once the file is stored.
 */
import { createReadStream } from 'node:fs'
import { joinFilms } from '@/cloud/artists/join-films'
import type { JobKind } from '@/cloud/jobs/job-kind'
import { describeFile } from '@/cloud/media/describe-file'
import { addToGallery } from '@/cloud/media/entity-media'
import { pathOfOwnFile } from '@/cloud/media/own-files'
import { createAsset, findAssetByUrl } from '@/cloud/media/stored-assets'
import { linkedKinds } from '@/cloud/records/linked-fields'

interface MergeTask {
  /** Storage keys, in the order in which they are shown. */
  clips: string[]
  /** Of the first clip. */
  width: number
  height: number
  universeId?: string
  entityId?: string
}

/** Makes one film of several clips, which joins the gallery of whom it is made for. */
export const mergeJob: JobKind<MergeTask> = {
  kind: 'clip_merge',
  async run({ clips, width, height, universeId, entityId }, work) {
    const { store, save } = work
    const paths = clips.map((clip) => pathOfOwnFile(work, clip))
    const film = await joinFilms({ clips: paths, width, height }, work)
    const file = await save(createReadStream(film), { prefix: 'videos', extension: 'mp4' })
    const described = await describeFile(file, { path: film }, save)
    return {
      record() {
        const first = findAssetByUrl(store, clips[0] ?? '')
        // The task holds ids alone, so the universe is looked up when the film is recorded; if
        // none is found, the asset is created without one.
        const universe = universeId ? store.find('universe', universeId) : undefined
        // The ending of the first clip's name goes and the number of further clips is added:
        // “beach.mp4” joined with two others becomes “beach +2.mp4”. Without an asset for the
        // first clip it is “Film +2.mp4”.
        const name = `${first?.name.replace(/\.\w+$/, '') ?? 'Film'} +${clips.length - 1}.mp4`
        const origin = { name, source: 'generated', parentId: first?.id, universeId: universe?.id }
        const { url } = createAsset(store, { ...described, ...origin })
        const entity = entityId ? store.find(linkedKinds, entityId) : undefined
        if (entity) addToGallery(store, entity, 'video', url)
        return { videoUrl: url }
      },
    }
  },
}
