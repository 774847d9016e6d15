import { apiPath } from '@/frontend/lib/api/api-client'
import { API_BASE_URL } from '@/frontend/lib/api/fetch-with-timeout'
import { readTogether } from '@/frontend/lib/api/read-together'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import { type SceneAddress, sceneApiPath } from '@/frontend/lib/records/scene-requests'
import { isRecord } from '@/frontend/lib/values/json-record'
import { type SequenceShotSummary, summarizeAssemblyShots } from '../shots/assembly-summary'
import { storyboardPath } from '../shots/direct-shot-addresses'
import { directShotFetch } from '../shots/direct-shot-request'
import type { Storyboard, StoryboardSummary } from '../shots/shot'

export interface SceneSequence {
  sequence: StoryboardSummary
  summary: SequenceShotSummary
}

/**
 * The sequences of a scene, and what of each is ready for a Cut. A film has hundreds of them, which share a few
 * requests: one by one they would hold up everything else that the page loads.
 */
export async function loadSceneSequences(scene: SceneAddress): Promise<SceneSequence[]> {
  const { items } = await read<{ items: StoryboardSummary[] }>(`${sceneApiPath(scene)}/storyboards`)
  return Promise.all(
    items.map(async (sequence) => {
      const { shots = [] } = await read<Partial<Storyboard>>(
        storyboardPath({ ...scene, storyboardId: sequence.id }),
      )
      return { sequence, summary: summarizeAssemblyShots(shots) }
    }),
  )
}

async function read<Data>(path: string): Promise<Data> {
  const answer = await readTogether(path)
  return isRecord(answer) && answer.success === true ? (answer.data as Data) : directShotFetch<Data>(path)
}

/** Asked for only when a Cut is made of them: a film has hundreds. */
export async function clipAddresses(ids: readonly string[]): Promise<string[]> {
  const clips = await Promise.all(ids.map(readAsset))
  return clips.map(({ canonical_url: url }) => url).filter(Boolean)
}

const readAsset = async (id: string) =>
  ((await readTogether(API_BASE_URL + apiPath`/media/${id}`)) as MediaAsset | undefined) ??
  mediaAssetApi.get(id)
