/*
 * Shows one connected AI app with what it may do, and lets a person take its access away. The
 * button only opens a question; confirming it starts the removal. Failures go up to the parent,
 * which keeps a single message for all rows.
 */
import { useState } from 'react'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import {
  type AiAppConnection,
  describeScopes,
  useRevokeAiApp,
} from '@/frontend/lib/account/ai-app-connections'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { SettingsRow } from './settings-section'

export function ConnectedAiApp({
  app: { id, client_name: name, scopes },
  onFailure,
}: {
  app: AiAppConnection
  /** Takes an empty text once the last failure is out of date. */
  onFailure: (sentence: string) => void
}) {
  const copy = useStudioCopy()
  // While this is pending the button is disabled and gives up its aria-label, so that assistive
  // technology reads the visible “Removing…”.
  const { mutateAsync: revoke, isPending } = useRevokeAiApp()
  const [isAsking, setAsking] = useState(false)
  // Used within sentences, where the row's own title falls back to “An AI app” instead. Without a
  // client name the question reads “Remove this app’s access?”.
  const shownName = name || copy('this app')
  const removeAccess = async () => {
    // Clears the shared message before the attempt, so a failure from earlier doesn't outlive a
    // removal that works.
    onFailure('')
    try {
      // The rejection is caught here because onConfirm drops the promise, and nobody else would
      // hear of it.
      await revoke(id)
    } catch (failure) {
      onFailure(copy(humanizeError(failure, text('Couldn’t remove that app’s access.'))))
    }
  }
  return (
    <SettingsRow title={name || copy('An AI app')} hint={describeScopes(scopes)}>
      <StudioButton
        size="sm"
        disabled={isPending}
        aria-label={isPending ? undefined : copy('Remove {0}’s access', shownName)}
        onClick={() => setAsking(true)}
      >
        {isPending ? copy('Removing…') : copy('Remove access')}
      </StudioButton>
      <ConfirmationModal
        isOpen={isAsking}
        onClose={() => setAsking(false)}
        onConfirm={() => void removeAccess()}
        title={copy('Remove {0}’s access?', shownName)}
        description={copy('It can no longer reach your studio. You can connect it again whenever you like.')}
        confirmText={copy('Remove access')}
      />
    </SettingsRow>
  )
}
