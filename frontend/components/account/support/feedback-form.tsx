/*
 * Lets a person pick a type, write a summary and details, and send them as a ticket. The words
 * aren't held here: each change goes into the shared ticket and comes back as the field's value.
 * Submitting checks the words first, then awaits send, and ends in a failure, shown both in the
 * form and as a toast, or in a success toast. The parent hears of the success only when the form
 * was left empty.
 */
import { Bug, Lightbulb, Send } from 'lucide-react'
import { type SubmitEvent, useState } from 'react'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { Input } from '@/frontend/components/ui/input'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { feedbackTypeOptions } from './ticket-labels'
import { missingWords, type NewTicket } from './use-new-ticket'

/** Once the ticket was sent, nothing is missing any more. */
const said = { id: 'new-ticket' }

export function FeedbackForm({
  newTicket: { ticket, isSending, change, send },
  onClose,
  onSent,
}: {
  newTicket: NewTicket
  onClose: () => void
  /** The ticket was sent, and no other has been begun. */
  onSent: () => void
}) {
  const copy = useStudioCopy()
  // An empty string means no failure, and then the alert isn't rendered.
  const [failure, setFailure] = useState('')
  const description = feedbackTypeOptions.find(({ value }) => value === ticket.type)?.description
  // Every type but 'issue' shares the light bulb.
  const TypeIcon = ticket.type === 'issue' ? Bug : Lightbulb

  const fail = (sentence: string) => {
    setFailure(sentence)
    toast.error(sentence, said)
  }
  const submit = async (event: SubmitEvent) => {
    // Comes before the busy check: otherwise a submit during sending would fall through to the
    // browser and load the page anew.
    event.preventDefault()
    if (isSending) return
    setFailure('')
    // Lengths are counted after trimming and the summary is checked first, so one complaint shows
    // at a time: a summary of ' ab ' has 2 of the 3 characters needed and stops here, whatever the
    // details say.
    const missing = missingWords(ticket)
    if (missing) {
      fail(copy(missing))
      return
    }
    try {
      // False when the kept words changed while the request ran. The toast still gives thanks for
      // the ticket that went out, but the form stays with the newer words.
      const isEmpty = await send()
      toast.success(copy('Feedback sent. Thank you.'), said)
      if (isEmpty) onSent()
    } catch (error) {
      // The words are cleared only after a successful request, so a failed one leaves them in the
      // fields for another try.
      fail(humanizeError(error, 'Unable to send feedback.'))
    }
  }
  return (
    <form onSubmit={(event) => void submit(event)} className="flex flex-col gap-5">
      <p className="text-ui-13 text-ink-2">{copy('Report an issue, share a suggestion, or ask for help.')}</p>
      {failure && (
        <p role="alert" className="rounded-control bg-fault/10 px-4 py-3 text-ui-13 text-fault">
          {failure}
        </p>
      )}
      <LabeledField label={copy('What is it about?')} htmlFor="feedback-type">
        <PlainSelect
          id="feedback-type"
          aria-describedby="feedback-type-description"
          value={ticket.type}
          options={feedbackTypeOptions}
          onChange={(type) => change({ type })}
        />
        <p id="feedback-type-description" className="mt-2 flex items-center gap-2 text-ui-12 text-ink-2">
          <TypeIcon aria-hidden className="size-3.5 shrink-0" />
          {description}
        </p>
      </LabeledField>
      <LabeledField label={copy('Summary')} htmlFor="feedback-summary">
        <Input
          id="feedback-summary"
          autoFocus
          autoComplete="off"
          maxLength={140}
          placeholder={copy('Short summary')}
          value={ticket.title}
          onChange={({ target }) => change({ title: target.value })}
        />
      </LabeledField>
      <LabeledField label={copy('Details')} htmlFor="feedback-details">
        <Textarea
          id="feedback-details"
          aria-describedby="feedback-details-note"
          rows={6}
          maxLength={4000}
          placeholder={copy('What happened? What would you expect instead?')}
          value={ticket.message}
          onChange={({ target }) => change({ message: target.value })}
          className="resize-y"
        />
        <p id="feedback-details-note" className="mt-2 text-ui-12 text-pretty text-ink-2">
          {copy('The page you’re on and your browser details are attached automatically.')}
        </p>
      </LabeledField>
      <DialogFooter onCancel={onClose} isBusy={isSending}>
        <StudioButton type="submit" variant="primary" disabled={isSending}>
          {isSending ? <Spinner size="xs" /> : <Send aria-hidden />}
          {isSending ? copy('Sending…') : copy('Send feedback')}
        </StudioButton>
      </DialogFooter>
    </form>
  )
}
