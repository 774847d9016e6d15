/*
 * Draws one step of a chat as a list item: a status icon, a title and, where there is more to
 * show, a button that unfolds pictures, text and raw details. The step-items helpers derive these
 * from the item, and StepRow decides from their results whether the row can open at all.
 * StepPictures and StepDetails mount only while the row is open, so normalising the addresses and
 * serialising the data wait until then.
 */
import { Check, TriangleAlert } from 'lucide-react'
import { type ReactNode, useId, useState } from 'react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { removeProviderMentions } from '@/frontend/lib/making/generations/model-names'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import {
  stepDetails,
  stepImageUrls,
  type StepItem,
  stepShowsImages,
  stepText,
  stepTitle,
} from '@/frontend/lib/ravo/chat/step-items'
import { Chevron } from './chevron'
import { PictureRow } from './picture-row'

const icons: Record<StepItem['status'], ReactNode> = {
  running: <Spinner size="xs" className="mt-0.5" />,
  done: <Check aria-hidden className="mt-0.5 size-3.5 shrink-0" />,
  failed: <TriangleAlert aria-hidden className="mt-0.5 size-3.5 shrink-0 text-attention" />,
}

/** One step, which opens when there is more to it than its name. */
export function StepRow({ item, defaultExpanded = false }: { item: StepItem; defaultExpanded?: boolean }) {
  // The prop gives only the first value. Changing defaultExpanded later neither opens nor closes a
  // row that is already mounted.
  const [isOpen, setOpen] = useState(defaultExpanded)
  const id = useId()
  const title = stepTitle(item)
  const said = stepText(item, title)
  const details = stepDetails(item.data)
  const hasImages = stepShowsImages(item)
  const row = (
    <>
      {icons[item.status]}
      <span className="min-w-0 wrap-anywhere">{title}</span>
    </>
  )
  // With nothing to unfold, the row is plain and has no button. Details are compared with
  // undefined instead of being tested for truth, so a value such as 0, false or null still makes a
  // row that opens.
  if (!hasImages && !said && details === undefined) {
    return <li className="flex items-start gap-2 py-0.5 text-ui-12 text-ink-2">{row}</li>
  }
  return (
    <li className="text-ui-12 text-ink-2">
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={isOpen ? id : undefined}
        onClick={() => setOpen(!isOpen)}
        className="flex max-w-full items-start gap-2 rounded-control py-0.5 text-left hover:text-ink"
      >
        {row}
        <span className="mt-0.5">
          <Chevron isOpen={isOpen} />
        </span>
      </button>
      {isOpen && (
        <div id={id} className="mt-1 mb-2 flex flex-col gap-2 pl-5.5">
          {hasImages && <StepPictures {...item} />}
          {said && <p className="whitespace-pre-wrap wrap-anywhere">{said}</p>}
          {details !== undefined && <StepDetails details={details} />}
        </div>
      )}
    </li>
  )
}

function StepPictures({ data, message }: StepItem) {
  const copy = useStudioCopy()
  const urls = stepImageUrls(data, message).map(normalizeMediaUrl)
  return <PictureRow urls={urls} name={copy('Image')} title={copy('Generated image')} size="size-14" />
}

/**
 * The data is indented by two spaces, and provider mentions are taken out of the finished text, so
 * the removal sees keys as well as values.
 */
function StepDetails({ details }: { details: unknown }) {
  const copy = useStudioCopy()
  return (
    <details>
      <summary className="w-fit cursor-pointer rounded-control hover:text-ink">
        {copy('View details')}
      </summary>
      <pre className="mt-1 max-h-64 overflow-auto rounded-control bg-ink/6 p-2 font-mono text-ui-11 whitespace-pre-wrap wrap-anywhere">
        {removeProviderMentions(JSON.stringify(details, null, 2))}
      </pre>
    </details>
  )
}
