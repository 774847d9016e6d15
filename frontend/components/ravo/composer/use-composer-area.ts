import { useEffect, useEffectEvent, useMemo } from 'react'
import { useOpenRavoChat, useRavoChat } from '@/frontend/components/ravo/chat/use-ravo-chat'
import { withoutMentionTokens } from '@/frontend/lib/ravo/chat/mention-tokens'
import type { MentionEntity } from '@/frontend/lib/ravo/chat/use-entity-directory'
import { createComposerArea } from './composer-area'
import { linkTypedMentions } from './mention-search'

/** An editable area that is in step with the chat's draft. */
export function useComposerArea(entities: readonly MentionEntity[]) {
  const chat = useOpenRavoChat()
  const area = useMemo(() => createComposerArea(chat.actions.write), [chat])
  const focusRequests = useRavoChat((state) => state.focusRequests)

  const showDraft = useEffectEvent(() => {
    const words = withoutMentionTokens(chat.getState().draft)
    area.fill(linkTypedMentions(words ? [words] : [], entities))
  })
  useEffect(() => {
    // It may be there from before.
    showDraft()
    return chat.subscribe((now, before) => {
      if (now.filled !== before.filled) showDraft()
    })
  }, [chat])

  // The panel may open at this moment, and takes no focus until it has.
  useEffect(() => {
    if (focusRequests === 0) return undefined
    const focusing = requestAnimationFrame(area.focus)
    return () => cancelAnimationFrame(focusing)
  }, [area, focusRequests])

  return area
}
