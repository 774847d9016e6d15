import { type ComponentProps, useState } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'

export interface Actions {
  /** Shows a sentence in the status line. */
  tell: (status: string) => void
  /** Runs an encoding, whose progress is shown until it ends. */
  encode: (work: () => Promise<void>) => Promise<void>
}

/** A button that can't be pressed again while its action runs, and that tells why one failed. */
export function ActionButton({
  actions,
  action,
  ...attributes
}: { actions: Actions; action: () => Promise<void> } & ComponentProps<typeof StudioButton>) {
  const [isRunning, setIsRunning] = useState(false)

  async function run() {
    setIsRunning(true)
    try {
      await action()
    } catch (failure) {
      actions.tell((failure as Error).message)
    } finally {
      setIsRunning(false)
    }
  }

  return <StudioButton disabled={isRunning} onClick={() => void run()} {...attributes} />
}
