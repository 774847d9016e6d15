/*
 * Works out what the graph and the prices mean for each node, and keeps the answers on a board
 * that can be read and subscribed to. The hook makes one board and feeds it each new graph or
 * price map. An update looks at all nodes again but keeps the former object where the facts are
 * equal, so a reader can tell by reference whether its node has changed.
 */
import { useLayoutEffect, useState } from 'react'
import { linksInto } from '@/frontend/lib/workflows/graph-links'
import { inferMediaTypeFromUrl } from '@/frontend/lib/workflows/media-words'
import { collectNodeInputs } from '@/frontend/lib/workflows/node-inputs'
import type { WorkflowPrices } from '@/frontend/lib/workflows/prices'
import { hasReferenceImages } from '@/frontend/lib/workflows/reference-images'
import type { WorkflowGraph, WorkflowNode } from '@/frontend/lib/workflows/workflow-graph'
import type { NodeSurroundings } from './canvas-context'

/**
 * One shared object, so reading an unknown id twice gives the same reference and doesn't look like
 * a change.
 */
const nowhere: NodeSurroundings = { hasReferenceImages: false, incomingImageUrl: '', linkedPorts: [] }

/** What the graph tells of each node. A card hears of it only when something has changed for its own. */
export function useSurroundingsBoard(graph: WorkflowGraph, prices: WorkflowPrices) {
  const [board] = useState(() => createBoard(graph, prices))
  // Runs before the browser paints, so cards don't show the old facts beside the new graph.
  useLayoutEffect(() => board.update(graph, prices), [board, graph, prices])
  return board
}

function createBoard(firstGraph: WorkflowGraph, firstPrices: WorkflowPrices) {
  const listeners = new Set<() => void>()
  let told = new Map<string, NodeSurroundings>()

  const update = (graph: WorkflowGraph, prices: WorkflowPrices) => {
    const former = told
    told = new Map(
      graph.nodes.map((node) => {
        const now = lookAround(node, graph, prices.get(node.id))
        const last = former.get(node.id)
        // A price that goes from 2 to 3 gives this node a new object; a neighbour with the same
        // facts keeps its old one.
        return [node.id, last && isSame(last, now) ? last : now]
      }),
    )
    // Everyone is called, whatever changed. The new map must be in place by now, since listeners
    // read from it.
    for (const listener of listeners) listener()
  }
  // Fills the board at once, so it can be read in the first render, before any effect has run.
  update(firstGraph, firstPrices)

  return {
    update,
    readSurroundings: (nodeId: string) => told.get(nodeId) ?? nowhere,
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}

const isPicture = (url: string) => inferMediaTypeFromUrl(url) === 'image'

function lookAround(node: WorkflowNode, graph: WorkflowGraph, price?: number): NodeSurroundings {
  const { kind } = node.data
  const incoming = kind === 'image_mask' ? collectNodeInputs(node.id, graph).assetUrls.find(isPicture) : ''
  // Links without a target handle are dropped. Two links into port 'a' give ['a', 'a'] here and
  // ['a'] after the Set.
  const ports = linksInto(graph, node.id).flatMap(({ targetHandle }) => targetHandle || [])
  return {
    price,
    hasReferenceImages: kind === 'image' && hasReferenceImages(node, graph),
    incomingImageUrl: incoming ?? '',
    linkedPorts: [...new Set(ports)],
  }
}

/**
 * A fact added to NodeSurroundings must be compared here too, or its changes won't reach the
 * cards. The order of ports counts.
 */
const isSame = (one: NodeSurroundings, other: NodeSurroundings) =>
  one.price === other.price &&
  one.hasReferenceImages === other.hasReferenceImages &&
  one.incomingImageUrl === other.incomingImageUrl &&
  one.linkedPorts.join() === other.linkedPorts.join()
