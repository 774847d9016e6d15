import { ArrowUp } from 'lucide-react'
import { type ReactNode, type RefObject, useEffect, useId, useRef } from 'react'
import { flushSync } from 'react-dom'
import { RavoBrandMark } from '@/frontend/components/entity-marks/ravo-brand-mark'
import { composerClass } from '@/frontend/components/ui/composer-class'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useOpenRavoChat } from './use-ravo-chat'

export interface ProposalReply {
  instruction: string
  /** Of the card that holds the answer. */
  heading: string
  text: string
}

interface ProposalRequestProps {
  /** Names the region for screen readers, with what it is for. */
  label: string
  mode?: string
  /** What is asked about. */
  children: ReactNode
  suggestions: readonly string[]
  reply?: ProposalReply
  /** Why the last request failed. */
  error?: string
  field: { label: string; placeholder: string; send: string }
  input: string
  onInput: (change: (now: string) => string) => void
  /** Says what is being done while a request is on its way. */
  busyText?: string
  /** Tells whether there was an answer. */
  onSend: (instruction: string) => Promise<boolean>
}

/** Asks Ravo for a change that waits for a decision, in the chat's place. */
export function ProposalRequest({
  label,
  mode,
  children,
  suggestions,
  reply,
  error,
  field,
  input,
  onInput,
  busyText,
  onSend,
}: ProposalRequestProps) {
  const copy = useStudioCopy()
  const fieldId = useId()
  const written = useRef<HTMLTextAreaElement>(null)
  useAskedFocus(written)

  const send = async () => {
    if (!input.trim() || busyText) return
    const wasAnswered = await onSend(input.trim())
    // At once: the next key would bring the sent text back.
    if (wasAnswered) flushSync(() => onInput((now) => withoutSent(now, input)))
  }

  return (
    <section aria-label={label} aria-description={mode} className="flex min-h-0 grow flex-col">
      <div className="flex min-h-0 grow flex-col gap-5 overflow-y-auto overscroll-contain p-4 text-ui-13">
        <div className="flex flex-col gap-1 rounded-surface bg-ink/5 px-4 py-3.5">{children}</div>
        {!reply && !error && (
          <div className="flex flex-col items-start gap-2">
            <h3 className="text-ui-12 font-medium text-ink-2">{copy('Try asking')}</h3>
            {suggestions.map((suggestion) => (
              <StudioButton
                key={suggestion}
                size="sm"
                onClick={() => onInput(() => copy(suggestion))}
                className="h-auto min-h-7.5 max-w-full py-1 text-left whitespace-normal"
              >
                {copy(suggestion)}
              </StudioButton>
            ))}
          </div>
        )}
        {reply && (
          <div aria-live="polite" className="flex flex-col gap-3">
            <p className="ml-8 self-end rounded-surface bg-ink/6 px-3 py-2 wrap-anywhere whitespace-pre-wrap">
              {reply.instruction}
            </p>
            <div className="flex gap-2.5">
              <RavoBrandMark compact />
              <div className="min-w-0 pt-0.5">
                <h3 className="text-ui-12 font-medium text-ink-2">{reply.heading}</h3>
                <p className="mt-1 text-pretty wrap-anywhere">{reply.text}</p>
              </div>
            </div>
          </div>
        )}
        {error && (
          <p role="alert" className="text-pretty text-fault">
            {error}
          </p>
        )}
      </div>
      <div className="m-3">
        <div className={`${composerClass} rounded-[16px]`}>
          <label htmlFor={fieldId} className="sr-only">
            {field.label}
          </label>
          <textarea
            ref={written}
            id={fieldId}
            rows={3}
            value={input}
            placeholder={field.placeholder}
            onChange={({ target: { value } }) => onInput(() => value)}
            onKeyDown={(event) => {
              if (event.key !== 'Enter' || event.shiftKey || event.nativeEvent.isComposing) return
              event.preventDefault()
              void send()
            }}
            className="field-sizing-content block max-h-45 min-h-17 w-full resize-none bg-transparent px-3 pt-3 text-ui-13 outline-none"
          />
          <div className="flex items-center justify-between gap-2 py-2 pr-2 pl-3">
            <p aria-live="polite" className="text-ui-11 text-ink-2">
              {busyText ?? copy('Enter to send · Shift+Enter for a new line')}
            </p>
            <StudioButton
              variant="primary"
              size="sm"
              iconOnly
              title={field.send}
              aria-label={field.send}
              disabled={Boolean(busyText) || !input.trim()}
              onClick={() => void send()}
            >
              {busyText ? <Spinner size="xs" /> : <ArrowUp aria-hidden />}
            </StudioButton>
          </div>
        </div>
      </div>
    </section>
  )
}

/** Whoever opens Ravo here writes here, since the chat is hidden. */
function useAskedFocus(field: RefObject<HTMLTextAreaElement | null>) {
  const chat = useOpenRavoChat()
  useEffect(() => {
    const focus = () => field.current?.focus({ preventScroll: true })
    return chat.subscribe((now, before) => {
      if (now.focusRequests === before.focusRequests) return
      // In a panel that opens at this moment, a field could take the focus but no letters.
      requestAnimationFrame(() => requestAnimationFrame(focus))
    })
  }, [chat, field])
}

/** What was written while the request was on its way stays. */
const withoutSent = (now: string, sent: string) =>
  now.startsWith(sent) ? now.slice(sent.length).trimStart() : now

/** The lines about what is asked for. */
export function ProposalSummary({
  eyebrow,
  headline,
  children,
}: {
  eyebrow: string
  headline: string
  children?: ReactNode
}) {
  return (
    <>
      <p className="text-ui-12 font-medium text-ravo">{eyebrow}</p>
      <h3 className="text-ui-15 font-semibold text-pretty">{headline}</h3>
      <div className="flex flex-col gap-2 text-pretty text-ink-2">{children}</div>
    </>
  )
}
