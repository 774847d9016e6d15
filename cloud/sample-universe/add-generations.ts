import { PIXAL3D_MODEL } from '@/frontend/lib/models/models-3d'
import { type GenerationEntry, recordGeneration } from '../generations/generation-history'
import type { Store } from '../records/store'
import type { SampleWorld } from './sample-world'

interface SampleGeneration extends Pick<GenerationEntry, 'operation' | 'model' | 'prompt'> {
  /** The file that came of it; without one, it failed. */
  result?: string
  owner: [type: string, name: string]
  /** The saved prompt that it was begun with. */
  template?: string
  hoursAgo: number
}

/** What a history looks like, oldest first. None of it cost anything. */
const generations: SampleGeneration[] = [
  {
    operation: 'image_generation',
    model: 'blackforestlabs/flux-3.1/text-to-image',
    prompt:
      'A woman in a sea-green coat and a mustard scarf on a street of plaster houses and iron lamps, low evening sun, long blue shadows',
    result: 'tove-on-the-row.webp',
    owner: ['character', 'tove'],
    template: 'lastLight',
    hoursAgo: 51,
  },
  {
    operation: 'image_generation',
    model: 'blackforestlabs/flux-3.1/edit-image',
    prompt: 'The same street in the long rain. Keep her coat. Let the lamps glow through the drops.',
    result: 'long-rain.webp',
    owner: ['place', 'rain'],
    hoursAgo: 30,
  },
  {
    operation: 'video_generation',
    model: 'fal-ai/kling-video/v3/standard/image-to-video',
    prompt: 'She turns for home. Her shadow stays where it is.',
    owner: ['character', 'tove'],
    hoursAgo: 6,
  },
  {
    operation: 'image_generation',
    model: 'google/nano-banana-3/edit',
    prompt: 'The Row as the town’s forgotten things see it: violet and cyan lamps, an hour after the fair',
    result: 'the-violet-side.webp',
    owner: ['place', 'violet'],
    hoursAgo: 5,
  },
  {
    operation: 'model3d_generation',
    model: PIXAL3D_MODEL,
    prompt: '',
    result: 'tove-in-her-coat.glb',
    owner: ['character', 'tove'],
    hoursAgo: 4,
  },
  {
    operation: 'video_generation',
    model: 'fal-ai/kling-video/v3/standard/image-to-video',
    prompt: 'Track beside her along the red house. She counts, but we don’t hear it.',
    result: 'tove-walks-the-row.mp4',
    owner: ['movie', 'movie'],
    hoursAgo: 2,
  },
]

export function addGenerations(store: Store, { ids, file }: SampleWorld): void {
  for (const { result, owner, template, hoursAgo, ...fields } of generations) {
    const time = (minutesLater: number) =>
      new Date(Date.now() - (hoursAgo * 60 - minutesLater) * 60_000).toISOString()
    const made = result === undefined ? undefined : file(result)
    const { id } = recordGeneration(
      store,
      {
        ...fields,
        status: made ? 'completed' : 'failed',
        cost: 0,
        ...(template && { prompt_template_key: `custom:${ids[template]}` }),
        ...(made && { result_url: made.url, result_urls: [made.url] }),
        universe_id: ids.universe,
        entity_type: owner[0],
        entity_id: ids[owner[1]],
        completed_at: time(1),
      },
      { createdAt: time(0) },
    )
    if (!made) continue
    store.database
      .sql(`UPDATE media_assets SET generation_id = ?, source = 'generated' WHERE id = ? AND user_id = ?`)
      .run(id, made.media_id, store.userId)
  }
}
