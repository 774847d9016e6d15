/*
 * Brings together the account section, the photo preview and the delete dialog, and holds the
 * state that links them. Profile, session and focal point are read here and passed down as props,
 * while the section reports clicks back through callbacks. Those callbacks either start an upload
 * or reset, which end in a toast, or flip one of two open flags. The preview has no open flag of
 * its own: it gets the photo as its address while open and null while closed.
 */
import { useState } from 'react'
import { ImagePreviewModal } from '@/frontend/components/media/viewers/image-preview-modal'
import { toast } from '@/frontend/components/ui/toast'
import { useUpdateUserFocalPoint, useUserFocalPoint } from '@/frontend/lib/account/user-focal-point'
import { useResetAvatar, useUploadAvatar, useUserProfile } from '@/frontend/lib/account/user-profile'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { AccountSection } from './account-section'
import { DeleteAccountDialog } from './delete-account-dialog'

/** The account section with all that it opens. */
export function AccountSettings() {
  const copy = useStudioCopy()
  const user = useDesktopSession().data?.user
  const { data: profile } = useUserProfile()
  const { data: focalPoint } = useUserFocalPoint()
  const { mutate: saveFocalPoint } = useUpdateUserFocalPoint()
  const upload = useUploadAvatar()
  const reset = useResetAvatar()
  const [isPhotoOpen, setPhotoOpen] = useState(false)
  const [isDeleting, setDeleting] = useState(false)
  // The profile's avatar comes first. The session's image is used whenever that avatar normalizes
  // to something falsy, for instance when there is none.
  const photo = normalizeMediaUrl(profile?.avatar) || normalizeMediaUrl(user?.image)

  // Builds the callbacks for one mutate call, so upload and reset share their toasts but not their
  // wording. The second text goes to humanizeError together with the error, and what comes back is
  // translated before it is shown.
  const tell = (done: string, failed: string) => ({
    onSuccess: () => void toast.success(copy(done)),
    onError: (error: Error) => void toast.error(copy(humanizeError(error, failed))),
  })
  return (
    <>
      <AccountSection
        name={user?.name?.trim() ?? ''}
        email={user?.email?.trim() ?? ''}
        photo={photo}
        hasCustomPhoto={Boolean(profile?.custom_picture)}
        isPhotoBusy={upload.isPending || reset.isPending}
        focalPoint={focalPoint}
        onOpenPhoto={() => setPhotoOpen(true)}
        onChoosePhoto={(file) =>
          upload.mutate(file, tell(text('Profile photo updated'), text('Failed to upload photo')))
        }
        onResetPhoto={() =>
          reset.mutate(undefined, tell(text('Using Google photo again'), text('Failed to reset photo')))
        }
        onDelete={() => setDeleting(true)}
      />
      <ImagePreviewModal
        imageUrl={isPhotoOpen ? photo : null}
        onClose={() => setPhotoOpen(false)}
        title={copy('Profile Image')}
        isProfileImage
        currentFocalPoint={focalPoint}
        onFocalPointChange={(point) =>
          saveFocalPoint(point, {
            // A focus that couldn't be saved is only logged, so no toast appears, unlike with the
            // photo changes above.
            onError: (error) => console.error('Saving the photo focus failed:', error),
          })
        }
      />
      <DeleteAccountDialog isOpen={isDeleting} onClose={() => setDeleting(false)} />
    </>
  )
}
