/*
 * Works out what a batch would film for the shots of a storyboard, without starting or storing
 * anything. For each shot, the batch's options are resolved together with the shot's stored fields
 * into a model and its settings, and the frames to be sent are found. From this come two things
 * that must agree: `shown`, which people review, and `request`, which the generation receives. A
 * shot that cannot be filmed keeps its place in the list and carries the reason.
 */
import { videoModels } from '@/cloud/making/model-capabilities'
import { findAsset, findAssetByUrl } from '@/cloud/media/stored-assets'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import type { ClipBatchShot } from '@/frontend/lib/films/clip-batches/clip-batch'
import type { Shot, ShotMedia } from '@/frontend/lib/films/shots/shot'
import { usableMedia } from '@/frontend/lib/films/takes/representative-media'
import { sentPictures } from '@/frontend/lib/films/takes/sent-pictures'
import { resolveTakeChoices, takeSettings } from '@/frontend/lib/films/takes/take-choices'
import { takeProblem } from '@/frontend/lib/films/takes/take-problem'
import { text } from '@/frontend/lib/language/text'
import { continuityOf } from '../shots/shot-continuity'
import { shownTake } from '../shots/stored-shots'
import { shotsBeingFilmed } from '../takes/take-generation'
import type { BatchOptions } from './stored-batch'

/** What a batch would make of a shot, and the request by which the shot's generation makes it. */
export interface BatchShot {
  record: StoredRecord
  shown: ClipBatchShot
  request: Fields
}

/**
 * Keeps the order of the sequence. Shots being filmed are looked up once for all; for those, that
 * reason replaces any other, and `ready` is set again to match.
 */
export function batchShots(storyboard: StoredRecord, options: BatchOptions, store: Store): BatchShot[] {
  const busy = shotsBeingFilmed(store)
  return store.children('shot', storyboard).map((record) => {
    const { shown, request } = batchShot(record, options, store)
    const reason = busy.has(record.id) ? text('A Clip of this Shot is already on its way.') : shown.reason
    return { record, shown: { ...shown, ready: !reason, reason }, request }
  })
}

/** Some models name their resolutions by tiers. */
const tiers = new Map([
  ['720p', 'standard' as const],
  ['1080p', 'pro' as const],
])

function batchShot(record: StoredRecord, { model, settings, direction }: BatchOptions, store: Store) {
  const { label, duration, continuity_mode } = record.fields as unknown as Shot
  const media = store.children('take', record).map(shownTake) as unknown as ShotMedia[]
  const wanted = settings.resolution ?? ''
  // Undefined for a resolution without a tier, such as 480p; 1080P in capitals still gives `pro`.
  const tier = tiers.get(wanted.toLowerCase())
  // An option that the batch leaves open adds no key to `local`. Sound is compared with undefined,
  // because false is a choice too and must be passed on.
  const choices = resolveTakeChoices({
    shot: { duration, media },
    target: 'video',
    local: {
      // A batch films what the frames show, also where a single clip would go on from another one.
      generation_input_mode: 'automatic',
      ...(model && { generation_model: model }),
      ...(wanted && { generation_resolution: wanted }),
      ...(tier && { generation_tier: tier }),
      ...(settings.generate_audio !== undefined && { generation_audio_enabled: settings.generate_audio }),
    },
    stored: record.fields,
    videoModels,
    imageModels: undefined,
    references: [],
  })

  const frames = sentPictures(
    { media, continuity_mode },
    { mediaType: 'video', model: choices.model },
    continuityOf(record, store),
  )
  const addressOf = (frame: ShotMedia | undefined) => findAsset(store, frame?.media_asset_id)?.url
  // The address of the stored start frame comes first; the chained frame stands in when there is
  // none.
  const start_image = addressOf(frames.startFrame) ?? frames.chainedFrame
  // Kling's clips have the shape of their first frame.
  const aspect_ratio = choices.model.startsWith('kling') ? undefined : settings.aspect_ratio
  // With 1080p wanted, it is enough that the choices hold any resolution or that their tier is
  // `pro`. If they hold neither, the shot is refused rather than filmed in another quality.
  const isOffered = wanted === '' || choices.resolution !== '' || (tier && choices.tier === tier)
  // Only the first obstacle is told: a problem with the choices, then the resolution, then a
  // missing start frame.
  const reason =
    takeProblem(choices) ??
    (!isOffered
      ? text('This model doesn’t offer the chosen resolution.')
      : start_image
        ? undefined
        : text('Choose a start frame first.'))
  const shown: ClipBatchShot = {
    shot_id: record.id,
    label: label ?? '',
    ready: !reason,
    has_clip: usableMedia({ media }, 'clip_candidate').length > 0,
    reason,
    start_image,
    end_image: addressOf(frames.endFrame),
    model: choices.model,
    duration: choices.duration,
    format: aspect_ratio ?? (start_image && shapeOf(start_image, store)),
  }
  // The aspect ratio comes after the spread, so the batch's own wins over one in the take
  // settings. It is left out altogether where the model follows its first frame.
  const request = {
    media_type: 'video',
    model: choices.model,
    settings: { ...takeSettings(choices), ...(aspect_ratio && { aspect_ratio }) },
    ...(direction && { direction_override: direction }),
  }
  return { shown, request }
}

const shapes = ['21:9', '16:9', '4:3', '1:1', '3:4', '9:16'].map((name) => {
  const [across = 1, down = 1] = name.split(':').map(Number)
  return { name, ratio: across / down }
})

/** The usual name of a picture's shape. */
function shapeOf(address: string, store: Store): string | undefined {
  const { width, height } = findAssetByUrl(store, address)?.summary ?? {}
  if (!width || !height) return undefined
  // Logarithms make 2:1 and 1:2 equally far from a square. A picture of 1000 by 800 has the ratio
  // 1.25, which is about 0.06 from 4:3 and 0.22 from 1:1, so it is called 4:3.
  const distance = ({ ratio }: { ratio: number }) => Math.abs(Math.log(width / height / ratio))
  return shapes.reduce((nearest, shape) => (distance(shape) < distance(nearest) ? shape : nearest)).name
}
