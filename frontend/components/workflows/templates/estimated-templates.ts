/*
 * Estimates templates as if they were on the open canvas, and filters them by a search. Each
 * template's graph is made into one for the canvas's entity type, price facts are gathered for all
 * graphs together, and the estimates are built from both. The search runs on that result, so it
 * also finds a title that was filled in.
 */
import { useMemo } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { instantiateTemplateGraph } from '@/frontend/lib/workflows/copy-template'
import { estimateWorkflowGraph, type WorkflowGraphEstimate } from '@/frontend/lib/workflows/graph-estimate'
import { usePriceFacts } from '@/frontend/lib/workflows/use-workflow-prices'
import type { WorkflowTemplate } from '@/frontend/lib/workflows/workflow-templates'
import { useWorkflowCanvas } from '../canvas-context'

export interface EstimatedTemplate {
  template: WorkflowTemplate
  title: string
  /** Of what it would be on the open canvas. */
  estimate: WorkflowGraphEstimate
}

/**
 * Kept outside the hook: a new [] at each render would make the memos below run every time.
 */
const none: WorkflowTemplate[] = []

export function useEstimatedTemplates(templates: readonly WorkflowTemplate[] = none): EstimatedTemplate[] {
  const copy = useStudioCopy()
  const { scope } = useWorkflowCanvas()
  const graphs = useMemo(
    () => templates.map(({ graph }) => instantiateTemplateGraph(graph, scope.entityType)),
    [templates, scope],
  )
  const facts = usePriceFacts(graphs, scope)
  return useMemo(
    () =>
      templates.flatMap((template, place) => {
        // Paired by position, so graphs must keep the order and length of templates. A template
        // without a graph here is left out.
        const graph = graphs[place]
        const title = template.title || copy('Workflow template')
        return graph ? { template, title, estimate: estimateWorkflowGraph(graph, scope, facts) } : []
      }),
    [templates, graphs, scope, facts, copy],
  )
}

export function findTemplates(templates: readonly EstimatedTemplate[], search: string) {
  // ' Cat ' becomes 'cat' and finds 'Cats'. Several words are sought as one phrase, and an empty
  // search matches every template, as any title includes ''.
  const wanted = search.trim().toLowerCase()
  return templates.filter(({ title, template: { description = '', tags = [] } }) =>
    [title, description, ...tags].some((words) => words.toLowerCase().includes(wanted)),
  )
}
