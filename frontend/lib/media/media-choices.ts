import { text } from '@/frontend/lib/language/text'
import type { MediaAssetType, MediaLinkKind, MediaRole, MediaStatus } from './media-asset'

/** In English, as all tables. */
export const MEDIA_ROLE_OPTIONS: { value: MediaRole; label: string }[] = [
  { value: 'concept', label: text('Concept') },
  { value: 'final', label: text('Final') },
  { value: 'reference', label: text('Reference') },
  { value: 'storyboard', label: text('Storyboard') },
  { value: 'render', label: text('Render') },
]

export const MEDIA_STATUS_OPTIONS: { value: MediaStatus; label: string }[] = [
  { value: 'draft', label: text('Draft') },
  { value: 'selected', label: text('Selected') },
  { value: 'approved', label: text('Approved') },
  { value: 'archived', label: text('Archived') },
]

export const MEDIA_LINK_KIND_LABELS: Record<MediaLinkKind, string> = {
  owned: text('In gallery'),
  profile: text('Profile'),
  storyboard: text('Storyboard'),
  reference: text('Used as reference'),
  reference_image: text('Reference image'),
  ai_inferred: text('AI-detected'),
}

export const MEDIA_PROFILE_USAGE_LABELS = { image: text('Profile picture'), video: text('Profile video') }

/** A role or status as a small word on a badge. */
const badgeWords: Record<MediaRole | MediaStatus, string> = {
  concept: text('concept'),
  final: text('final'),
  reference: text('reference'),
  storyboard: text('storyboard'),
  render: text('render'),
  draft: text('draft'),
  selected: text('selected'),
  approved: text('approved'),
  archived: text('archived'),
}

/** What an asset is, within a sentence or under an icon. */
export const mediaTypeWords: Record<MediaAssetType, string> = {
  image: text('image'),
  video: text('video'),
  audio: text('audio'),
  model_3d: text('3D'),
  splat_3d: text('splat'),
}

/** What an asset is called; a label begins with a capital. */
export const mediaTypeNames: Record<MediaAssetType, string> = {
  image: text('image'),
  video: text('video'),
  audio: text('audio'),
  model_3d: text('3D model'),
  splat_3d: text('3D splat'),
}

/** Where an asset comes from. */
export const mediaSourceWords = {
  generated: text('generated'),
  uploaded: text('uploaded'),
  extracted: text('extracted'),
}

/** What a table calls a word of the service; a word that it doesn't know stands for itself. */
export function labelOf(table: Record<string, string>, word: string): string {
  return Object.hasOwn(table, word) ? (table[word] ?? word) : word
}

/** What is looked for, in English: media of one type, or any. */
export const soughtMediaWord = (type: MediaAssetType | undefined) =>
  type ? labelOf(mediaTypeNames, type) : text('media')

export const mediaBadgeWord = (word: string) => labelOf(badgeWords, word)
