/*
 * Asks a question in a modal dialog and runs the caller's operation once it is confirmed. The
 * outer component mounts the inner one only while `isOpen` is true, so the typed phrase and the
 * busy flag live just as long as the dialog is shown. The footer and the modal surface both give
 * up through `cancel`, while Enter in the phrase field and the action button both go through
 * `confirm`. Neither hides the dialog by itself: they call `onClose`, and the caller has to turn
 * `isOpen` off.
 */
import { Check, Copy } from 'lucide-react'
import { useEffect, useState, type ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { backdropClass } from './backdrop'
import { DialogFooter } from './dialog-footer'
import { Input } from './input'
import { menuZIndex } from './layers'
import { useModalSurface } from './modal-surface'
import { aboveOpenOverlays } from './overlay-stack'
import { Portal } from './portal'
import { Spinner } from './spinner'
import { StudioButton } from './studio-button'
import { Tooltip } from './tooltip'
import { useCopiedText } from './use-copied-text'

export interface ConfirmationModalProps {
  isOpen: boolean
  onClose: () => void
  /** The confirmed operation. The dialog stays open when it answers `false` or fails. */
  onConfirm: () => unknown
  title: ReactNode
  /**
   * Only `undefined` or `null` brings up the deletion warning instead. An empty string counts as
   * given and leaves the paragraph empty.
   */
  description?: ReactNode
  /** The name of what is deleted, for the description that stands in for a missing one. */
  itemName?: string
  /**
   * Each text also serves as the React key of its list item, so no two may be the same. An empty
   * list shows no box.
   */
  consequences?: readonly string[]
  /** Has to be typed exactly before confirming. */
  confirmPhrase?: string
  /**
   * The dialog itself only logs a failure. What the person is to read about it has to come in here
   * from the caller.
   */
  errorMessage?: ReactNode
  confirmText?: string
  confirmingText?: string
  /**
   * Affects the action button alone: `info` gives the primary look, and the other two share the
   * danger look.
   */
  variant?: 'danger' | 'warning' | 'info'
}

/** Asks before something that cannot be undone. What was typed is forgotten whenever it closes. */
export function ConfirmationModal(props: ConfirmationModalProps) {
  return props.isOpen ? <OpenConfirmation {...props} /> : null
}

/**
 * These ids are constants, which relies on one confirmation at a time being in the document.
 */
const descriptionId = 'confirmation-modal-description'
const consequencesId = 'confirmation-modal-consequences'
const phraseId = 'confirmation-phrase'

function OpenConfirmation({
  onClose,
  onConfirm,
  title,
  description,
  itemName,
  consequences = [],
  confirmPhrase,
  errorMessage,
  confirmText,
  confirmingText,
  variant = 'danger',
}: ConfirmationModalProps) {
  const copy = useStudioCopy()
  const [confirming, setConfirming] = useState(false)
  const [typed, setTyped] = useState('')
  // A missing or empty phrase asks for no typing. Otherwise the comparison is exact, with case and
  // blanks: for `Demo`, neither `demo` nor `Demo` with a blank after it enables the button.
  const allowed = !confirming && (!confirmPhrase || typed === confirmPhrase)

  // Does nothing while the operation runs, so the dialog stays to show how it ends.
  const cancel = () => {
    if (!confirming) onClose()
  }
  // Always `true`, since this component exists only while the dialog is open.
  const { dialog, backdrop, dialogRef: panel, titleId } = useModalSurface(true, cancel)
  useAnnouncement()

  // Every control is disabled meanwhile, and a disabled control loses the focus to the page behind.
  useEffect(() => {
    if (!confirming) return undefined
    const focused = document.activeElement
    panel.current?.focus()
    // Runs once `confirming` is false again and the controls are enabled in the document, so the
    // remembered one can take the focus back. If the dialog was unmounted instead, focusing the
    // detached element has no effect.
    return () => {
      if (focused instanceof HTMLElement) focused.focus()
    }
  }, [confirming, panel])

  const confirm = async () => {
    // Enter in the phrase field gets here without passing the button, so its disabled state alone
    // would not stop a wrong phrase or a second run.
    if (!allowed) return
    setConfirming(true)
    try {
      // `await` takes a plain value as well as a promise. Only exactly `false` keeps the dialog
      // open: an operation that returns nothing, `null` or `0` counts as done.
      const answer = await onConfirm()
      // The panel is gone when the dialog was closed from outside: another may be open by now.
      if (answer !== false && panel.current) onClose()
    } catch (failure) {
      // Covers an error thrown at once as well as a rejected promise. It is not passed on, as both
      // callers discard the promise with `void`.
      console.error('Error during confirmation:', failure)
    }
    // Reached after success, `false` and failure alike, so a dialog that stays open can be
    // confirmed again or cancelled.
    setConfirming(false)
  }

  return (
    <Portal>
      <div
        ref={aboveOpenOverlays}
        data-confirmation-modal="true"
        className={cn(backdropClass, 'flex items-center justify-center p-4', menuZIndex.overlay)}
        {...backdrop}
      >
        <div
          {...dialog}
          aria-describedby={`${descriptionId} ${consequencesId}`}
          className="flex max-h-[calc(100dvh-2rem)] w-full max-w-md flex-col gap-5 overflow-y-auto overscroll-contain rounded-sheet border border-hairline bg-surface-1 p-7 text-ui-13 text-ink shadow-floating outline-none"
        >
          <h2 id={titleId} className="text-ui-15 wrap-anywhere">
            {title}
          </h2>
          <div id={descriptionId} className="text-pretty wrap-anywhere text-ink-2">
            {description ?? <DeletionWarning itemName={itemName} />}
          </div>

          {consequences.length > 0 && (
            <div id={consequencesId} className="rounded-control bg-fault/10 px-4 py-3">
              <p className="font-medium text-fault">{copy('This will permanently delete:')}</p>
              <ul className="mt-1.5 list-disc space-y-1 pl-4 marker:text-ink-2">
                {consequences.map((consequence) => (
                  <li key={consequence}>{consequence}</li>
                ))}
              </ul>
            </div>
          )}

          {confirmPhrase && (
            // The field stands first in the document, so that it has the focus and can be typed into at once.
            <div className="flex flex-col-reverse gap-2">
              <Input
                id={phraseId}
                value={typed}
                placeholder={confirmPhrase}
                disabled={confirming}
                autoComplete="off"
                autoCorrect="off"
                spellCheck={false}
                onChange={(event) => setTyped(event.target.value)}
                onKeyDown={(event) => {
                  // While text is being composed, Enter accepts the composition and must not
                  // confirm. Otherwise `confirm` decides for itself whether the phrase matches.
                  if (event.key === 'Enter' && !event.nativeEvent.isComposing) void confirm()
                }}
              />
              <p className="flex flex-wrap items-center gap-x-1">
                <label htmlFor={phraseId}>
                  <Naming text={copy('Type {0}')} name={confirmPhrase} />
                </label>
                <CopyButton text={confirmPhrase} disabled={confirming} />
                <label htmlFor={phraseId}>{copy('to confirm')}</label>
              </p>
            </div>
          )}

          {errorMessage && (
            <p role="alert" className="text-fault">
              {errorMessage}
            </p>
          )}

          <DialogFooter onCancel={cancel} isBusy={confirming}>
            <StudioButton
              variant={variant === 'info' ? 'primary' : 'danger'}
              disabled={!allowed}
              onClick={() => void confirm()}
            >
              {confirming && (
                <span aria-hidden>
                  <Spinner size="sm" />
                </span>
              )}
              {confirming ? (confirmingText ?? copy('Confirming...')) : (confirmText ?? copy('Confirm'))}
            </StudioButton>
          </DialogFooter>
        </div>
      </div>
    </Portal>
  )
}

function DeletionWarning({ itemName }: { itemName?: string }) {
  const copy = useStudioCopy()
  // An empty name is treated like a missing one, so the question never shows empty quotation
  // marks.
  if (!itemName) return copy('This action cannot be undone.')
  return (
    <Naming
      text={copy('Are you sure you want to delete “{0}”? This action cannot be undone.')}
      name={itemName}
    />
  )
}

/** A sentence in which a name stands out. */
export function Naming({ text, name }: { text: string; name: string }) {
  // `Type {0}` splits into `Type ` and an empty string, with the name set between them. The text
  // must therefore arrive with its placeholder unfilled. Without one the name lands at the end,
  // and anything after a second one is left out.
  const [before, after] = text.split('{0}')
  return (
    <>
      {before}
      <strong className="font-semibold text-ink">{name}</strong>
      {after}
    </>
  )
}

/** Tells the Studio that a confirmation is on screen: the assistant's chat keeps out of the way. */
function useAnnouncement() {
  // The empty dependency list ties the two events to mounting and unmounting. The closing one is
  // thus sent however the dialog ends: confirmed, cancelled or closed by its parent.
  useEffect(() => {
    const announce = (open: boolean) =>
      dispatchEvent(new CustomEvent('tembrel:confirmation-modal-change', { detail: { open } }))
    announce(true)
    return () => {
      announce(false)
    }
  }, [])
}

function CopyButton({ text, disabled }: { text: string; disabled: boolean }) {
  const copy = useStudioCopy()
  // The phrase can still be typed.
  const { isCopied, copyText } = useCopiedText(undefined, 1200)
  // Unlike in `Naming`, the phrase is filled in as plain text, because it serves as the tooltip
  // and as the accessible name of a button that shows only an icon. Copying changes the icon, not
  // this name.
  const name = copy('Copy {0}', text)
  const Icon = isCopied ? Check : Copy
  return (
    <Tooltip label={name}>
      <button
        type="button"
        aria-label={name}
        disabled={disabled}
        onClick={() => void copyText(text)}
        className="grid size-6 place-items-center rounded-full text-ink-2 hover:bg-ink/7 hover:text-ink disabled:opacity-45"
      >
        <Icon className="size-3.5" aria-hidden />
      </button>
    </Tooltip>
  )
}
