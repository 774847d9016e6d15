/*
 * Ties the names that chooseStudio returns to components behind dynamic imports, so the code of
 * one studio isn't fetched along with another's. The table is partial: a name may have no entry,
 * and whoever looks one up must allow for undefined. hasStudioFor goes the same way from type and
 * purpose to a name and then reads the table, so its answer follows the entries without a second
 * list to keep.
 */
import type { ComponentType } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { text } from '@/frontend/lib/language/text'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { chooseStudio, type DialogType, type StudioName } from './studio-choice'

/**
 * Worked out once when the module loads and shared by the entries below.
 */
const opening = text('Opening studio…')

/** The studios of the AI dialog, each loaded when it first opens. Buttons lead only to those that stand here. */
export const studios: Partial<Record<StudioName, ComponentType<DialogStudioProps>>> = {
  image: lazyScreen(
    () => import('@/frontend/components/making/studios/image-studio'),
    'ImageStudio',
    opening,
  ),
  imageEdit: lazyScreen(
    () => import('@/frontend/components/making/studios/image-edit-studio'),
    'ImageEditStudio',
    opening,
  ),
  imageUpscale: lazyScreen(
    () => import('@/frontend/components/making/studios/image-upscale-studio'),
    'ImageUpscaleStudio',
    opening,
  ),
  video: lazyScreen(
    () => import('@/frontend/components/making/studios/video-studio'),
    'VideoStudio',
    opening,
  ),
  videoEdit: lazyScreen(
    () => import('@/frontend/components/making/studios/video-edit-studio'),
    'VideoEditStudio',
    opening,
  ),
  videoUpscale: lazyScreen(
    () => import('@/frontend/components/making/studios/video-upscale-studio'),
    'VideoUpscaleStudio',
    opening,
  ),
  model3D: lazyScreen(
    () => import('@/frontend/components/making/studios/model-3d-studio'),
    'Model3DStudio',
    opening,
  ),
  audio: lazyScreen(
    () => import('@/frontend/components/making/studios/audio-studio'),
    'AudioStudio',
    opening,
  ),
  text: lazyScreen(() => import('@/frontend/components/making/studios/text-studio'), 'TextStudio', opening),
}

/** Whether there is a studio that makes this: what offers to make something asks first. */
export function hasStudioFor(type: DialogType, purpose?: string): boolean {
  // A name without an entry reads as undefined and gives false. Asking doesn't render the studio.
  return studios[chooseStudio({ type, purpose })] !== undefined
}
