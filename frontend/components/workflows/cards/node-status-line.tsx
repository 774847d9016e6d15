/*
 * Shows the state of a node on its card: a dot and a word for the status, the price for kinds that
 * have one, then the text a text node has written and the problem of the last run. It only reads
 * the node's data and the price handed in. The table of statuses holds marked texts, which are
 * translated when they are drawn.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'
import { pricedNodeKinds } from '@/frontend/lib/workflows/node-kinds'
import { formatWorkflowCost, isPriceLimit } from '@/frontend/lib/workflows/prices'
import { translateRunProblem } from '@/frontend/lib/workflows/runs/running-workflows'
import {
  translateNodeTitle,
  type WorkflowNodeData,
  type WorkflowNodeStatus,
} from '@/frontend/lib/workflows/workflow-graph'

/**
 * As a Record over the status type it must have an entry for each status, so the compiler reports
 * a new one that lacks its word and dot.
 */
const statuses: Record<WorkflowNodeStatus, { word: string; dot: string }> = {
  idle: { word: text('idle'), dot: 'bg-ink-2/50' },
  ready: { word: text('ready'), dot: 'inset-ring inset-ring-ink-2' },
  running: { word: text('running'), dot: 'bg-entity-movie motion-safe:animate-pulse' },
  done: { word: text('done'), dot: 'bg-entity-place' },
  error: { word: text('error'), dot: 'bg-fault' },
}

/** How far a node is, what it costs, and what its last run has said. */
export function NodeStatusLine({ data, price }: { data: WorkflowNodeData; price?: number }) {
  const copy = useStudioCopy()
  const { kind, status, outputText = '', runError } = data
  const { word, dot } = statuses[status]
  // False for other kinds, and empty when the text is only white space; neither draws the
  // paragraph. The trimmed text is what is shown, the stored one stays as it is.
  const written = kind === 'text' && outputText.trim()
  return (
    <>
      <div className="flex items-center gap-1.5 text-ui-12 text-ink-2">
        <span aria-hidden className={cn('size-1.5 shrink-0 rounded-full', dot)} />
        <span role="status">
          <span className="sr-only">{translateNodeTitle(data, copy)}: </span>
          {copy(word)}
        </span>
        {pricedNodeKinds.has(kind) && (
          <span className="ml-auto tabular-nums">
            {price === undefined ? copy('Unpriced') : formatWorkflowCost(price, isPriceLimit(data), copy)}
          </span>
        )}
      </div>
      {written && (
        <p className="nodrag nopan workflow-no-wheel max-h-60 cursor-text overflow-y-auto rounded-control bg-ink/5 px-3 py-2 text-ui-13 wrap-anywhere whitespace-pre-wrap select-text">
          {written}
        </p>
      )}
      {runError && (
        <p className="nodrag nopan cursor-text text-ui-12 wrap-anywhere text-fault select-text">
          {translateRunProblem(runError, copy)}
        </p>
      )}
    </>
  )
}
