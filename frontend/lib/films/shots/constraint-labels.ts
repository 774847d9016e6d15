/*
 * Names the constraints given to a model for display: known keys have fixed labels, and any other
 * key is put into words from its own parts.
 */
import { text } from '@/frontend/lib/language/text'
import { capitalized, wordsOfKey } from './key-words'

const labels: Record<string, string> = {
  'setting.start_image': text('Start Frame'),
  'setting.end_image': text('End Frame'),
  'setting.duration': text('Duration'),
  'setting.resolution': text('Resolution'),
  'setting.aspect_ratio': text('Aspect ratio'),
  'setting.image_size': text('Frame format'),
  'setting.image_urls': text('Reference images'),
  'setting.reference_image_urls': text('Reference images'),
  'setting.reference_video_urls': text('Reference videos'),
  'setting.reference_audio_urls': text('Reference audio'),
  'setting.lora_url': text('Style LoRA'),
  'setting.continuity_required': text('Continuity input'),
  'continuity.policy': text('Continuity'),
  'narrative.shot_purpose': text('Shot purpose'),
  'narrative.shot_objectives': text('Shot objectives'),
}

/** What a model was asked to keep to, as in "setting.start_image", in words. */
export function constraintLabel(key: string): string {
  // The whole key must match; "setting.duration" is found here, while "duration" alone goes on to
  // the general path.
  const known = labels[key]
  if (known) return known
  const path = key.split('.').filter(Boolean).map(wordsOfKey)
  // The leading group is dropped just when something follows it, so a bare "setting" still gets a
  // label. Other groups stay, joined to the rest by "›".
  if (path.length > 1 && (path[0] === 'setting' || path[0] === 'semantic')) path.shift()
  return capitalized(path.join(' › '))
}
