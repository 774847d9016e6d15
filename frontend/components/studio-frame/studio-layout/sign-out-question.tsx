/*
 * Asks before signing out with unsaved work and leaves both answers to its parent. The dialog is
 * open for as long as this component is rendered, so the parent closes it by no longer rendering
 * it.
 */
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { useLanguage } from '@/frontend/lib/language/language-provider'

interface SignOutQuestionProps {
  onSignOut: () => Promise<unknown>
  onStay: () => void
}

export function SignOutQuestion({ onSignOut, onStay }: SignOutQuestionProps) {
  const { copy, messages } = useLanguage()
  return (
    <ConfirmationModal
      isOpen
      variant="warning"
      title={copy('Sign out with unsaved changes?')}
      description={copy('Some of your work isn’t saved yet. It can be lost when you sign out.')}
      confirmText={messages.account.signOut}
      onConfirm={onSignOut}
      onClose={onStay}
    />
  )
}
