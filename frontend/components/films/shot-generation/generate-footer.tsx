/*
 * Renders the button that starts a take, with one centred line of status beneath it. It keeps no
 * state: all it shows is read from `generation`. There, `ready` and `busy` decide whether the
 * button can be pressed, `busy` and `target` decide its label, and `problem` takes the place of
 * the price when there is one. The link for buying credits depends on `lacksCredits` alone, so it
 * can follow either text.
 */
import type { ReactNode } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { buyCreditsAddress } from '@/frontend/lib/making/generations/insufficient-credits'
import { formatPrice } from '@/frontend/lib/making/pricing/format-price'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { ShotGeneration } from './use-shot-generation'

interface GenerateFooterProps {
  generation: ShotGeneration
  /** What is good to know before. */
  children?: ReactNode
}

/** Starts the next take, and says what that costs or why it can't be made yet. */
export function GenerateFooter({ generation, children }: GenerateFooterProps) {
  const { target, ready, busy, progress, problem, estimatedCost, formattedCost, generate } = generation
  const copy = useStudioCopy()
  // What costs at most so much says it itself.
  const price =
    formattedCost === formatPrice(estimatedCost, copy) ? copy('Estimated {0}', formattedCost) : formattedCost
  // Any progress above zero counts as under way, so 0.4 already reads "Generating… 0%" and 41.6
  // reads 42%. The text is shown only while `busy`.
  const underWay = progress > 0 ? copy('Generating… {0}%', Math.round(progress)) : copy('Starting…')
  return (
    <div className="flex flex-col gap-2">
      {children}
      <StudioButton
        variant="primary"
        size="lg"
        className="w-full"
        disabled={!ready || busy}
        onClick={generate}
      >
        {busy ? underWay : copy(target === 'video' ? 'Generate Clip' : 'Generate Frame')}
      </StudioButton>
      <p className="text-center text-ui-12 text-ink-2">
        {problem ?? (estimatedCost === undefined ? copy('Cost estimate unavailable') : price)}
        {generation.lacksCredits && (
          <>
            {' · '}
            <Link href={buyCreditsAddress} className="font-medium text-ink underline">
              {copy('Buy credits')}
            </Link>
          </>
        )}
      </p>
    </div>
  )
}
