/*
 * Shows a fixed button that leaves focus mode, with an alert beside it while saving fails. It only
 * displays the Escape key; `WriterFrame` is what listens for it.
 */
import { ShortcutKeys } from '@/frontend/components/shortcuts/shortcut-keys'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useIsSavingFailing } from '@/frontend/lib/autosave/failing-work'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** The way out of focus mode, and the one thing that a person has to know there. */
export function LeaveFocusButton({ onClick }: { onClick: () => void }) {
  const copy = useStudioCopy()
  // `FrameHeader` renders nothing in focus mode, so a save status placed there can't be seen
  // meanwhile.
  const isSavingFailing = useIsSavingFailing()
  return (
    <div className="fixed right-5 bottom-5 z-30 flex items-center gap-3">
      {isSavingFailing && (
        <p role="alert" className="rounded-control bg-page px-2 text-ui-13 text-fault">
          {copy('Couldn’t save.')}
        </p>
      )}
      <StudioButton size="sm" variant="secondary" onClick={onClick}>
        {copy('Leave focus')} <ShortcutKeys combo="escape" />
      </StudioButton>
    </div>
  )
}
