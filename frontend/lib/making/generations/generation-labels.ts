/*
 * Puts the types, states, costs and dates of generations into words for display. Known values are
 * looked up in maps, and unknown ones are made readable from their own identifier, so a new value
 * still shows something. Beside the words stand small tests on type and model that decide on
 * colour and cancelling.
 */
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { formatPrice } from '../pricing/format-price'

/**
 * The order of these entries is the order in the filter, because `generationTypes` is taken from
 * the keys. A type added here is offered there too; one that should just have a label belongs in
 * `furtherLabels`.
 */
const typeLabels = new Map([
  ['agent_chat', text('Agent Chat')],
  ['character_chat', text('Character Chat')],
  ['text_generation', text('Text Generation')],
  ['image_generation', text('Image Generation')],
  ['image_upscaling', text('Image Upscaling')],
  ['model3d_generation', text('3D Model Generation')],
  ['splat_generation', text('3D Splat Generation')],
  ['video_generation', text('Video Generation')],
  ['multi_speaker_lip_sync', text('Multi-Speaker Lip Sync')],
  ['audio_generation', text('Audio Generation')],
])

/** What the history tells of, too, though its filter doesn't offer it. */
const furtherLabels = new Map([
  ['film_export', text('Film Export')],
  ['image_segmentation', text('Image Segmentation')],
])

const statusLabels = new Map([
  ['completed', text('Completed')],
  ['generating', text('Generating')],
  ['storage_pending', text('Saving file')],
  ['storage_retrying', text('Retrying save')],
  ['storage_failed', text('Save failed')],
  ['failed', text('Failed')],
  ['canceled', text('Canceled')],
])

/** In the order in which filters offer them. */
export const generationTypes = [...typeLabels.keys()]

export function generationTypeLabel(type: string): string {
  // Old histories name upscaling by a shorter word.
  if (type === 'upscale') return generationTypeLabel('image_upscaling')
  // Without a label, `voice_clone` becomes `Voice Clone`: underscores turn into spaces and each
  // word gets a capital.
  return (
    typeLabels.get(type) ??
    furtherLabels.get(type) ??
    type.replaceAll('_', ' ').replace(/(^|\s)\S/g, (start) => start.toUpperCase())
  )
}

export function generationStatusLabel(status: string): string {
  // Unlike types, an unknown state gets one capital: `needs_review` reads `Needs review`. An empty
  // state stays empty.
  const words = status.replaceAll('_', ' ')
  return statusLabels.get(status) ?? words.charAt(0).toUpperCase() + words.slice(1)
}

export function generationStatusColor(status: string): string {
  // A failed save is coloured like a failed generation; a save that is pending or being retried is
  // not.
  return status === 'failed' || status === 'storage_failed' ? 'text-fault' : 'text-ink-2'
}

export function isVideoGenerationType(type: string): boolean {
  return type === 'video_generation' || type === 'multi_speaker_lip_sync'
}

/** Only generations of these models can be cancelled from the history. */
export function isPolledVideoModel(model: string): boolean {
  // The four family names may stand anywhere in the model's name, but the two Kling models must
  // match exactly, so a longer name that starts with `kling-v4` doesn't count.
  return (
    ['hailuo', 'fal', 'veo3', 'seedance'].some((family) => model.includes(family)) ||
    model === 'kling-v4' ||
    model === 'kling-v3'
  )
}

export function formatGenerationCost(dollars: number, copy: StudioCopy): string {
  return formatPrice(dollars, copy)
}

/**
 * Shared by both formats below, so the list and the detailed date agree on day and minute. `as
 * const` keeps the literal types that the formatter's options require.
 */
const dayAndMinute = { month: 'short', day: 'numeric', hour: '2-digit', minute: '2-digit' } as const

/** `Dec 21, 06:45 PM` */
export function formatGenerationDateTime(date: string | Date): string {
  // The locale is fixed, but no time zone is given, so the hour is that of the machine that runs
  // this.
  return new Date(date).toLocaleString('en-US', dayAndMinute)
}

/** `Dec 21, 2026, 06:45:12 PM` */
export function formatGenerationDate(date: string | Date): string {
  // The locale, not the order of these options, decides where the year and the seconds stand.
  return new Date(date).toLocaleString('en-US', { ...dayAndMinute, year: 'numeric', second: '2-digit' })
}
