/*
 * Gives each kind of node its icon and the color classes of the tile behind it. The icon comes
 * from a table here, the color from the channel that the kind is listed under.
 */
import {
  AudioLines,
  Box,
  Brush,
  Captions,
  Image,
  ImageUpscale,
  LetterText,
  LibraryBig,
  type LucideIcon,
  Merge,
  Mic,
  Music,
  Scaling,
  Sparkles,
  Speech,
  StickyNote,
  Video,
} from 'lucide-react'
import { workflowChannels } from './media-words'
import { type WorkflowNodeKind, type WorkflowNodeKindInfo, workflowNodeKinds } from './node-kinds'

/**
 * The `Record` type demands an entry for each kind, so a new kind doesn't compile until it has an
 * icon.
 */
const icons: Record<WorkflowNodeKind, LucideIcon> = {
  prompt: Sparkles,
  text: LetterText,
  image: Image,
  image_mask: Brush,
  video: Video,
  lip_sync: Speech,
  video_sound: Music,
  veed_subtitles: Captions,
  video_upscaler: Scaling,
  video_merge: Merge,
  voice: Mic,
  video_to_audio: AudioLines,
  audio: Music,
  image_upscale: ImageUpscale,
  model_3d: Box,
  asset: LibraryBig,
  image_asset: LibraryBig,
  video_asset: LibraryBig,
  audio_asset: LibraryBig,
  model_3d_asset: LibraryBig,
  note: StickyNote,
}

/** The icon of a kind, and the tint of its tile. */
export function getNodeKindMark(kind: WorkflowNodeKind): { Icon: LucideIcon; iconClass: string } {
  // The annotation is needed because `note` is listed without a channel, and its exact type has no
  // such property to read. It gets the neutral classes instead.
  const { channel }: WorkflowNodeKindInfo = workflowNodeKinds[kind]
  return { Icon: icons[kind], iconClass: channel ? workflowChannels[channel].chip : 'bg-ink/5 text-ink-2' }
}
