/*
 * Asks for a picture's address and passes it on only after the browser has loaded and decoded that
 * picture. The state goes from typing to checking; then the panel either hands over the address
 * and closes, or shows the failure until the text changes. Enter and the button start the same
 * check, while Escape closes the panel.
 */
import { useEffect, useRef, useState, type KeyboardEvent } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'

/** Takes the address of a picture once that can be loaded. */
export function ImageUrlEntryPanel({
  onSubmit,
  onClose,
}: {
  onSubmit: (address: string) => void
  onClose: () => void
}) {
  const copy = useStudioCopy()
  const [address, setAddress] = useState('')
  const [state, setState] = useState<'typing' | 'checking' | 'failed'>('typing')
  const field = useRef<HTMLInputElement>(null)
  useEffect(() => field.current?.focus(), [])

  async function submit() {
    const typed = address.trim()
    // Enter gets here even while the button is disabled, so empty text and a second check during a
    // running one have to be stopped here too.
    if (!typed || state === 'checking') return
    setState('checking')
    const picture = new Image()
    // The normalized address serves the test load only; onSubmit gets the trimmed text itself.
    picture.src = normalizeMediaUrl(typed)
    try {
      // Rejects when the picture can't be loaded or decoded, which skips both callbacks and keeps
      // the panel open.
      await picture.decode()
      onSubmit(typed)
      onClose()
    } catch {
      setState('failed')
    }
  }
  const onKeyDown = (event: KeyboardEvent) => {
    // While an input method is composing, Enter confirms characters and must not submit.
    if (event.nativeEvent.isComposing || !['Enter', 'Escape'].includes(event.key)) return
    // Neither sends the form nor closes the dialog around it.
    event.preventDefault()
    if (event.key === 'Escape') onClose()
    else void submit()
  }
  return (
    <div className="flex flex-col gap-1">
      <div className="flex flex-wrap gap-2">
        <Input
          ref={field}
          aria-label={copy('Enter Image URL')}
          placeholder="https://example.com/picture.jpg"
          value={address}
          onChange={(event) => {
            setAddress(event.target.value)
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
        {state === 'failed' ? copy('Could not load that image URL.') : copy('Press Enter to add')}
      </p>
    </div>
  )
}
