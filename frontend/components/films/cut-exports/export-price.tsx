/*
 * Shows the cost of a cloud export, or why it can't be told yet. `ExportPrice` chooses between an
 * error, a waiting message and the price; `Price` then sets the charge beside the monthly
 * allowance and what this film takes from it. The quote and the retry both come from the dialog.
 */
import { VideoExportHelp } from '@/frontend/components/account/settings/video-export-help'
import { Card } from '@/frontend/components/ui/card'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { formatExportDuration } from '@/frontend/lib/account/export-minutes'
import { type CutExportQuote, lacksCredits } from '@/frontend/lib/films/cut-exports/cut-export'
import { formatExportPrice } from '@/frontend/lib/films/cut-exports/export-wording'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { buyCreditsAddress } from '@/frontend/lib/making/generations/insufficient-credits'
import { Link } from '@/frontend/lib/navigation/navigation'

interface ExportPriceProps {
  /**
   * Undefined while the price is still being prepared.
   */
  quote?: CutExportQuote
  error?: string
  onTryAgain: () => void
}

/** What the service asks for the film. */
export function ExportPrice({ quote, error, onTryAgain }: ExportPriceProps) {
  const copy = useStudioCopy()
  // An error comes first and hides a quote that may also be there. Without an error, an enabled
  // quote shows the price. What remains is told apart by whether a quote exists: one that isn't
  // enabled says that exports are being configured, none at all that the price is being prepared.
  return (
    <Card
      aria-label={copy('Export price')}
      className="flex min-h-24 flex-col gap-1 p-4 text-ui-12 text-ink-2"
    >
      {error ? (
        <div role="alert" className="flex flex-wrap items-center gap-3 text-ui-13 text-fault">
          {copy(error)}
          <StudioButton size="sm" onClick={onTryAgain}>
            {copy('Try again')}
          </StudioButton>
        </div>
      ) : quote?.enabled ? (
        <Price quote={quote} />
      ) : (
        <p role="status">
          {copy(
            quote
              ? 'Online exports are being configured. No export charge applies yet.'
              : 'Preparing export price…',
          )}
        </p>
      )}
    </Card>
  )
}

function Price({ quote }: { quote: CutExportQuote }) {
  const copy = useStudioCopy()
  // An empty result means there is nothing to charge, and the plan's wording takes its place.
  const price = formatExportPrice(quote.cost_usd, copy)
  // The multiplier is mentioned only above 1: 1.5 reads as `1.50×`, while 1 adds no sentence. The
  // link to add credits depends on the same `lacksCredits` test that disables the footer's start
  // button, so a button locked for want of credits has its remedy here.
  return (
    <>
      <p className="flex flex-wrap items-baseline justify-between gap-x-4">
        <strong className="text-ui-13 font-medium text-ink">
          {price ? copy('{0} in credits', price) : copy('Included in your plan')}
        </strong>
        {copy(
          '{0} remaining out of {1} included this month',
          formatExportDuration(quote.remaining_seconds, copy),
          formatExportDuration(quote.allowance_seconds, copy),
        )}
      </p>
      <p>
        {copy(
          'This export uses {0} of your video export allowance.',
          formatExportDuration(quote.seconds, copy),
        )}{' '}
        {copy('Allowance rounds up to whole seconds.')}
        {quote.multiplier > 1 &&
          ` ${copy('{0}× allowance usage for this resolution, frame rate and quality.', quote.multiplier.toFixed(2))}`}
      </p>
      {lacksCredits(quote) && (
        <Link href={buyCreditsAddress} className="font-medium text-ink underline">
          {copy('Add credits to start this export')}
        </Link>
      )}
      <VideoExportHelp className="-mx-2 mt-1" />
    </>
  )
}
