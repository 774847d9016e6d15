export type SocialPlatform = 'youtube' | 'tiktok'

/** An account of the person's own on which films can be published. */
export interface SocialAccount {
  id: string
  platform: SocialPlatform
  /** The channel's handle. May be empty. */
  username: string
  displayName?: string
  /** Since when it is connected. Older answers spell it otherwise. */
  createdAt?: string
  created_at?: string
}

/** Who may watch a film on YouTube. */
export type PostPrivacy = 'public' | 'unlisted' | 'private'

export type TikTokPrivacy =
  | 'PUBLIC_TO_EVERYONE'
  | 'MUTUAL_FOLLOW_FRIENDS'
  | 'FOLLOWER_OF_CREATOR'
  | 'SELF_ONLY'

/** What the service is asked to publish. */
export interface SocialPostRequest {
  /** The same key again publishes nothing twice. */
  idempotency_key: string
  connection_id: string
  platform: SocialPlatform
  post_type: 'video' | 'feed'
  /** Whole addresses: the service fetches both files. */
  video_url: string
  title: string
  description: string
  /** Without their signs. */
  hashtags: string[]
  privacy: PostPrivacy
  /** For YouTube alone; may be empty. */
  thumbnail_url?: string
  /** For TikTok alone, like the moment that is its cover. */
  privacy_level?: TikTokPrivacy
  video_cover_timestamp_ms?: number
}

/** What became of a post. */
export interface SocialPostResult {
  success?: boolean
  /** `submitted` is accepted, and not yet published. */
  status?: 'submitted' | (string & {})
  message?: string
  warning?: string
  post_url?: string
  share_id?: string
}

export type SocialPostAnswer = Partial<Record<SocialPlatform, SocialPostResult>>

/** Keeps with a final cut where it was published. */
export interface FinalCutShareRecord {
  platform: SocialPlatform
  connection_id: string
  share_url?: string
  share_id?: string
}
