/*
 * Draws a card that tells how far a movie has come as a row of figures, and links to the latest
 * cut when its address is given. The counts are handed in by the parent, and nothing is fetched
 * here. The figures are first gathered as pairs of a value and a label, then drawn by one shared
 * list item, which puts a dash where a value is undefined.
 */
import { ArrowRight } from 'lucide-react'
import { Card } from '@/frontend/components/ui/card'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'

interface ProductionSummaryProps {
  sceneCount: number
  /** Unknown while anything that counts here is being read, or can't be. */
  scripted: number | undefined
  panels: number | undefined
  clips: number | undefined
  cutCount: number | undefined
  finalCutCount: number | undefined
  /**
   * Without it the card keeps its figures and leaves the button out.
   */
  latestCutHref: string | undefined
}

/** What there is of a film, from its scripts to its finished versions. */
export function ProductionSummary({ latestCutHref, ...counts }: ProductionSummaryProps) {
  const copy = useStudioCopy()
  const { sceneCount, scripted, panels, clips, cutCount, finalCutCount } = counts
  // With 3 of 8 scenes scripted the first value is "3/8", and with none it is "0/8"; the check
  // against undefined keeps "undefined/8" off the card. An unknown count takes the plural label,
  // since just an exact 1 is singular. The labels double as list keys, so no two may read the
  // same.
  const figures = [
    { value: scripted === undefined ? undefined : `${scripted}/${sceneCount}`, label: copy('scripted') },
    { value: panels, label: copy(panels === 1 ? 'panel' : 'panels') },
    { value: clips, label: copy(clips === 1 ? 'clip ready' : 'clips ready') },
    { value: cutCount, label: copy(cutCount === 1 ? 'cut' : 'cuts') },
    { value: finalCutCount, label: copy(finalCutCount === 1 ? 'final cut' : 'final cuts') },
  ]
  return (
    <Card className="flex flex-wrap items-center justify-between gap-x-8 gap-y-5 p-5">
      <div className="min-w-0">
        <h3 className="text-ui-15 font-medium">{copy('Make the movie')}</h3>
        <p className="mt-0.5 text-ui-13 text-ink-2">
          {copy('Build shots in storyboards, assemble clips, then finish a cut.')}
        </p>
        <ul className="mt-4 flex flex-wrap gap-x-6 gap-y-2 text-ui-13 text-ink-2">
          {figures.map(({ value = '—', label }) => (
            <li key={label}>
              <strong className="font-semibold text-ink tabular-nums">{value}</strong> {label}
            </li>
          ))}
        </ul>
      </div>
      {latestCutHref && (
        <Link href={latestCutHref} className={studioButtonVariants({ variant: 'primary' })}>
          {copy('Open latest cut')}
          <ArrowRight aria-hidden />
        </Link>
      )}
    </Card>
  )
}
