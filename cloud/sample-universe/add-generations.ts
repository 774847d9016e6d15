/*
 * Fills the history of generations with sample entries, written straight to the store and not
 * through requests. Each entry names its file, owner and prompt by sample keys, which `ids` and
 * `file` translate into real ids and media. The universe, the owners, the templates and the media
 * must therefore exist before this runs. Afterwards each resulting file is linked back to its
 * generation.
 */
import { PIXAL3D_MODEL } from '@/frontend/lib/making/models/models-3d'
import { type GenerationEntry, recordGeneration } from '../making/generations/generation-history'
import type { Store } from '../records/store'
import type { SampleWorld } from './sample-world'

interface SampleGeneration extends Pick<GenerationEntry, 'operation' | 'model' | 'prompt'> {
  /** The file that came of it; without one, it failed. */
  result?: string
  /**
   * The second part is a key of `ids`, such as `tove`, and not the id itself.
   */
  owner: [type: string, name: string]
  /** The saved prompt that it was begun with. */
  template?: string
  /**
   * Counted back from the moment the sample is added, so the history looks recent whenever that
   * is.
   */
  hoursAgo: number
}

/** What a history looks like, oldest first. None of it cost anything. */
const generations: SampleGeneration[] = [
  {
    operation: 'image_generation',
    model: 'blackforestlabs/flux-3.1/text-to-image',
    prompt: 'Tove on Lantern Row at dusk, medium shot',
    result: 'tove-on-the-row.webp',
    owner: ['character', 'tove'],
    template: 'lastLight',
    hoursAgo: 51,
  },
  {
    operation: 'image_generation',
    model: 'blackforestlabs/flux-3.1/text-to-image',
    prompt: 'An old street in the rain at dusk, its lamps lit',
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
    model: 'google/nano-banana-3',
    prompt: 'An old street with violet lamps at night, after the rain',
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
    prompt: 'The camera slowly circles her. She counts, but we don’t hear it.',
    result: 'follow-the-lamplighter.mp4',
    owner: ['movie', 'movie'],
    hoursAgo: 2,
  },
]

export function addGenerations(store: Store, { ids, file }: SampleWorld): void {
  for (const { result, owner, template, hoursAgo, ...fields } of generations) {
    // Each entry begins `hoursAgo` hours ago and completes a minute later. For 2 hours, `time(0)`
    // lies 120 minutes back and `time(1)` 119.
    const time = (minutesLater: number) =>
      new Date(Date.now() - (hoursAgo * 60 - minutesLater) * 60_000).toISOString()
    // The missing result alone decides the status: the video of her shadow has no file, so it is
    // recorded as failed and without addresses.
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
    // A failed generation left no file to link.
    if (!made) continue
    // Can run only now, since the generation's id comes from recording it. The user's id in the
    // condition keeps the change to media of the store's own user.
    store.database
      .sql(`UPDATE media_assets SET generation_id = ?, source = 'generated' WHERE id = ? AND user_id = ?`)
      .run(id, made.media_id, store.userId)
  }
}
