/*
 * Chooses what an empty chat offers, by what is known of the person's situation. Suggestions of
 * the last workspace come first and stand alone. Without them the prompts are about the chat's
 * universe, or general when it has none, and a recent chat that is still open takes the place of
 * the first one.
 */
import type { AgentConversation } from './agent-records'
import type { LastWorkspaceHint } from './last-workspace'

/** What the assistant's page offers to begin with. */
export interface StarterPrompt {
  /**
   * What is shown, which for a workspace suggestion is also the prompt itself.
   */
  label: string
  /** Put into the composer. */
  prompt?: string
  contextPreamble?: string
  universeId?: string
  /** A chat to go on with, in place of a prompt. */
  conversationId?: string
}

interface StarterSituation {
  /**
   * Wins over the other two, but only with a subject and at least one suggestion.
   */
  hint?: LastWorkspaceHint
  /** The universe of the chat. */
  world?: { id: string; name: string }
  /**
   * Passed over once it is archived or deleted.
   */
  recent?: AgentConversation
}

export function buildStarterPrompts({ hint, world, recent }: StarterSituation): StarterPrompt[] {
  if (hint?.subject && hint.suggestions.length > 0) {
    return hint.suggestions.slice(0, 3).map((suggestion) => ({
      label: suggestion,
      prompt: suggestion,
      contextPreamble: `Current context: ${hint.preamble}`,
      universeId: hint.universeId,
    }))
  }
  const prompts = world ? promptsFor(world) : generalPrompts
  if (!recent || recent.archived_at || recent.deleted_at) return prompts
  const universeId = recent.universe_id ?? undefined
  // The first prompt gives way, so three are offered with or without a recent chat. Whatever
  // stands first in the lists below is what gets dropped.
  return [{ label: 'Continue your last chat', conversationId: recent.id, universeId }, ...prompts.slice(1)]
}

/**
 * Each carries the universe's id along, since the name in the text is only for reading.
 */
const promptsFor = ({ id: universeId, name }: { id: string; name: string }): StarterPrompt[] => [
  {
    label: 'Plan the next scene',
    prompt: `Help me plan the next scene in ${name}. First check the existing projects and ask which one if the destination is ambiguous.`,
    universeId,
  },
  {
    label: 'Check story continuity',
    prompt: `Review continuity in ${name}. Explain any gaps before proposing changes.`,
    universeId,
  },
  {
    label: 'Develop a character',
    prompt: `Help me develop a character for ${name}. Start by reviewing what already exists, then propose an idea.`,
    universeId,
  },
]

const generalPrompts: StarterPrompt[] = [
  {
    label: 'Shape a new world',
    prompt:
      'Help me shape an original world. Ask about its genre, mood, and the story I want to tell before creating anything.',
  },
  {
    label: 'Plan a short film',
    prompt:
      'Help me plan a short film. Start with its premise, running time, and visual style before creating anything.',
  },
  {
    label: 'Develop a manga',
    prompt:
      'Help me develop an original manga. Start by asking about the characters, setting, and first chapter.',
  },
]
