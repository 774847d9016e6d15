/*
 * Joins the four groups of tools into one table keyed by name, and derives from it the type of
 * those names and a list without the functions that build requests.
 */
import type { AgentTool } from '@/frontend/lib/ravo/chat/agent-records'
import { generationTools } from './generation-tools'
import { proposalTools } from './proposal-tools'
import { recordTools } from './record-tools'
import { storyTools } from './story-tools'
import type { Tool } from './tool'

/**
 * Should two groups share a name, the later spread wins.
 */
export const tools = { ...recordTools, ...generationTools, ...storyTools, ...proposalTools } satisfies Record<
  string,
  Tool
>

export type ToolName = keyof typeof tools

/** What the Studio lists of them. */
export const shownTools: AgentTool[] = Object.entries(tools).map(
  ([name, { description, safety, required }]) => ({ name, description, safety, required }),
)
