import { useState } from 'react'
import type { CompositionContext } from '@/frontend/lib/ravo/workspace-selection/workspace-selection'
import { useRavoChat } from './use-ravo-chat'

type PanelMode = 'propose' | 'chat'

/**
 * Whether the panel holds the chat or the composer for proposals. Each film and each proposal begins with its composer;
 * whoever asks Ravo something, or opens what belongs to the chat, gets the chat.
 */
export function usePanelMode(composition: CompositionContext | undefined, reviewedId: string | undefined) {
  const asked = useRavoChat(({ filled }) => filled)
  const hasOpenPart = useRavoChat(({ panel }) => panel !== undefined)
  const { surface, cutId, compositionId, projectId } = composition ?? {}
  const target = reviewedId ?? (surface ? `${surface}:${cutId || compositionId || projectId}` : '')
  const [choice, setChoice] = useState<{ target: string; tab: PanelMode; asked: number }>({
    target,
    tab: 'propose',
    asked,
  })
  if (choice.target !== target) setChoice({ target, tab: 'propose', asked })
  else if (choice.asked !== asked) setChoice({ target, tab: 'chat', asked })

  const canPropose = Boolean(reviewedId) || surface === 'composition'
  const mode: PanelMode = canPropose && choice.tab === 'propose' && !hasOpenPart ? 'propose' : 'chat'
  return {
    mode,
    canPropose,
    // A proposal that is being looked at keeps its composer, unless somebody has left it for the chat.
    hasTabs: canPropose && !hasOpenPart && (!reviewedId || mode === 'chat'),
    choose: (tab: PanelMode) => setChoice({ target, tab, asked }),
  }
}
