/*
 * The field for writing to a character, with one button to send and one to talk by voice instead.
 * It holds no text of its own: each change goes up through `onTextChange` and comes back as
 * `text`. Writing is shut off while an answer is awaited or the voice is active, and one flag,
 * `isWriting`, steers the field, the send button and the return of the focus.
 */
import { ArrowUp, Mic, MicOff } from 'lucide-react'
import { type RefObject, useEffect } from 'react'
import { composerClass } from '@/frontend/components/ui/composer-class'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface ChatComposerProps {
  /**
   * Handed in from outside, so that the owner can move the focus here as well.
   */
  field: RefObject<HTMLTextAreaElement | null>
  /** Who is written to. */
  name: string
  text: string
  onTextChange: (text: string) => void
  isSending: boolean
  /**
   * Gets no text: the owner already has it from `onTextChange`.
   */
  onSend: () => void
  /** Talking in place of writing. */
  voice: { isActive: boolean; isConnecting: boolean; toggle: () => void }
}

export function ChatComposer({
  field,
  name,
  text,
  onTextChange,
  isSending,
  onSend,
  voice,
}: ChatComposerProps) {
  const copy = useStudioCopy()
  // An active voice shuts the field but not the voice button, which must stay usable to stop the
  // talk.
  const isWriting = !isSending && !voice.isActive
  // Text of nothing but spaces or line breaks can't be sent: "  " trims to ''.
  const canSend = isWriting && text.trim() !== ''
  const talkLabel = voice.isActive ? copy('Stop voice') : copy('Talk')

  // Whoever comes to talk can type at once, and go on typing after each answer: a disabled field loses the focus.
  useEffect(() => {
    // The focus is on the body when nothing else holds it. If the reader has moved on to another
    // button or field meanwhile, the focus is left there. `preventScroll` keeps the page from
    // jumping to the field.
    if (isWriting && document.activeElement === document.body) field.current?.focus({ preventScroll: true })
  }, [isWriting, field])

  return (
    <div className={cn(composerClass, 'mx-auto flex w-full max-w-3xl items-end gap-2 rounded-sheet p-2')}>
      <textarea
        ref={field}
        rows={2}
        aria-label={copy('Message {0}', name)}
        placeholder={voice.isActive ? copy('Listening to {0}…', name) : copy('Message {0}…', name)}
        value={text}
        disabled={!isWriting}
        onChange={(event) => onTextChange(event.target.value)}
        onKeyDown={(event) => {
          // Shift+Enter makes a new line. While `isComposing`, Enter confirms a word in an input
          // method, as for Japanese, and must not send half a message. When nothing can be sent,
          // the key keeps its usual effect, so Enter in a blank field adds a line.
          if (event.key !== 'Enter' || event.shiftKey || event.nativeEvent.isComposing || !canSend) return
          // Otherwise the Enter that sends would also put a line break into the field.
          event.preventDefault()
          onSend()
        }}
        className="field-sizing-content max-h-40 min-h-[66px] min-w-0 flex-1 resize-none bg-transparent px-2.5 py-2 text-ui-15 text-ink outline-none placeholder:text-ink-2"
      />
      <StudioButton
        variant="ghost"
        iconOnly
        title={talkLabel}
        aria-label={talkLabel}
        pressed={voice.isActive}
        disabled={isSending || voice.isConnecting}
        onClick={voice.toggle}
      >
        {voice.isConnecting ? (
          <Spinner size="sm" />
        ) : voice.isActive ? (
          <MicOff aria-hidden />
        ) : (
          <Mic aria-hidden />
        )}
      </StudioButton>
      <StudioButton
        variant="primary"
        iconOnly
        title={copy('Send message')}
        aria-label={copy('Send message')}
        disabled={!canSend}
        onClick={onSend}
      >
        {isSending ? <Spinner size="sm" /> : <ArrowUp aria-hidden />}
      </StudioButton>
    </div>
  )
}
