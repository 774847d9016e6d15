/*
 * Derives the settings snapshot of the current studio from the dialog's stores. Picture editing,
 * audio and video each take their own path, and the other types only go through
 * `withShownChoices`. The size of the picture and the length of the film come from hooks, so the
 * snapshot is worked out again when either arrives.
 */
import { useMemo } from 'react'
import { withShownChoices } from '@/frontend/lib/making/generation-fields/shown-choices'
import { settleClipQuality } from '@/frontend/lib/making/generation-settings/clip-quality'
import { settingsOfEdit } from '@/frontend/lib/making/generation-settings/edit-settings'
import { settleFilmLength, settleNoiseLength } from '@/frontend/lib/making/generation-settings/film-length'
import { withOwnReferences } from '@/frontend/lib/making/generation-settings/own-references'
import { videoSource } from '@/frontend/lib/making/generation-settings/video-source'
import type { FormType, SettingsSnapshot } from '@/frontend/lib/making/generations/settings-snapshot'
import { usePictureSize } from '@/frontend/lib/media/use-picture-size'
import { useVideoLength } from '@/frontend/lib/media/use-video-length'
import type { StudioName } from './studio-choice'
import type { DialogStores } from './use-dialog-settings'

interface ShownForm {
  studio: StudioName
  type: FormType
  stores: DialogStores
  entityType?: string
  purpose?: string
}

/**
 * The settings as their studio shows them, for price and request. The stores also hold what was set in other studios:
 * nobody pays for that here.
 */
export function useShownSettings({ studio, type, stores, entityType, purpose }: ShownForm): SettingsSnapshot {
  const { settings } = stores[type]
  const { image, video, audio } = stores
  // Only the edit studio needs a picture size, that of its first character picture. The hook below
  // still has to run on every render, so other studios give it a blank address.
  const [picture = ''] = studio === 'imageEdit' ? image.settings.flux2EditCharacterImageUrls : []
  const { data: pictureSize } = usePictureSize(picture)
  const films = { video: videoSource(video.settings), audio: audio.settings.videoUrl }
  // Measures the film of the current type only: a clip left in the audio store doesn't count while
  // a video is being made.
  const filmSeconds = useVideoLength(type === 'video' || type === 'audio' ? films[type] : '')

  return useMemo(() => {
    const form = { entityType, purpose }
    // Comes before the checks of `type`, because this studio always reads the image store and
    // gives an image snapshot.
    if (studio === 'imageEdit')
      return { type: 'image', settings: settingsOfEdit(image.settings, pictureSize) }
    if (type === 'audio') {
      return { type, settings: settleNoiseLength(withShownChoices(type, audio.settings, form), filmSeconds) }
    }
    if (type !== 'video') return snapshotOf(type, withShownChoices(type, settings, form))
    // The steps build on each other: references first, then quality, then the shown choices, and
    // the film length last, on settings that are otherwise final.
    const ofModel = settleClipQuality(withOwnReferences(video.settings))
    return { type, settings: settleFilmLength(withShownChoices(type, ofModel, form), filmSeconds) }
  }, [
    studio,
    image.settings,
    pictureSize,
    type,
    settings,
    video.settings,
    audio.settings,
    entityType,
    purpose,
    filmSeconds,
  ])
}

/** Each type has its own settings, which the compiler can't follow through a table of stores. */
function snapshotOf(type: FormType, settings: SettingsSnapshot['settings']): SettingsSnapshot {
  // The cast holds only if `settings` belong to `type`. The caller sees to that by taking them
  // from `stores[type]`.
  const snapshot: object = { type, settings }
  return snapshot as SettingsSnapshot
}
