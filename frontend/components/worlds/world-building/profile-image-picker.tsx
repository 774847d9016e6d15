/*
 * Shows an entity's profile picture as the button of a menu with three ways to replace it:
 * generating one, choosing from the library or uploading a file. Each way ends in a method of
 * image, which does the work and reports through isBusy; this component keeps only which dialog is
 * open. The new picture comes back by way of the props pendingProfile and profileImage.
 */
import { Camera, ImageUp, LibraryBig, Sparkles } from 'lucide-react'
import { useState } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { AiGenerateButton } from '@/frontend/components/making/ai-generate/ai-generate-button'
import { hasStudioFor } from '@/frontend/components/making/ai-generate/studios'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { Spinner } from '@/frontend/components/ui/spinner'
import { toast } from '@/frontend/components/ui/toast'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { smallPicture } from '@/frontend/lib/media/smaller-pictures'
import { useFileUpload } from '@/frontend/lib/media/use-file-upload'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { buildEntityVisualSummary } from '@/frontend/lib/worlds/entity-forms/visual-identity-lines'
import { formKinds } from './form-kinds'
import type { PendingProfile } from './promote-pending-profile'
import type { ProfileImage, ProfileImageOwner } from './use-profile-image'

/**
 * Loaded on its own, so the library's code isn't part of what the form needs at first. The second
 * argument has to match the name of the export.
 */
const AddToCollectionModal = lazyScreen(
  () => import('@/frontend/components/media/pickers/add-to-collection-modal'),
  'AddToCollectionModal',
  '',
)

/**
 * entityId may be missing while the record is being created. The generator's modalScope then ends
 * in "new": for a movie it is form-profile-project-new.
 */
interface ProfileImagePickerProps extends Pick<ProfileImageOwner, 'kind' | 'universeId' | 'entityId'> {
  image: ProfileImage
  profileImage?: string | null
  /**
   * A picture that waits for its record; while it has an address it is shown in place of
   * profileImage.
   */
  pendingProfile?: PendingProfile
  /**
   * May still be blank. The library then speaks of "profile" alone, and the generator is given
   * "Untitled" in its context.
   */
  entityName: string
  entityDescription?: string
}

