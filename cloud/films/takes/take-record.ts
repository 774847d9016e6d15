/*
 * Writes down how a take is about to be made, from the request composed for its shot. The composed
 * request supplies the model and inputs, the shot supplies the direction, and both end up in one
 * record along with hashes. The hashes let two records be compared without their full contents.
 */
import { createHash } from 'node:crypto'
import { providerOf } from '@/cloud/making/pricing/price-rules'
import type { Shot, ShotMediaRole } from '@/frontend/lib/films/shots/shot'
import type { CanonicalGeneration, GenerationDelivery } from '@/frontend/lib/media/media-asset'
import type { ShotRequest } from '../shots/shot-request'

/** What is known of a take before it is made. The rest comes with its result. */
export type TakeRecord = Omit<CanonicalGeneration, 'result_id' | 'actual_cost'>

/** Changes when requests are composed in another way. */
const compilerVersion = '1'

export function recordOfTake({ preview, body, shot }: ShotRequest, role: ShotMediaRole): TakeRecord {
  // The preview holds what the model gets, so the provider is derived from the model named here.
  const { model, start_image, end_image, image_urls, video_urls } = preview
  const deliveries = deliveriesOf({ preview, body, shot })
  return {
    purpose: role === 'clip_candidate' ? 'clip_generation' : 'generate',
    output_role: role,
    media_kind: role === 'clip_candidate' ? 'video' : 'image',
    completeness: 'complete',
    deliveries,
    semantics: directionOf(shot),
    provider: providerOf(model),
    model,
    compiler_version: compilerVersion,
    request_hash: hashOf(body),
    dependency_set_hash: hashOf([start_image, end_image, image_urls, video_urls]),
    delivery_report_hash: hashOf(deliveries),
    currency: 'USD',
  }
}

/** Pictures and settings reach a model as they are, all else through its prompt. */
function deliveriesOf({ preview, body, shot }: ShotRequest): GenerationDelivery[] {
  const settings = body.settings as Record<string, unknown>
  const { start_image, end_image, image_urls = [], video_urls = [], duration } = preview
  // Lists are reduced to whether they hold something, because an empty array would count as true
  // below.
  const inputs = {
    'setting.start_image': start_image,
    'setting.end_image': end_image,
    'setting.image_urls': image_urls.length > 0,
    'setting.reference_video_urls': video_urls.length > 0,
    'setting.duration': duration,
    'setting.resolution': settings.resolution,
    'setting.image_size': settings.image_size,
  }
  const words = {
    prompt: preview.prompt,
    'narrative.shot_purpose': shot.purpose?.statement,
    'narrative.shot_objectives': shot.objectives?.length,
  }
  return [...delivered(words, 'prompt_only'), ...delivered(inputs, 'structural')]
}

/**
 * Whatever is empty, zero or missing is left out and not reported as undelivered: with no
 * objectives the length is 0 and no entry appears.
 */
const delivered = (wanted: Record<string, unknown>, realization_mode: string) =>
  Object.entries(wanted).flatMap(([constraint_key, value]) =>
    value ? [{ constraint_key, status: 'delivered', realization_mode }] : [],
  )

/** A shot without what only places it in its storyboard. */
function directionOf(shot: Shot): Record<string, unknown> {
  const placing = [
    'id',
    'scene_id',
    'universe_id',
    'position',
    'media',
    'coverage',
    'created_at',
    'updated_at',
  ]
  // Drops null, empty text and empty lists, but keeps 0 and false, which say something about the
  // shot.
  const isTold = ([name, value]: [string, unknown]) =>
    !placing.includes(name) && value !== null && value !== '' && !(Array.isArray(value) && value.length === 0)
  return Object.fromEntries(Object.entries(shot).filter(isTold))
}

/**
 * Depends on the order of keys, so equal contents built in another order hash differently. In a
 * list a missing value is written as null, so a lone end image never hashes like a lone start
 * image.
 */
const hashOf = (value: unknown) => createHash('sha256').update(JSON.stringify(value)).digest('hex')
