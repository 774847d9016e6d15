/*
 * Maps the name of a studio, as chooseStudio returns it, to the component that renders it. Each
 * import() sits inside a function, so a studio's code isn't fetched until that function runs, and
 * the string after it names the component wanted from the module. All nine names have an entry,
 * but the Partial type lets one be left out without a compile error. The hand-offs count on that:
 * they test the entry first, so without 'videoEdit' here, for example, onEditVideo would be
 * undefined.
 */
import type { ComponentType } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import type { DialogStudioProps } from '@/frontend/lib/generations/media-studio-props'
import { chooseStudio, type DialogType, type StudioName } from './studio-choice'

/** The studios of the AI dialog, each loaded when it first opens. Buttons lead only to those that stand here. */
export const studios: Partial<Record<StudioName, ComponentType<DialogStudioProps>>> = {
  image: lazyScreen(
    () => import('@/frontend/components/studios/image-studio'),
    'ImageStudio',
    'Opening studio…',
  ),
  imageEdit: lazyScreen(
    () => import('@/frontend/components/studios/image-edit-studio'),
    'ImageEditStudio',
    'Opening studio…',
  ),
  imageUpscale: lazyScreen(
    () => import('@/frontend/components/studios/image-upscale-studio'),
    'ImageUpscaleStudio',
    'Opening studio…',
  ),
  video: lazyScreen(
    () => import('@/frontend/components/studios/video-studio'),
    'VideoStudio',
    'Opening studio…',
  ),
  videoEdit: lazyScreen(
    () => import('@/frontend/components/studios/video-edit-studio'),
    'VideoEditStudio',
    'Opening studio…',
  ),
  videoUpscale: lazyScreen(
    () => import('@/frontend/components/studios/video-upscale-studio'),
    'VideoUpscaleStudio',
    'Opening studio…',
  ),
  model3D: lazyScreen(
    () => import('@/frontend/components/studios/model-3d-studio'),
    'Model3DStudio',
    'Opening studio…',
  ),
  audio: lazyScreen(
    () => import('@/frontend/components/studios/audio-studio'),
    'AudioStudio',
    'Opening studio…',
  ),
  text: lazyScreen(
    () => import('@/frontend/components/studios/text-studio'),
    'TextStudio',
    'Opening studio…',
  ),
}

/** Whether there is a studio that makes this: what offers to make something asks first. */
export function hasStudioFor(type: DialogType, purpose?: string): boolean {
  return studios[chooseStudio({ type, purpose })] !== undefined
}
