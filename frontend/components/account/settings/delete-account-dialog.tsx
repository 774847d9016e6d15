/*
 * Asks for a typed confirmation and then deletes the account. The modal runs the confirm function
 * and shows the failure text that this component holds. On failure the session is also read again,
 * since the account may be gone although the answer never arrived.
 */
import { useState } from 'react'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { toast } from '@/frontend/components/ui/toast'
import { deleteAccount } from '@/frontend/lib/account/delete-account'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'

const consequences = [
  'All universes and everything inside them',
  'All characters, places, items, movies, and books',
  'All generated media, credits, and purchase history',
  'Your profile, settings, and studio access',
]

export function DeleteAccountDialog({ isOpen, onClose }: { isOpen: boolean; onClose: () => void }) {
  const copy = useStudioCopy()
  const { refresh } = useDesktopSession()
  const [failure, setFailure] = useState<string>()

  const confirm = async () => {
    // Takes away the message of the last attempt before a new one begins.
    setFailure(undefined)
    try {
      await deleteAccount()
      toast.success(copy('Your account and everything in it were deleted.'))
    } catch (error) {
      setFailure(copy((error as Error).message))
      // When only the answer was lost, the account is gone, and the session tells.
      void refresh()
      // Thrown again so that the promise given to the modal rejects. Swallowed here, a failed
      // deletion would look to the modal like one that worked.
      throw error
    }
  }
  return (
    <ConfirmationModal
      isOpen={isOpen}
      onClose={() => {
        // This component can stay mounted while closed, so an old message would be there again at
        // the next opening.
        setFailure(undefined)
        onClose()
      }}
      onConfirm={confirm}
      title={copy('Delete Account')}
      description={copy('You are about to permanently delete your Tembrel account. This cannot be undone.')}
      consequences={consequences}
      confirmPhrase="DELETE"
      errorMessage={failure}
      confirmText="Delete Account"
      confirmingText="Deleting..."
    />
  )
}
