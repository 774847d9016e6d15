/*
 * Runs the mirroring of a node's prompt against a small service kept in memory, and checks both
 * the stored prompts and the order of requests. Each prompt goes through the same path as in use:
 * a graph node, its text, then the record to be sent.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { UserPrompt } from '../making/prompts/stored-prompt'
import { mirrorWorkflowPrompt, toWorkflowPrompt } from './mirror-prompt'
import { getPromptNodeText } from './prompt-node'
import { findNode, testGraph } from './test-workflow'
import type { WorkflowNodeData } from './workflow-graph'

afterEach(() => vi.unstubAllGlobals())

/** The prompts of a person, as the service keeps them, and what was asked of it. */
function keepPrompts() {
  // Starts empty for each call, so the cases of the table share nothing.
  let kept: UserPrompt[] = []
  const asked: string[] = []
  vi.stubGlobal(
    'fetch',
    async (address: string, { method = 'GET', body = '' }: { method?: string; body?: string } = {}) => {
      asked.push(method)
      // The base only serves to parse relative addresses; the id tells which prompt is to be
      // changed or deleted.
      const id = new URL(address, 'https://studio').searchParams.get('id')
      if (method === 'GET') return Response.json(kept)
      const sent = body ? (JSON.parse(body) as UserPrompt) : undefined
      const others = kept.filter((prompt) => prompt.id !== id)
      // Counts requests to give rising dates: the first POST is the second request, so its prompt
      // gets id 2 and 2027-01-02.
      const time = `2027-01-0${asked.length}`
      kept = sent ? [...others, { ...sent, id: id ?? `${asked.length}`, created_at: time }] : others
      return Response.json(sent ?? {})
    },
  )
  return { asked, list: () => kept, add: (prompt: UserPrompt) => (kept = [...kept, prompt]) }
}

const promptOf = (data: Partial<WorkflowNodeData>) => {
  const node = findNode(testGraph({ idea: { kind: 'prompt', label: 'Idea', ...data } }), 'idea')
  return toWorkflowPrompt(node, getPromptNodeText(node.data), { workflowId: 'w', entityType: 'project' })
}

test.each<Partial<WorkflowNodeData>>([
  { prompt: 'A lamp' },
  { promptMediaType: 'image', structuredPrompt: { scene: 'A lamp', mood: 'Calm', characters: [] } },
  { promptMediaType: 'video', structuredVideoPrompt: { scene: 'A lamp', camera: { lens: '35mm' } } },
])('the prompt %j is kept once, and sent again only when it has changed', async (data) => {
  const prompts = keepPrompts()
  const prompt = promptOf(data)
  await mirrorWorkflowPrompt(prompt)
  await mirrorWorkflowPrompt(prompt)
  // The second call only reads, as nothing differs.
  expect(prompts.asked).toEqual(['GET', 'POST', 'GET'])
  expect(prompts.list()).toMatchObject([{ title: 'Idea', entityType: 'movie', category: 'Workflow' }])

  const [first] = prompts.list()
  // A copy with an earlier date must be the one deleted, while the first keeps its id through the
  // PUT.
  if (first) prompts.add({ ...first, id: 'older', created_at: '2026-12-24' })
  await mirrorWorkflowPrompt(promptOf({ ...data, label: 'Better idea' }))
  expect(prompts.asked.slice(3)).toEqual(['GET', 'DELETE', 'PUT'])
  expect(prompts.list()).toMatchObject([{ id: first?.id, title: 'Better idea' }])
})
