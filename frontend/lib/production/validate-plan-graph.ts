/*
 * Collects the problems of a plan as messages, and an empty list means that none was found. Node
 * keys are gathered first because the edges are checked against them, and the search for a cycle
 * comes last.
 */
import { text } from '../language/text'
import type { PlanEdge, PlanNode } from './production-plan'

/** What keeps a plan from being saved. Nothing in it may wait for itself. */
export function validatePlanGraph(
  nodes: readonly Pick<PlanNode, 'key'>[],
  edges: readonly PlanEdge[],
): string[] {
  // A set names a repeated problem once and keeps the order in which problems were found.
  const problems = new Set<string>()
  const keys = new Set<string>()
  for (const node of nodes) {
    const key = node.key.trim()
    if (!key) problems.add(text('Every node needs a key.'))
    else if (keys.has(key)) problems.add(`Duplicate node key: ${key}`)
    keys.add(key)
  }

  const met = new Set<string>()
  for (const edge of edges) {
    const [from, to] = [edge.from.trim(), edge.to.trim()]
    const link = `${from} → ${to}`
    if (!keys.has(from) || !keys.has(to)) problems.add(`Edge ${link} references a missing node.`)
    if (from && from === to) problems.add(`Node ${from} cannot depend on itself.`)
    if (met.has(link)) problems.add(`Duplicate edge: ${link}`)
    met.add(link)
  }

  if (hasCycle(keys, edges)) problems.add(text('Plan dependency graph contains a cycle.'))
  return [...problems]
}

/** Takes away whatever waits for nothing, until nothing is left or all that is left waits for each other. */
function hasCycle(keys: ReadonlySet<string>, edges: readonly PlanEdge[]): boolean {
  const awaited = new Map(Array.from(keys, (key) => [key, 0]))
  const followers = new Map(Array.from(keys, (key): [string, string[]] => [key, []]))
  for (const { from, to } of edges) {
    // A link from a node to itself has its own message. Counted here, it would also be reported as
    // a cycle.
    if (from === to || !keys.has(from) || !keys.has(to)) continue
    // A repeated edge counts twice and is listed twice among the followers, so the count still
    // comes down to zero.
    awaited.set(to, (awaited.get(to) ?? 0) + 1)
    followers.get(from)?.push(to)
  }
  const free = Array.from(keys).filter((key) => awaited.get(key) === 0)
  // The loop also visits keys pushed while it runs. With `a>b b>c`, `free` grows from a to a, b, c
  // and equals the number of keys. With `a>b b>c c>b`, it stays at a, which means a cycle.
  for (const key of free) {
    for (const follower of followers.get(key) ?? []) {
      const left = (awaited.get(follower) ?? 0) - 1
      awaited.set(follower, left)
      if (left === 0) free.push(follower)
    }
  }
  return free.length < keys.size
}
