/*
 * Frames the message field, the voice button and the send button, with a light around them while
 * Ravo loads or talks. The field and the send button meet in the store alone: the button looks at
 * the draft to see whether there is anything to send, and calls send without handing it a text.
 */
import { ArrowUp } from 'lucide-react'
import { EntityInput } from '@/frontend/components/ravo-composer/entity-input'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { stripMentionTokens } from '@/frontend/lib/assistant/mention-tokens'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ComposerBacklight } from './composer-backlight'
import { RavoVoiceButton } from './ravo-voice-button'
import { useChatUniverse } from './use-chat-universe'
import { useIsRavoBusy, useOpenRavoChat, useRavoChat } from './use-ravo-chat'

/** The field for a message, with all that belongs to sending it. */
export function ChatComposer({
  isSpacious = false,
  className,
}: {
  /**
   * Rounds the frame by 20 instead of 16 and keeps the light off, even while Ravo is at work.
   */
  isSpacious?: boolean
  className?: string
}) {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  // Gives one yes or no for both states, so going straight from loading to talking leaves the
  // light on.
  const isAtWork = useRavoChat(({ isLoading, isTalking }) => isLoading || isTalking)
  // Judges what stripMentionTokens leaves of the draft, not the raw text. Only an empty rest
  // counts as blank.
  const isBlank = useRavoChat(({ draft }) => !stripMentionTokens(draft))
  const isBusy = useIsRavoBusy()
  // The chat's own universe goes first below. That of the page steps in when the chat has none.
  const { universeId, universeOfPage } = useChatUniverse()

  return (
    <div className={className}>
      <ComposerBacklight active={isAtWork && !isSpacious} borderRadius={isSpacious ? 20 : 16}>
        <EntityInput universeId={universeId ?? universeOfPage?.id} isSpacious={isSpacious} />
        <div className="flex items-center gap-1 p-2">
          <span className="grow" />
          <RavoVoiceButton />
          <StudioButton
            variant="primary"
            size="sm"
            iconOnly
            title={copy('Send message')}
            aria-label={copy('Send message')}
            disabled={isBusy || isBlank}
            onClick={() => void actions.send()}
          >
            <ArrowUp aria-hidden />
          </StudioButton>
        </div>
      </ComposerBacklight>
    </div>
  )
}
