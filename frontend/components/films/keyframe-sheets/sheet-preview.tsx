/*
 * Draws the planned sheet as a grid of labelled cells before there is a picture. The grid comes
 * from the Shots of the current sheet, the frame format and the number of continued Shots, and the
 * labels handed in fill it from the first cell on. Around it stand the chain's sheets, the
 * previous sheet if it has a picture, and the prepared prompt once there is a quote. It only reads
 * the workflow and changes nothing.
 */
import { Fold } from '@/frontend/components/making/prompt-fields/fold'
import { Image } from '@/frontend/components/media/tiles/image'
import { suggestSheetGrid } from '@/frontend/lib/films/keyframe-sheets/sheet-layout'
import { formatRatio } from '@/frontend/lib/films/keyframe-sheets/sheet-options'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'
import type { SheetWorkflow } from './use-sheet-workflow'

interface SheetPreviewProps {
  workflow: SheetWorkflow
  /** What each cell shows. */
  frames: readonly string[]
}

/** What the sheet would look like, before anything is drawn. */
export function SheetPreview({ workflow, frames }: SheetPreviewProps) {
  const copy = useStudioCopy()
  const { plan, quote, versions } = workflow
  const { setup, sheets, current } = plan
  // Counts only the continued Shots that are on this sheet. If three Shots are listed as continued
  // and one of them is in current, the count is 1.
  const continued = current.filter(({ id }) => setup.continuous_shot_ids.includes(id)).length
  // This is a suggestion for the preview. The grid named beside the prepared prompt comes from the
  // quote instead.
  const { columns, rows } = suggestSheetGrid(current.length, setup.format, continued)
  // Stays undefined while the versions are not there, when no version has that id, or when the
  // version has no url. The reference picture is left out in each case.
  const previous = versions?.find(({ sheet }) => sheet.id === setup.previous_sheet_id)?.url
  // A single sheet needs no list of sheets and no note on linking them.
  const isChain = sheets.length > 1
  // There are columns × rows cells, however many labels there are. With 3 columns, 2 rows and 5
  // labels the sixth cell is dashed and hidden from screen readers. The width is what keeps the
  // height in bounds: at a ratio of 1 with 4 columns and 2 rows it is 50 × 4 × 1 / 2 = 100vh, so
  // each cell is about 25vh wide and high and the two rows together reach 50vh. An unknown ratio
  // counts as 1, and min() keeps the grid within its column.
  return (
    <section className="flex min-w-0 flex-col gap-4">
      <p className="flex flex-wrap justify-between gap-2 text-ui-13 font-medium tabular-nums">
        <span>{copy('Sheet {0} of {1}', setup.sheet_index + 1, Math.max(1, sheets.length))}</span>
        <span className="text-ink-2">{copy('{0} distinct keyframes', frames.length)}</span>
      </p>
      {isChain && (
        <ul className="flex flex-wrap gap-1.5">
          {sheets.map((ids, index) => (
            <li
              key={index}
              aria-current={index === setup.sheet_index || undefined}
              className={cn(
                'rounded-full px-2.5 py-0.5 text-ui-12 tabular-nums',
                index === setup.sheet_index ? 'bg-ink/12 font-medium' : 'bg-ink/5 text-ink-2',
              )}
            >
              {copy(
                ids.length === 1 ? 'Sheet {0} · {1} Shot' : 'Sheet {0} · {1} Shots',
                index + 1,
                ids.length,
              )}
            </li>
          ))}
        </ul>
      )}
      {previous && (
        <figure className="flex items-center gap-4">
          <Image
            src={toProxyMediaUrl(previous)}
            alt={copy('Reviewed previous sheet used as a reference')}
            className="max-h-40 max-w-1/2 rounded-control"
          />
          <figcaption className="text-ui-12 text-ink-2">
            <span className="block font-medium text-ink">{copy('Previous sheet reference')}</span>
            {copy('Original entity references remain included.')}
          </figcaption>
        </figure>
      )}
      <ol
        className="grid gap-1 rounded-surface bg-ink/5 p-2"
        style={{
          gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))`,
          // Never higher than half the window, whatever the format.
          width: `min(100%, ${(50 * columns * (formatRatio(setup.format) ?? 1)) / rows}vh)`,
        }}
      >
        {Array.from({ length: columns * rows }, (_, index) => (
          <li
            key={index}
            aria-hidden={!frames[index] || undefined}
            style={{ aspectRatio: setup.format.replace(':', ' / ') }}
            className={cn(
              'grid place-items-center rounded-[6px] p-1 text-center text-ui-11 text-ink-2 tabular-nums',
              frames[index] ? 'bg-surface-3' : 'border border-dashed border-hairline',
            )}
          >
            {frames[index]}
          </li>
        ))}
      </ol>
      {isChain && (
        <p className="text-ui-12 text-ink-2">
          {copy(
            '{0} linked sheets · up to {1} distinct frames each. Review and insert one sheet, then continue with it as a visual reference. Shared end/start frames reuse the exact same image across sheets.',
            sheets.length,
            setup.max_frames_per_sheet,
          )}
        </p>
      )}
      {setup.sheet_index > 0 && (
        <p className="text-ui-12 text-ink-2">
          {copy(
            'Continuing with the saved chain settings and reviewed previous sheet. Each generation has its own price review.',
          )}
        </p>
      )}
      {quote && (
        <Fold
          summary={copy('Review the prepared prompt · {0} × {1} grid', quote.sheet.columns, quote.sheet.rows)}
        >
          <p className="max-h-80 overflow-y-auto text-ui-12 whitespace-pre-wrap text-ink-2">
            {quote.sheet.prompt}
          </p>
        </Fold>
      )}
    </section>
  )
}
