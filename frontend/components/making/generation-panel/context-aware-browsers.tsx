/*
 * Mounts the media pickers of a generation form and routes each choice back to the field that
 * asked. The form's context holds an open flag and the name of a target field for each picker. A
 * choice travels as a pick of kind, name and address through the shared handler from usePicks,
 * which writes it into the settings. The pickers load lazily, and none is mounted before its flag
 * has first been true.
 */
import { useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { soundSourceOf, videoSourceOf } from '@/frontend/lib/making/pick-targets/media-sources'
import { FormImageBrowser } from './form-image-browser'
import { type FormBrowserProps, usePicks } from './use-picks'

const EntityGalleryImageBrowser = lazyScreen(
  () => import('@/frontend/components/media/pickers/entity-gallery-image-browser'),
  'EntityGalleryImageBrowser',
  '',
)
const VideoBrowser = lazyScreen(
  () => import('@/frontend/components/media/pickers/video-browser'),
  'VideoBrowser',
  '',
)
const SavedAudioBrowser = lazyScreen(
  () => import('@/frontend/components/media/pickers/saved-audio-browser'),
  'SavedAudioBrowser',
  '',
)
const UniverseAudioBrowser = lazyScreen(
  () => import('@/frontend/components/media/pickers/universe-audio-browser'),
  'UniverseAudioBrowser',
  '',
)

/**
 * The pickers of a form: its fields open them, and one click fills the field that asked. Once opened, each stays, with
 * all that somebody searched and filtered in it.
 */
export function ContextAwareBrowsers({
  onTemplateUpdate,
  closeOnEscape,
}: Pick<FormBrowserProps, 'closeOnEscape'> & {
  /** Takes a prompt that suits a pick, unless a person has written their own. */
  onTemplateUpdate?: (text: string) => void
}) {
  const form = useGenerationContext()
  const browser = { form, onPick: usePicks(onTemplateUpdate), closeOnEscape }
  // The hook calls stand to the left of each &&, so all four run in every render and in the same
  // order. On the right side they would be skipped at times, which React does not allow.
  return (
    <>
      {useWasOpened(form.universeImageBrowserOpen) && <FormImageBrowser {...browser} />}
      {useWasOpened(form.imageBrowserOpen) && <OwnImageBrowser {...browser} />}
      {useWasOpened(form.videoBrowserOpen) && <FormVideoBrowser {...browser} />}
      {useWasOpened(form.audioBrowserOpen) && <FormSoundBrowser {...browser} />}
    </>
  )
}

/**
 * A latch: for isOpen false, true, false it settles on false, true, true. Setting state during the
 * render makes React repeat that render at once, and the check of wasOpened keeps this from
 * looping.
 */
function useWasOpened(isOpen: boolean) {
  const [wasOpened, setWasOpened] = useState(isOpen)
  if (isOpen && !wasOpened) setWasOpened(true)
  return wasOpened
}

function OwnImageBrowser({ form, onPick, closeOnEscape }: FormBrowserProps) {
  // The target is read at render, so a pick goes to the field that was named when the picker was
  // last drawn.
  const { imageBrowserTarget: name, entityType = '', entityId = '', universeId = '' } = form
  return (
    <EntityGalleryImageBrowser
      isOpen={form.imageBrowserOpen}
      onCloseAction={() => form.setImageBrowserOpen(false)}
      onSelectImageAction={(address) => onPick({ kind: 'image', name, address })}
      confirm={false}
      closeOnEscape={closeOnEscape}
      entityType={entityType}
      entityId={entityId}
      universeId={universeId}
    />
  )
}

function FormVideoBrowser({ form, onPick, closeOnEscape }: FormBrowserProps) {
  const { videoBrowserTarget: name, universeId = '' } = form
  const source = videoSourceOf(form)
  // A form without a source of videos shows no picker, even while its flag is true.
  if (!source) return null
  return (
    <VideoBrowser
      isOpen={form.videoBrowserOpen}
      onCloseAction={() => form.setVideoBrowserOpen(false)}
      onSelectVideoAction={(address) => onPick({ kind: 'video', name, address })}
      confirm={false}
      closeOnEscape={closeOnEscape}
      entityType={source}
      entityId={form.entityId}
      universeId={universeId}
      projectId={form.projectId}
    />
  )
}

function FormSoundBrowser({ form, onPick, closeOnEscape }: FormBrowserProps) {
  const { audioBrowserTarget: name, entityType = '', entityId = '', universeId = '' } = form
  // Both sound pickers share these props and differ only in where they look for sounds.
  const browser = {
    isOpen: form.audioBrowserOpen,
    onCloseAction: () => form.setAudioBrowserOpen(false),
    onSelectAudioAction: (address: string) => onPick({ kind: 'audio', name, address }),
    confirm: false,
    closeOnEscape,
  }
  const source = soundSourceOf(form)
  if (source === 'entity') {
    return <SavedAudioBrowser {...browser} entityType={entityType} entityId={entityId} />
  }
  // Any source other than 'entity' leads to the sounds of the universe. A missing source is
  // returned as it is, and React draws nothing for it.
  return source && <UniverseAudioBrowser {...browser} universeId={universeId} />
}
