/**
 * The document of a Cut: a multi-track edit of a movie. It is a value: whoever changes it makes a new one,
 * and carries every field along, also those that are not listed here.
 *
 * Times are seconds, positions percent of the frame, and opacity, volume and bend run from 0 to 1.
 */
export interface Cut {
  id: string
  name: string
  /** Set by the service with every accepted save. */
  version: number
  content_hash?: string
  source_composition_id?: string
  source_compile_record_id?: string
  data: CutData
}

export interface CutData {
  timeline: StoredTimeline
  media: readonly TimelineMedia[]
  format?: CutFormat
  color_grading?: Partial<ColorGrading>
}

export interface Timeline {
  schemaVersion: number
  fps: number
  width: number
  height: number
  aspectRatio?: string
  tracks: readonly TimelineTrack[]
  markers: readonly TimelineMarker[]
}

export interface TimelineMarker {
  time: number
}

type KnownTrackKind = 'video' | 'text' | 'audio' | 'overlay'
/** Other kinds are carried along and come last. */
export type TrackKind = KnownTrackKind | (string & {})

export interface TimelineTrack {
  id: string
  kind: TrackKind
  name: string
  /** Sorted by start. */
  clips: readonly TimelineClip[]
  locked: boolean
  hidden: boolean
  zIndex: number
  muted?: boolean
  solo?: boolean
  volume?: number
  transitions?: readonly TrackTransition[]
}

export interface TrackTransition {
  type?: string
  at: number
  duration: number
  fromClipId?: string
  toClipId?: string
}

export interface TimelineClip {
  id: string
  mediaId?: string
  sourceId?: string
  sourceType?: string
  sourceName?: string
  clipType: 'media' | 'text' | 'caption' | (string & {})
  /** Where the clip begins on the timeline. */
  start: number
  /** The used range of the source. */
  in: number
  out: number
  duration: number
  speed?: number
  locked?: boolean
  hidden?: boolean
  muted?: boolean
  volume?: number
  zIndex?: number
  transform: ClipTransform
  crop_position?: CropPosition
  keyframes: readonly ClipKeyframe[]
  effects: readonly ClipEffect[]
  video?: Partial<Fades>
  audio?: AudioFades
  text?: ClipText
  extractedFromMediaId?: string
  extractedFromClipId?: string
  origin?: Record<string, unknown>
  render?: { proxyUrl?: string }
  mediaUrl?: string
}

export interface ClipTransform {
  x?: number
  y?: number
  scale?: number
  opacity: number
  fit: string
  crop?: unknown
}

/** Places the output format's frame within the picture, in percent of the free span; {50, 50} is the centre. */
export interface CropPosition {
  x: number
  y: number
}

/** Seconds at either end of a clip. */
export interface Fades {
  fadeIn: number
  fadeOut: number
}

export type FadeCurve = 'linear' | 'exponential' | 'logarithmic' | 'sCurve'

export interface AudioFade {
  duration: number
  curve?: FadeCurve
  bend?: number
}

export interface AudioFades {
  fadeIn?: AudioFade
  fadeOut?: AudioFade
}

export interface ClipText {
  content: string
  style: TextClipStyle
  animation: Fades
}

/** Sizes are pixels at a frame height of 480. */
export interface TextClipStyle {
  fontFamily: string
  fontSize: number
  fontWeight: number
  color: string
  align: 'left' | 'center' | 'right'
  backgroundColor?: string
  shadow?: TextShadow
  strokeWidth?: number
  strokeColor?: string
  /** How a motion title enters. */
  motion?: 'none' | 'rise' | 'slide'
}

export interface TextShadow {
  color?: string
  blur?: number
  x?: number
  y?: number
}

/** Keys of other properties than the pose of a title are carried along. */
export interface ClipKeyframe {
  id?: string
  property?: string
  time?: number
  value?: unknown
  easing?: string
}

export interface MotionPoseKeyframe {
  id: string
  property: 'motion.pose'
  /** In the clip's own time: its `in` plus the time since its start. */
  time: number
  value: TitlePose
  easing: 'linear' | 'easeInOut'
}

export interface TitlePose {
  x: number
  y: number
  opacity: number
}

export interface ClipEffect {
  id: string
  kind: 'color' | 'audio' | (string & {})
  name: string
  /** Only false switches the effect off. */
  enabled?: boolean
  params: Record<string, unknown>
  keyframes?: readonly unknown[]
}

export interface TimelineMedia {
  id: string
  type: 'video' | 'audio' | 'image'
  url: string
  duration?: number
  size?: number
  sourceType?: string
  sourceId?: string
  sourceName?: string
  universeId?: string
  projectId?: string
  assetId?: string
  /** "missing_source" when the file is gone. */
  sourceStatus?: string
  sourceReason?: string
  createdAt?: string
  updatedAt?: string
  metadata?: TimelineMediaMetadata
}

export interface TimelineMediaMetadata {
  proxyUrl?: string
  thumbnailUrl?: string
  preprocessingStatus?: 'ready' | 'failed' | (string & {})
  /** False only for a video that is known to be silent. */
  hasAudio?: boolean
  keyframes?: readonly unknown[]
  keyframeVersion?: number
  waveform?: readonly number[]
  takeReview?: { decision?: string; source_range?: { in: number; out: number } }
}

export interface CutFormat {
  id: string
  name: string
  aspectRatio: number
  width: number
  height: number
  description: string
}

/** Whole steps from −100 to 100; 0 is neutral. */
export interface ColorGrading {
  brightness: number
  contrast: number
  saturation: number
  temperature: number
  tint: number
  vibrance: number
}

/** A saved or received document lacks whatever its writer left out; `normalizeTimeline` fills it in. */
export type StoredTimeline = Partial<Omit<Timeline, 'tracks'>> & { tracks?: readonly StoredTrack[] }

export type StoredTrack = Pick<TimelineTrack, 'id' | 'kind'> &
  Partial<Omit<TimelineTrack, 'clips'>> & { clips?: readonly StoredClip[] }

export type StoredClip = Pick<TimelineClip, 'id'> &
  Partial<Omit<TimelineClip, 'transform' | 'text'>> & {
    transform?: Partial<ClipTransform>
    text?: { content?: string; style?: Partial<TextClipStyle>; animation?: Partial<Fades> }
  }
