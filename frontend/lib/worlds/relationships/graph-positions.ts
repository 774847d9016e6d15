import { readLocalStorage, writeLocalStorage } from '@/frontend/lib/values/device-storage'
import { isRecord, parseRecord } from '@/frontend/lib/values/json-record'

export interface GraphPoint {
  x: number
  y: number
}

/** Where cards lie, by the id of their node. It also remembers those of entities that are gone. */
export type GraphPositions = Readonly<Record<string, GraphPoint>>

/** In canvas units. All cards are of one size, so that the grid stays calm and nobody has to measure. */
export const graphCard = { width: 220, height: 128 }

const storageKey = (universeId: string) => `tembrel-universe-graph-positions:${universeId}`

export function loadGraphPositions(universeId: string): GraphPositions {
  const stored = Object.entries(parseRecord(readLocalStorage(storageKey(universeId)) ?? ''))
  return Object.fromEntries(stored.filter(([, point]) => isPoint(point))) as GraphPositions
}

export function saveGraphPositions(universeId: string, positions: GraphPositions): void {
  writeLocalStorage(storageKey(universeId), JSON.stringify(positions))
}

/** A card without a number for its place would take the whole canvas down. */
const isPoint = (value: unknown) => isRecord(value) && Number.isFinite(value.x) && Number.isFinite(value.y)

export function defaultGridPosition(index: number, count: number): GraphPoint {
  const columns = Math.max(1, Math.ceil(Math.sqrt(count)))
  return { x: (index % columns) * 300 + 24, y: Math.floor(index / columns) * 200 + 24 }
}

/** Gives every node its saved place, else its cell of the grid, else the next cell on which no card lies. */
export function placeGraphNodes(nodeIds: readonly string[], saved: GraphPositions): GraphPositions {
  const taken = nodeIds.flatMap((id) => saved[id] ?? [])
  const isFree = ({ x, y }: GraphPoint) =>
    taken.every(
      (other) => Math.abs(other.x - x) >= graphCard.width || Math.abs(other.y - y) >= graphCard.height,
    )
  const placeFrom = (cell: number): GraphPoint => {
    let place = defaultGridPosition(cell, nodeIds.length)
    for (let next = cell + 1; !isFree(place); next += 1) place = defaultGridPosition(next, nodeIds.length)
    taken.push(place)
    return place
  }
  return Object.fromEntries(nodeIds.map((id, index) => [id, saved[id] ?? placeFrom(index)]))
}
