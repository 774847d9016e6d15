/*
 * Lays out the local media page and holds what its parts share: the status line, the progress and
 * the open footage. The footage lives here because LocalFootage sets it and SharedCut needs it for
 * an export. Children report through `actions`, while the host sends progress on its own through a
 * subscription.
 */
import { useEffect, useState } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { ActionButton, type Actions } from './action-button'
import type { Footage } from './host-bridge'
import { LocalFootage } from './local-footage'
import { SharedCut } from './shared-cut'

/**
 * Keyed by the host's name for the operation; one that isn't listed reads "Exporting clip".
 */
const progressLabels: Record<string, string> = { proxy: 'Building preview', cut: 'Exporting saved Cut' }

const progressBar =
  'h-1.5 w-60 appearance-none overflow-hidden rounded-full [&::-webkit-progress-bar]:bg-ink/10 [&::-webkit-progress-value]:bg-ink'

export function Workspace() {
  const [status, setStatus] = useState('')
  // Null hides the bar and the cancel button. Zero shows them, so compare with null and not for
  // truth.
  const [percent, setPercent] = useState<number | null>(null)
  const [footage, setFootage] = useState<Footage | null>(null)

  useEffect(
    () =>
      window.tembrel.onProgress(({ operation, progress }) => {
        setPercent(progress)
        setStatus(`${progressLabels[operation] ?? 'Exporting clip'} · ${progress}%`)
      }),
    [],
  )

  const actions: Actions = {
    tell: setStatus,
    // Clears the old message first, so that it can't be taken for the result of the new work.
    async encode(work) {
      setStatus('')
      try {
        await work()
      } finally {
        // Runs after success, failure and cancelling alike, or the bar would stay. An error still
        // passes on to the ActionButton, which tells it.
        setPercent(null)
      }
    },
  }

  // The first message stands while the person is busy in the browser; if signing in fails, the
  // reason takes its place.
  async function signIn() {
    setStatus('Confirm sign-in in your browser.')
    await window.tembrel.signIn()
    setStatus('Studio is connected.')
  }

  async function signOut() {
    await window.tembrel.signOut()
    // Only after the host has signed out. Without footage, its tools and preview leave the page.
    setFootage(null)
    setStatus('Signed out.')
  }

  return (
    <div className="flex min-h-screen flex-col gap-6 p-6">
      <header className="flex flex-wrap items-center gap-2">
        <h1 className="mr-auto font-mono text-ui-15 tracking-widest uppercase">Tembrel</h1>
        <ActionButton actions={actions} action={() => window.tembrel.openStudio()}>
          Open Studio
        </ActionButton>
        <ActionButton actions={actions} action={signIn}>
          Connect account
        </ActionButton>
        <ActionButton actions={actions} action={signOut} variant="ghost">
          Sign out
        </ActionButton>
      </header>

      <div className="grid grow items-start content-start gap-6 md:grid-cols-[1fr_300px]">
        <LocalFootage footage={footage} onOpen={setFootage} actions={actions} />
        <SharedCut footage={footage} actions={actions} />
      </div>

      <footer className="flex min-h-9 items-center gap-4">
        <p role="status" className="min-w-0 grow text-ink-2">
          {status}
        </p>
        {percent !== null && (
          <>
            <progress aria-label="Encoding progress" max={100} value={percent} className={progressBar} />
            <StudioButton size="sm" onClick={() => void window.tembrel.cancel()}>
              Cancel encoding
            </StudioButton>
          </>
        )}
      </footer>
    </div>
  )
}
