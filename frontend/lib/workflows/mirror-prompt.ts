/*
 * Keeps a node's prompt among the stored prompts of the person. A node is first turned into a
 * record whose tags name the workflow and the node; mirroring then fetches what is stored, finds
 * the copies by these tags, removes all but the newest, and updates or creates only where
 * something differs. If the fetch fails, nothing is written.
 */
import { queryClient } from '../cache/query-client'
import { normalizePromptEntityType } from '../making/prompts/prompt-entity-types'
import type { UserPrompt } from '../making/prompts/stored-prompt'
import { templatePromptText } from '../making/prompts/template-prompts'
import {
  createUserPrompt,
  deleteUserPrompt,
  fetchUserPrompts,
  type NewUserPrompt,
  updateUserPrompt,
} from '../making/prompts/user-prompts'
import { getStructuredImagePrompt, getStructuredVideoPrompt, toPromptMediaType } from './prompt-node'
import type { WorkflowNode } from './workflow-graph'

/** A node's prompt as it stands among those of the person. */
export type WorkflowPrompt = NewUserPrompt & {
  content: string
  tags: { source: 'workflow-canvas'; workflowId: string; workflowNodeId: string }
}

export function toWorkflowPrompt(
  { id, data }: WorkflowNode,
  content: string,
  owner: { workflowId: string; entityType: string },
): WorkflowPrompt {
  // Decides which structured form goes along; the other is set to undefined, which also overrides
  // an old one when an update is merged.
  const type = toPromptMediaType(data.promptMediaType)
  return {
    title: data.label.trim() || 'Workflow prompt',
    type,
    entityType: normalizePromptEntityType(owner.entityType),
    category: 'Workflow',
    tags: { source: 'workflow-canvas', workflowId: owner.workflowId, workflowNodeId: id },
    content: content.trim(),
    structuredPrompt: type === 'image' ? getStructuredImagePrompt(data) : undefined,
    structuredVideoPrompt: type === 'video' ? getStructuredVideoPrompt(data) : undefined,
  }
}

/** Keeps one copy of a node's prompt, and leaves it alone while nothing has changed. */
export async function mirrorWorkflowPrompt(prompt: WorkflowPrompt): Promise<void> {
  const copies = (await fetchUserPrompts())
    .filter((kept) => isOfSameNode(kept, prompt))
    .sort((one, other) => timeOf(other) - timeOf(one))
  // Sorted newest first, so the head is the copy that lives on; with no copies it is undefined and
  // a new prompt is created.
  const [newest, ...older] = copies
  // A copy too many does no harm.
  await Promise.allSettled(older.map(({ id }) => deleteUserPrompt(id)))
  if (newest && isSame(newest, prompt)) return
  // Tags are merged one level deeper, as the plain spread would drop further tags that the stored
  // copy has.
  await (newest
    ? updateUserPrompt({ ...newest, ...prompt, tags: { ...newest.tags, ...prompt.tags } })
    : createUserPrompt(prompt))
  void queryClient.invalidateQueries({ queryKey: ['userPrompts'] })
}

const isOfSameNode = ({ tags }: UserPrompt, { tags: wanted }: WorkflowPrompt) =>
  tags?.source === wanted.source &&
  tags.workflowId === wanted.workflowId &&
  tags.workflowNodeId === wanted.workflowNodeId

/**
 * An unreadable date counts as 0 and sorts last, since NaN would upset the sorting.
 */
const timeOf = ({ created_at: time }: UserPrompt) => Date.parse(time) || 0

/**
 * Expects content that is already trimmed, as toWorkflowPrompt leaves it.
 */
function isSame(kept: UserPrompt, { title, type, content, ...prompt }: WorkflowPrompt): boolean {
  return (
    kept.title === title &&
    kept.type === type &&
    kept.content?.trim() === content &&
    templatePromptText(kept, '').trim() === content &&
    JSON.stringify(structuredOf(kept)) === JSON.stringify(structuredOf({ type, ...prompt }))
  )
}

/**
 * Plain text has no structure, so both sides give undefined and count as equal. A video prompt
 * falls back to the general field.
 */
function structuredOf({
  type,
  ...prompt
}: Pick<UserPrompt, 'type' | 'structuredPrompt' | 'structuredVideoPrompt'>) {
  if (type === 'image') return prompt.structuredPrompt
  return type === 'video' ? (prompt.structuredVideoPrompt ?? prompt.structuredPrompt) : undefined
}
