/*
 * Shows a picked item as a small preview with a question, and offers to use it or to keep looking.
 * The bar holds no pick of its own: the staged item comes in as a prop, and onUse and onCancel
 * leave it to the owner what happens next. The confirm button is keyed by the address, so another
 * pick mounts it anew and the focus moves to it again.
 */
import { useEffect, useRef } from 'react'
import { AudioPlayer } from '@/frontend/components/media/players/audio-player'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { PICK_KIND_WORDS, pickConfirmTitle } from './pick-kinds'
import type { StagedPick } from './use-staged-pick'

interface StagedPickBarProps {
  staged: StagedPick
  onUse: () => void
  onCancel: () => void
  /**
   * Shown as it is, so it has to be translated already; without it the words for the kind are
   * used.
   */
  useLabel?: string
  className?: string
}

/** Shows in a picker's footer what was picked, and asks before it is used. */
export function StagedPickBar({ staged, onUse, onCancel, useLabel, className }: StagedPickBarProps) {
  const copy = useStudioCopy()
  const { url, kind, label } = staged
  const question = copy(pickConfirmTitle(kind))
  return (
    <div
      role="group"
      aria-label={question}
      className={cn('flex w-full flex-wrap items-center gap-x-3 gap-y-2', className)}
    >
      {kind === 'audio' ? (
        <AudioPlayer
          key={url}
          src={url}
          variant="embedded"
          size="compact"
          tone="ink"
          className="w-80 max-w-full"
        />
      ) : (
        <div className="w-16 shrink-0">
          <MediaFrame
            src={url}
            kind={kind}
            ratio={4 / 3}
            fit="cover"
            live
            autoPlay
            loop
            errorLabel=""
            className="rounded-control"
          />
        </div>
      )}
      <div className="min-w-40 flex-1">
        <p className="text-ui-13 font-medium">{question}</p>
        <p className="truncate text-ui-12 text-ink-2">
          {label ?? copy('Nothing changes until you choose to use it.')}
        </p>
      </div>
      <div className="ml-auto flex gap-2">
        <StudioButton variant="ghost" onClick={onCancel}>
          {copy('Keep looking')}
        </StudioButton>
        <ConfirmButton key={url} label={useLabel ?? copy(PICK_KIND_WORDS[kind].use)} onUse={onUse} />
      </div>
    </div>
  )
}

/** Takes the focus from the picked tile, and gives it back when the pick is given up. */
function ConfirmButton({ label, onUse }: { label: string; onUse: () => void }) {
  const button = useRef<HTMLButtonElement>(null)
  useEffect(() => {
    // Has to be read before the focus moves, or the button would remember itself.
    const tile = document.activeElement
    const confirm = button.current
    confirm?.focus()
    return () => {
      const focused = document.activeElement
      // On unmount the button may already be out of the document, and the focus has then fallen to
      // the body. If the focus is anywhere else, such as on another tile that was just clicked, it
      // is left there.
      const isFree = focused === document.body || focused === confirm
      if (isFree && tile instanceof HTMLElement) tile.focus({ preventScroll: true })
    }
  }, [])
  return (
    <StudioButton ref={button} variant="primary" onClick={onUse}>
      {label}
    </StudioButton>
  )
}
