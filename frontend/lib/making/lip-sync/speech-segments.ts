import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { LipSyncSegment } from '../generations/lip-sync-segments'
import {
  baseFirstRate,
  findPricingEntry,
  type PricingCatalogMap,
  priceOfUnits,
} from '../pricing/catalog-prices'
import { formatPrice } from '../pricing/format-price'
import { clipEnd, type LipSyncClip, type LipSyncTracks } from './lip-sync-tracks'

/** A character who may speak. */
export interface LipSyncCharacter {
  id: string
  name: string
}

/** What the price list and the history call films whose faces were made to speak. */
export const MULTI_SPEAKER_LIP_SYNC = 'multi-speaker-lip-sync'

/** US dollars for a second that is spoken. */
export const LIP_SYNC_COST_PER_SECOND = 0.014

/** The order of the characters tells whose face is whose. Without any, nobody can speak. */
export function speechSegments(
  tracks: LipSyncTracks,
  characters: readonly LipSyncCharacter[],
  soundOf: (clip: LipSyncClip) => string = ({ audioUrl }) => audioUrl,
): LipSyncSegment[] {
  return tracks.flatMap(({ faceId, clips }) => {
    const character = characters[faceId] ?? characters[0]
    if (!character) return []
    return clips.map((clip) => ({
      character_id: character.id,
      start_time: clip.startTime,
      end_time: clipEnd(clip),
      text: '',
      audio_file: soundOf(clip),
      face_id: faceId,
    }))
  })
}

/** In dollars, by the catalogue where it tells. */
export function lipSyncCost(
  segments: readonly Pick<LipSyncSegment, 'start_time' | 'end_time'>[],
  catalog: PricingCatalogMap,
): number {
  const seconds = segments.reduce((sum, { start_time, end_time }) => sum + end_time - start_time, 0)
  const entry = findPricingEntry(catalog, MULTI_SPEAKER_LIP_SYNC)
  return priceOfUnits(entry, baseFirstRate(entry), seconds) ?? seconds * LIP_SYNC_COST_PER_SECOND
}

export const formatLipSyncCost = (dollars: number, copy: StudioCopy): string => formatPrice(dollars, copy)
