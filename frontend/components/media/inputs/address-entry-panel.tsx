/*
 * Asks for the address of a medium and hands it on only after a check that it can be loaded. The
 * state moves from typing to checking, then either to failed, with the text left in place to be
 * mended, or on to onSubmit and onClose. Enter and the button take the same path, while Escape and
 * the cross close the panel. A check under way is not cancelled by closing.
 */
import { Link, X } from 'lucide-react'
import { type KeyboardEvent, useEffect, useRef, useState } from 'react'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { cardClass } from '@/frontend/components/ui/card'
import { Input } from '@/frontend/components/ui/input'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediumKind } from '@/frontend/lib/making/pick-targets/pick-target'
import { canLoadMedium } from '@/frontend/lib/media/can-load-medium'
import { cn } from '@/frontend/lib/styling/cn'
import { mediaKinds } from './media-kinds'

interface AddressEntryPanelProps {
  kind: MediumKind
  /** Also called after the panel was closed, once the address has proved good. */
  onSubmit: (address: string) => void
  onClose: () => void
}

/** Takes the address of a medium once that can be loaded. */
export function AddressEntryPanel({ kind, onSubmit, onClose }: AddressEntryPanelProps) {
  const copy = useStudioCopy()
  const { entryTitle, example, failure } = mediaKinds[kind]
  const [address, setAddress] = useState('')
  const [state, setState] = useState<'typing' | 'checking' | 'failed'>('typing')
  const field = useRef<HTMLInputElement>(null)
  // Runs once after mounting, so typing can start at once.
  useEffect(() => field.current?.focus(), [])

  async function submit() {
    // Surrounding blanks are cut for both the check and the handover: " /a.png " is tried and
    // submitted as "/a.png".
    const typed = address.trim()
    // The button is disabled while checking, but a read-only field still receives Enter, so this
    // is what stops a second check from the keyboard.
    if (!typed || state === 'checking') return
    setState('checking')
    if (!(await canLoadMedium(kind, typed))) {
      setState('failed')
      return
    }
    // React empties the ref on unmounting, so after the wait it tells whether this panel is still
    // there. The address is handed over either way; closing is skipped when the panel has gone.
    onSubmit(typed)
    // Another panel may be open by now.
    if (field.current) onClose()
  }
  const onKeyDown = (event: KeyboardEvent) => {
    // While an input method is composing, Enter confirms the characters and Escape drops them, so
    // neither may act on the panel.
    if (event.nativeEvent.isComposing || !['Enter', 'Escape'].includes(event.key)) return
    // Neither sends the form nor closes the dialog around it.
    event.preventDefault()
    if (event.key === 'Escape') onClose()
    else void submit()
  }
  return (
    <div className={cn(cardClass, 'flex w-full max-w-md flex-col gap-1.5 p-3 pt-2')}>
      <div className="flex items-center gap-1.5 text-ui-12 font-medium">
        <Link aria-hidden className="size-3.5 text-ink-2" />
        <span className="flex-1">{copy(entryTitle)}</span>
        <ActionClusterButton title={copy('Close URL input')} onClick={onClose} className="-mr-1">
          <X aria-hidden />
        </ActionClusterButton>
      </div>
      <div className="flex flex-wrap items-center gap-2">
        <Input
          ref={field}
          aria-label={copy(entryTitle)}
          placeholder={example}
          value={address}
          readOnly={state === 'checking'}
          onChange={(event) => {
            setAddress(event.target.value)
            // Any edit takes back the failure message, which spoke of the former text.
            setState('typing')
          }}
          onKeyDown={onKeyDown}
          className="w-auto min-w-40 flex-1"
        />
        <StudioButton onClick={submit} disabled={!address.trim() || state === 'checking'}>
          {state === 'checking' ? '...' : copy('Add')}
        </StudioButton>
      </div>
      <p role="status" className={cn('text-ui-12 text-ink-2', state === 'failed' && 'text-fault')}>
        {copy(state === 'failed' ? failure : 'Press Enter to add')}
      </p>
    </div>
  )
}
