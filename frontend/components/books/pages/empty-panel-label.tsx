/*
 * Draws the label in the middle of a panel, or nothing when `panelLabel` gives none. `panelMiddle`
 * tells the middle as parts of the panel's box. The flex box centres the label first, and
 * `translate` then moves it by the difference: a middle at x 0.6 in a panel 200 wide shifts it
 * 20px to the right.
 */
import { ImagePlus } from 'lucide-react'
import { panelLabel, panelMiddle } from '@/frontend/lib/books/pages/panel-label'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { LayerOf } from '@/frontend/lib/records/page'

interface EmptyPanelLabelProps {
  panel: LayerOf<'placeholder'>
  pageWidth: number
  isEditable: boolean
}

/** What an empty panel says of itself, in its middle. */
export function EmptyPanelLabel({ panel, pageWidth, isEditable }: EmptyPanelLabelProps) {
  const copy = useStudioCopy()
  const label = panelLabel(panel, isEditable)
  if (!label) return null
  const { width, height, settings } = panel
  const middle = panelMiddle(panel)
  // Book art takes its size from the page, the others from their shorter side. A page 1200 wide
  // gives 42, within 34 and 52; a panel of 200 by 400 would get 11 and is raised to 18.
  const size = settings.bookArtPlaceholder
    ? Math.max(34, Math.min(52, 0.035 * pageWidth))
    : Math.max(18, 0.055 * Math.min(width, height))
  return (
    <div
      className="absolute inset-0 flex flex-col items-center justify-center gap-[0.5em] p-[10%] text-center font-sans leading-tight"
      style={{
        fontSize: size,
        color: (settings.bookArtPlaceholder && settings.stroke) || '#6b7280',
        translate: `${(middle.x - 0.5) * width}px ${(middle.y - 0.5) * height}px`,
      }}
    >
      {settings.bookArtPlaceholder && <ImagePlus aria-hidden className="size-[1.4em]" strokeWidth={1.5} />}
      {label.isOurs ? copy(label.words) : label.words}
    </div>
  )
}
