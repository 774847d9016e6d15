/*
 * Shows an analysis as a headline over its findings. The Set drops repeated findings and keeps the
 * order of the first ones, so each text can serve as its row's key.
 */
import type { SequenceAnalysis } from '@/frontend/lib/assistant/agent-records'

/** What Ravo has found in a sequence. */
export function SequenceAnalysisCard({ analysis: { headline, findings } }: { analysis: SequenceAnalysis }) {
  return (
    <section className="rounded-surface border border-hairline p-3 text-ui-13">
      <h4 className="font-medium">{headline}</h4>
      <ul className="mt-2 list-disc pl-4">
        {[...new Set(findings)].map((finding) => (
          <li key={finding}>{finding}</li>
        ))}
      </ul>
    </section>
  )
}
