import { useQueries, type UseQueryResult } from '@tanstack/react-query'
import { useMemo } from 'react'
import type { PixelSize } from '../making/models/image-sizes'
import { usePriceCatalog } from '../making/pricing/use-ai-pricing-catalog'
import { pictureSizeQuery } from '../media/use-picture-size'
import { estimateWorkflowPrices, listPicturesToMeasure, type PriceFacts, type WorkflowPrices } from './prices'
import type { WorkflowGraph } from './workflow-graph'
import type { WorkflowScopeRef } from './workflow-scope'

/** What the nodes of a graph cost now. The scope has to stay the same record. */
export function useWorkflowPrices(graph: WorkflowGraph, scope: WorkflowScopeRef): WorkflowPrices {
  const graphs = useMemo(() => [graph], [graph])
  const facts = usePriceFacts(graphs, scope)
  return useMemo(() => estimateWorkflowPrices(graph, scope, facts), [graph, scope, facts])
}

/** The present prices, with the sizes of the pictures that these graphs enlarge. Both lists have to stay the same. */
export function usePriceFacts(graphs: readonly WorkflowGraph[], scope: WorkflowScopeRef): PriceFacts {
  const catalog = usePriceCatalog()
  const urls = useMemo(
    () => [...new Set(graphs.flatMap((graph) => listPicturesToMeasure(graph, scope)))],
    [graphs, scope],
  )
  const sizes = useQueries({
    queries: urls.map((url) => ({
      ...pictureSizeQuery(url),
      select: (size: PixelSize): MeasuredPicture => ({ url, size }),
    })),
    combine: listMeasured,
  })
  return useMemo(
    () => ({ catalog, pictureSizes: new Map(sizes.map(({ url, size }) => [url, size])) }),
    [catalog, sizes],
  )
}

interface MeasuredPicture {
  url: string
  size: PixelSize
}

const listMeasured = (results: UseQueryResult<MeasuredPicture>[]) => results.flatMap(({ data }) => data ?? [])
