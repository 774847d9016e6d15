import type { StatusTone } from '@/frontend/lib/styling/tones'
import type { CompositionItem } from './composition'

/** What stands for an item on its card. */
export interface ItemPoster {
  kind: 'image' | 'video' | 'none'
  url?: string
  mediaAssetId?: string
  /** It is an approved frame, in place of a clip that is still missing. */
  frameOnly: boolean
}

export function compositionItemPoster({ resolution }: Pick<CompositionItem, 'resolution'>): ItemPoster {
  if (resolution?.state === 'resolved' && resolution.asset_url) {
    return {
      kind: resolution.asset_type === 'image' ? 'image' : 'video',
      url: resolution.asset_url,
      mediaAssetId: resolution.media_asset_id,
      frameOnly: false,
    }
  }
  const frame = resolution?.frame_evidence
  return frame?.asset_url
    ? { kind: 'image', url: frame.asset_url, mediaAssetId: frame.media_asset_id, frameOnly: true }
    : { kind: 'none', frameOnly: false }
}

/** How a composition says whether something is in order. */
export type CompositionTone = Extract<StatusTone, 'neutral' | 'ready' | 'attention' | 'error'>

/** What an item shows, in words. */
export interface ResolutionWording {
  tone: CompositionTone
  text: string
  detail?: string
}

export const frameIsNoTake = 'An approved frame exists, but a frame is never a Take.'

const missingResolutionReasons: Readonly<Record<string, Required<ResolutionWording> | undefined>> = {
  no_approved_take: {
    tone: 'attention',
    text: 'No approved Clip yet',
    detail: 'Approve a Clip for this Shot in Direct and it appears here.',
  },
  asset_archived: {
    tone: 'error',
    text: 'Media archived',
    detail: 'The media is archived. Nothing is re-pinned automatically.',
  },
  asset_missing: {
    tone: 'error',
    text: 'Media missing',
    detail: 'The media this item points at no longer exists.',
  },
  shot_not_found: {
    tone: 'error',
    text: 'Shot missing',
    detail: 'The Shot this item points at no longer exists.',
  },
}

export function describeItemResolution(item: CompositionItem): ResolutionWording {
  const { resolution } = item
  if (!resolution) return { tone: 'neutral', text: 'Not resolved yet' }
  if (resolution.state === 'ambiguous') {
    return {
      tone: 'error',
      text: 'More than one Take is approved',
      detail: 'The selection for this Shot needs repair in Direct.',
    }
  }
  if (resolution.state === 'missing') {
    const { reason = '', frame_evidence: frame } = resolution
    const wording = missingResolutionReasons[reason]
    if (!wording) return { tone: 'error', text: 'Unavailable', detail: reason }
    const hasFrame = reason === 'no_approved_take' && frame
    return hasFrame ? { ...wording, detail: `${wording.detail} ${frameIsNoTake}` } : wording
  }
  if (item.source_kind === 'media_asset') {
    return { tone: 'neutral', text: 'Your media', detail: 'Standalone media, not a Shot' }
  }
  if (item.binding_mode === 'pinned') {
    return { tone: 'ready', text: 'Pinned to this Take', detail: describePinnedReason(item.pinned_reason) }
  }
  return {
    tone: 'neutral',
    text:
      item.take_role === 'illustration_candidate'
        ? 'Follows the approved still'
        : 'Follows the approved Clip',
    detail: 'It shows whichever Take is approved for its Shot.',
  }
}

function describePinnedReason(given = ''): string {
  const reason = given.trim()
  if (!reason) return 'It keeps this exact Take even if another is approved later.'
  if (!/^pinned\b/i.test(reason)) return `Pinned: ${reason}`
  return `${reason.charAt(0).toUpperCase()}${reason.slice(1).replace(/\.$/, '')}.`
}
