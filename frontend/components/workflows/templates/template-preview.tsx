/*
 * Renders the details of one template, with a control in its header that deletes it. Counts,
 * kinds, steps and the total are read from the estimate that arrives with the template, so only
 * the day, the cost text and the tags are worked up here. Deletion keeps its own state apart from
 * the rest: the bin merely opens a question, and the request starts from the danger button inside
 * it. Progress and failure then show at the bin, not in the dialog.
 */
import { Trash2 } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { formatDay } from '@/frontend/lib/language/dates'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { getNodeKindMark } from '@/frontend/lib/workflows/node-kind-marks'
import { workflowNodeKinds } from '@/frontend/lib/workflows/node-kinds'
import { formatEstimatedCost } from '@/frontend/lib/workflows/prices'
import { useDeleteWorkflowTemplate } from '@/frontend/lib/workflows/use-workflow-templates'
import type { EstimatedTemplate } from './estimated-templates'
import { WorkflowTemplateStepRow } from './workflow-template-step-row'

/** What a template does, step by step. */
export function TemplatePreview({ template, title, estimate }: EstimatedTemplate) {
  const { copy, language } = useLanguage()
  // Missing tags become an empty list, so the length check below needs no further guard. A tag
  // also serves as the key of its chip, so repeated ones have to go first: a, b, a gives two
  // chips, a and b.
  const { description, tags = [], updated_at: updatedAt } = template
  // If no day comes back, the whole Updated entry is dropped rather than shown with a name and no
  // value.
  const updated = formatDay(updatedAt, language)
  // None of this is counted again from the template's graph. The list entry in the browser reads
  // the same estimate, so both show the same numbers.
  const { nodeCount, edgeCount, kindCounts, nodes, totalCostUsd, isLimit } = estimate
  return (
    <article className="flex flex-col gap-5">
      <header className="flex items-start gap-3">
        <div className="min-w-0 flex-1">
          <p className="text-ui-11 font-medium tracking-wide text-ink-2">{copy('WORKFLOW TEMPLATE')}</p>
          <h3 className="text-ui-18 wrap-anywhere">{title}</h3>
          {description && <p className="mt-1 text-ui-13 text-pretty text-ink-2">{description}</p>}
        </div>
        <TemplateDeletion id={template.id} title={title} />
      </header>
      <dl className="flex flex-wrap gap-x-6 gap-y-3">
        <Fact name={copy('nodes')}>{nodeCount}</Fact>
        <Fact name={copy('connections')}>{edgeCount}</Fact>
        <Fact name={copy('Estimated run')}>{formatEstimatedCost(totalCostUsd, isLimit, copy)}</Fact>
        {updated && <Fact name={copy('Updated')}>{updated}</Fact>}
      </dl>
      {tags.length > 0 && (
        <ul className="flex flex-wrap gap-1.5">
          {[...new Set(tags)].map((tag) => (
            <li key={tag} className="rounded-full bg-ink/7 px-2.5 py-1 text-ui-12 text-ink-2">
              {tag}
            </li>
          ))}
        </ul>
      )}
      <ul className="flex flex-wrap gap-x-4 gap-y-2">
        {[...kindCounts].map(([kind, count]) => {
          // The capital letter matters: JSX takes Icon for a component, but would take a
          // lower-case name for an HTML tag.
          const { Icon } = getNodeKindMark(kind)
          return (
            <li key={kind} className="flex items-center gap-1.5 text-ui-12 text-ink-2">
              <Icon aria-hidden className="size-3.5" />
              {`${count} ${copy(workflowNodeKinds[kind].label)}`}
            </li>
          )
        })}
      </ul>
      <section className="flex flex-col gap-3">
        <h4 className="text-ui-15 font-semibold">{copy('Workflow steps')}</h4>
        {nodes.length === 0 ? (
          <p className="text-ui-13 text-ink-2">{copy('This template has no nodes.')}</p>
        ) : (
          <ol className="flex flex-col divide-y divide-hairline">
            {nodes.map((step, place) => (
              <WorkflowTemplateStepRow key={step.id} step={step} number={place + 1} />
            ))}
          </ol>
        )}
      </section>
    </article>
  )
}

/**
 * The term comes before its value in the markup, as a description list wants it, while
 * flex-col-reverse puts the value on top on the screen.
 */
const Fact = ({ name, children }: { name: string; children: ReactNode }) => (
  <div className="flex flex-col-reverse">
    <dt className="text-ui-12 text-ink-2">{name}</dt>
    <dd className="text-ui-15 font-medium tabular-nums">{children}</dd>
  </div>
)

/**
 * The browser keys the preview by template id, so an open question or an error of one template is
 * gone once another one is chosen.
 */
function TemplateDeletion({ id, title }: { id: string; title: string }) {
  const copy = useStudioCopy()
  // Says only whether the question is open. Whether a deletion runs or has failed comes from the
  // mutation, and so outlasts the dialog.
  const [isAsking, setAsking] = useState(false)
  // While isPending holds, the bin turns into a spinner and is disabled, so the question can't be
  // opened again for a second request.
  const { mutate, isPending, error } = useDeleteWorkflowTemplate()
  return (
    <div className="flex shrink-0 flex-col items-end gap-2">
      <Tooltip label={copy('Delete template')}>
        <StudioButton
          variant="ghost"
          iconOnly
          aria-label={copy('Delete template {0}', title)}
          disabled={isPending}
          onClick={() => setAsking(true)}
        >
          {isPending ? <Spinner size="sm" /> : <Trash2 aria-hidden />}
        </StudioButton>
      </Tooltip>
      {error && (
        <p role="alert" className="max-w-60 text-right text-ui-12 text-fault">
          {copy(humanizeError(error))}
        </p>
      )}
      <WorkspaceDialog
        open={isAsking}
        onClose={() => setAsking(false)}
        nested
        isQuestion
        size="sm"
        title={copy('Delete this template?')}
      >
        <p className="text-ui-13 text-pretty text-ink-2">
          {copy('“{0}” will be removed for good. Workflows already made from it are not affected.', title)}
        </p>
        <DialogFooter onCancel={() => setAsking(false)}>
          <StudioButton
            variant="danger"
            onClick={() => {
              // The question closes without waiting for the outcome. The spinner and the alert sit
              // beside the bin behind it, where they would be covered if it stayed open.
              setAsking(false)
              mutate(id)
            }}
          >
            {copy('Delete template')}
          </StudioButton>
        </DialogFooter>
      </WorkspaceDialog>
    </div>
  )
}
