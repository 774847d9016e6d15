/*
 * The buttons at the foot of the export dialog, in three sets: before, during and after an export.
 * `ExportFooter` picks the set from the exporter's store, and each set calls back into that
 * exporter to start, close or begin again. The dialog supplies what the exporter's store isn't
 * asked for here: the quote, the lock from the checks and the address of the film.
 */
import { Download } from 'lucide-react'
import { useStore } from 'zustand'
import { useMediaDownload } from '@/frontend/components/media/tiles/use-media-download'
import { StudioModalFooter } from '@/frontend/components/ui/modal-shell'
import { onFirstPress } from '@/frontend/components/ui/on-first-press'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { type CutExportQuote, lacksCredits } from '@/frontend/lib/films/cut-exports/cut-export'
import type { CutExporter } from '@/frontend/lib/films/cut-exports/cut-exporter'
import { formatExportPrice } from '@/frontend/lib/films/cut-exports/export-wording'
import { saveTimeline } from '@/frontend/lib/films/cut-exports/save-timeline'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'

interface FooterProps {
  exporter: CutExporter
  finalCutsHref: string
  quote?: CutExportQuote
  /** Something must be mended or accepted first. */
  isBlocked: boolean
  /**
   * Stays undefined until the finished film's record is loaded, even when the export is already
   * complete.
   */
  filmUrl?: string
}

/** Its words are flush with the dialog's, so its focus ring has no room around it. */
const atEdge = '-ml-5 focus-visible:-outline-offset-2'

export function ExportFooter(props: FooterProps) {
  const copy = useStudioCopy()
  const { exporter } = props
  const { status, isExporting } = useStore(exporter)
  // Completion is asked first, so a finished export shows its result whatever `isExporting` says.
  // During an export the only button closes the dialog.
  if (status?.status === 'complete') return <AfterExport {...props} />
  if (!isExporting) return <BeforeExport {...props} />
  return (
    <StudioModalFooter>
      <StudioButton
        variant="primary"
        // It lies where the export was started.
        onClick={onFirstPress(() => exporter.closeExportDialog())}
      >
        {copy('Continue editing')}
      </StudioButton>
    </StudioModalFooter>
  )
}

function BeforeExport({ exporter, quote, isBlocked }: FooterProps) {
  const copy = useStudioCopy()
  const { isChecking, connection, location } = useStore(exporter)
  const isMac = location === 'mac'
  // Undefined on the Mac, without a quote, or when the wording yields no price. The button then
  // reads as a plain start instead of a confirmation.
  const price = !isMac && quote ? formatExportPrice(quote.cost_usd, copy) : undefined
  // A Mac render needs no quote. A cloud export is held back both while the quote is still missing
  // and when the credits don't cover it.
  const isUnpaid = !isMac && (!quote || lacksCredits(quote))
  const label = isMac ? copy('Render on this Mac') : copy(price ? 'Confirm and export' : 'Start export')
  // Any one reason locks the button: a running check, a connection message, a blocking finding or
  // an unpaid cloud export. `startExport` gets the very quote whose price stands on the button, so
  // what is confirmed is what was shown. The timeline download has none of these locks and works
  // even while the export is blocked.
  return (
    <StudioModalFooter
      onCancel={exporter.closeExportDialog}
      aside={
        <Tooltip
          label={copy(
            'Video/audio edit points and source links for editorial tools. Relink media after import. Visual effects require finishing in your editorial tool.',
          )}
        >
          <StudioButton variant="ghost" className={atEdge} onClick={() => saveTimeline(exporter)}>
            <Download aria-hidden />
            {copy('Download timeline (.otio)')}
          </StudioButton>
        </Tooltip>
      }
    >
      <StudioButton
        variant="primary"
        disabled={isChecking || connection !== undefined || isBlocked || isUnpaid}
        onClick={() => void exporter.startExport(quote)}
      >
        {isChecking && <Spinner size="xs" />}
        {isChecking ? copy('Checking export…') : label}
        {price && !isChecking && ` ${price}`}
      </StudioButton>
    </StudioModalFooter>
  )
}

function AfterExport({ exporter, finalCutsHref, filmUrl }: FooterProps) {
  const copy = useStudioCopy()
  const { status, location } = useStore(exporter)
  const name = useCutEditorStore((editor) => editor.cutName)
  const { downloadFile } = useMediaDownload()
  // Optional, so the share link is drawn only when there is an id to put into it.
  const filmId = status?.final_cut_id
  // A Mac render ends with a plain button to close. A cloud export offers sharing and, once
  // `filmUrl` is known, the download; until then a link to Final Cuts takes the download's place.
  // `||` gives a Cut with an empty name a file name too.
  return (
    <StudioModalFooter
      aside={
        <StudioButton variant="ghost" className={atEdge} onClick={exporter.exportAgain}>
          {copy('Export again')}
        </StudioButton>
      }
    >
      {location === 'mac' ? (
        <StudioButton variant="primary" onClick={exporter.closeExportDialog}>
          {copy('Done')}
        </StudioButton>
      ) : (
        <>
          {filmId && (
            <Link
              href={`${finalCutsHref}&shareCut=${encodeURIComponent(filmId)}`}
              className={studioButtonVariants()}
            >
              {copy('Share on YouTube')}
            </Link>
          )}
          {filmUrl ? (
            <StudioButton
              variant="primary"
              onClick={() => void downloadFile(filmUrl, `${name || 'Tembrel'}.mp4`)}
            >
              {copy('Download video')}
            </StudioButton>
          ) : (
            <Link href={finalCutsHref} className={studioButtonVariants({ variant: 'primary' })}>
              {copy('Open Final Cuts')}
            </Link>
          )}
        </>
      )}
    </StudioModalFooter>
  )
}
