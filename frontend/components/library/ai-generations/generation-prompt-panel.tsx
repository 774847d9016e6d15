/*
 * Shows one prompt as a heading, a copy button and either a row of reference pictures or the plain
 * text. The prompt is parsed on each render, and the number of addresses found in it decides both
 * the heading and which of the two bodies appears. A click on a tile hands the whole list and the
 * tile's position to onPreview, so enlarging is left to the caller. Each tile remembers for itself
 * whether its picture failed to load.
 */
import { Check, Copy, ImageOff } from 'lucide-react'
import { useId, useState } from 'react'
import { Image } from '@/frontend/components/media/tiles/image'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useCopiedText } from '@/frontend/components/ui/use-copied-text'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  parsePromptReferenceImages,
  promptHeading,
} from '@/frontend/lib/making/generations/prompt-references'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { smallPicture } from '@/frontend/lib/media/smaller-pictures'

interface GenerationPromptPanelProps {
  prompt: string
  /** Shows the reference pictures large, beginning with one of them. */
  onPreview: (references: string[], index: number) => void
}

/** The words of a prompt, or the pictures of one that has no others. */
export function GenerationPromptPanel({ prompt, onPreview }: GenerationPromptPanelProps) {
  const copy = useStudioCopy()
  const headingId = useId()
  // The tiles and onPreview share this one converted list, so the index of a tile fits the list
  // that the caller receives.
  const references = parsePromptReferenceImages(prompt).map(toProxyMediaUrl)
  return (
    <section aria-labelledby={headingId} className="relative flex flex-col gap-3">
      <div className="flex items-center justify-between gap-4">
        <h2 id={headingId} className="text-ui-18">
          {copy(promptHeading(references.length))}
        </h2>
        <CopyPromptButton prompt={prompt} />
      </div>
      {references.length > 0 ? (
        <ul className="flex flex-wrap gap-3">
          {references.map((reference, index) => (
            <li key={reference}>
              <ReferenceTile
                address={reference}
                number={index + 1}
                onClick={() => onPreview(references, index)}
              />
            </li>
          ))}
        </ul>
      ) : (
        <p className="max-w-[76ch] text-ui-15 leading-[1.65] wrap-anywhere whitespace-pre-wrap">{prompt}</p>
      )}
    </section>
  )
}

function ReferenceTile({
  address,
  number,
  onClick,
}: {
  address: string
  /**
   * Counted from 1 for the spoken labels: the tile at index 0 is called picture 1, while onPreview
   * still gets 0.
   */
  number: number
  onClick: () => void
}) {
  const copy = useStudioCopy()
  // Nothing sets this back to false. As the tiles are keyed by address, a different address mounts
  // a new tile, which tries to load again.
  const [hasFailed, setFailed] = useState(false)
  // Used by both states, so that a tile keeps its size and the row does not shift when a notice
  // takes the picture's place.
  const tileClass = 'size-40 overflow-hidden rounded-surface border border-hairline bg-surface-2'
  if (hasFailed) {
    return (
      <div
        className={`${tileClass} grid place-content-center justify-items-center gap-2 p-3 text-center text-ui-12 text-ink-2`}
      >
        <ImageOff aria-hidden className="size-5" />
        {copy('Reference image unavailable')}
      </div>
    )
  }
  return (
    <button
      type="button"
      aria-label={copy('View reference image {0}', number)}
      onClick={onClick}
      className={`${tileClass} block cursor-zoom-in`}
    >
      <Image
        src={smallPicture(address) ?? address}
        alt={copy('Reference image {0}', number)}
        onError={() => setFailed(true)}
        className="size-full object-contain"
      />
    </button>
  )
}

/**
 * Copies the prompt string as it was given, even where the panel shows pictures instead of it. The
 * status element stays mounted while it is empty, because screen readers announce a change within
 * a live region more dependably than a region that has just appeared.
 */
function CopyPromptButton({ prompt }: { prompt: string }) {
  const copy = useStudioCopy()
  const { isCopied, copyText } = useCopiedText(copy('Could not copy the prompt. Please try again.'))
  const Icon = isCopied ? Check : Copy
  return (
    <>
      <Tooltip label={copy(isCopied ? 'Copied' : 'Copy prompt')}>
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          aria-label={copy(isCopied ? 'Prompt copied' : 'Copy prompt')}
          onClick={() => void copyText(prompt)}
        >
          <Icon aria-hidden />
        </StudioButton>
      </Tooltip>
      <span role="status" className="sr-only">
        {isCopied && copy('Prompt copied to clipboard')}
      </span>
    </>
  )
}
