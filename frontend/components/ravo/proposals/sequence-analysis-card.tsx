/*
 * Shows an analysis as a card that offers nothing to press: the headline serves as both the
 * visible title and the card's accessible name, and the findings follow as a bulleted list. The
 * findings pass through a Set first, because each text is also its React key. A finding that comes
 * twice is therefore listed once, at its first place.
 */
import { ChartNoAxesColumn } from 'lucide-react'
import { Badge } from '@/frontend/components/ui/badge'
import { Card } from '@/frontend/components/ui/card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { SequenceAnalysis } from '@/frontend/lib/ravo/chat/agent-records'

/** What Ravo has found in a sequence. */
export function SequenceAnalysisCard({ analysis: { headline, findings } }: { analysis: SequenceAnalysis }) {
  const copy = useStudioCopy()
  return (
    <Card aria-label={headline} className="p-3 text-ui-13">
      <header className="flex items-center gap-2">
        <ChartNoAxesColumn aria-hidden className="size-4 shrink-0 text-ink-2" />
        <h4 className="min-w-0 grow text-ui-12 font-medium tracking-widest uppercase wrap-anywhere">
          {headline}
        </h4>
        <Badge variant="secondary">{copy('Read only')}</Badge>
      </header>
      <ul className="mt-2.5 flex list-disc flex-col gap-1.5 pl-4 marker:text-ink-2">
        {[...new Set(findings)].map((finding) => (
          <li key={finding} className="text-pretty wrap-anywhere">
            {finding}
          </li>
        ))}
      </ul>
    </Card>
  )
}
