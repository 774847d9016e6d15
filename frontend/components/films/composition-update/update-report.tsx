/*
 * Lays out the preview of a composition update as a summary followed by titled groups. The preview
 * is split into groups by groupCompositionUpdateReport, and the conflicts that need an answer
 * become UpdateDecision controls while the other groups are plain text lines. Answers are held by
 * the parent, which passes them in as choices and receives each new one through onChoose.
 */
import type { ReactNode } from 'react'
import type {
  CompositionUpdatePreview,
  ConflictOption,
  ConflictResolutions,
} from '@/frontend/lib/films/compositions/composition-update'
import {
  groupCompositionUpdateReport,
  type UpdateReportEntry,
} from '@/frontend/lib/films/compositions/composition-update-report'
import { summarizeCompositionUpdate } from '@/frontend/lib/films/compositions/describe-composition-update'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { UpdateDecision } from './update-decision'

interface UpdateReportProps {
  preview: CompositionUpdatePreview
  /**
   * Answers keyed by conflict id. A conflict with no entry yields undefined, and UpdateDecision
   * then shows the conflict's own default.
   */
  choices: ConflictResolutions
  disabled: boolean
  /**
   * UpdateDecision reports just the option, so the conflict's id is added here to tell the parent
   * which answer changed.
   */
  onChoose: (conflictId: string, option: ConflictOption) => void
}

/** What an update would do, gathered by what it means for the person. */
export function UpdateReport({ preview, choices, disabled, onChoose }: UpdateReportProps) {
  const copy = useStudioCopy()
  // The groups are worked out again on each render, from the preview alone. An answer therefore
  // never moves a conflict out of its group; it only changes which radio button is checked.
  const { fromComposition, decisions, preserved, review, added, removed } =
    groupCompositionUpdateReport(preview)
  return (
    <>
      <p className="font-medium">{summarizeCompositionUpdate(preview)}</p>
      {preview.outcome === 'incompatible' && (
        <p role="alert" className="rounded-control bg-attention/10 px-3 py-2">
          {preview.incompatible_reason || copy('This update cannot be applied.')}{' '}
          {copy('Your timeline is untouched.')}
        </p>
      )}
      <Lines title={copy('Changed in the composition')} entries={fromComposition} />
      {decisions.length > 0 && (
        <Group title={copy('Needs your decision')}>
          {decisions.map((conflict) => (
            <UpdateDecision
              key={conflict.id}
              conflict={conflict}
              titles={preview.titles}
              choice={choices[conflict.id]}
              disabled={disabled}
              onChoose={(option) => onChoose(conflict.id, option)}
            />
          ))}
        </Group>
      )}
      <Lines title={copy('Preserved')} entries={preserved} />
      <Lines title={copy('Review')} entries={review} />
      <Lines title={copy('New')} entries={added} />
      <Lines title={copy('Removed')} entries={removed} />
    </>
  )
}

const Group = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className="flex flex-col gap-3">
    <h3 className="text-ui-12 font-medium text-ink-2">{title}</h3>
    {children}
  </section>
)

function Lines({ title, entries }: { title: string; entries: readonly UpdateReportEntry[] }) {
  // An empty group leaves out its heading too, so callers can pass a list without checking its
  // length.
  if (entries.length === 0) return null
  return (
    <Group title={title}>
      <ul className="flex flex-col gap-2.5">
        {entries.map(({ key, title, text }) => (
          <li key={key}>
            <p title={title} className="truncate font-medium">
              {title}
            </p>
            <p className="text-ink-2">{text}</p>
          </li>
        ))}
      </ul>
    </Group>
  )
}
