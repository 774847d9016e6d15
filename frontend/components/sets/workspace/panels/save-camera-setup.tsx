/*
 * A small form in a foldable panel that stores a name for one frame of one job. Saving goes
 * through `run` of the shared set work, so it takes part in the same locking as the other actions.
 */
import { useState } from 'react'
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { Input } from '@/frontend/components/ui/input'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useSaveCameraSetup } from '@/frontend/lib/sets/building/use-set-jobs'
import { useSetWork } from '../set-work'

/** Gives a view a name, by which its camera is found again. */
export function SaveCameraSetup({ jobId, frame }: { jobId: string; frame: number }) {
  const copy = useStudioCopy()
  const { scope, isLocked, isBusy, run } = useSetWork()
  const { mutateAsync: save } = useSaveCameraSetup(scope)
  const [name, setName] = useState('')
  return (
    <EmptyStatePanel summary={copy('Save camera setup')} className="w-full">
      <form
        className="flex gap-2 px-2 py-2"
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load the page anew.
          event.preventDefault()
          // Repeats the condition of the button, so the handler holds by itself. A name of nothing
          // but spaces is dropped, while any other is sent as typed.
          if (isLocked || !name.trim()) return
          // The field is emptied only when `run` reports success; otherwise the name stays for
          // another try.
          void run(() => save({ name, jobId, frame })).then((isSaved) => isSaved && setName(''))
        }}
      >
        <Input
          aria-label={copy('Setup name')}
          placeholder={copy('Hearth close-up')}
          maxLength={120}
          value={name}
          // It keeps the focus while the setup is saved.
          readOnly={isBusy}
          disabled={isLocked && !isBusy}
          onChange={(event) => setName(event.target.value)}
        />
        <StudioButton type="submit" className="h-10" disabled={isLocked || !name.trim()}>
          {copy('Save setup')}
        </StudioButton>
      </form>
    </EmptyStatePanel>
  )
}
