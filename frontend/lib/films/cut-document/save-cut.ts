import { originalMediaUrls, proxyCutCompositionUrls } from '@/frontend/lib/media/media-urls'
import { withFields } from '@/frontend/lib/values/document-values'
import { isMediaMissingSource, usedMediaIds } from './cut-media'
import type {
  ColorGrading,
  CutData,
  CutFormat,
  StoredTimeline,
  TimelineMedia,
  TimelineMediaMetadata,
} from './cut-types'

const keptThumbnails = 8
const longestThumbnail = 120_000
const longestWaveform = 512
/** Characters that the thumbnails of all media of a Cut share. */
const thumbnailBudget = 900_000

export interface EditedCut {
  timeline: StoredTimeline
  media: readonly TimelineMedia[]
  format: CutFormat
  colorGrading: ColorGrading
}

/** The document as it is stored. */
export function cutDataForSave({ timeline, media, format, colorGrading }: EditedCut): CutData {
  const used = originalMediaUrls(trimMediaForSave(timeline, media))
  return finiteNumbersForSave({
    timeline: proxyCutCompositionUrls(timeline),
    media: trimMediaMetadataForSave(used),
    format,
    color_grading: colorGrading,
  })
}

export interface CutSavePayload {
  data: CutData
  expected_version: number
  base_compile_record_id?: string
  expected_base_compile_record_id?: string
}

/** A change of a stored Cut. The compile records are named only together. */
export function buildCutSavePayload(
  cut: EditedCut,
  expectedVersion: number,
  baseRecordId?: string,
  expectedBaseRecordId?: string,
): CutSavePayload {
  return {
    data: cutDataForSave(cut),
    expected_version: expectedVersion,
    ...(baseRecordId &&
      expectedBaseRecordId && {
        base_compile_record_id: baseRecordId,
        expected_base_compile_record_id: expectedBaseRecordId,
      }),
  }
}

/** The media that the timeline uses, without what only the movie knows of them. */
export function trimMediaForSave(timeline: StoredTimeline, media: readonly TimelineMedia[]): TimelineMedia[] {
  const wanted = usedMediaIds(timeline)
  return media
    .filter((entry) => !isMediaMissingSource(entry) && wanted.delete(entry.id))
    .map((entry) =>
      withFields(entry, { sourceStatus: undefined, sourceReason: undefined, assetId: undefined }),
    )
}

/** Thumbnails and waveforms can be made again; they must not make a Cut too large to save. */
export function trimMediaMetadataForSave(media: readonly TimelineMedia[]): TimelineMedia[] {
  let budget = thumbnailBudget
  const trim = ({ keyframes, waveform, ...kept }: TimelineMediaMetadata): TimelineMediaMetadata => {
    const thumbnails = sampleEvenly(savedThumbnails(keyframes), keptThumbnails)
    const length = thumbnails.reduce((sum, thumbnail) => sum + thumbnail.length, 0)
    const fits = thumbnails.length > 0 && length <= budget
    if (fits) budget -= length
    return {
      ...kept,
      ...(fits && { keyframes: thumbnails }),
      ...(Array.isArray(waveform) && waveform.length <= longestWaveform && { waveform }),
    }
  }
  return media.map(({ metadata, ...entry }) => {
    const trimmed = metadata && trim(metadata)
    return trimmed && Object.keys(trimmed).length > 0 ? { ...entry, metadata: trimmed } : entry
  })
}

function savedThumbnails(keyframes: unknown): string[] {
  if (!Array.isArray(keyframes)) return []
  return keyframes.filter(
    (keyframe): keyframe is string => typeof keyframe === 'string' && keyframe.length <= longestThumbnail,
  )
}

/** At most `count` items, the first and the last always among them. */
export function sampleEvenly<Item>(list: readonly Item[], count: number): Item[] {
  if (list.length <= count) return [...list]
  return Array.from({ length: count }, (_, index) =>
    Math.round((index * (list.length - 1)) / (count - 1)),
  ).flatMap((index) => list.slice(index, index + 1))
}

/** JSON has no word for NaN and infinity, and would store nothing in their place. */
export function finiteNumbersForSave<Value>(value: Value): Value {
  if (typeof value === 'number') return (Number.isFinite(value) ? value : 0) as Value
  if (Array.isArray(value)) return value.map(finiteNumbersForSave) as Value
  if (typeof value !== 'object' || value === null) return value
  return Object.fromEntries(
    Object.entries(value).map(([key, member]) => [key, finiteNumbersForSave(member as unknown)]),
  ) as Value
}
