/*
 * Turns a final cut into the editable form for a YouTube or TikTok post, and the filled-in form
 * into the request body. `newSharePost` gives the first values, and `buildSocialPostPayload` later
 * splits the hashtags, makes the addresses whole and keeps just the fields of the chosen platform.
 * The length limits are applied here to the first title alone; nothing in the payload step cuts a
 * text.
 */
import { text } from '@/frontend/lib/language/text'
import { englishTranslator } from '@/frontend/lib/language/translator'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { defaultStudioOrigin } from '@/settings/addresses'
import type { FinalCut } from '../cuts/use-final-cuts'
import type {
  PostPrivacy,
  SocialAccount,
  SocialPlatform,
  SocialPostRequest,
  TikTokPrivacy,
} from './social-post'
import { type ThumbnailCrop, type ThumbnailFormat, wholeCrop } from './thumbnail-crop'
import { emptyHeadline, type ThumbnailHeadline } from './thumbnail-headline'

/** A picture of the universe, and what of it shows. */
export interface ShareThumbnail {
  url: string
  crop: ThumbnailCrop
  headline: ThumbnailHeadline
}

/** What a person fills in before a film is published. */
export interface SharePostData {
  title: string
  description: string
  /** As typed. */
  hashtags: string
  privacy: PostPrivacy
  thumbnail?: ShareThumbnail
  privacy_level: TikTokPrivacy
  video_cover_timestamp_ms: number
}

export const platformNames = { youtube: 'YouTube', tiktok: 'TikTok' } satisfies Record<SocialPlatform, string>

/** How many letters each field takes. */
export const shareFieldLimits = {
  youtube: { title: 100, description: 5000, hashtags: 500 },
  tiktok: { title: 2200, description: 2200, hashtags: 2200 },
}

const tiktokCaption = text(
  'Check out this video created with Tembrel! This amazing {0} video showcases the creative possibilities of AI-generated content.',
)

/**
 * The title is cut to the platform's limit, so a name of 120 letters keeps 100 for YouTube.
 * `thumbnail` stays unset until one is chosen, and a cut without a quality is described as "HD".
 */
export function newSharePost(
  { name, export_settings: settings }: FinalCut,
  platform: SocialPlatform,
  copy = englishTranslator,
): SharePostData {
  return {
    title: name.slice(0, shareFieldLimits[platform].title),
    description: platform === 'tiktok' ? copy(tiktokCaption, settings.quality || 'HD') : '',
    hashtags: '',
    privacy: 'private',
    privacy_level: 'PUBLIC_TO_EVERYONE',
    video_cover_timestamp_ms: 0,
  }
}

export function newThumbnail(url: string, format: ThumbnailFormat): ShareThumbnail {
  // Every new thumbnail shares the one `emptyHeadline` object, so a headline has to be changed by
  // copying, as `moveHeadline` does.
  return { url, crop: wholeCrop(format), headline: emptyHeadline }
}

/** YouTube shows short upright films apart from the others. */
export function isYouTubeShortFormat(duration: number, resolution: string): boolean {
  // "1080x1920" gives 1080 and 1920. A text without numbers, such as "1080p", gives NaN, which
  // fails the comparison below, so it counts as no short.
  const [width = 0, height = 0] = resolution.split(/[x×]/i).map(Number)
  // Both bounds are inclusive: a square film of exactly 180 seconds is a short, one of 181 is not.
  return duration > 0 && duration <= 180 && width > 0 && height >= width
}

export const isShort = ({ duration, export_settings: { resolution = '' } }: FinalCut) =>
  isYouTubeShortFormat(duration, resolution)

/**
 * The caller still has to add `connection_id` and `idempotency_key`. An empty `thumbnailUrl` stays
 * empty, as resolving it would yield an address that is no picture.
 */
export function buildSocialPostPayload(
  platform: SocialPlatform,
  videoUrl: string,
  thumbnailUrl: string,
  { title, description, hashtags, privacy, ...form }: SharePostData,
): Omit<SocialPostRequest, 'connection_id' | 'idempotency_key'> {
  return {
    platform,
    post_type: platform === 'youtube' ? 'video' : 'feed',
    video_url: serviceAddress(videoUrl),
    title,
    description,
    hashtags: hashtagsIn(hashtags),
    privacy,
    ...(platform === 'youtube'
      ? { thumbnail_url: thumbnailUrl && serviceAddress(thumbnailUrl) }
      : {
          privacy_level: form.privacy_level,
          video_cover_timestamp_ms: form.video_cover_timestamp_ms,
        }),
  }
}

/** The page's own origin exists only in its window, where no service can fetch anything. */
const serviceAddress = (address: string) => new URL(normalizeMediaUrl(address), defaultStudioOrigin).href

/**
 * "#sea, lamp #" becomes ["sea", "lamp"]: one leading sign is removed from each tag, and a lone
 * sign leaves nothing and is dropped. Repeated tags stay.
 */
const hashtagsIn = (line: string) =>
  line
    .split(/[\s,]+/)
    .map((tag) => tag.replace(/^#/, ''))
    .filter(Boolean)

/** What an account is called; empty where nothing tells. */
export function accountLabel({ username, displayName = '' }: SocialAccount): string {
  const handle = username.replace(/^@/, '')
  return handle ? `@${handle}` : displayName
}
