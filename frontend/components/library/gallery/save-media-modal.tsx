/*
 * Shows a dialog for saving a medium to another entity of the same universe. The form loads the
 * destinations, removes the unsuitable ones and gives the rest to the picker, with a preview and
 * the chosen name beside it. Saving awaits the caller's onSaveAction, then reports success and
 * closes. The choice is kept as a type and id and looked up again on each render, so it always
 * refers to the current list.
 */
import { Check, FolderInput } from 'lucide-react'
import { useState } from 'react'
import { entityTypeLabel } from '@/frontend/components/entity-marks/entity-type-words'
import { AudioPlayer } from '@/frontend/components/media/players/audio-player'
import { CustomVideoPlayer } from '@/frontend/components/media/players/custom-video-player'
import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { StudioModalFooter, StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { type MediaDestination, useMediaDestinations } from '@/frontend/lib/library/use-media-destinations'
import { entitySupportsMediaType } from '@/frontend/lib/media/media-support'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { fileTitle } from './file-title'
import { destinationTypes, MediaDestinationPicker } from './media-destination-picker'
import { saveTexts } from './save-texts'

interface SaveMediaModalProps {
  isOpen: boolean
  /**
   * Called on cancelling, on closing the dialog and after a successful save, so it can't be taken
   * as a sign that something was saved.
   */
  onCloseAction: () => void
  /** Files the medium there. The dialog stays open when it rejects. */
  onSaveAction: (
    entityType: string,
    entityId: string,
    url: string,
    mediaType: GalleryMediaType,
  ) => Promise<unknown>
  /**
   * Gets a translated message with the destination's name, just before the dialog is closed.
   */
  onSuccess?: (message: string) => void
  /** Of the medium, whatever its type. */
  imageUrl: string
  universeId: string
  mediaName?: string
  mediaType?: GalleryMediaType
  /** Where the medium comes from. */
  currentEntityType?: string
  /**
   * Works together with currentEntityType: both must match for an entity to be left out. The same
   * id under another type stays in the list, and if either is missing nothing is left out.
   */
  currentEntityId?: string
}

/** Lets a person choose where else in the universe a medium should be. */
export function SaveMediaModal({ isOpen, onCloseAction, ...media }: SaveMediaModalProps) {
  // The heading falls back to 'image' just as the form does; the two defaults have to agree, or
  // the heading would speak of another medium than the rest.
  const copy = useStudioCopy()
  return (
    <StudioModalShell
      isOpen={isOpen}
      onClose={onCloseAction}
      title={copy('Save Media')}
      eyebrow={copy(saveTexts[media.mediaType ?? 'image'].where)}
      icon={<FolderInput aria-hidden />}
      panelZClass={menuZIndex.overlay}
      backdropZClass={menuZIndex.overlay}
    >
      <SaveForm {...media} onCloseAction={onCloseAction} />
    </StudioModalShell>
  )
}

/**
 * Holds the choice and the saving state, and fills the dialog's body and footer.
 */
function SaveForm(form: Omit<SaveMediaModalProps, 'isOpen'>) {
  const { imageUrl, mediaType = 'image', universeId, currentEntityType, currentEntityId } = form
  const copy = useStudioCopy()
  const { destinations, query } = useMediaDestinations(universeId)
  // Only type and id are needed, because an id alone may not tell two entities of different types
  // apart.
  const [chosen, setChosen] = useState<Pick<MediaDestination, 'type' | 'id'>>()
  const [isSaving, setSaving] = useState(false)

  // Keeps entities that can hold this type of medium and drops the one it comes from. The types
  // offered in the picker's filter are cut down by the same support check, so none is listed that
  // could have no rows.
  const possible = destinations.filter(
    ({ type, id }) =>
      entitySupportsMediaType(type, mediaType) && !(type === currentEntityType && id === currentEntityId),
  )
  // One that has been deleted meanwhile is no longer chosen.
  const destination = possible.find(({ type, id }) => type === chosen?.type && id === chosen.id)

  // The order matters: success is reported and the dialog closed only after the save has resolved.
  // A rejection skips both, so the choice stays and the person can try again.
  const save = async () => {
    // The button is disabled without a destination; this check also narrows the type for the lines
    // below.
    if (!destination) return
    // Disables the save button and marks the footer busy, so a second click can't start the same
    // save again.
    setSaving(true)
    try {
      await form.onSaveAction(destination.type, destination.id, imageUrl, mediaType)
      form.onSuccess?.(copy(saveTexts[mediaType].saved, destination.name))
      form.onCloseAction()
    } catch (failure) {
      // The error goes no further than the console, so a caller that wants to tell the person has
      // to do it in onSaveAction.
      console.error('Failed to save media to another entity:', failure)
    }
    // Reached after success and failure alike, because the catch above doesn't rethrow.
    setSaving(false)
  }
  // The title takes the first text that isn't empty. A name of two spaces is trimmed to nothing,
  // so the title made from the file's URL is used, and failing that the plain word for the medium.
  return (
    <>
      <div className="flex min-h-0 flex-1 flex-col md:flex-row">
        <MediaDestinationPicker
          destinations={possible}
          types={destinationTypes.filter(({ value }) => entitySupportsMediaType(value, mediaType))}
          query={query}
          chosen={destination}
          onChoose={setChosen}
        />
        <section className="flex min-h-0 min-w-0 flex-1 flex-col gap-4 p-5">
          <div>
            <p className="text-ui-12 text-ink-2">{copy('Media to save')}</p>
            <h3 className="truncate text-ui-15">
              {form.mediaName?.trim() || fileTitle(imageUrl) || copy(saveTexts[mediaType].word)}
            </h3>
          </div>
          <div className="relative grid min-h-0 flex-1 place-items-center rounded-surface bg-ink/5 p-4">
            <SavedMedium url={imageUrl} mediaType={mediaType} />
          </div>
          <p className="flex min-h-5 items-center gap-1.5 text-ui-13 text-ink-2">
            {destination ? (
              <>
                <Check aria-hidden className="size-4" />
                {copy('Save to')} <strong className="font-semibold text-ink">{destination.name}</strong>·{' '}
                {copy(entityTypeLabel(destination.type))}
              </>
            ) : (
              copy(saveTexts[mediaType].choose)
            )}
          </p>
        </section>
      </div>
      <StudioModalFooter onCancel={form.onCloseAction} isBusy={isSaving}>
        <StudioButton
          variant="primary"

          disabled={!destination || isSaving}
          onClick={() => void save()}
          className="max-w-full min-w-0"
        >
          {isSaving ? <Spinner size="sm" /> : <FolderInput aria-hidden />}
          <span className="truncate">
            {destination ? copy('Save to {0}', destination.name) : copy('Save to entity')}
          </span>
        </StudioButton>
      </StudioModalFooter>
    </>
  )
}

/**
 * Previews the medium with the player or picture that fits its type.
 */
function SavedMedium({ url, mediaType }: { url: string; mediaType: GalleryMediaType }) {
  // Pictures and clips load from this proxied address, while the audio player is given the
  // original URL.
  const address = toProxyMediaUrl(url)
  if (mediaType === 'audio') return <AudioPlayer src={url} className="w-full max-w-lg" />
  if (mediaType === 'video') {
    return <CustomVideoPlayer src={address} className="max-h-full w-full rounded-control" />
  }
  // The picture is pinned to the edges of the positioned box around it, which gives it a fixed
  // area to be scaled into whatever its own size. Its alt text is empty because the title above
  // already names it.
  return (
    <div className="absolute inset-4">
      <img src={address} alt="" className="size-full object-contain" />
    </div>
  )
}