/** The profile picture beside the name, which can be chosen before there is a record to hold it. */
export function ProfileImagePicker({
  kind,
  universeId,
  entityId,
  image,
  profileImage,
  pendingProfile,
  entityName,
  entityDescription = '',
}: ProfileImagePickerProps) {
  const copy = useStudioCopy()
  // Only generating asks for a session here: without one its menu entry is disabled and its dialog
  // isn't rendered, while the library and the upload stay open.
  const { data: session } = useDesktopSession()
  const { triggerFileSelect, inputProps } = useFileUpload({
    accept: 'image/*',
    // Nothing waits for the upload here; while it runs, image.isBusy disables the button and puts
    // a spinner over the picture.
    onFileSelect: (file) => void image.uploadFile(file),
  })
  // One value for both dialogs, so they can't be open together; undefined means neither.
  const [dialog, setDialog] = useState<'generate' | 'library'>()
  const close = () => setDialog(undefined)
  /** The menu gives the focus back as it closes, which would take it from a dialog. */
  const openAfterMenu = (next: typeof dialog) => setTimeout(() => setDialog(next))

  // Uses || and not ??, so an empty pending address also gives way to the stored one.
  const address = toProxyMediaUrl(pendingProfile?.url || profileImage || '')
  // Only an http or https address, or a path from the root, counts as a picture. Anything else, a
  // blob: address for instance, becomes empty, and then the icon of the kind is shown and the
  // labels say "Add" where they would say "Change".
  const picture = /^(https?:|\/)/.test(address) ? address : ''
  // Handed to the generator as onBeforeGenerate. It looks at the session of the latest render, so
  // one that ended while the form was open is noticed, and the toast says why nothing is made.
  const isSignedIn = () => {
    if (!session) toast.error(copy('Sign in required to generate images'))
    return Boolean(session)
  }
  return (
    <>
      <DropdownMenu>
        <Tooltip label={copy(picture ? 'Change profile image' : 'Add profile image')}>
          <DropdownMenuTrigger
            aria-label={copy(picture ? 'Change profile image' : 'Add profile image')}
            disabled={image.isBusy}
            className="group relative grid size-20 shrink-0 place-items-center overflow-hidden rounded-surface bg-ink/6 text-ui-11 text-ink-2"
          >
            {picture ? (
              <img src={smallPicture(picture) ?? picture} alt="" className="size-full object-cover" />
            ) : (
              !image.isBusy && (
                <span className="flex flex-col items-center gap-1.5 group-hover:opacity-0 group-focus-visible:opacity-0 group-data-popup-open:opacity-0">
                  <EntityTypeIcon type={kind} className="size-5" />
                  {copy('Add photo')}
                </span>
              )
            )}
            {image.isBusy ? (
              <span className="absolute inset-0 grid place-items-center bg-glass">
                <Spinner variant="white" />
              </span>
            ) : (
              <span className="absolute inset-0 flex flex-col items-center justify-center gap-1 bg-glass text-white opacity-0 transition-opacity duration-150 group-hover:opacity-100 group-focus-visible:opacity-100 group-data-popup-open:opacity-100 motion-reduce:transition-none">
                <Camera aria-hidden className="size-5" />
                {copy(picture ? 'Change' : 'Add')}
              </span>
            )}
          </DropdownMenuTrigger>
        </Tooltip>
        <DropdownMenuContent>
          {hasStudioFor('image', 'profile') && (
            <DropdownMenuItem disabled={!session} onSelect={() => openAfterMenu('generate')}>
              <Sparkles aria-hidden className="text-ravo" />
              {copy('Generate profile image')}
            </DropdownMenuItem>
          )}
          <DropdownMenuItem onSelect={() => openAfterMenu('library')}>
            <LibraryBig aria-hidden />
            {copy('Choose from library')}
          </DropdownMenuItem>
          <DropdownMenuItem onSelect={triggerFileSelect}>
            <ImageUp aria-hidden />
            {copy('Upload profile image')}
          </DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
      <input {...inputProps} />
      {dialog === 'library' && (
        <AddToCollectionModal
          open
          onClose={close}
          destinationLabel={entityName.trim() ? copy('{0} profile', entityName.trim()) : copy('profile')}
          mediaTypeFilter="image"
          fixedUniverseId={universeId || undefined}
          defaultTab={universeId ? 'universe' : 'inbox'}
          onAddAsset={async (asset) => {
            // The library is already asked for images by mediaTypeFilter; this holds the rule for
            // whatever it hands over. It returns before close, so the dialog stays open for
            // another choice.
            if (asset.type !== 'image') {
              toast.error(copy('Choose an image for the profile'))
              return
            }
            // Closes first, so that the spinner on the picture can be seen while the choice is
            // carried out. The dialog is therefore gone whether or not image.choose succeeds.
            close()
            await image.choose(asset)
          }}
        />
      )}
      {dialog === 'generate' && session && (
        <AiGenerateButton
          type="image"
          purpose="profile"
          entityType="inbox"
          entityId={session.userId}
          entityName={entityName}
          universeId={universeId}
          projectId=""
          modalScope={`form-profile-${formKinds[kind].entityType}-${entityId ?? 'new'}`}
          context={buildEntityVisualSummary(
            { name: entityName.trim() || 'Untitled', description: entityDescription },
            formKinds[kind].entityType,
          )}
          hideTrigger
          autoOpen
          skipPersistedRestore
          onBeforeGenerate={isSignedIn}
          onGenerated={image.takeGenerated}
          onModalClosed={close}
        />
      )}
    </>
  )
}
