import {
  AudioLines,
  Bookmark,
  Box,
  FastForward,
  Crop,
  FolderInput,
  ImageUpscale,
  type LucideIcon,
  Pencil,
  Scissors,
  UserRound,
  Video,
} from 'lucide-react'
import { text } from '@/frontend/lib/language/text'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'

/** The index is the medium's place in the gallery, by which it is named. */
export type MediaAction = (asset: MediaAsset, index: number) => void

/** What a gallery does with a medium. What isn't given isn't offered. */
export interface MediaActions {
  preview: MediaAction
  showDetails: MediaAction
  toggleFavorite: MediaAction
  download: MediaAction
  delete: MediaAction
  setProfile?: MediaAction
  setReference?: MediaAction
  edit?: MediaAction
  upscale?: MediaAction
  crop?: MediaAction
  extractSubject?: MediaAction
  makeVideo?: MediaAction
  make3D?: MediaAction
  /** What is made in 3D of a place. */
  makeSplat?: MediaAction
  extend?: MediaAction
  lipSync?: MediaAction
  saveToEntity?: MediaAction
}

type MenuRow = [action: keyof MediaActions, label: string, icon: LucideIcon]

const imageMenu: MenuRow[] = [
  ['setProfile', text('Set as profile'), UserRound],
  ['setReference', text('Set as reference'), Bookmark],
  ['edit', text('Edit image'), Pencil],
  ['upscale', text('Upscale image'), ImageUpscale],
  ['crop', text('Crop image'), Crop],
  ['extractSubject', text('Extract subject'), Scissors],
  ['makeVideo', text('Generate video from image'), Video],
  ['make3D', text('Generate 3D from image'), Box],
  ['makeSplat', text('Generate splat from image'), Box],
  ['saveToEntity', text('Save to entity'), FolderInput],
]

const videoMenu: MenuRow[] = [
  ['setProfile', text('Set as profile'), UserRound],
  ['lipSync', text('Lip sync studio'), AudioLines],
  ['edit', text('Edit video'), Pencil],
  ['upscale', text('Upscale video'), ImageUpscale],
  ['extend', text('Extend clip'), FastForward],
  ['saveToEntity', text('Save to entity'), FolderInput],
]

/** The rows of a tile's menu. What a medium is already, it can't be made. */
export function menuRows(
  mediaType: 'image' | 'video',
  actions: MediaActions,
  { isProfile, isReference }: { isProfile?: boolean; isReference?: boolean },
): MenuRow[] {
  const rows = mediaType === 'image' ? imageMenu : videoMenu
  return rows.filter(
    ([name]) =>
      actions[name] && !(isProfile && name === 'setProfile') && !(isReference && name === 'setReference'),
  )
}
