/*
 * Shows an action's state before and after, with its warnings, and lets it be confirmed only once
 * the given phrase has been typed exactly. The parent owns the preview, the typed phrase and the
 * confirming itself; this panel reports typing through setPhrase and a valid submit through
 * onConfirm. When a preview appears, the panel scrolls into view and takes the focus, and it gives
 * the focus back when it goes.
 */
import { useEffect, useId, useRef } from 'react'
import type { AdminActionPreview } from '@/frontend/lib/account/admin/admin-actions'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { AdminFieldLabel, AdminInput } from './admin-field'
import { AdminPillButton } from './admin-pill-button'

interface AdminActionPreviewPanelProps {
  /**
   * While this is missing, the panel renders nothing.
   */
  preview?: AdminActionPreview
  /** What was typed of the confirmation phrase. */
  phrase: string
  setPhrase: (phrase: string) => void
  onConfirm: () => void
  isConfirming: boolean
}

/** Says to the last detail what is about to happen, and waits for the phrase. */
export function AdminActionPreviewPanel({
  preview,
  phrase,
  setPhrase,
  onConfirm,
  isConfirming,
}: AdminActionPreviewPanelProps) {
  const copy = useStudioCopy()
  const field = useId()
  const panel = useRef<HTMLElement>(null)
  // Stands for the preview in the effect below. Typing renders the panel again but leaves the hash
  // alone, so the focus is moved once for a preview and not at each keystroke.
  const hash = preview?.preview_hash
  // It stands below all forms, where nobody would look for it.
  useEffect(() => {
    if (!hash) return undefined
    // Must be noted before the input takes the focus, or the panel would later try to return it to
    // its own field.
    const opener = document.activeElement
    panel.current?.scrollIntoView({ block: 'nearest' })
    panel.current?.querySelector('input')?.focus({ preventScroll: true })
    return () => {
      // It goes once its action is done, and the focus with it.
      const hasLostFocus = document.activeElement === document.body
      // The focus falls to the body when the focused input is removed. If it is anywhere else, the
      // person has already moved on and isn't pulled back.
      if (hasLostFocus && opener instanceof HTMLElement) opener.focus({ preventScroll: true })
    }
  }, [hash])
  // Comes after the hooks, which React needs to run in the same order on every render, with or
  // without a preview.
  if (!preview) return null
  const { action, confirmation_phrase: wanted, warnings = [], before, after } = preview
  return (
    <section
      ref={panel}
      className="flex scroll-my-6 flex-col gap-4 rounded-surface border border-attention/40 bg-attention/8 p-5"
    >
      <div>
        <h5 className="text-ui-15 font-semibold">
          {copy('Confirm')} {action.replaceAll('_', ' ')}
        </h5>
        <p className="mt-1 text-ui-13 text-ink-2">
          {copy('Review the exact before/after state, then type')}{' '}
          <strong className="font-semibold text-ink">{wanted}</strong> {copy('to confirm.')}
        </p>
      </div>
      {warnings.length > 0 && (
        <ul className="flex flex-col gap-1 text-ui-13 text-attention">
          {warnings.map((warning) => (
            <li key={warning}>{warning}</li>
          ))}
        </ul>
      )}
      <div className="grid gap-4 sm:grid-cols-2">
        <State title={copy('Before')} state={before} />
        <State title={copy('After')} state={after} />
      </div>
      <form
        className="flex flex-col gap-2"
        onSubmit={(event) => {
          event.preventDefault()
          // Repeats the condition that disables the button, so the rule holds for however the form
          // is submitted. The comparison is exact: case and spaces count.
          if (phrase === wanted && !isConfirming) onConfirm()
        }}
      >
        <AdminFieldLabel htmlFor={field}>{copy('Confirmation phrase')}</AdminFieldLabel>
        <div className="flex flex-wrap gap-3">
          <AdminInput
            id={field}
            autoComplete="off"
            placeholder={wanted}
            value={phrase}
            onChange={(event) => setPhrase(event.target.value)}
            className="min-w-48 flex-1"
          />
          <AdminPillButton type="submit" variant="danger" disabled={phrase !== wanted || isConfirming}>
            {isConfirming ? copy('Confirming...') : copy('Confirm action')}
          </AdminPillButton>
        </div>
      </form>
    </section>
  )
}

/**
 * Prints a state of unknown shape as indented JSON. The box scrolls when the text is long, and its
 * tabIndex lets it be reached and scrolled by keyboard.
 */
function State({ title, state }: { title: string; state: unknown }) {
  return (
    <div className="min-w-0">
      <h6 className="text-ui-12 font-medium text-ink-2">{title}</h6>
      <pre
        tabIndex={0}
        className="mt-1 max-h-56 overflow-auto rounded-control bg-surface-1 p-3 font-mono text-ui-11 wrap-anywhere whitespace-pre-wrap"
      >
        {JSON.stringify(state, null, 2)}
      </pre>
    </div>
  )
}
