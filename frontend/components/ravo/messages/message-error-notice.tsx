/*
 * Shows an error message as a notice that can unfold into a list of details. The message is first
 * rid of provider mentions, and the details are then read from what remains. With details the
 * notice is a button that toggles the list; without them it is a plain paragraph. Each detail is
 * drawn according to its kind.
 */
import { TriangleAlert } from 'lucide-react'
import { useId, useState } from 'react'
import { sanitizeMarkdownHref } from '@/frontend/components/lore/markdown-links'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { removeProviderMentions } from '@/frontend/lib/making/generations/model-names'
import { type FailureDetail, readFailureDetails } from '@/frontend/lib/ravo/texts/failure-details'
import { cn } from '@/frontend/lib/styling/cn'
import { Chevron } from './chevron'

/** Something that failed while Ravo worked, with what is known of it. */
export function MessageErrorNotice({ errorMessage }: { errorMessage: string }) {
  const [isOpen, setOpen] = useState(false)
  const id = useId()
  // This comes before the details are read, so that what was removed from the notice does not turn
  // up again in the list below it.
  const notice = removeProviderMentions(errorMessage)
  const details = readFailureDetails(notice)
  // Both the button and the paragraph use this row. The text is cut to two lines only while there
  // are details to open, since a plain notice has no way to show the rest. A leading warning sign
  // is dropped because the icon already stands there.
  const row = (
    <>
      <TriangleAlert aria-hidden className="mt-0.5 size-3.5 shrink-0 text-attention" />
      <span className={cn('min-w-0 grow wrap-anywhere', details && !isOpen && 'line-clamp-2')}>
        {notice.replace(/^⚠️\s*/u, '')}
      </span>
    </>
  )
  return (
    <div className="rounded-control bg-attention/10 px-3 py-2 text-ui-12">
      {details ? (
        <button
          type="button"
          aria-expanded={isOpen}
          aria-controls={isOpen ? id : undefined}
          onClick={() => setOpen(!isOpen)}
          className="flex w-full items-start gap-2 text-left"
        >
          {row}
          <span className="mt-0.5 text-ink-2">
            <Chevron isOpen={isOpen} />
          </span>
        </button>
      ) : (
        <p className="flex items-start gap-2">{row}</p>
      )}
      {isOpen && (
        <dl id={id} className="mt-2 flex flex-col gap-1 pl-5.5">
          {details?.map((detail) => (
            <Detail key={detail.label} {...detail} />
          ))}
        </dl>
      )}
    </div>
  )
}

function Detail({ label, value, kind }: FailureDetail) {
  const copy = useStudioCopy()
  // Only a link is given an address. If the sanitizer yields none, the value is still shown, but
  // as plain text that cannot be clicked.
  const address = kind === 'link' ? sanitizeMarkdownHref(value) : undefined
  return (
    <div className={cn('min-w-0 wrap-anywhere', kind !== 'raw' && 'flex flex-wrap gap-x-1.5')}>
      <dt className="text-ink-2">{copy(label)}</dt>
      <dd className={cn('min-w-0', (kind === 'code' || kind === 'raw') && 'font-mono text-ui-11')}>
        {kind === 'raw' && <pre className="max-h-64 overflow-auto whitespace-pre-wrap">{value}</pre>}
        {address && (
          <a
            href={address}
            target="_blank"
            rel="noopener noreferrer"
            className="underline underline-offset-3"
          >
            {value}
          </a>
        )}
        {kind !== 'raw' && !address && value}
      </dd>
    </div>
  )
}
